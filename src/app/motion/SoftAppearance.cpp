#include "app/motion/SoftAppearance.h"

#include <utility>

#include "engine/draw/Canvas.h"
#include "engine/draw/Graphic.h"
#include "engine/scene/ClassTable.h"
#include "engine/scene/World.h"

namespace Quillo::Functions {

using namespace Engine;

COMPONENT(SoftAppearance, Component, FIELDS(seconds, shownWith))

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

void SoftAppearance::OnEnabled() {
    if (std::exchange(hasLeftWithScene, false) || hiddenIn == world.clock.Frame()) {
        Destroy(afterimage);
        Fade(isShown ? 1 : 0, 0);
        return;
    }
    shownIn = world.clock.Frame();
    Fade(0, 0);
    isShown = !shownWith;
    if (isShown) Fade(1, seconds);
}

void SoftAppearance::OnDisabled() {
    hiddenIn = world.clock.Frame();
    const Ref<SceneObject> parent = object->Parent();
    Ref<SceneObject> root = parent;
    while (root && root->Parent()) root = root->Parent();
    hasLeftWithScene = root && !root->IsActive();
    const bool isHiddenAlone = !object->IsActive() && parent && parent->IsActiveInScene() && parent->GetAbove<Canvas>();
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

void SoftAppearance::OnFrame() {
    if (!shownWith || shownWith->IsActiveInScene() == isShown) return;
    isShown = !isShown;
    Fade(isShown ? 1 : 0, seconds);
}

void SoftAppearance::Fade(float alpha, float duration) const {
    for (const auto& each : object->GetBelow<Graphic>(SceneObject::Which::All)) each->FadeTo(alpha, duration);
}

} // namespace Quillo::Functions
