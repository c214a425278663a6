/*
 * Resolves the references that texts in a scene file make to its objects. Objects are entered
 * parent first into a flat list, with an index from each name to the places in that list.
 * ReadReference searches the index by the last part of a path, checks the parts before it against
 * the parents, and offers the matches to `accept`, nearest first. The current reader decides the
 * meaning of "." and the order of the matches, so it has to be set before a search.
 */
#include "engine/scene/SceneReading.h"

#include <algorithm>
#include <compare>

#include <fmt/core.h>

#include "engine/base/Suggestion.h"
#include "engine/base/TypeName.h"
#include "engine/scene/ClassTable.h"

namespace Engine {

// The index holds views of the names and the list holds addresses, so an object must neither move
// nor change its name while this reading is in use.
std::size_t SceneReading::Add(SceneObject& object, std::size_t parent) {
    nodes.push_back({&object, parent, parent == none ? 0 : nodes[parent].depth + 1});
    byName[object.name].push_back(nodes.size() - 1);
    return nodes.size() - 1;
}

std::vector<SceneObject*> SceneReading::Find(std::string_view path) const {
    if (path == "." && reader != none) return {nodes[reader].object};
    const auto named = byName.find(path.substr(path.rfind('/') + 1));
    if (named == byName.end()) return {};

    // Compared in the order of the members. With 5 objects and a reader at depth 1, a child of the
    // reader gets 5 - 2 = 3 and a sibling 5 - 1 = 4, so the child comes first.
    struct Candidate {
        std::size_t distance; // to the lowest object that contains both the candidate and the reader
        std::size_t depth;
        std::size_t node;
        auto operator<=>(const Candidate&) const = default;
    };
    std::vector<Candidate> candidates;
    for (const std::size_t node : named->second) {
        if (IsCalled(node, path))
            candidates.push_back({nodes.size() - CommonDepth(node, reader), nodes[node].depth, node});
    }
    std::ranges::sort(candidates);
    std::vector<SceneObject*> found;
    for (const Candidate& candidate : candidates) found.push_back(nodes[candidate.node].object);
    return found;
}

// Compares from the last part upwards: "Car/Door" fits a Door whose direct parent is a Car,
// wherever that Car stands.
bool SceneReading::IsCalled(std::size_t node, std::string_view path) const {
    for (;;) {
        const std::size_t slash = path.rfind('/');
        if (nodes[node].object->name != path.substr(slash + 1)) return false;
        if (slash == path.npos) return true;
        path = path.substr(0, slash);
        node = nodes[node].parent;
        if (node == none) return false;
    }
}

// Lifts the deeper of the two until they meet. The result is the depth of the meeting point plus
// one, which leaves 0 for objects with nothing in common and for a missing reader.
std::size_t SceneReading::CommonDepth(std::size_t one, std::size_t other) const {
    while (one != other && one != none && other != none) {
        if (nodes[one].depth < nodes[other].depth) std::swap(one, other);
        one = nodes[one].parent;
    }
    return one == other && one != none ? nodes[one].depth + 1 : 0;
}

std::vector<std::string_view> SceneReading::Names() const {
    std::vector<std::string_view> names;
    for (const auto& [name, objects] : byName) names.push_back(name);
    return names;
}

void ReadReference(const Json& json, Reading& reading, const std::type_info& wanted,
                   const std::function<bool(SceneObject& object, std::string_view className)>& accept) {
    const auto* scene = dynamic_cast<const SceneReading*>(&reading);
    if (!scene) return reading.Report("can refer to an object in a scene file only");
    if (json.If<Json::Members>()) {
        if (!accept(scene->makeTemplate(json), "")) reading.Report(fmt::format("has no {}", TypeName(wanted)));
        return;
    }
    const auto* path = json.If<std::string>();
    if (!path) return reading.ReportKind("an object or its name", json);

    const auto find = [&](std::string_view objectPath, std::string_view className) {
        return std::ranges::any_of(scene->Find(objectPath),
                                   [&](SceneObject* object) { return accept(*object, className); });
    };
    const std::size_t dot = path->rfind('.');
    // "Door.Hinge" is tried as a whole first, so an object with a dot in its name wins over the
    // Hinge of a Door.
    if (find(*path, "") || (dot != path->npos && find(path->substr(0, dot), path->substr(dot + 1)))) return;
    if (scene->Find(*path).empty()) {
        reading.Report(
            fmt::format("names \"{}\", which is not in the scene{}", *path, Suggestion(*path, scene->Names())));
    } else {
        reading.Report(fmt::format("names \"{}\", which has no {}", *path, TypeName(wanted)));
    }
}

} // namespace Engine
