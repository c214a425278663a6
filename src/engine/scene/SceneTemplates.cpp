/*
 * Turns uses of templates into plain object definitions. Expand puts the values of a use and the
 * template's defaults into a copy of the definition, expands the templates nested in it and lays
 * what the use says over the result. ExpandAll and Expand call each other down through blocks and
 * children. Mistakes are collected as texts while the work goes on, so that one pass can find
 * several. A template has to be added before a use of it is expanded.
 */
#include "engine/scene/SceneTemplates.h"

#include <algorithm>
#include <cctype>
#include <set>

#include <fmt/core.h>

#include "engine/base/Suggestion.h"

namespace Engine {

namespace {

// Anything that isn't an object counts as one without members, so callers can loop without
// checking. The empty list is shared, which lets Has compare iterators from two calls.
const Json::Members& MembersOf(const Json& json) {
    static const Json::Members none;
    const auto* members = json.If<Json::Members>();
    return members ? *members : none;
}

bool Has(const Json& json, std::string_view name) {
    return std::ranges::find(MembersOf(json), name, &Json::Members::value_type::first) != MembersOf(json).end();
}

// Puts values into the places of a definition: "{colour}". A text that consists of a place alone becomes the value
// itself, be it a text or not.
class Filling {
public:
    explicit Filling(const Json& values) : values(values) {}

    Json Fill(const Json& json) {
        if (const auto* text = json.If<std::string>()) return FillText(*text);
        if (const auto* list = json.If<Json::List>()) {
            Json::List filled;
            for (const Json& item : *list) filled.push_back(Fill(item));
            return filled;
        }
        if (const auto* members = json.If<Json::Members>()) {
            Json::Members filled;
            for (const auto& [name, value] : *members) filled.emplace_back(Text(FillText(name)), Fill(value));
            return filled;
        }
        return json;
    }

    // The places met by Fill, whether or not a value was found for them. Expand compares them with
    // the given values afterwards.
    std::set<std::string, std::less<>> places;

private:
    static std::string Text(const Json& value) {
        const auto* text = value.If<std::string>();
        return text ? *text : value.Write();
    }

    Json FillText(std::string_view text) {
        std::string filled;
        // The first "}" is paired with the last "{" before it, so the place in "{a {b}" is b. With
        // Red as the colour, "{colour} mascot" adds "Red" here and leaves " mascot" for the end.
        for (std::size_t close; (close = text.find('}')) != text.npos; text.remove_prefix(close + 1)) {
            const std::size_t open = text.rfind('{', close);
            const std::string_view place = open == text.npos ? "" : text.substr(open + 1, close - open - 1);
            // Digits stand for arguments that are filled in when the text is shown.
            const bool isPlace = !place.empty() && std::isalpha(static_cast<unsigned char>(place.front()));
            if (isPlace) places.emplace(place);
            // A place without a value stays in the text as it was written, braces included.
            if (!isPlace || !Has(values, place)) {
                filled += text.substr(0, close + 1);
                continue;
            }
            const Json& value = values[place];
            if (filled.empty() && open == 0 && close + 1 == text.size()) return value;
            filled += text.substr(0, open);
            filled += Text(value);
        }
        return filled + std::string(text);
    }

