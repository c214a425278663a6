#include "child/PictureCheck.h"

#include <utility>

#include <glm/geometric.hpp>

#include "animation/rewards/StickerActor.h"
#include "app/lesson/GameSettingsController.h"
#include "engine/draw/Drawing.h"
#include "engine/draw/SpriteRenderer.h"
#include "engine/motion/Skeleton.h"
#include "units/touch/AnswerGenerator.h"

namespace Player {

using namespace Engine;
using Quillo::AnswerGenerator;
using Quillo::Games::StickerActor;
using Quillo::Prefabs::GameSettings::GameSettingsController;

namespace {

float Size(const Rect& area) { return area.IsEmpty() ? 0 : area.Size().x * area.Size().y; }

} // namespace

void PictureCheck::Advance() {
    TellOfHidden();
    if (world.clock.Frame() % 30 == 0) LookForMissing();
}

// What the child touches or learns has to be seen whole. What has left the screen for good doesn't matter any more, nor
// does what only passes by: it has moved on in the next frame.
void PictureCheck::LookForHidden(const SceneObject& thing, const std::function<bool(const Asset<Sprite>&)>& isLearnt) {
    const auto& drawing = world.System<Drawing>();
    if (const float x = drawing.ToScreen(thing).x; x < 0 || x > drawing.screenSize.x) {
        Log::Error("The child can't touch {}: it is outside of the screen", thing.name);
    }
    frameOfHidden = world.clock.Frame();
    const std::vector<Cover> covers = Covers();
    for (const auto& picture : world.FindAll<Image>()) {
        if (!picture->IsLive() || !picture->sprite || picture->colour.alpha * picture->DrawnAlpha() < 0.1f) continue;
        const auto giver = picture->object->GetAbove<AnswerGenerator>();
        if (!(giver && giver->IsLive()) && !isLearnt(picture->sprite)) continue;
        const Rect area = picture->AreaOnScreen();
        for (const Cover& cover : covers) {
            const float part = Size(area.Overlap(cover.area)) / Size(area);
            if (part > cover.allowed && part < 0.9f) hidden.push_back({picture, area, cover.name, part});
        }
    }
}

void PictureCheck::TellOfHidden() {
    if (world.clock.Frame() == frameOfHidden) return;
    for (const auto& [picture, area, cover, part] : std::exchange(hidden, {})) {
        if (!picture || glm::distance(picture->AreaOnScreen().low, area.low) > 2) continue;
        Log::Error("{} hides {:.0f} % of {}", cover, 100 * part, picture->object->name);
    }
}

// What can't be drawn is pink squares, and that only on a screen.
void PictureCheck::LookForMissing() {
    const auto look = [this](const Asset<Sprite>& picture) {
        if (!picture || !seen.insert(picture->path).second || std::filesystem::exists(picture->path)) return;
        Log::Error("There is no picture {}", picture->path.native());
    };
    for (const auto& image : world.FindAll<Image>()) look(image->sprite);
    for (const auto& renderer : world.FindAll<SpriteRenderer>()) look(renderer->sprite);
    for (const auto& character : world.FindAll<Skeleton>()) {
        if (!character->asset) continue;
        for (const SkeletonAsset::Part& part : character->asset->parts) look(part.picture);
        if (const auto* skin = character->asset->skins.Find(character->skin)) {
            for (const auto& [part, picture] : *skin) look(picture);
        }
    }
}

std::vector<PictureCheck::Cover> PictureCheck::Covers() const {
    constexpr float far = 1e5f;
    const glm::vec2 screen = world.System<Drawing>().screenSize;
    std::vector<Cover> covers{{"The left edge of the screen", {{-far, -far}, {0, far}}, 0.1f},
                              {"The right edge of the screen", {{screen.x, -far}, {far, far}}, 0.1f}};
    const auto add = [&](const char* name, const Ref<SceneObject>& object) {
        const auto picture = object ? object->Get<Image>() : nullptr;
        if (picture && picture->IsLive()) covers.push_back({name, picture->AreaOnScreen(), 0.01f});
    };
    if (const auto menu = world.Find<GameSettingsController>()) add("The pause button", menu->canvasSettingsIconCanvas);
    if (const auto reward = world.Find<StickerActor>(); reward && reward->starTextCounter) {
        add("The star counter", reward->starTextCounter->object->Parent());
    }
    return covers;
}

} // namespace Player
