/*
 * Runs a carousel around two observable values, the config and the current index. The controller
 * sets them, and three views subscribe to them to place the slides, switch the arrows and colour
 * the dots. A new config leads to UpdateSlides, a new index to UpdateIndex, so the views need not
 * know each other. The runner serves a carousel with its own scene: it waits for that scene's
 * controller and then loads its config into it.
 */
#include "app/views/Carousel.h"

#include "app/scenes/SceneHelpers.h"
#include "engine/draw/LayoutElement.h"
#include "engine/scene/ClassTable.h"
#include "engine/scene/Copy.h"

namespace Quillo::ViewComponents::Carousel {

using namespace Engine;

RECORD(CarouselConfig, FIELDS(content, showProgressHolder, onProgressColor, offProgressColor, leftArrow, rightArrow))
COMPONENT(CarouselContentView, Component, FIELDS(contentHolder, container))
COMPONENT(CarouselNavigationView, Component, FIELDS(leftTrigger, rightTrigger))
COMPONENT(ProgressHolderView, Component, FIELDS(templateDot, progressHolder))
COMPONENT(CarouselController, Component,
          FIELDS(progress, content, navigation, container) OPERATIONS(SetToSlide, Next, Previous))
COMPONENT(CarouselRunner, Component, FIELDS(runOnStart, config) OPERATIONS(Load))

void CarouselView::Load(CarouselController& carousel) {
    // The callbacks hold this view and the carousel by address, so both must exist as long as the
    // connections do.
    slidesChanged = carousel.Config.Subscribe([this, &carousel](const auto& config) {
        if (config) UpdateSlides(*config, carousel.CurrentIndex.Get());
    });
    indexChanged = carousel.CurrentIndex.Subscribe([this, &carousel](int index) {
        if (const auto config = carousel.Config.Get()) UpdateIndex(*config, index);
    });
}

void CarouselContentView::UpdateSlides(const CarouselConfig& config, int) {
    if (config.content.empty()) return;
    // Former slides are detached and hidden, not destroyed, so an object that the new config names
    // again comes back in the loop below.
    for (const Ref<SceneObject>& former : contentHolder->Children()) {
        former->LeaveParent();
        former->SetActive(false);
    }
    for (const Ref<SceneObject>& slide : config.content) {
        Utilities::MoveToParentAndStretch(*slide->Get<Rectangle>(), contentHolder);
        // Each slide gets the container's width because UpdateIndex moves by exactly that much per
        // index. A slide therefore needs a LayoutElement as well as a Rectangle.
        slide->Get<LayoutElement>()->minimum.x = container->Width();
        slide->SetActive(true);
    }
}

void CarouselContentView::UpdateIndex(const CarouselConfig&, int index) {
    glm::vec3 place = contentHolder->transform.LocalPosition();
    // With a container 800 wide, index 2 puts the holder at -1600, which brings the third slide
    // into view; y and z stay as they are.
    place.x = -container->Width() * static_cast<float>(index);
    contentHolder->transform.SetLocalPosition(place);
}

void CarouselNavigationView::UpdateIndex(const CarouselConfig& config, int index) {
    const int count = static_cast<int>(config.content.size());
    // Either arrow may be absent. Without slides even AlwaysShow is hidden. With three slides and
    // ShowIfSlideExists, index 0 shows only the right arrow and index 2 only the left.
    const auto show = [&](const Ref<SceneObject>& arrow, ArrowBehaviours behaviour, bool slideExists) {
        const bool isWanted = behaviour == ArrowBehaviours::AlwaysShow ||
                              (behaviour == ArrowBehaviours::ShowIfSlideExists && slideExists);
        if (arrow) arrow->SetActive(count > 0 && isWanted);
    };
    show(leftTrigger, config.leftArrow, count > 1 && index > 0);
    show(rightTrigger, config.rightArrow, index + 1 < count);
}

void ProgressHolderView::UpdateSlides(const CarouselConfig& config, int index) {
    // Everything in the holder goes, so templateDot has to be kept outside it.
    for (const Ref<SceneObject>& dot : progressHolder->Children()) Destroy(dot);
    indicators.clear();
    if (config.content.size() < 2 || !config.showProgressHolder) return;
    // When a carousel is loaded again, the config changes before the index is reset. Going from
    // five slides at index 4 to three brings 4 in here, and the first dot is lit instead.
    if (std::cmp_less(config.content.size(), index)) {
        Log::Info("Index is greater than count. Treating as 0");
        index = 0;
    }
    for (std::size_t i = 0; i < config.content.size(); ++i) {
        indicators.push_back(Copy(templateDot, progressHolder));
        indicators.back()->object->SetActive(true);
    }
    UpdateIndex(config, index);
}

void ProgressHolderView::UpdateIndex(const CarouselConfig& config, int index) {
    for (std::size_t i = 0; i < indicators.size(); ++i) {
        indicators[i]->colour = std::cmp_equal(i, index) ? config.onProgressColor : config.offProgressColor;
    }
}

void CarouselController::Load(const CarouselConfig& config) {
    container->SetActive(true);
    // The views share one constant copy, so later changes to the caller's config don't reach them.
    Config.Set(std::make_shared<const CarouselConfig>(config));
    CurrentIndex.Set(0);
    progress->Load(*this);
    content->Load(*this);
    navigation->Load(*this);
}

std::vector<Ref<SceneObject>> CarouselController::Build(const CarouselConfig& config) {
    Load(config);
    // Load switches the container on, so hiding it has to come afterwards.
    container->SetActive(false);
    return {container};
}

void CarouselController::Next() {
    const int next = CurrentIndex.Get() + 1;
    // With three slides at index 2, next is 3, which isn't below 3, and the index stays. Nothing
    // happens before the first config either.
    if (Config.Get() && std::cmp_less(next, Config.Get()->content.size())) CurrentIndex.Set(next);
}

void CarouselController::Previous() {
    if (CurrentIndex.Get() > 0) CurrentIndex.Set(CurrentIndex.Get() - 1);
}

void CarouselRunner::OnStart() {
    if (runOnStart) StartRoutine(Load());
}

Routine CarouselRunner::Load() {
    // The controller registers itself with the loader in its OnStart. The config is read only
    // after this wait, so it may still be changed until then.
    const Ref<CarouselController> controller = co_await loader->Load(CarouselController::sceneName, false);
    controller->Load(config);
}

} // namespace Quillo::ViewComponents::Carousel
