#include "engine/sound/VoiceMeter.h"

#include <algorithm>
#include <cmath>

#include "engine/base/Log.h"
#include "engine/scene/ClassTable.h"
#include "engine/scene/World.h"
#include "engine/sound/Microphone.h"

namespace Engine {

COMPONENT(VoiceMeter, Component, FIELDS(growth))

void VoiceMeter::OnEnabled() {
    usualScale = object->transform.LocalScale();
    ISoundInput& input = *world.System<Microphone>().input;
    const auto devices = input.Devices();
    if (devices.empty()) return Log::Warning("{} hears nothing: there is no microphone", Describe());
    listening = input.Open(devices.front(), {}, [loudest = loudest](std::span<const float> values) {
        for (const float value : values) *loudest = std::max(loudest->load(), std::abs(value));
    });
}

void VoiceMeter::OnFrame() {
    shown = std::max(loudest->exchange(0), shown * 0.9f);
    object->transform.SetLocalScale(usualScale * (1 + growth * shown));
}

void VoiceMeter::OnDisabled() {
    listening.reset();
    object->transform.SetLocalScale(usualScale);
}

} // namespace Engine
