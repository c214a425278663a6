#pragma once

#include <functional>
#include <string>
#include <string_view>

#include "engine/scene/Scene.h"

namespace Engine {

// Builds the scene that a JSON file describes:
//
//     { "use": ["shared/mascots.json"],
//       "objects": [
//         { "name": "Panel", "position": [0, 1], "scale": [0.01, 0.01],
//           "QuilloActor": { "speed": 3, "narrator": "Canvas/Narrator", "arrived": "Door.Open" },
//           "children": [{ "template": "mascot", "with": { "colour": "Red" } }] }] }
//
// All mistakes of the file are thrown together, as one std::runtime_error with a line for each.
SceneBuilder ReadSceneFile(const std::string& path);

// The same for a text; `path` names it in mistakes, and tells where the files stand that it uses.
SceneBuilder ReadScene(std::string_view text, const std::string& path);

// The scenes of a folder, one file each, for World::scenes.source.
std::function<SceneBuilder(const std::string& name)> ScenesIn(std::string folder);

} // namespace Engine
