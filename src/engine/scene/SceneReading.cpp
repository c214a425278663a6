#include "engine/scene/SceneReading.h"

#include <algorithm>
#include <compare>
#include <span>

#include <fmt/core.h>

#include "engine/base/Suggestion.h"
#include "engine/base/TypeName.h"
#include "engine/scene/ClassTable.h"

namespace Engine {

std::size_t SceneReading::Add(SceneObject& object, std::size_t parent) {
    nodes.push_back({&object, parent, parent == none ? 0 : nodes[parent].depth + 1});
    byName[object.name].push_back(nodes.size() - 1);
    return nodes.size() - 1;
}

std::vector<SceneObject*> SceneReading::Find(std::string_view path) const {
    if (path == "." && reader != none) return {nodes[reader].object};
    const auto named = byName.find(path.substr(path.rfind('/') + 1));
    if (named == byName.end()) return {};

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
                   const std::function<bool(SceneObject& object)>& accept) {
    const auto* scene = dynamic_cast<const SceneReading*>(&reading);
    if (!scene) return reading.Report("can refer to an object in a scene file only");
    if (json.If<Json::Members>()) {
        if (!accept(scene->makeTemplate(json))) reading.Report(fmt::format("has no {}", TypeName(wanted)));
        return;
    }
    const auto* path = json.If<std::string>();
    if (!path) return reading.ReportKind("an object or its name", json);

    const std::vector<SceneObject*> objects = scene->Find(*path);
    if (std::ranges::any_of(objects, [&](SceneObject* object) { return accept(*object); })) return;
    if (objects.empty()) {
        reading.Report(
            fmt::format("names \"{}\", which is not in the scene{}", *path, Suggestion(*path, scene->Names())));
    } else {
        reading.Report(fmt::format("names \"{}\", which has no {}", *path, TypeName(wanted)));
    }
}

namespace {

const Operation* FindOperation(const std::vector<Operation>& operations, std::string_view name) {
    const auto found = std::ranges::find(operations, name, &Operation::name);
    return found == operations.end() ? nullptr : &*found;
}

// What objects themselves can do.
const std::vector<Operation>& ObjectOperations() {
    using Self = SceneObject;
    using Owner = SceneObject;
    static const std::vector<Operation> operations = {ENGINE_OPERATION(SetActive)};
    return operations;
}

// Reads calls such as "Canvas/Door.Open", "Door.AudioSource.Play" or, on the reader itself, "Open".
class WiringReader {
public:
    WiringReader(const SceneReading& scene, Reading& reading, const std::vector<const std::type_info*>& eventArguments)
        : scene(scene), reading(reading), eventArguments(eventArguments) {}

    void Read(const Json& json) {
        if (const auto* text = json.If<std::string>()) {
            Add(*text, nullptr);
        } else if (const auto* members = json.If<Json::Members>()) {
            for (const auto& [name, argument] : *members) Add(name, &argument);
        } else {
            reading.ReportKind("the name of an operation", json);
        }
    }

    std::vector<Wiring::Call> calls;

private:
    void Add(std::string_view text, const Json* argument) {
        Wiring::Call call;
        if (!FindTarget(text, call)) return ReportUnknown(text);
        const auto& parameters = call.operation->parameters;
        if (argument) {
            const bool isPossible = parameters.size() == 1 && parameters.front().make;
            if (!isPossible) return reading.Report(fmt::format("can't give \"{}\" an argument", text));
            call.argument = parameters.front().make();
            const Reading::Step step(reading, text);
            parameters.front().fieldType().Read(call.argument.get(), *argument, reading);
        } else if (!FitsEvent(parameters)) {
            return reading.Report(fmt::format("must give \"{0}\" an argument: {{\"{0}\": …}}", text));
        }
        calls.push_back(std::move(call));
    }

    bool FindTarget(std::string_view text, Wiring::Call& call) const {
        const std::size_t dot = text.rfind('.');
        if (dot == text.npos) return FindTarget(".", "", text, call);
        const std::string_view path = text.substr(0, dot);
        const std::string_view operation = text.substr(dot + 1);
        if (FindTarget(path, "", operation, call)) return true;
        const std::size_t classDot = path.rfind('.');
        return classDot != path.npos &&
               FindTarget(path.substr(0, classDot), path.substr(classDot + 1), operation, call);
    }

    bool FindTarget(std::string_view path, std::string_view className, std::string_view name,
                    Wiring::Call& call) const {
        for (SceneObject* object : scene.Find(path)) {
            if (className.empty() && (call.operation = FindOperation(ObjectOperations(), name))) {
                call.target = object;
                call.owner = object;
                return true;
            }
            for (const Ref<Component>& component : object->GetAll<Component>()) {
                const ClassTable& table = ClassTable::Of(*component);
                if (!className.empty() && table.name != className) continue;
                if ((call.operation = FindOperation(table.operations, name))) {
                    call.target = component;
                    call.owner = component.Get();
                    return true;
                }
            }
        }
        return false;
    }

    void ReportUnknown(std::string_view text) {
        const std::size_t dot = text.rfind('.');
        const std::string_view path = dot == text.npos ? "." : text.substr(0, dot);
        std::vector<std::string_view> known;
        for (SceneObject* object : scene.Find(path)) {
            for (const Ref<Component>& component : object->GetAll<Component>()) {
                for (const Operation& operation : ClassTable::Of(*component).operations)
                    known.push_back(operation.name);
            }
        }
        const std::string_view name = text.substr(dot + 1);
        reading.Report(fmt::format("calls \"{}\", which is not in the scene{}", text, Suggestion(name, known)));
    }

    bool FitsEvent(const std::vector<Operation::Parameter>& parameters) const {
        return parameters.size() <= eventArguments.size() &&
               std::ranges::equal(parameters, std::span(eventArguments).first(parameters.size()),
                                  [](const auto& parameter, const auto* type) { return *parameter.type == *type; });
    }

    const SceneReading& scene;
    Reading& reading;
    const std::vector<const std::type_info*>& eventArguments;
};

} // namespace

Wiring ReadWiring(const Json& json, Reading& reading, const std::vector<const std::type_info*>& arguments) {
    const auto* scene = dynamic_cast<const SceneReading*>(&reading);
    if (!scene) {
        reading.Report("can be wired in a scene file only");
        return {};
    }
    WiringReader reader(*scene, reading, arguments);
    if (const auto* list = json.If<Json::List>()) {
        for (std::size_t i = 0; i < list->size(); ++i) {
            const Reading::Step step(reading, i);
            reader.Read((*list)[i]);
        }
    } else {
        reader.Read(json);
    }
    return Wiring(std::move(reader.calls));
}

} // namespace Engine
