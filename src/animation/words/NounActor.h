#pragma once

#include "animation/acting/GameActor.h"
#include "engine/draw/Image.h"
#include "engine/draw/Rectangle.h"
#include "units/words/UnitPackages.h"

namespace Quillo::Games {

ENUMERATION(HorizontalAlignments, Left, Middle, Right)
ENUMERATION(VerticalAlignments, Top, Middle, Bottom)

// A noun in the picture of a phrase. It travels to its place there, takes on what an adjective says, and goes home on
// `Reset`.
class NounActor : public GameActor {
public:
    static constexpr float bigSize = 1;
    static constexpr float smallSize = 0.5f;
    static constexpr float normalSize = 0.75f;

    Nouns noun{};
    Engine::Colour color;
    std::vector<Ref<Engine::Image>> imagesToColour;
    Ref<Engine::Rectangle> boundingBox;   // has the size of the adjective, and lies at a side of its place
    Ref<Engine::Rectangle> containerSize; // fits the picture into its place
    HorizontalAlignments horizontal{};
    VerticalAlignments vertical{};
    bool reversed = false;

    // For an actor that can show any noun.
    void LookLike(const NounPackage& other);

    // Others change nothing.
    static bool CanBe(const Adjective& adjective);
    void AdjustForAdjective(const Adjective& adjective);
    void ChangeColor(Engine::Colour colour);
    void ChangeSize(float scale);

    void MoveTo(const Ref<Engine::Rectangle>& parent);
    void ScaleToFitSize(float parentWidth, float parentHeight);
    void Align(HorizontalAlignments newHorizontal, VerticalAlignments newVertical);
    // Each call with true turns the picture to its other side.
    void Reverse(bool reverse);
    void LookRight();
    void Reset();

protected:
    void OnStart() override { Settle(); }

private:
    // Remembers how it was in its scene.
    void Settle();

    bool isSettled = false;
    float currentScale = normalSize;
    Ref<SceneObject> initialParent;
    HorizontalAlignments initialHorizontal{};
    VerticalAlignments initialVertical{};
    bool initialReversed = false;
};

// The noun's own actor, or else the one that can show any noun.
Ref<NounActor> ActorOf(const NounPackage& noun, const Ref<NounActor>& anyNoun);

} // namespace Quillo::Games
