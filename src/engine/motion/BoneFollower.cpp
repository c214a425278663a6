#include "engine/motion/BoneFollower.h"

#include <cmath>

#include <glm/trigonometric.hpp>

#include "engine/base/Log.h"
#include "engine/scene/ClassTable.h"
#include "engine/scene/World.h"

namespace Engine {

COMPONENT(BoneFollower, Component, FIELDS(skeleton, part))

void BoneFollower::OnWake() {
    world.Every(Step::BoneFollowers, this, &BoneFollower::Follow);
    if (skeleton && !skeleton->HasPart(part)) Log::Error("{} finds no part \"{}\"", Describe(), part);
}

void BoneFollower::Follow(float) {
    if (!IsLive() || !skeleton || !skeleton->HasPart(part)) return;
    const Placement place = skeleton->object->transform.World() * skeleton->PlaceOf(part);
    Transform& transform = object->transform;
    transform.SetPosition({glm::vec2(place.origin), transform.Position().z});
    // By where up is: a mirrored character doesn't turn what it holds upside down.
    transform.SetRotation({0, 0, glm::degrees(std::atan2(-place.Up().x, place.Up().y))});
}

} // namespace Engine
