/*
 * Changes the look and movement of characters in two ways: at once, from values in the store, or
 * over several frames by blending colours. The first block reads both its values before it touches
 * the skeleton, then sets the animation, the skin and the pose in that order. The second is a
 * routine that works out each colour from the time since it began, so slow frames don't stretch
 * the fade.
 */
#include <algorithm>

#include "engine/base/Text.h"
#include "engine/motion/Skeleton.h"
#include "engine/scene/World.h"
#include "framework/core/Block.h"
#include "framework/core/InputVariable.h"

// Blocks that change characters. Events do the rest: SetSkin, SetAnimation, ClearAll and ResetPose.
namespace Quillo::Zorbel {

using Engine::Skeleton;

// The lesson decides who the character is and what it does. What has no key stays as it is.
class UpdateSpineFromStoreBlock : public CommandBlock {
public:
    Ref<Skeleton> skeletonAnimation;
    StoreKeyProperty storeKeyForSkin; // "Bob", or the word "uid_bob"
    StoreKeyProperty storeKeyForAnimation;
    bool loopAnim = false;

    void Run() override {
        const auto valueOf = [&](const std::string& key, std::string_view ifMissing) {
            return key.empty() ? "" : InputVariable::ValueIn(*store, key, ifMissing);
        };
        // Without one nothing changes.
        const std::string skin = valueOf(storeKeyForSkin, "No spine skin variable set");
        const std::string animation = valueOf(storeKeyForAnimation, "No animation variable found");
        // The key is tested here and not the value: an empty key means that the lesson has no say
        // in the animation, and passing on the empty string would still be a change.
        if (!storeKeyForAnimation.empty()) skeletonAnimation->Set(0, animation, loopAnim);
        if (!storeKeyForSkin.empty()) skeletonAnimation->SetSkin(SkinOf(skin));
        skeletonAnimation->ApplyPose();
    }

private:
    static std::string SkinOf(const std::string& value) {
        constexpr std::string_view prefix = "uid_";
        if (!value.starts_with(prefix)) return value;
        const std::string name = value.substr(prefix.size());
        // "uid_bob" becomes "Bob", while "carol" has no prefix and was returned as it is. For
        // "uid_" alone the name is empty, and std::min keeps the start at 0, because substr(1) on
        // an empty string throws. The skins in PhraseWords are not asked, so "uid_boy" gives
        // "Boy".
        return Engine::UpperCase(name.substr(0, 1)) + name.substr(std::min<std::size_t>(1, name.size()));
    }
};

COMPONENT(UpdateSpineFromStoreBlock, CommandBlock,
          FIELDS(skeletonAnimation, storeKeyForSkin, storeKeyForAnimation, loopAnim))

// Fades the colours of characters, all at the same time.
class LerpSpineColorBlock : public VisualController {
public:
    struct SpineColorLerps {
        Ref<Skeleton> skeletonAnimation;
        Engine::Colour startColor;
        Engine::Colour endColor;
        float timeToLerp = 0; // seconds; 0 leaves the first colour
    };
    std::vector<SpineColorLerps> skeletonsToSet;

    Routine Activate() override {
        const double start = world.clock.Now();
        for (bool isFading = true; isFading;) {
            const auto elapsed = static_cast<float>(world.clock.Now() - start);
            isFading = false;
            // The names are bound by position, so they must follow the order of the fields in
            // SpineColorLerps.
            for (const auto& [skeleton, from, to, seconds] : skeletonsToSet) {
                // The test for elapsed > 0 lets a character with 0 seconds through while no time
                // has passed, so that it gets its first colour. After that it is skipped, and it
                // is never used as a divisor.
                if (elapsed > 0 && elapsed >= seconds) continue;
                skeleton->colour = seconds > 0 ? Between(from, to, elapsed / seconds) : from;
                isFading = true;
            }
            // The routine also waits here after the pass in which nothing was left to fade, so
            // even an empty list takes one frame.
            co_await Engine::NextFrame();
        }
    }

private:
    static Engine::Colour Between(const Engine::Colour& from, const Engine::Colour& to, float part) {
        using Engine::Blend;
        // Alpha is blended like the other channels, so a character can also fade in or out. From
        // red 0.2 to 0.6, a part of 0.5 gives 0.4.
        return {Blend(from.red, to.red, part), Blend(from.green, to.green, part), Blend(from.blue, to.blue, part),
                Blend(from.alpha, to.alpha, part)};
    }
};

RECORD(LerpSpineColorBlock::SpineColorLerps, FIELDS(skeletonAnimation, startColor, endColor, timeToLerp))
COMPONENT(LerpSpineColorBlock, VisualController, FIELDS(skeletonsToSet))

} // namespace Quillo::Zorbel
