/*
 * Fills a row of holders with mascots, and lets a game choose, show, move and drop them. Answers
 * become mascots through `quilloAssets`, and SetCurrentQuillo keeps the mascot it finds together
 * with its parent, the holder. Later calls work on that pair: looks and taps on the mascot,
 * visibility, bodies and movement on the holder. So a mascot must sit in its holder before it is
 * chosen, and be chosen before it is moved. The movements keep `animating` up, which
 * QuilloIsAnimating waits on.
 */
#include "animation/characters/QuilloActor.h"

#include <algorithm>

#include "animation/acting/Clips.h"
#include "app/Lists.h"
#include "app/scenes/SceneHelpers.h"
#include "engine/base/FlagGuard.h"
#include "engine/draw/Button.h"
#include "engine/draw/Image.h"
#include "engine/physics/Collider.h"
#include "engine/physics/RigidBody.h"
#include "engine/scene/ClassTable.h"

namespace Quillo::Games {

using namespace Engine;

COMPONENT(QuilloActor, GameActor,
          FIELDS(quilloCanvas, quilloHolders, quilloAssets, bezierPositions, associatedSound, quilloPlayer,
                 canvasMaskFade, movementSpeed, toExactPosition))

// Nothing shall lie behind the scene, or be flattened.
void QuilloActor::OnWake() {
    const auto inFront = [](glm::vec3 position) {
        return glm::vec3(position.x, position.y, std::max(position.z, 0.f));
    };
    for (SceneObject& holder : Present(quilloHolders)) {
        Transform& place = holder.transform;
        place.SetPosition(inFront(place.Position()));
        // The local place needs its own check: below a plain parent at z 5, a holder at world z 2
        // passes the first one, but its local z is -3 and becomes 0 here.
        place.SetLocalPosition(inFront(place.LocalPosition()));
        place.SetLocalScale({place.LocalScale().x, place.LocalScale().y, 1});
    }
}

void QuilloActor::QuilloSetter(const Interactions& available, int totalNumberToSet, bool setActive) {
    int i = 0;
    for (SceneObject& holder : Present(quilloHolders)) {
        if (i == totalNumberToSet) break;
        // The index moves on even when an answer has no mascot, so that holder is left as it is
        // and the next answer still belongs to the next holder.
        const Ref<SceneObject> quillo = InteractionToQuillo(Utilities::ItemAt(available, i++));
        if (!quillo) continue;
        Utilities::MoveToParentAndStretch(*quillo->Get<Rectangle>(), &holder);
        if (setActive) quillo->SetActive(true);
    }
}

void QuilloActor::KeepOnly(const Interactions& available) {
    SceneObjects wanted;
    for (const Interaction& answer : available) {
        if (const auto mascot = quilloAssets->GetQuillo(answer)) wanted.push_back(mascot);
    }
    if (wanted.empty()) return; // they don't answer here
    // Remembers the full row before entries are set to null below. Both lists keep the same
    // indices, which is how a holder finds its old place again in a later call.
    if (allHolders.empty()) allHolders = quilloHolders;
    for (std::size_t i = 0; i < allHolders.size(); ++i) {
        const Ref<SceneObject>& holder = allHolders[i];
        if (!holder) continue;
        const auto mascots = holder->GetBelow<QuilloColor>(SceneObject::Which::All);
        const auto isWanted = [&](const auto& mascot) { return std::ranges::count(wanted, mascot->object) > 0; };
        for (const auto& mascot : mascots) Show(mascot->object, isWanted(mascot));
        // A holder without any mascot below it has nothing to be judged by, and stays.
        const bool isNeeded = mascots.empty() || std::ranges::any_of(mascots, isWanted);
        if (isNeeded == static_cast<bool>(quilloHolders[i])) continue;
        Show(holder, isNeeded);
        // The entry is emptied, not erased. With holders A, B and C and answers for A and C, B
        // becomes null and C keeps place 2; a later call for B alone brings B back to place 1 and
        // empties the other two.
        quilloHolders[i] = isNeeded ? holder : nullptr;
    }
}

void QuilloActor::QuillosToCanvas() {
    for (SceneObject& holder : Present(quilloHolders)) holder.SetParent(quilloCanvas);
}

void QuilloActor::SetQuilloPositions(const std::vector<glm::vec3>& newPositions) { PutAt(quilloHolders, newPositions); }

void QuilloActor::SetCurrentQuillo(const Interaction& interaction) {
    currentQuillo = InteractionToQuillo(interaction);
    currentQuilloHolder = currentQuillo ? currentQuillo->Parent() : nullptr;
}

Ref<SceneObject> QuilloActor::InteractionToQuillo(const Interaction& interaction) const {
    const Ref<SceneObject> quillo = quilloAssets->GetQuillo(interaction);
    if (!quillo) TellOnce("no mascot for " + interaction.DebugString());
    return quillo;
}

std::size_t QuilloActor::PlaceOf(const Interaction& interaction) const {
    const Ref<SceneObject> mascot = InteractionToQuillo(interaction);
    if (!mascot) return quilloHolders.size();
    // A parent that isn't in the list gives the end, and so the same size as having no mascot.
    const auto holder = std::ranges::find(quilloHolders, mascot->Parent());
    return static_cast<std::size_t>(holder - quilloHolders.begin());
}

Units QuilloActor::InOrderOfPlaces(const Interactions& interactions, const Units& units) const {
    // Starts with an empty unit for each place. Among three holders, units a and b for the mascots
    // at places 2 and 0 give b, empty, a.
    Units ordered(quilloHolders.size());
    for (std::size_t i = 0; i < std::min(interactions.size(), units.size()); ++i) {
        const std::size_t place = PlaceOf(interactions[i]);
        if (place < ordered.size()) ordered[place] = units[i];
    }
    return ordered;
}

QuilloColors QuilloActor::CubeColorOf(const Ref<SceneObject>& quillo) const {
    if (const auto tag = GetOn<QuilloColor>(quillo)) return tag->cubeColor;
    TellOnce(quillo ? "no QuilloColor on " + quillo->Describe() : "no mascot to tell the colour of");
    return {};
}

Colour QuilloActor::GetQuilloColor() const {
    const auto tag = GetOn<QuilloColor>(currentQuillo);
    return tag ? Colors::GetColor(tag->cubeColor) : Colour{0, 0, 0};
}

Asset<Sprite> QuilloActor::CurrentQuilloSprite() const {
    const auto image = GetOn<Image>(currentQuillo);
    return image ? image->sprite : nullptr;
}

void QuilloActor::ChangeQuilloSprite(const Asset<Sprite>& sprite) {
    if (const auto image = GetOn<Image>(currentQuillo)) image->sprite = sprite;
}

void QuilloActor::ChangeQuilloPosition(const Ref<SceneObject>& position) {
    if (currentQuilloHolder && position)
        currentQuilloHolder->transform.SetLocalPosition(position->transform.LocalPosition());
}

void QuilloActor::StayAt(const Ref<SceneObject>& place) {
    if (const auto image = GetOn<Image>(place)) {
        image->sprite = CurrentQuilloSprite();
        image->SetEnabled(true);
    }
    Show(place);
    // Comes last, since the sprite was read from this mascot above. Its holder remains.
    RemoveCurrentQuillo();
}

void QuilloActor::TurnOnQuilloOnly(const Interaction& interaction) {
    SetCurrentQuillo(interaction);
    // The chosen holder goes off with the others and is then shown again; in the other order none
    // would be left. Without a mascot for the answer, all stay hidden.
    TurnOnAllQuillos(false);
    TurnOnQuillo(true);
}

void QuilloActor::TurnOnQuilloButton(bool turnOn) {
    if (const auto button = GetOn<Button>(currentQuillo)) button->SetEnabled(turnOn);
    if (const auto collider = GetOn<Collider>(currentQuillo)) collider->SetEnabled(turnOn);
}

void QuilloActor::ToggleQuilloImage(bool turnOn) {
    if (const auto image = GetOn<Image>(currentQuillo)) image->SetEnabled(turnOn);
}

void QuilloActor::AddCircleCollider2d(float radius) {
    for (SceneObject& holder : Present(quilloHolders)) {
        // A holder that has a collider keeps its old radius too.
        if (holder.Get<CircleCollider>()) continue;
        holder.Add<CircleCollider>();
        DefineRadius(holder, radius);
    }
}

// The holder must have its CircleCollider by now; the result isn't checked.
void QuilloActor::DefineRadius(SceneObject& holder, float radius) { holder.Get<CircleCollider>()->radius = radius; }

void QuilloActor::AddRigidBody2d(bool isKinematic) {
    for (SceneObject& holder : Present(quilloHolders)) {
        // TurnOnKinematic acts on the current holder, so this has to be set first. `currentQuillo`
        // doesn't change with it: choose a mascot again before using the two as a pair.
        currentQuilloHolder = &holder;
        if (holder.Get<RigidBody>()) {
            TurnOnKinematic(isKinematic);
        } else {
            holder.Add<RigidBody>([&](RigidBody& made) { made.isKinematic = isKinematic; });
        }
    }
}

void QuilloActor::TurnOnKinematic(bool turnOn) {
    if (const auto body = GetOn<RigidBody>(currentQuilloHolder)) body->SetKinematic(turnOn);
}

Routine QuilloActor::MoveQuilloToPosition(Ref<SceneObject> endPosition) {
    const FlagGuard moving(animating);
    co_await MoveTowards(currentQuilloHolder, endPosition, SpeedOrUsual(movementSpeed), {.exactly = toExactPosition});
}

Routine QuilloActor::MoveQuilloUpAndDown(glm::vec3 endPosition) {
    // Lives as long as the routine, so the flag covers the waits between frames and the early
    // return as well.
    const FlagGuard moving(animating);
    // A copy, so that choosing another mascot on the way doesn't make that one take over the
    // movement.
    const Ref<SceneObject> holder = currentQuilloHolder;
    if (!holder) co_return;
    const glm::vec3 start = holder->transform.Position();
    while (holder && Approach(*holder, endPosition, SpeedOrUsual(movementSpeed))) co_await NextFrame();
    while (holder && Approach(*holder, start, SpeedOrUsual(movementSpeed))) co_await NextFrame();
    // Ends on the exact start, whatever distance Approach may have left.
    if (holder) holder->transform.SetPosition(start);
}

Routine QuilloActor::QuilloBezierMovement() {
    constexpr int steps = 40;
    const FlagGuard moving(animating);
    const Ref<SceneObject> holder = currentQuilloHolder;
    if (!holder) co_return;
    const glm::vec3 start = holder->transform.LocalPosition();
    // Needs three positions: `at` throws when there are fewer.
    const auto bend = [this](std::size_t i) { return bezierPositions.at(i)->transform.LocalPosition(); };
    for (int i = 0; i < steps && holder; co_await NextFrame()) {
        // Still passes through the wait in the loop's head, so a paused frame costs no step. The
        // steps count frames and not seconds.
        if (paused) continue;
        const float t = static_cast<float>(i++) / steps;
        const float rest = 1 - t;
        // A cubic Bézier curve in local coordinates, from `start` by way of the first two
        // positions towards the third. At t = 0.5 the weights are 0.125, 0.375, 0.375 and 0.125,
        // which add up to 1.
        holder->transform.SetLocalPosition(rest * rest * rest * start + 3 * rest * rest * t * bend(0) +
                                           3 * rest * t * t * bend(1) + t * t * t * bend(2));
    }
}

Routine QuilloActor::QuilloIsAnimating() {
    co_await Until([this] { return !animating; });
}

Routine QuilloActor::QuilloReachedEdgeOfScreen() {
    // The edge is measured once, when this is called: for a width of 1000 the wait ends at local x
    // 500. A holder that is gone ends it too.
    return Expect("a mascot at the edge of the screen", [this, edge = object->Get<Rectangle>()->Width() / 2] {
        return !currentQuilloHolder || currentQuilloHolder->transform.LocalPosition().x >= edge;
    });
}

Routine QuilloActor::PlayClip(Recording clip, bool toWait) { co_await PlayOn(*quilloPlayer, clip, toWait); }

} // namespace Quillo::Games
