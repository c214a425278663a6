/*
 * Leads a speech prompt made of sprites through its states: reset, set up, the child's turn,
 * closed. ResetUI has to come before SetupUI, because it clears the sprite that SetupUI puts in.
 * Animate then runs the turn, and CloseUI hides the whole object until SetupUI shows it again.
 */
#include "animation/acting/SceneObjects.h"
#include "animation/movement/TweenMovement.h"
#include "engine/draw/SpriteRenderer.h"
#include "engine/scene/ClassTable.h"

namespace Quillo::Speech {

using namespace Engine;
using namespace Games;

// The same as SpeechPrompterUI for scenes without an interface: made of sprites, and led by events of the scene.
class SpeechPrompter : public Component {
public:
    struct Config {
        bool recordAudio = false;
        Asset<Sprite> unitSprite;
    };

    Ref<SpriteRenderer> unit; // what the child is to say
    Ref<SceneObject> recordIcon;
    Ref<SpriteRenderer> speechBubble;
    Ref<SpriteRenderer> speechMarks;
    Ref<SceneObject> lineFill; // shrinks while the child speaks, and ends in two round corners
    Ref<SceneObject> fillCornerLeft, fillCornerRight;
    Ref<TweenMovement> countdownAnimation;
    Ref<TweenScaleTo> flashingAnimation;
    glm::vec3 startSpeechScale{0.5f};
    float startScaleX = 7.96f; // of the line
    Colour gray = Colour::Bytes(216, 216, 216);
    Colour green = Colour::Bytes(99, 176, 111);

    void ResetUI() {
        unit->sprite = nullptr;
        speechMarks->object->transform.SetLocalScale(startSpeechScale);
        Hide(lineFill);
        ShowCorners(false);
        Transform& line = lineFill->transform;
        // Undoes the shrinking of the last turn. Only the width is set; height and depth are kept
        // as the scene has them.
        line.SetLocalScale({startScaleX, line.LocalScale().y, line.LocalScale().z});
    }
    void SetupUI(Config config) {
        unit->sprite = std::move(config.unitSprite);
        Show(recordIcon, config.recordAudio);
        Show(object);
    }
    Routine Animate() {
        SetColour(green);
        Show(lineFill);
        ShowCorners(true);
        co_await Seconds(0.1);
        // The corners are objects of their own and would not follow the line, so they go before it
        // starts to shrink.
        ShowCorners(false);
        countdownAnimation->StartAnimation();
        flashingAnimation->StartAnimation();
        // The countdown animation sets the length of the turn; no number of seconds is passed in.
        co_await countdownAnimation->WaitForAnimationToFinish();
        SetColour(gray);
        // The flashing is not waited for, so it has to be stopped by hand.
        flashingAnimation->Stop();
    }
    void CloseUI() { Hide(object); }

private:
    void ShowCorners(bool shown) const { Show(SceneObjects{fillCornerLeft, fillCornerRight}, shown); }
    void SetColour(const Colour& colour) const { speechBubble->colour = speechMarks->colour = colour; }
};

RECORD(SpeechPrompter::Config, FIELDS(recordAudio, unitSprite))
COMPONENT(SpeechPrompter, Component,
          FIELDS(unit, recordIcon, speechBubble, speechMarks, lineFill, fillCornerLeft, fillCornerRight,
                 countdownAnimation, flashingAnimation, startSpeechScale, startScaleX, gray, green)
              OPERATIONS(ResetUI, SetupUI, Animate, CloseUI))

} // namespace Quillo::Speech