    const Json& values;
};

Json* Find(Json::Members& members, std::string_view name) {
    const auto found = std::ranges::find(members, name, &Json::Members::value_type::first);
    return found == members.end() ? nullptr : &found->second;
}

// Objects are merged member by member at any depth, while a list or a plain value is replaced as a
// whole: {"speed": 4, "jump": 2} under {"speed": 6} gives {"speed": 6, "jump": 2}.
Json MergeFields(const Json& under, const Json& over) {
    if (!under.If<Json::Members>() || !over.If<Json::Members>()) return over;
    Json::Members merged = MembersOf(under);
    for (const auto& [name, value] : MembersOf(over)) {
        if (Json* known = Find(merged, name)) {
            *known = MergeFields(*known, value);
        } else {
            merged.emplace_back(name, value);
        }
    }
    return merged;
}

Json MergeObjects(const Json& under, const Json& over);

Json MergeChildren(const Json& under, const Json& over) {
    const auto* known = under.If<Json::List>();
    const auto* added = over.If<Json::List>();
    if (!known || !added) return over;
    Json::List merged = *known;
    for (const Json& child : *added) {
        const auto same = std::ranges::find_if(merged, [&](const Json& each) { return each["name"] == child["name"]; });
        // Two children without names would compare as equal, so they are added instead. So is a
        // child that still names a template, because MergeObjects would drop its "template" and
        // "with" and the use would be lost.
        if (same == merged.end() || child["name"].IsNull() || !child["template"].IsNull()) {
            merged.push_back(child);
        } else {
            *same = MergeObjects(*same, child);
        }
    }
    return merged;
}

Json MergeBlocks(const Json& under, const Json& over) {
    const auto* known = under.If<Json::List>();
    const auto* added = over.If<Json::List>();
    if (!known || !added) return over;
    Json::List merged = *added;
    merged.insert(merged.end(), known->begin(), known->end());
    return merged;
}

Json MergeObjects(const Json& under, const Json& over) {
    Json::Members merged = MembersOf(under);
    for (const auto& [name, value] : MembersOf(over)) {
        // These describe the use, not the object. If "template" were left in, ExpandAll would
        // expand the result again.
        if (name == "template" || name == "with") continue;
        if (Json* known = Find(merged, name); !known) {
            merged.emplace_back(name, value);
        } else if (name == "children") {
            *known = MergeChildren(*known, value);
        } else if (name == "blocks") {
            *known = MergeBlocks(*known, value);
        } else {
            *known = MergeFields(*known, value);
        }
    }
    return merged;
}

Json::Members Without(std::string_view name, const Json& object) {
    Json::Members members = MembersOf(object);
    std::erase_if(members, [&](const auto& member) { return member.first == name; });
    return members;
}

} // namespace

// A later template of the same name replaces the earlier one. The defaults are kept apart so that
// they don't become a member of the objects made from the definition.
void SceneTemplates::Add(const std::string& name, const Json& definition, const std::string& file) {
    templates.insert_or_assign(name, Template{Without("defaults", definition), definition["defaults"], file});
}

// Goes through the lists of "each" by index: ["Blue", "Green"] and [[-3, 0], [3, 0]] give one use
// with Blue at [-3, 0] and one with Green at [3, 0]. Empty lists give no uses, and "each" without
// a template is left alone.
Json::List SceneTemplates::UsesOf(const Json& entry, std::vector<std::string>& mistakes) {
    const auto* each = entry["template"].IsNull() ? nullptr : entry["each"].If<Json::Members>();
    if (!each) return {entry};
    std::vector<Json::Members> values;
    for (const auto& [name, given] : *each) {
        const auto* list = given.If<Json::List>();
        const bool isFirst = name == each->front().first;
        if (list && isFirst) values.assign(list->size(), MembersOf(entry["with"]));
        // The first list sets the number of uses. Three colours with two positions is a mistake
        // that drops the whole entry, as the values can't be paired.
        if (!list || list->size() != values.size()) {
            const std::string count = isFirst ? "" : fmt::format(" of {} values", values.size());
            mistakes.push_back(fmt::format("each.{} of template {} must be a list{}, not {}", name,
                                           entry["template"].Write(), count, given.Write()));
            return {};
        }
        for (std::size_t i = 0; i < list->size(); ++i) values[i].emplace_back(name, (*list)[i]);
    }
    Json::List uses;
    for (Json::Members& with : values) {
        Json::Members use = Without("each", entry);
        use.emplace_back("with", std::move(with));
        uses.emplace_back(std::move(use));
    }
    return uses;
}

Json SceneTemplates::Expand(const Json& use, std::vector<std::string>& mistakes, Names within) const {
    const auto* name = use["template"].If<std::string>();
    const Json unnamed = Json::Members{{"name", name ? *name : "?"}};
    const auto found = name ? templates.find(*name) : templates.end();
    if (found == templates.end()) {
        Names names;
        for (const auto& [known, definition] : templates) names.push_back(known);
        mistakes.push_back(
            fmt::format("there is no template {}{}", use["template"].Write(), name ? Suggestion(*name, names) : ""));
        return MergeObjects(unnamed, use);
    }
    // `within` is this call's own copy of the templates that are open around the use. Two uses
    // side by side therefore don't count as nesting, but a template that comes back to itself
    // through another one stops here.
    if (std::ranges::find(within, *name) != within.end()) {
        mistakes.push_back(fmt::format("the template \"{}\" contains itself", *name));
        return MergeObjects(unnamed, use);
    }
    within.push_back(*name);

    Json::Members given = MembersOf(use["with"]);
    for (const auto& [place, value] : MembersOf(found->second.defaults)) {
        if (!Has(use["with"], place)) given.emplace_back(place, value);
    }
    // `filling` refers to `values`, and `places` to the texts inside `filling`, so both must live
    // until the checks below are done.
    const Json values = std::move(given);
    Filling filling(values);
    const Json filled = filling.Fill(found->second.definition);
    Names places(filling.places.begin(), filling.places.end());
    // Giving "color" for a "{colour}" that has no default makes two mistakes: the template needs a
    // "colour" and takes no "color". A default for which the definition has no place is reported
    // too.
    for (const std::string_view place : places) {
        if (!Has(values, place)) mistakes.push_back(fmt::format("the template \"{}\" needs a \"{}\"", *name, place));
    }
    for (const auto& [place, value] : MembersOf(values)) {
        if (!filling.places.contains(place)) {
            mistakes.push_back(
                fmt::format("the template \"{}\" takes no \"{}\"{}", *name, place, Suggestion(place, places)));
        }
    }

    // The later one wins: the template's name as a fallback, then its definition, then the use.
    // The definition is expanded before the merge so that children made by nested templates
    // already have the names by which the use's children find them.
    return MergeObjects(MergeObjects(unnamed, ExpandAll(filled, mistakes, within)), use);
}

std::string SceneTemplates::Describe(const Json& use) const {
    const auto* name = use["template"].If<std::string>();
    const auto found = name ? templates.find(*name) : templates.end();
    return found == templates.end() ? "" : fmt::format("template \"{}\" of {}", *name, found->second.file);
}

// Expand leaves children that the use itself adds unexpanded, and the walk over the result takes
// care of them. It passes on the `within` from outside, so a use may add a child made from the
// same template.
Json SceneTemplates::ExpandAll(const Json& definition, std::vector<std::string>& mistakes, const Names& within) const {
    const Json object = definition["template"].IsNull() ? definition : Expand(definition, mistakes, within);
    if (!object.If<Json::Members>()) return object;
    Json::Members members = MembersOf(object);
    for (const char* name : {"blocks", "children"}) {
        const Json entries = object[name];
        if (!entries.If<Json::List>()) continue;
        Json::List expanded;
        for (const Json& entry : *entries.If<Json::List>()) {
            for (const Json& use : UsesOf(entry, mistakes)) expanded.push_back(ExpandAll(use, mistakes, within));
        }
        *Find(members, name) = std::move(expanded);
    }
    return members;
}

} // namespace Engine
