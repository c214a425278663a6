#pragma once

#include <string>

#include "engine/scene/SceneEvent.h"
#include "vocabulary/Interactions.h"

// The events by which a scene ties the parts of an activity together.
namespace Quillo::Zorbel {

class GameStore;
class InputVariable;

using TriggerEvent = Engine::SceneEvent<std::string>; // the trigger's name
using StringEvent = Engine::SceneEvent<std::string>;  // a value
using ObjectEvent = Engine::SceneEvent<Engine::Ref<Engine::Object>>;
using InputVariableEvent = Engine::SceneEvent<InputVariable&>;
using InteractionEvent = Engine::SceneEvent<Interaction>;
using InteractionLayerEvent = Engine::SceneEvent<Interactions, int>;
using StoreLoadedEvent = Engine::SceneEvent<GameStore&>;

// One step of the loading or unloading of an activity: an operation of any component. It may be a routine.
using LoadingEvent = Engine::SceneEvent<>;

// Ends when everything that the event has begun has ended.
Engine::Routine Complete(LoadingEvent callback);

} // namespace Quillo::Zorbel
