/*
 * Ties the structs of a setup to the JSON conversion of the engine. Each RECORD names the fields
 * of one struct, and the two functions at the end turn a whole MasterSceneConfig into text and
 * back.
 */
#include "framework/core/MasterSceneConfig.h"

#include "engine/base/Records.h"

namespace Quillo::Zorbel::Configs {

// The lists repeat the field names of the header, so a field that is renamed there has to be
// renamed here too.
RECORD(MasterSceneConfig, FIELDS(gameScenes, variables, interactionCollections, mapBuilders, loggers))
RECORD(Variable, FIELDS(name, setValueManually, value, adminValue, mapBuilders, assetGenerators))
RECORD(InteractionCollection, FIELDS(storeKey, bindToOverlay, autoProcess, inactivityTimeout, events, collection))
RECORD(Event, FIELDS(type, id))
RECORD(Collection, FIELDS(finishEachCollection, configs, reRandomise, mapBuilders))
RECORD(Config, FIELDS(type, ignoreRandomisation, randomise, continueOnReject, interactions))
RECORD(Interaction, FIELDS(tapId, dragId, dropId, ignoreRandomisation, mode))
RECORD(MapBuilder, FIELDS(layer, randomiseTargets, useVariableValueAsTargetString, mapperStoreKey, multiSize))
RECORD(Logger, FIELDS(interactionControllerStoreKey, targetMapStoreKey, storeKey))

MasterSceneConfig MasterSceneConfig::FromJson(const std::string& json) {
    return Engine::FromJson<MasterSceneConfig>(json);
}

std::string MasterSceneConfig::ToJson(const MasterSceneConfig& config) { return Engine::ToJson(config); }

} // namespace Quillo::Zorbel::Configs
