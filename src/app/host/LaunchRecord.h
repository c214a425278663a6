#pragma once

#include "app/host/UnityConfig.h"
#include "engine/base/Json.h"

namespace Quillo::ModuleRouting {

// What the module understands of a launch record, an object. What is odd in it counts as absent; an unknown language
// leaves the present one. The log tells all this, but nothing personal; only the names of recordings, which it tells
// later, begin with the child's id.
UnityConfig ReadLaunchRecord(const Engine::Json& sent, AppLanguages present);

// The record as it was sent, with what has changed since it was read.
Engine::Json ReturnedRecord(const Engine::Json& sent, const Engine::Json& read, const Engine::Json& now);

} // namespace Quillo::ModuleRouting
