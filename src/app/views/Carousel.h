#pragma once

#include <memory>
#include <vector>

#include "app/scenes/ControllerLoader.h"
#include "engine/base/Colour.h"
#include "engine/base/Enumeration.h"
#include "engine/draw/Image.h"
#include "engine/draw/Rectangle.h"
#include "engine/scene/ObservableValue.h"

// Slides that are shown one at a time, with arrows and a row of dots.
namespace Quillo::ViewComponents::Carousel {

using Engine::Ref;
using Engine::SceneObject;

ENUMERATION(ArrowBehaviours, Hide, AlwaysShow, ShowIfSlideExists)

struct CarouselConfig {
    std::vector<Ref<SceneObject>> content; // the slides
    bool showProgressHolder = false;
    Engine::Colour onProgressColor;
    Engine::Colour offProgressColor;
    ArrowBehaviours leftArrow = ArrowBehaviours::ShowIfSlideExists;
    ArrowBehaviours rightArrow = ArrowBehaviours::ShowIfSlideExists;
};

class CarouselController;

// Follows a carousel from its first load on.
class CarouselView : public Engine::Component {
public:
    void Load(CarouselController& carousel);

protected:
    virtual void UpdateSlides(const CarouselConfig& config, int index) = 0;
    virtual void UpdateIndex(const CarouselConfig& config, int index) = 0;

private:
    Engine::Connection slidesChanged;
    Engine::Connection indexChanged;
};

// Lays the slides side by side, and moves them so that the current one is seen.
class CarouselContentView final : public CarouselView {
public:
    Ref<SceneObject> contentHolder;   // takes the slides
    Ref<Engine::Rectangle> container; // as wide as one of them

protected:
    void UpdateSlides(const CarouselConfig& config, int index) override;
    void UpdateIndex(const CarouselConfig& config, int index) override;
};

class CarouselNavigationView final : public CarouselView {
public:
    Ref<SceneObject> leftTrigger;
    Ref<SceneObject> rightTrigger;

protected:
    void UpdateSlides(const CarouselConfig& config, int index) override { UpdateIndex(config, index); }
    void UpdateIndex(const CarouselConfig& config, int index) override;
};

class ProgressHolderView final : public CarouselView {
public:
    Ref<Engine::Image> templateDot;
    Ref<SceneObject> progressHolder;

protected:
    void UpdateSlides(const CarouselConfig& config, int index) override;
    void UpdateIndex(const CarouselConfig& config, int index) override;

private:
    std::vector<Ref<Engine::Image>> indicators;
};

class CarouselController final : public Engine::Component {
public:
    static constexpr auto sceneName = "component_carousel"; // of a carousel that has a scene to itself
    using Loader = SceneLoading::ControllerLoader<CarouselController>;

    Ref<ProgressHolderView> progress;
    Ref<CarouselContentView> content;
    Ref<CarouselNavigationView> navigation;
    Ref<SceneObject> container; // holds all of it

    void Construct(Loader& controllerLoader) { loader = &controllerLoader; }

    Engine::ObservableValue<std::shared_ptr<const CarouselConfig>> Config; // none at first
    Engine::ObservableValue<int> CurrentIndex;

    void Load(const CarouselConfig& config);
    // Loads it hidden, and gives what is to be shown.
    std::vector<Ref<SceneObject>> Build(const CarouselConfig& config);
    void SetToSlide(int index) { CurrentIndex.Set(index); }
    // These stay at the ends.
    void Next();
    void Previous();

protected:
    void OnStart() override { loader->Register(*this); }

private:
    Ref<Loader> loader;
};

// Opens the carousel's own scene, and fills it.
class CarouselRunner final : public Engine::Component {
public:
    bool runOnStart = false;
    CarouselConfig config;

    void Construct(CarouselController::Loader& controllerLoader) { loader = &controllerLoader; }

    Engine::Routine Load();

protected:
    void OnStart() override;

private:
    Ref<CarouselController::Loader> loader;
};

} // namespace Quillo::ViewComponents::Carousel
