#include "engine/scene/SceneFile.h"

#include <algorithm>
#include <cctype>
#include <deque>
#include <stdexcept>

#include <fmt/core.h>
#include <fmt/format.h>
#include <glm/vec3.hpp>

#include "engine/base/Disk.h"
#include "engine/base/Records.h"
#include "engine/base/Suggestion.h"
#include "engine/scene/ClassTable.h"
#include "engine/scene/SceneReading.h"
#include "engine/scene/SceneTemplates.h"

namespace Engine {

namespace {

struct FileContent {
    std::vector<std::string> use;
    OrderedMap<std::string, Json> templates;
    std::vector<Json> objects;
};
RECORD(FileContent, FIELDS(use, templates, objects))

// A scene file with the templates of all files that it uses.
struct SceneFile {
    SceneFile(std::string_view text, const std::string& path) : path(path), objects(Read(text, path)) {}

    std::vector<Json> Read(std::string_view text, const std::string& file) {
        filesRead.push_back(file);
        FileContent content;
        Reading reading;
        reading.refusesUnknownMembers = true;
        reading.subject = "the file";
        try {
            TypeOf<FileContent>().Read(&content, Json::Parse(text), reading);
        } catch (const JsonError& error) {
            reading.mistakes.push_back(error.what());
        }
        for (const std::string& mistake : reading.mistakes) mistakes.push_back(fmt::format("{}: {}", file, mistake));

        const std::string folder = file.substr(0, file.rfind('/') + 1);
        for (const std::string& used : content.use) {
            const std::string usedFile = folder + used;
            if (std::ranges::find(filesRead, usedFile) != filesRead.end()) continue;
            if (Disk::Exists(usedFile)) {
                Read(Disk::Read(usedFile), usedFile);
            } else {
                mistakes.push_back(fmt::format("{}: there is no file {}", file, usedFile));
            }
        }
        for (auto& [name, definition] : content.templates) templates.Add(name, definition, file);
        return std::move(content.objects);
    }

    std::string path;
    std::vector<std::string> filesRead;
    std::vector<std::string> mistakes;
    SceneTemplates templates;
    std::vector<Json> objects;
};

// What an object has besides components and children.
struct ObjectContent {
    std::string name;
    std::string tag;
    std::string layer = "Default";
    bool active = true;
    glm::vec3 position{0};
    glm::vec3 rotation{0};
    glm::vec3 scale{1};
};

const Fields& ObjectFields() {
    using Self = ObjectContent;
    using Owner = ObjectContent;
    static const RecordTable table{FIELDS(name, tag, layer, active, position, rotation, scale)};
    return table.fields;
}

// A capital tells components from the object's own fields, also unknown ones. Few classes begin with a small letter.
bool IsClassName(std::string_view name) {
    return !name.empty() && (std::isupper(static_cast<unsigned char>(name.front())) || ClassTable::Find(name));
}

// One building of a scene. All objects and components are made before the first field is read, for fields may refer to
// any of them.
class SceneBuild {
public:
    SceneBuild(Scene& scene, const SceneFile& file) : file(file), mistakes(file.mistakes) {
        reading.subject = "the object";
        reading.makeTemplate = [&](const Json& definition) -> SceneObject& {
            const Place& place = parts[filled].place;
            constexpr int deepest = 8;
            if (place.depth == deepest) {
                reading.Report("describes a template that contains itself");
                return scene.Templates().Add("");
            }
            TakeMistakes(place);
            return *AddObject(definition, {.scene = scene.Templates(), .depth = place.depth + 1});
        };
        AddObjects(file.objects, {scene});
        for (; filled < parts.size(); ++filled) Fill(parts[filled]); // templates add more
        if (!mistakes.empty()) throw std::runtime_error(fmt::format("{}", fmt::join(mistakes, "\n")));
    }

private:
    struct Place {
        Scene& scene;
        SceneObject* object = nullptr;
        std::size_t number = SceneReading::none;
        std::string_view origin = ""; // the template that the object comes from
        int depth = 0;                // how many fields one has to go through to get there
    };

    struct Part {
        Place place;
        const ClassTable& table;
        Component& component;
        Json fields;
    };

    void AddObjects(const Json::List& entries, const Place& place) {
        for (const Json& entry : entries) {
            const Json::List definitions = SceneTemplates::UsesOf(entry, reading.mistakes);
            TakeMistakes(place);
            for (const Json& definition : definitions) AddObject(definition, place);
        }
    }

