/*
 * Plain structs that describe the setup of an activity as a tree. MasterSceneConfig is the root;
 * from it an InteractionCollection leads through Collection and Config down to the single
 * Interaction. Apart from the conversion from and to JSON text at the root they only hold data.
 */
#pragma once

#include <optional>
#include <string>
#include <vector>

// How an activity is set up, as data: for tools that take a setup out of the app or bring one in.
namespace Quillo::Zorbel::Configs {

using Text = std::optional<std::string>;
// No list at all is something else than a list without entries, so look whether there is one
// before going through it.
template <class T>
using List = std::optional<std::vector<T>>;

struct Variable {
    Text name;
    bool setValueManually = false;
    Text value;
    Text adminValue;
    // Map builders are plain strings here and in Collection; only the root holds them as
    // MapBuilder structs.
    List<std::string> mapBuilders;
    List<std::string> assetGenerators;
};

struct Event {
    Text type;
    Text id;
};

struct Interaction {
    int tapId = 0;
    int dragId = 0;
    int dropId = 0;
    bool ignoreRandomisation = false;
    Text mode;
};

struct Config {
    Text type;
    bool ignoreRandomisation = false;
    bool randomise = false;
    bool continueOnReject = false;
    List<Interaction> interactions;
};

struct Collection {
    bool finishEachCollection = false;
    List<Config> configs;
    bool reRandomise = false;
    List<std::string> mapBuilders;
};

struct InteractionCollection {
    Text storeKey;
    bool bindToOverlay = false;
    bool autoProcess = false;
    float inactivityTimeout = 0; // seconds
    List<Event> events;
    // At most one, unlike the lists around it.
    std::optional<Collection> collection;
};

struct MapBuilder {
    int layer = 0;
    bool randomiseTargets = false;
    bool useVariableValueAsTargetString = false;
    Text mapperStoreKey;
    int multiSize = 0;
};

struct Logger {
    Text interactionControllerStoreKey;
    Text targetMapStoreKey;
    Text storeKey;
};

struct MasterSceneConfig {
    List<std::string> gameScenes;
    List<Variable> variables;
    List<InteractionCollection> interactionCollections;
    List<MapBuilder> mapBuilders;
    List<Logger> loggers;

    static MasterSceneConfig FromJson(const std::string& json);
    static std::string ToJson(const MasterSceneConfig& config);
};

} // namespace Quillo::Zorbel::Configs
