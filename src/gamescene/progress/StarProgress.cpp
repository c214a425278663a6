#include <algorithm>
#include <ranges>

#include <glm/geometric.hpp>

#include "animation/acting/Clips.h"
#include "animation/acting/GameActor.h"
#include "app/Lists.h"
#include "app/lesson/GameRun.h"
#include "app/lesson/LessonFlowStore.h"
#include "app/lesson/LessonNavigator.h"
#include "engine/draw/SpriteRenderer.h"
#include "engine/motion/Skeleton.h"
#include "engine/scene/ClassTable.h"
#include "engine/scene/Copy.h"

namespace Quillo::Games {

using namespace Engine;

// Shows a lesson as a row of stars, one for each activity. Between two activities the star of the one that is done is
// awarded, the lesson's main character dances with all that the child has, and the lesson goes on.
class SpriteProgressBarHandler : public GameActor {
public:
    bool isIntro = false; // the row alone, still grey
    bool isOutro = false; // all stars shine
    Ref<SceneObject> startOfBar, endOfBar;
    Ref<SceneObject> greyStarObject; // is copied; its animator has "AwardStar" and "DancingStars"
    Ref<AudioSource> audioSource;
    Ref<Skeleton> skeletonAnimation;
    std::vector<std::string> animationNames;
    std::vector<Recording> encouragementClips;

    void Construct(LessonFlow::ILessonNavigator& lessonNavigator, GameLoading::GameRun& gameRun,
                   LessonFlow::LessonFlowStore& flow) {
        navigator = &lessonNavigator;
        run = &gameRun;
        flowSelector = &flow;
    }

    void SkipProgressBarScene() { run->ExitGame(); }

protected:
    void OnStart() override {
        if (isIntro || isOutro) {
            StartRoutine(ShowStars());
        } else {
            run->Play(*this, Play());
        }
    }

private:
    // Whatever the scene lacks, the lesson goes on.
    Routine Play() {
        Run([this] { WelcomeCharacter(); });
        run->Begin();
        co_await Try([this] { return ShowStars(); });
        if (!encouragementClips.empty()) {
            co_await PlayForItsLength(*audioSource, Utilities::AnyOf(encouragementClips), true);
        }
        co_await Seconds(1);
        run->ExitGame();
    }

    void WelcomeCharacter() {
        const auto& plan = flowSelector->lessonPlan;
        const auto mainCharacter = plan ? plan->story.mainCharacter : Curriculum::Characters::Dot;
        skeletonAnimation->SetSkin(std::string(NameOf(mainCharacter)));
        if (!animationNames.empty()) skeletonAnimation->Set(0, Utilities::AnyOf(animationNames), true);
    }

    Routine ShowStars() {
        const int total = navigator->TotalActivities();
        const int current = std::clamp(navigator->CurrentActivityIndex(), 0, std::max(total - 1, 0));
        const SceneObjects stars = LayOut(total);
        if (isIntro) co_return;
        for (const auto& star : stars | std::views::take(isOutro ? total : current)) {
            star->Get<SpriteRenderer>()->colour = {};
        }
        const auto earned = stars | std::views::take(current + 1);
        if (!isOutro && !earned.empty()) earned.back()->Get<Animator>()->Play("AwardStar");
        co_await Seconds(2.8f);
        for (const auto& star : earned) star->Get<Animator>()->Play("DancingStars");
    }

    SceneObjects LayOut(int total) const {
        const float length = glm::distance(startOfBar->transform.Position(), endOfBar->transform.Position());
        SceneObjects stars;
        Hide(greyStarObject); // so its copies wake where they shine, and dance there
        for (int i = 0; i < total; ++i) {
            const Ref<SceneObject> star = Copy(greyStarObject, object);
            star->transform.SetPosition(
                greyStarObject->transform.Position() +
                glm::vec3(length * static_cast<float>(i) / static_cast<float>(std::max(total - 1, 1)), 0, 0));
            Show(star);
            stars.push_back(star);
        }
        return stars;
    }

    Ref<LessonFlow::ILessonNavigator> navigator;
    Ref<GameLoading::GameRun> run;
    Ref<LessonFlow::LessonFlowStore> flowSelector;
};

COMPONENT(SpriteProgressBarHandler, GameActor,
          FIELDS(isIntro, isOutro, startOfBar, endOfBar, greyStarObject, audioSource, skeletonAnimation, animationNames,
                 encouragementClips) OPERATIONS(SkipProgressBarScene))

} // namespace Quillo::Games