    // Null if it is no object at all.
    SceneObject* AddObject(const Json& given, Place place) {
        const Json definition = Complete(given, place);
        const auto* members = definition.If<Json::Members>();
        if (!members) {
            reading.mistakes.push_back("an object must be {…}, not " + definition.Write());
            TakeMistakes(place);
            return nullptr;
        }

        ObjectContent content;
        for (const auto& [name, value] : *members) {
            if (!IsClassName(name) && name != "blocks" && name != "children")
                ReadField(ObjectFields(), &content, name, value, reading);
        }
        if (content.name.empty()) reading.Report("needs a name");
        SceneObject& object = place.object ? place.object->AddChild(content.name) : place.scene.Add(content.name);
        object.tag = content.tag;
        object.layer = content.layer;
        object.SetActive(content.active);
        object.transform.SetLocalPosition(content.position);
        object.transform.SetLocalRotation(content.rotation);
        object.transform.SetLocalScale(content.scale);

        place.object = &object;
        place.number = reading.Add(object, place.number);
        const Json::List& blocks = ListIn(definition, "blocks");
        const Json::List& children = ListIn(definition, "children");
        TakeMistakes(place);
        for (const Json& entry : blocks) {
            for (const Json& block : SceneTemplates::UsesOf(entry, reading.mistakes)) AddBlock(block, place);
        }
        for (const auto& [name, value] : *members) {
            if (IsClassName(name)) AddComponents(name, value, place);
        }
        TakeMistakes(place);
        AddObjects(children, place);
        return &object;
    }

    // A block is written as an object of its own that has nothing but components. A template for it may have a name.
    void AddBlock(const Json& given, Place place) {
        const Json definition = Complete(given, place);
        if (const auto* members = definition.If<Json::Members>()) {
            for (const auto& [name, value] : *members) {
                if (name != "name") AddComponents(name, value, place);
            }
        } else {
            reading.mistakes.push_back("a block must be {…}, not " + definition.Write());
        }
        TakeMistakes(place);
    }

    // The use of a template as what that makes of it.
    Json Complete(const Json& given, Place& place) {
        if (given["template"].IsNull()) return given;
        place.origin = origins.emplace_back(file.templates.Describe(given));
        return file.templates.Expand(given, reading.mistakes);
    }

    const Json::List& ListIn(const Json& definition, std::string_view name) {
        static const Json::List none;
        const Json& value = definition[name];
        if (const auto* list = value.If<Json::List>()) return *list;
        const Reading::Step step(reading, name);
        if (!value.IsNull()) reading.ReportKind("a list", value);
        return none;
    }

    // Several components of one class stand in a list.
    void AddComponents(std::string_view name, const Json& fields, const Place& place) {
        const ClassTable* table = ClassTable::Find(name);
        if (!table) {
            const std::string suggestion = Suggestion(name, ClassTable::Names());
            reading.Report(fmt::format("has an unknown component \"{}\"{}", name, suggestion));
        } else if (!table->add) {
            reading.Report(fmt::format("can't have \"{}\" itself, only a component that builds on it", name));
        } else if (const auto* list = fields.If<Json::List>()) {
            for (const Json& each : *list) parts.push_back({place, *table, table->add(*place.object), each});
        } else {
            parts.push_back({place, *table, table->add(*place.object), fields});
        }
    }

    void Fill(const Part& part) {
        reading.reader = part.place.number;
        reading.component = &part.component;
        const Reading::Step step(reading, part.table.name);
        if (const auto* members = part.fields.If<Json::Members>()) {
            for (const auto& [name, value] : *members) {
                if (name == "enabled") {
                    bool isEnabled = true;
                    TypeOf<bool>().Read(&isEnabled, value, reading);
                    part.component.SetEnabled(isEnabled);
                } else {
                    ReadField(part.table.fields, &part.component, name, value, reading);
                }
            }
        } else {
            reading.ReportKind("an object", part.fields);
        }
        TakeMistakes(part.place);
    }

    // Completes them with the place.
    void TakeMistakes(const Place& place) {
        for (const std::string& mistake : std::exchange(reading.mistakes, {})) {
            std::string text = file.path;
            if (place.object && !place.object->name.empty()) text += ": " + place.object->Describe();
            if (!place.origin.empty()) text += fmt::format(" ({})", place.origin);
            mistakes.push_back(fmt::format("{}: {}", text, mistake));
        }
    }

    const SceneFile& file;
    SceneReading reading;
    std::deque<std::string> origins;
    std::deque<Part> parts;
    std::size_t filled = 0;
    std::vector<std::string> mistakes;
};

} // namespace

SceneBuilder ReadScene(std::string_view text, const std::string& path) {
    return [file = std::make_shared<const SceneFile>(text, path)](Scene& scene) { SceneBuild(scene, *file); };
}

SceneBuilder ReadSceneFile(const std::string& path) { return ReadScene(Disk::Read(path), path); }

std::function<SceneBuilder(const std::string& name)> ScenesIn(std::string folder) {
    return [folder = std::move(folder)](const std::string& name) -> SceneBuilder {
        const std::string path = Disk::Join(folder, name + ".json");
        return Disk::IsSafeFile(name) && Disk::Exists(path) ? ReadSceneFile(path) : nullptr;
    };
}

} // namespace Engine
