#include "engine/motion/Ease.h"

namespace Engine {

namespace {

// Falls to the ground at 1 and jumps up three times, each time less high.
float Bounce(float part) {
    constexpr float fall = 2.75f;
    const float time = part * fall;
    const auto jump = [&](float middle, float lowest) { return (time - middle) * (time - middle) + lowest; };
    if (time < 1) return jump(0, 0);
    if (time < 2) return jump(1.5f, 0.75f);
    if (time < 2.5f) return jump(2.25f, 0.9375f);
    return jump(2.625f, 0.984375f);
}

} // namespace

float Apply(Ease ease, float part) {
    switch (ease) {
    case Ease::Linear: return part;
    case Ease::In: return part * part;
    case Ease::Out: return part * (2 - part);
    case Ease::InOut: return part * part * (3 - 2 * part);
    case Ease::Bounce: return Bounce(part);
    }
    return part;
}

} // namespace Engine
