#include <cstdint>
#include <utility>

#include "engine/draw/Canvas.h"
#include "engine/draw/Graphic.h"
#include "engine/scene/ClassTable.h"
#include "engine/scene/World.h"

namespace Quillo::Functions {

using namespace Engine;

// Draws graphics that are hidden already, where they were, until they have faded.
class Afterimage : public Graphic {
public:
    std::vector<std::pair<Ref<Graphic>, Placement>> left;
    double end = 0;

    void Draw(Painter& painter, const Placement&) override {
        for (const auto& [graphic, place] : left) {
            if (graphic && !graphic->IsLive()) graphic->Draw(painter, View() * place);
        }
    }

protected:
    void OnFrame() override {
        if (world.clock.Now() >= end) Destroy(object);
    }
    glm::vec2 NaturalSize() const override { return glm::vec2(0); }
};

COMPONENT(Afterimage, Graphic)

// Lets what its object holds fade in and out, each time that it is shown or hidden; what is hidden and shown again
// within a frame was never gone, and what comes back with its whole scene wasn't, either. With `shownWith`, the object
// stays active and is seen while that other one is active.
class SoftAppearance : public Component {
public:
    float seconds = 0.2f;
    Ref<SceneObject> shownWith; // may be left out

protected:
    void OnEnabled() override {
        if (std::exchange(hasLeftWithScene, false) || hiddenIn == world.clock.Frame()) {
            Destroy(afterimage);
            if (hiddenIn > shownIn + 1) Fade(isShown ? 1 : 0, 0); // else it has only begun to appear
            return;
        }
        shownIn = world.clock.Frame();
        Fade(0, 0);
        isShown = !shownWith;
        if (isShown) Fade(1, seconds);
    }
    void OnFrame() override {
        if (!shownWith || shownWith->IsActiveInScene() == isShown) return;
        isShown = !isShown;
        Fade(isShown ? 1 : 0, seconds);
    }
    void OnDisabled() override {
        hiddenIn = world.clock.Frame();
        const Ref<SceneObject> parent = object->Parent();
        Ref<SceneObject> root = parent;
        while (root && root->Parent()) root = root->Parent();
        hasLeftWithScene = root && !root->IsActive();
        const bool isHiddenAlone =
            !object->IsActive() && parent && parent->IsActiveInScene() && parent->GetAbove<Canvas>();
        if (shownWith || !isHiddenAlone || hiddenIn <= shownIn + 1) return;
        afterimage = &parent->AddChild("Afterimage");
        afterimage->SetSiblingIndex(object->SiblingIndex() + 1); // what lay in front of it still does
        afterimage->Add<Afterimage>([this](Afterimage& made) {
            made.end = world.clock.Now() + seconds;
            for (const auto& each : object->GetBelow<Graphic>(SceneObject::Which::All)) {
                bool isSeen = each->IsEnabled();
                for (Ref<SceneObject> above = each->object; above != object; above = above->Parent())
                    isSeen &= above->IsActive();
                if (isSeen) made.left.emplace_back(each, each->object->transform.World());
            }
        });
        Fade(0, seconds);
    }

private:
    void Fade(float alpha, float duration) const {
        for (const auto& each : object->GetBelow<Graphic>(SceneObject::Which::All)) each->FadeTo(alpha, duration);
    }

    bool isShown = false;
    std::uint64_t shownIn = 0; // frames
    std::uint64_t hiddenIn = UINT64_MAX;
    bool hasLeftWithScene = false;
    Ref<SceneObject> afterimage;
};

COMPONENT(SoftAppearance, Component, FIELDS(seconds, shownWith))

} // namespace Quillo::Functions
