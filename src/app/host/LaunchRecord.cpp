/*
 * Reads the host's JSON into a record and later merges the changes back into that JSON. Reading
 * takes two passes, so that the log can be written between them, before personal members are
 * filled in. The merge compares three states: what was sent, what was understood and what holds
 * now.
 */
#include "app/host/LaunchRecord.h"

#include <algorithm>
#include <array>
#include <unordered_map>

#include "engine/base/Log.h"
#include "engine/base/Records.h"

namespace Quillo::ModuleRouting {

using namespace Engine;

namespace {

// A new personal field of UnityConfig must be added here too, or its value is read in the first
// pass and gets into the log.
constexpr std::array<std::string_view, 6> personal{"quilloId",       "userFirstName", "childId",
                                                   "childFirstName", "childAvatarId", "quilloToken"};

// Of several members with one name the last counts.
std::unordered_map<std::string_view, Json> ByName(const Json& object) {
    // The keys are views into the object's own names, so it must outlive the map. Anything but an
    // object gives an empty map.
    std::unordered_map<std::string_view, Json> members;
    if (const auto* all = object.If<Json::Members>()) {
        for (const auto& [name, value] : *all) members[name] = value;
    }
    return members;
}

// Returns the mistakes.
std::vector<std::string> ReadMembers(UnityConfig& record, const Json& sent, bool ofPersons) {
    Json::Members members;
    for (const auto& [name, value] : *sent.If<Json::Members>()) {
        const bool isPersonal = std::ranges::find(personal, name) != personal.end();
        // Null members are left out, so their fields keep the values they have.
        if (isPersonal == ofPersons && !value.IsNull()) members.emplace_back(name, value);
    }
    Reading reading;
    reading.refusesMisspeltMembers = true; // others may be the host's own
    reading.subject = "it";
    TypeOf<UnityConfig>().Read(&record, members, reading);
    return reading.mistakes;
}

} // namespace

UnityConfig ReadLaunchRecord(const Json& sent, AppLanguages present) {
    UnityConfig record;
    // Without the member the default EN stays. With it, the present language is put in first and
    // remains if the value can't be read.
    if (!sent["supportLanguage"].IsNull()) record.supportLanguage = present;
    const std::vector<std::string> mistakes = ReadMembers(record, sent, false);
    Log::Info("Loading {}", ToJson(record));
    for (const std::string& mistake : mistakes) Log::Warning("Launch record: {}", mistake);
    if (!ReadMembers(record, sent, true).empty()) Log::Warning("Launch record: it is not clear who plays");
    return record;
}

Json ReturnedRecord(const Json& sent, const Json& read, const Json& now) {
    const auto* members = sent.If<Json::Members>();
    const auto* items = sent.If<Json::List>();
    if (const auto* present = now.If<Json::Members>(); present && members) {
        auto hosts = ByName(sent), before = ByName(read);
        const auto ours = ByName(now);
        Json::Members returned;
        for (const auto& [name, value] : *present) {
            const bool isHosts = hosts.contains(name) && name != "didFinish"; // which is ours to say
            // Members that the host did not send are added with their present values.
            returned.emplace_back(name, isHosts ? ReturnedRecord(hosts[name], before[name], value) : value);
        }
        // Members unknown to the module go back untouched: a sent "extra": 7 is appended as it
        // came.
        std::ranges::copy_if(*members, std::back_inserter(returned),
                             [&](const auto& member) { return !ours.contains(member.first); });
        return returned;
    }
    // Items are matched by position, which needs equal lengths. Otherwise the list is treated as
    // one value below.
    if (const auto* present = now.If<Json::List>(); present && items && present->size() == items->size()) {
        Json::List returned;
        for (std::size_t i = 0; i < items->size(); ++i) {
            returned.push_back(ReturnedRecord((*items)[i], read[i], (*present)[i]));
        }
        return returned;
    }
    // An unchanged value goes back in the host's own form: "isChina": "yes" is read as false, and
    // if it is still false at the end, "yes" is returned.
    return now == read ? sent : now;
}

} // namespace Quillo::ModuleRouting
