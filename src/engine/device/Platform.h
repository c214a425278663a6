#pragma once

#include <functional>
#include <optional>
#include <set>
#include <string>
#include <vector>

namespace Engine {

// A method of the host app, which is called by name on the running object that a static field holds.
struct HostCall {
    std::string className;
    std::string field;
    std::string method;
    std::optional<std::string> text;

    bool operator==(const HostCall&) const = default;
};

struct ShareRequest {
    std::vector<std::string> files;
    std::string subject;
    std::string text;
};

// What only the system around the player can do.
class IPlatform {
public:
    virtual ~IPlatform() = default;

    virtual void CallHost(const HostCall& call) = 0;

    virtual bool HasPermission(const std::string& name) = 0;
    // The user may answer later.
    virtual void RequestPermission(const std::string& name, std::function<void(bool isGranted)> answer) = 0;

    // Keeps a copy of the file.
    virtual void SaveToGallery(const std::string& file, const std::string& album) = 0;
    virtual void Share(const ShareRequest& request) = 0;

    virtual void SetCrashReportUser(const std::string& id) = 0;
    // What a crash report tells of the time before.
    virtual void LeaveBreadcrumb(const std::string& text) = 0;
};

// For computers that have nothing of the kind, and for tests: remembers what it was asked for.
class PlatformStandIn : public IPlatform {
public:
    std::vector<HostCall> calls;
    bool grantsPermissions = true;
    std::set<std::string> permissions;
    std::vector<std::string> requestedPermissions;
    std::string galleryFolder; // has a folder for each album
    std::vector<ShareRequest> shared;
    std::string crashReportUser;
    std::vector<std::string> breadcrumbs;

    void CallHost(const HostCall& call) override { calls.push_back(call); }
    bool HasPermission(const std::string& name) override { return permissions.contains(name); }
    void RequestPermission(const std::string& name, std::function<void(bool isGranted)> answer) override;
    void SaveToGallery(const std::string& file, const std::string& album) override;
    void Share(const ShareRequest& request) override { shared.push_back(request); }
    void SetCrashReportUser(const std::string& id) override { crashReportUser = id; }
    void LeaveBreadcrumb(const std::string& text) override { breadcrumbs.push_back(text); }
};

} // namespace Engine
