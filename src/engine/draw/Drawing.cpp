#include "engine/draw/Drawing.h"

#include <algorithm>
#include <iterator>

#include "engine/draw/Camera.h"
#include "engine/draw/Canvas.h"
#include "engine/draw/Rectangle.h"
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
    Painter& painter = window->Begin(background);
    painter.waitsForPictures = false;
    DrawAll(painter);
    lacksPictures = painter.HasLeftOutPictures();
    if (!lacksPictures) window->Show();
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
    for (const bool waits : {false, true}) {
        Painter& painter = target.Begin(background);
        painter.waitsForPictures = waits;
        DrawAll(painter);
        if (painter.ShowsPicturesAsWanted()) break;
    }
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

    for (const auto& [order, index, visual] : all) {
        painter.subject = visual;
        visual->Run([&] { visual->Draw(painter, visual->View() * visual->object->transform.World()); });
    }
    painter.subject = nullptr;
}

} // namespace Engine
