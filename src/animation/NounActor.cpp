#include "animation/NounActor.h"

#include <algorithm>

#include "app/Colors.h"
#include "app/scenes/SceneHelpers.h"
#include "engine/scene/ClassTable.h"

namespace Quillo::Games {

using namespace Engine;

COMPONENT(NounActor, GameActor,
          FIELDS(noun, color, imagesToColour, boundingBox, containerSize, horizontal, vertical, reversed))

void NounActor::OnStart() {
    initialParent = object->Parent();
    initialHorizontal = horizontal;
    initialVertical = vertical;
    initialReversed = reversed;
    Reset();
}

void NounActor::Picture(const Engine::Asset<Sprite>& picture) {
    for (const auto& image : imagesToColour) image->sprite = picture;
}

void NounActor::AdjustForAdjective(const Adjective& adjective) {
    switch (adjective.token) {
    case Adjectives::Blue: return ChangeColor(Colors::Blue);
    case Adjectives::Red: return ChangeColor(Colors::Red);
    case Adjectives::Yellow: return ChangeColor(Colors::Yellow);
    case Adjectives::Green: return ChangeColor(Colors::Green);
    case Adjectives::Big: return ChangeSize(bigSize);
    case Adjectives::Small: return ChangeSize(smallSize);
    default: return;
    }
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
    Utilities::MoveToParentOrigin(*object, parent->object);
    object->transform.SetLocalRotation({0, 0, 0});
    ScaleToFitSize(parent->Width(), parent->Height());
    ChangeSize(currentScale);
}

void NounActor::ScaleToFitSize(float parentWidth, float parentHeight) {
    const float scale = std::min(parentWidth / containerSize->Width(), parentHeight / containerSize->Height());
    containerSize->object->transform.SetLocalScale(glm::vec3(scale));
}

void NounActor::Align(HorizontalAlignments newHorizontal, VerticalAlignments newVertical) {
    horizontal = newHorizontal;
    vertical = newVertical;
    const float x = static_cast<float>(horizontal) / 2;
    const glm::vec2 side(reversed ? 1 - x : x, 1 - static_cast<float>(vertical) / 2);
    boundingBox->SetAnchors(side, side);
    boundingBox->SetPivot(side);
}

void NounActor::Reverse(bool reverse) {
    reversed = reverse;
    if (reverse) {
        Transform& container = containerSize->object->transform;
        container.SetLocalScale(container.LocalScale() * glm::vec3(-1, 1, 1));
    }
    Align(horizontal, vertical);
}

void NounActor::Reset() {
    if (initialParent) {
        Utilities::MoveToParent(*object, initialParent);
        containerSize->object->transform.SetLocalScale({1, 1, 1});
    }
    ChangeColor(color);
    ChangeSize(normalSize);
    Align(initialHorizontal, initialVertical);
    Reverse(initialReversed);
}

} // namespace Quillo::Games
