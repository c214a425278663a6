#pragma once

#include <functional>

#include "engine/draw/SpriteRenderer.h"
#include "framework/audio/AudioSourceController.h"
#include "framework/core/StoreComponent.h"
#include "framework/interactions/InteractionCollectionController.h"
#include "units/touch/AnswerGenerator.h"
#include "units/words/PackagedClips.h"

// Pairs: the child turns two cards at a time, and those that belong together stay open.
namespace Quillo::Zorbel {

class PlayingCard : public AnswerGenerator {
public:
    Interaction interaction; // the answer that a pair gives; both of its cards have it
    Engine::Ref<Engine::SceneObject> cardFront;
    Engine::Ref<Engine::SceneObject> cardBack;
    Engine::SceneEvent<> opened;
    Engine::SceneEvent<> closed;
    Engine::SceneEvent<> solved;
    // For cards that are dealt by the game: where the picture is seen, and what is said about it.
    Engine::Ref<Engine::SpriteRenderer> picture;
    Recording word;

    Engine::Event<Engine::Ref<PlayingCard>> pressed;

    Interaction Answer() const override { return interaction; }
    void OnPointerPressed() override { pressed.Raise(this); }

    bool IsFaceUp() const { return cardFront->IsActive(); }
    void Turn(bool faceUp);
};

// Its judge hears only of pairs, and must be bound to the overlay.
class CardFlipper : public StoreComponent, public IAskingGame {
public:
    std::vector<Engine::Ref<PlayingCard>> cards;
    InteractionControllerProperty controller;
    Engine::Ref<AudioSourceController> voice; // says what an opened card has given it; may be left out
    Engine::SceneEvent<> mismatched;

    void Construct(PauseService& pause) { isPaused.Follow(pause); }

    // Deals a pair for each answer, by chance, to all cards. `isAsked` stands for the controller.
    struct Face {
        Interaction interaction;
        Engine::Asset<Engine::Sprite> picture;
        Recording word;
    };
    void Setup(const std::vector<Face>& faces, std::function<bool()> isAsked);

    bool IsWaitingForInput() const override { return !isRevealing && !isPaused && isAsked(); }
    // Any card will do to begin with; what is right then is to find the other one.
    Interactions Acceptable() const override;

protected:
    void OnWake() override;

private:
    void TurnCard(Engine::Ref<PlayingCard> card);
    Engine::Routine Reveal(Engine::Ref<PlayingCard> card);

    std::function<bool()> isAsked = [this] { return controller.Fetch(store)->IsWaitingForInput(); };
    Engine::Ref<PlayingCard> turnedCard; // the first of two
    bool isRevealing = false;
    PauseFlag isPaused;
};

} // namespace Quillo::Zorbel
