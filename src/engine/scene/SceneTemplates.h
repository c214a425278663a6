#pragma once

#include <map>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/Json.h"

namespace Engine {

// Objects that scene files describe once and use often, each time with other values:
//
//     "templates": { "mascot": { "defaults": { "at": [0, 0] }, "name": "{colour} mascot", "position": "{at}" } }
//
//     { "template": "mascot", "with": { "colour": "Red" }, "MascotActor": { "speed": 4 } }
//     { "template": "mascot", "each": { "colour": ["Blue", "Green"], "at": [[-3, 0], [3, 0]] } }
class SceneTemplates {
public:
    void Add(const std::string& name, const Json& definition, const std::string& file);

    // An entry of a list as what it stands for: a use with "each" is one use for each of the values.
    static Json::List UsesOf(const Json& entry, std::vector<std::string>& mistakes);

    // The definition with the values of the use. What the use says besides that replaces what the template says;
    // children of the same name are merged, others added, and the use's blocks come first.
    Json Expand(const Json& use, std::vector<std::string>& mistakes) const { return Expand(use, mistakes, {}); }

    // Tells where to look for a mistake in what a use has become: `template "mascot" of shared/mascots.json`.
    std::string Describe(const Json& use) const;

private:
    struct Template {
        Json definition;
        Json defaults; // of the values that a use need not give
        std::string file;
    };
    using Names = std::vector<std::string_view>;

    Json Expand(const Json& use, std::vector<std::string>& mistakes, Names within) const;
    // All uses of templates inside a definition.
    Json ExpandAll(const Json& definition, std::vector<std::string>& mistakes, const Names& within) const;

    std::map<std::string, Template, std::less<>> templates;
};

} // namespace Engine
