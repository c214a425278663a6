#pragma once

#include <string>

#include "engine/scene/Answer.h"
#include "engine/scene/Ref.h"
#include "engine/scene/Scene.h"

namespace Engine {

// An object that has a file of its own among the assets, to be copied into scenes:
//
//     const Ref<SceneObject> room = LoadTemplate(object->InScene(), "rooms/attic");
//     if (room) Copy(room, root);
//
// The file is written like a scene with one object, and stands there as "rooms/attic.json". The template belongs to the
// scene that it is loaded for, which has no part of it. It is absent when there is no such file, or none that can be
// read; the log then tells why.
Ref<SceneObject> LoadTemplate(Scene& scene, const std::string& name);

// In the next frame, so that several that are loaded in turn don't make one frame long.
Answer<Ref<SceneObject>> LoadTemplateLater(Ref<Scene> scene, std::string name);

} // namespace Engine
