/*
 * Searches the world for a giver of one of the answers that can be touched itself, or through a
 * mascot button that stands for it. Nothing is kept between calls, so the result holds only for
 * the scene as it is now.
 */
#include "gamescene/TappableAnswers.h"

#include <algorithm>

#include "animation/characters/MascotButton.h"
#include "engine/draw/Drawing.h"
#include "engine/physics/Collider.h"
#include "units/touch/AnswerGenerator.h"

namespace Quillo::Games {

bool CanBeGiven(const Interactions& answers, const GameLoading::GameRun& game, const Engine::World& world,
                Where where) {
    if (!game.AreTapped(answers)) return true;
    const auto canBeTouched = [where](const SceneObject& thing) {
        const auto area = thing.Get<Engine::Collider>();
        // A thing without a collider isn't ruled out here, only one whose collider isn't live.
        if (area && !area->IsLive()) return false;
        const auto& drawing = thing.world.System<Engine::Drawing>();
        const glm::vec2 place = drawing.ToScreen(thing);
        // Clamping leaves a point on the screen unchanged, edges included. On a screen of 800 by
        // 600, (850, 300) becomes (800, 300) and fails. Only this one point counts, not the size
        // of the thing.
        return where == Where::Anywhere || glm::clamp(place, {0, 0}, drawing.screenSize) == place;
    };
    // A mascot can be out of reach when something stands for it.
    const auto isStoodFor = [&](const Ref<AnswerGenerator>& giver) {
        return std::ranges::any_of(world.FindAll<MascotButton>(), [&](const Ref<MascotButton>& button) {
            if (!button->holder || !canBeTouched(*button->object)) return false;
            // The button stands for every giver below its holder.
            return std::ranges::count(button->holder->GetBelow<AnswerGenerator>(), giver) > 0;
        });
    };
    return std::ranges::any_of(world.FindAll<AnswerGenerator>(), [&](const Ref<AnswerGenerator>& giver) {
        // The search through all buttons comes last, so it runs only for a matching giver that
        // can't be touched itself.
        return std::ranges::count(answers, giver->Answer()) > 0 && (canBeTouched(*giver->object) || isStoodFor(giver));
    });
}

} // namespace Quillo::Games
