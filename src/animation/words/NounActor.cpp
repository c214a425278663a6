/*
 * Places a noun's picture in a rectangle, sizes, colours, aligns and mirrors it, and brings it
 * back to how the scene had it. Two scales are kept apart: containerSize fits the place and
 * carries the mirroring, while boundingBox carries the adjective's size. Settle records the
 * starting state once, before the first move, and Reset restores from that record. ActorOf picks
 * the actor for a noun and tells it which noun it shows.
 */
#include "animation/words/NounActor.h"

#include <algorithm>
#include <array>

#include "app/Colors.h"
#include "app/scenes/SceneHelpers.h"
#include "engine/scene/ClassTable.h"

namespace Quillo::Games {

using namespace Engine;

COMPONENT(NounActor, GameActor,
          FIELDS(noun, color, imagesToColour, boundingBox, containerSize, horizontal, vertical, reversed))

void NounActor::Settle() {
    // MoveTo may come before OnStart. Whichever is first records the home, and later calls return
    // here, or a borrowed place would be taken for home.
    if (std::exchange(isSettled, true)) return;
    initialParent = object->Parent();
    initialHorizontal = horizontal;
    initialVertical = vertical;
    initialReversed = reversed;
    Reset();
}

void NounActor::LookLike(const NounPackage& other) {
    for (const auto& image : imagesToColour) image->sprite = other.sticker;
}

bool NounActor::CanBe(const Adjective& adjective) {
    using enum Adjectives;
    return std::ranges::count(std::array{Red, Blue, Yellow, Green, Big, Small}, adjective.token) > 0;
}

void NounActor::AdjustForAdjective(const Adjective& adjective) {
    if (!CanBe(adjective)) return;
    if (adjective.token == Adjectives::Big) return ChangeSize(bigSize);
    if (adjective.token == Adjectives::Small) return ChangeSize(smallSize);
    if (const auto colour = Colors::GetColor(adjective.token)) ChangeColor(*colour);
}

void NounActor::ChangeColor(Colour colour) {
    for (const auto& image : imagesToColour) {
        if (image) image->colour = colour;
    }
}

void NounActor::ChangeSize(float scale) {
    boundingBox->object->transform.SetLocalScale(glm::vec3(scale));
    currentScale = scale;
}

void NounActor::MoveTo(const Ref<Rectangle>& parent) {
    Settle();
    Utilities::MoveToParentOrigin(*object, parent->object);
    object->transform.SetLocalRotation({0, 0, 0});
    ScaleToFitSize(parent->Width(), parent->Height());
    ChangeSize(currentScale);
}

void NounActor::ScaleToFitSize(float parentWidth, float parentHeight) {
    // The smaller ratio wins, so that neither side sticks out: a 200 by 100 place and a 100 by 100
    // container give min(2, 1) = 1.
    const float scale = std::min(parentWidth / containerSize->Width(), parentHeight / containerSize->Height());
    containerSize->object->transform.SetLocalScale(glm::vec3(scale));
}

void NounActor::Align(HorizontalAlignments newHorizontal, VerticalAlignments newVertical) {
    horizontal = newHorizontal;
    vertical = newVertical;
    // Left, Middle and Right give 0, 0.5 and 1, and Top to Bottom gives 1 to 0. A mirrored
    // container swaps its sides, so Left becomes 1 there.
    const float x = static_cast<float>(horizontal) / 2;
    const glm::vec2 side(reversed ? 1 - x : x, 1 - static_cast<float>(vertical) / 2);
    boundingBox->SetAnchors(side, side);
    boundingBox->SetPivot(side);
}

void NounActor::Reverse(bool reverse) {
    reversed = reverse;
    // False only clears the flag and aligns; it does not turn a mirrored picture back.
    if (reverse) {
        Transform& container = containerSize->object->transform;
        container.SetLocalScale(container.LocalScale() * glm::vec3(-1, 1, 1));
    }
    Align(horizontal, vertical);
}

// Other pictures look to the left, or at us.
void NounActor::LookRight() {
    using enum Nouns;
    constexpr std::array lookingRight{Car,        Bus,       Truck, Digger, Motorbike, Bike,
                                      FireEngine, PoliceCar, Plane, Crane,  Hedgehog,  Turtle};
    if (std::ranges::count(lookingRight, noun) == 0) Reverse(true);
}

void NounActor::Reset() {
    Transform& container = containerSize->object->transform;
    if (initialParent) Utilities::MoveToParent(*object, initialParent);
    // Any mirroring must go before Reverse below, which multiplies x by -1 again if the picture
    // began reversed. Without a remembered parent the fitted size stays.
    container.SetLocalScale(initialParent ? glm::vec3(1) : glm::abs(container.LocalScale()));
    ChangeColor(color);
    ChangeSize(normalSize);
    Align(initialHorizontal, initialVertical);
    Reverse(initialReversed);
}

Ref<NounActor> ActorOf(const NounPackage& noun, const Ref<NounActor>& anyNoun) {
    const auto own = GetOn<NounActor>(noun.actor);
    if (!own) anyNoun->LookLike(noun);
    const Ref<NounActor>& actor = own ? own : anyNoun;
    // LookRight decides by this noun, and a shared actor may still hold the one it showed before.
    actor->noun = noun.token;
    return actor;
}

} // namespace Quillo::Games
