#include "engine/scene/SceneEvent.h"

#include <algorithm>

#include <fmt/core.h>

#include "engine/base/Suggestion.h"
#include "engine/scene/ClassTable.h"
#include "engine/scene/SceneReading.h"

namespace Engine {

RECORD(Wiring)

Wiring::Wiring(std::vector<Call> calls) : calls(std::make_shared<const std::vector<Call>>(std::move(calls))) {}

std::vector<RoutineHandle> Wiring::Run(void* const* eventArguments) const {
    std::vector<RoutineHandle> begun;
    if (!calls) return begun;
    for (const Call& call : *calls) {
        if (!call.target) continue;
        void* const fixed[] = {call.argument.get()};
        const RoutineHandle routine = call.operation->call(call.owner, call.argument ? fixed : eventArguments);
        if (routine.IsRunning() || routine.HasFailed()) begun.push_back(routine);
    }
    return begun;
}

Wiring Wiring::For(const Counterparts& counterparts) const {
    if (!calls) return {};
    std::vector<Call> copies = *calls;
    for (Call& call : copies) {
        if (Object* copy = counterparts.Find(call.target.Get())) {
            auto* const component = dynamic_cast<Component*>(copy);
            call.owner = component ? static_cast<void*>(component) : dynamic_cast<SceneObject*>(copy);
            call.target = copy;
        }
        if (call.argument) {
            const Operation::Parameter& parameter = call.operation->parameters.front();
            const std::shared_ptr<void> original = std::exchange(call.argument, parameter.make());
            parameter.fieldType().Assign(call.argument.get(), original.get());
            parameter.fieldType().Detach(call.argument.get(), counterparts);
        }
    }
    return Wiring(std::move(copies));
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
    WiringReader(SceneReading& reading, const std::vector<const std::type_info*>& eventArguments)
        : reading(reading), eventArguments(eventArguments) {}

    void Read(const Json& json) {
        if (const auto* text = json.If<std::string>()) {
            Add(*text, nullptr);
        } else if (const auto* members = json.If<Json::Members>()) {
            for (const auto& [name, argument] : *members) Add(name, &argument);
        } else if (!json.IsNull()) {
            reading.ReportKind("the name of an operation", json);
        }
    }

    std::vector<Wiring::Call> calls;

private:
    void Add(std::string_view text, const Json* argument) {
        fixed = argument;
        Wiring::Call call;
        if (!FindTarget(text, call)) return ReportUnknown(text);
        const auto& parameters = call.operation->parameters;
        if (argument) {
            if (!Fits(parameters)) return reading.Report(fmt::format("can't give \"{}\" an argument", text));
            call.argument = parameters.front().make();
            const Reading::Step step(reading, text);
            parameters.front().fieldType().Read(call.argument.get(), *argument, reading);
        } else if (!Fits(parameters)) {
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
        for (SceneObject* object : reading.Find(path)) {
            if (className.empty() && (call.operation = FindOperation(ObjectOperations(), name))) {
                call.target = object;
                call.owner = object;
                return true;
            }
            // Steps of a chain can stand on one object: each goes on with the next.
            auto components = object->GetAll<Component>();
            const auto own = std::ranges::find(components, reading.component, &Ref<Component>::Get);
            if (own != components.end() && FindOperation(ClassTable::Of(**own).operations, name)) {
                std::rotate(components.begin(), own + 1, components.end());
            }
            for (const Ref<Component>& component : components) {
                const ClassTable& table = ClassTable::Of(*component);
                if (!className.empty() && table.name != className) continue;
                const Operation* const operation = FindOperation(table.operations, name);
                if (!operation) continue;
                call.operation = operation;
                call.target = component;
                call.owner = component.Get();
                if (Fits(operation->parameters)) return true;
            }
            if (call.operation) return true; // though it doesn't fit, which is told
        }
        return false;
    }

    void ReportUnknown(std::string_view text) {
        const std::size_t dot = text.rfind('.');
        const std::string_view path = dot == text.npos ? "." : text.substr(0, dot);
        std::vector<std::string_view> known;
        for (SceneObject* object : reading.Find(path)) {
            for (const Ref<Component>& component : object->GetAll<Component>()) {
                for (const auto& operation : ClassTable::Of(*component).operations) known.push_back(operation.name);
            }
        }
        const std::string_view name = text.substr(dot + 1);
        reading.Report(fmt::format("calls \"{}\", which is not in the scene{}", text, Suggestion(name, known)));
    }

    // They take the fixed argument, or else what the event tells.
    bool Fits(const std::vector<Operation::Parameter>& parameters) const {
        if (fixed) return parameters.size() == 1 && parameters.front().make;
        return parameters.size() <= eventArguments.size() &&
               std::ranges::equal(parameters, std::span(eventArguments).first(parameters.size()),
                                  [](const auto& parameter, const auto* type) { return *parameter.type == *type; });
    }

    SceneReading& reading;
    const std::vector<const std::type_info*>& eventArguments;
    const Json* fixed = nullptr; // the argument of the call that is being read
};

} // namespace

Wiring ReadWiring(const Json& json, Reading& reading, const std::vector<const std::type_info*>& arguments) {
    auto* const scene = dynamic_cast<SceneReading*>(&reading);
    if (!scene) {
        reading.Report("can be wired in a scene file only");
        return {};
    }
    WiringReader reader(*scene, arguments);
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
