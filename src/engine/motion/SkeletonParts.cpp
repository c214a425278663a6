#include "engine/motion/SkeletonParts.h"

#include <algorithm>

#include "engine/base/Log.h"
#include "engine/scene/ClassTable.h"

namespace Engine {

COMPONENT(SkeletonParts, Renderer, FIELDS(parts))

void SkeletonParts::OnWake() {
    const Ref<Skeleton> skeleton = object->Get<Skeleton>();
    for (const std::string& part : parts) {
        if (!skeleton || !skeleton->HasPart(part)) Log::Error("{} finds no part \"{}\"", Describe(), part);
    }
}

bool SkeletonParts::Draws(std::string_view part) const {
    return IsLive() && std::ranges::find(parts, part) != parts.end();
}

void SkeletonParts::Draw(Painter& painter, const Placement& place) {
    const Ref<Skeleton> skeleton = object->Get<Skeleton>();
    if (skeleton && skeleton->IsLive()) skeleton->DrawParts(painter, place, this);
}

} // namespace Engine
