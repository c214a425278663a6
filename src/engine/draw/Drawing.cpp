#include "engine/draw/Drawing.h"

#include <algorithm>
#include <iterator>

#include "engine/draw/Camera.h"
#include "engine/draw/Canvas.h"
#include "engine/draw/Rectangle.h"
#include "engine/draw/SpriteMask.h"
#include "engine/draw/Visual.h"
#include "engine/draw/Window.h"
#include "engine/input/Input.h"
#include "engine/scene/World.h"

namespace Engine {

Drawing::Drawing(World& world) : world(world) {
    world.Every(Step::Clock, this, &Drawing::FollowWindow);
    world.Every(Step::Drawing, this, &Drawing::ShowFrame);
    world.System<Input>().toWorld = [this](glm::vec2 pixels) { return MainView().Back(pixels); };
}

void Drawing::FollowWindow(float) {
    if (!window) return;
    window->orientation = world.System<Device>().orientation;
    // A screen without height or width, as windows have for a moment, would leave nothing to measure by.
    if (const glm::vec2 size = window->ScreenSize(); size.x > 0 && size.y > 0) screenSize = size;
}

void Drawing::ShowFrame(float) {
    if (!window) return;
    if (!lacksPictures && world.clock.Frame() % 2 == 1 && isCalm && isCalm()) {
        isAtRest = true;
        return;
    }
    lacksPictures = world.scenes.AreChanging(); // scenes that come one after the other are seen together
    if (lacksPictures) return;
    Painter& painter = window->Begin(background);
    painter.waitsForPictures = false;
    if (!painter.IsOpen()) painter.Prepare(Painter::Pictures::Seen, [&] { DrawAll(painter); });
    DrawAll(painter);
    lacksPictures = painter.HasLeftOutPictures();
    if (!lacksPictures) frameDrawn.Raise(*window);
    isAtRest = lacksPictures || !window->Show();
    if (lacksPictures) return;
    PrepareNext(painter);
}

// What can't be seen at first, such as a reward, a transparent spoon or somebody beside the screen, is there at once
// when it is shown: its pictures are made once the scene is seen. One after the other, so that others that are needed
// meanwhile don't have to wait.
void Drawing::PrepareNext(Painter& painter) {
    const auto scenes = world.scenes.All();
    if (scenes != shownScenes) {
        for (const Ref<Scene>& scene : scenes) {
            if (std::ranges::find(shownScenes, scene) != shownScenes.end()) continue;
            std::ranges::move(scene->GetBelow<Visual>(SceneObject::Which::All), std::back_inserter(toPrepare));
        }
        shownScenes = scenes;
    }
    while (!toPrepare.empty()) {
        const Ref<Visual> next = toPrepare.front();
        toPrepare.pop_front();
        if (next && painter.Prepare(Painter::Pictures::All, [&] { DrawOne(*next, painter); })) return;
    }
}

Placement Drawing::MainView() const {
    const Ref<Camera> camera = MainCamera();
    return camera ? camera->View() : Camera::ViewOf({}, Camera::usualSize, screenSize);
}

glm::vec2 Drawing::ToScreen(const SceneObject& object) const {
    const Ref<Canvas> canvas = object.GetAbove<Canvas>();
    const Placement view = canvas ? canvas->View() : MainView();
    const Ref<Rectangle> rectangle = object.Get<Rectangle>();
    if (!rectangle) return view * glm::vec2(object.transform.Position());
    const auto corners = rectangle->Corners();
    return view * glm::vec2((corners[0] + corners[2]) * 0.5f);
}

DrawingOrder Drawing::OrderIn(std::string_view sortingLayer, int order) const {
    const auto layer = std::ranges::find(sortingLayers, sortingLayer);
    return {static_cast<int>(layer == sortingLayers.end() ? 0 : std::distance(sortingLayers.begin(), layer)), order};
}

// At first all pictures are begun, so that they are made side by side.
void Drawing::Draw(Window& target) {
    Painter& painter = target.Begin(background);
    painter.Prepare(Painter::Pictures::Seen, [&] { DrawAll(painter); });
    DrawAll(painter);
}

void Drawing::DrawAll(Painter& painter) {
    struct Drawn {
        DrawingOrder order;
        std::size_t index;
        Visual* visual;
        auto operator<=>(const Drawn&) const = default;
    };
    std::vector<Drawn> all;
    for (const Ref<Visual>& visual : world.FindAll<Visual>()) {
        if (visual->IsLive()) all.push_back({visual->Order(), all.size(), visual.Get()});
    }
    std::ranges::sort(all);

    const auto maskOf = [](const Drawn& each) { return each.visual->maskInteraction; };
    const bool hasMasked =
        std::ranges::any_of(all, [&](const Drawn& each) { return maskOf(each) != MaskInteraction::None; });
    if (hasMasked) DrawMasks(painter);

    // Neighbours that are masked alike are masked together.
    for (auto next = all.begin(); next != all.end();) {
        const MaskInteraction interaction = maskOf(*next);
        const auto end =
            std::ranges::find_if(next, all.end(), [&](const Drawn& each) { return maskOf(each) != interaction; });
        const auto draw = [&] {
            for (; next != end; ++next) DrawOne(*next->visual, painter);
        };
        if (interaction == MaskInteraction::None) {
            draw();
        } else {
            const bool isInside = interaction == MaskInteraction::VisibleInsideMask;
            painter.DrawMasked(isInside ? Painter::Side::Inside : Painter::Side::Outside, draw);
        }
    }
}

void Drawing::DrawOne(Visual& visual, Painter& painter) {
    painter.subject = &visual;
    visual.Run([&] { visual.Draw(painter, visual.View() * visual.object->transform.World()); });
    painter.subject = nullptr;
}

void Drawing::DrawMasks(Painter& painter) {
    painter.DrawMask([&] {
        for (const Ref<SpriteMask>& mask : world.FindAll<SpriteMask>()) {
            if (!mask->IsLive() || !mask->sprite) continue;
            painter.subject = mask.Get();
            painter.Draw(*mask->sprite, MainView() * mask->object->transform.World(), mask->sprite->Bounds());
        }
    });
}

} // namespace Engine
