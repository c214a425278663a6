/*
 * Names the members under which the games and units manifests stand in JSON. For a reader that
 * refuses unknown members, as ManifestDataService does, a new member of the JSON must be added
 * here too.
 */
#include "app/lesson/Manifests.h"

#include "engine/base/Records.h"

namespace Quillo::ManifestData {

// The JSON calls two members otherwise: interactions is "interactionModes" there, and component is
// "componentType".
RECORD(GamesManifest::Game,
       FIELDS(gameId, sceneName, interactions = "interactionModes", component = "componentType", bundled, version,
              schema, schemaCounts, simpleUnitSet0, parUnitSet0, parUnitSet1, parPromptPhrase, parAcceptPhrase,
              parRejectPhrase, phraseUnitSet0, phraseUnitSet1, phraseUnitSet2, phrasePhrase))
RECORD(GamesManifest, FIELDS(games))
RECORD(UnitsManifest::Unit, FIELDS(key, unitValue, unitType, uid, text, picture, article, plural, countable, kindOf,
                                   continuous, simple, preposition))
RECORD(UnitsManifest, FIELDS(units))

} // namespace Quillo::ManifestData
