#include "devtools/levels/LevelScript.h"
#include "engine/base/Log.h"
#include "engine/draw/Image.h"
#include "engine/draw/Rectangle.h"
#include "engine/motion/Animator.h"
#include "engine/sound/AudioSource.h"

// They give things other pictures and sizes, and let them be heard.
namespace Quillo::Levels {

using Engine::AudioSource;
using Engine::SpriteRenderer;

// Gives objects the picture of another one, or another size.
class PictureScript : public LevelScript {
public:
    std::string objectName; // whose picture it is, or who changes
    float scaleX = 0;
    float scaleY = 0;

protected:
    // Whether there is one to take.
    bool TakePicture(const Ref<SceneObject>& changed) const {
        const auto sprite = On<SpriteRenderer>(changed);
        const auto example = On<SpriteRenderer>(Named(objectName));
        if (sprite && example) sprite->sprite = example->sprite;
        return sprite && example;
    }
    void Resize(const Ref<SceneObject>& changed) const {
        if (changed) Resize(changed, changed->transform.LocalScale().z);
    }
    void Resize(const Ref<SceneObject>& changed, float depth) const {
        if (changed) changed->transform.SetLocalScale({scaleX, scaleY, depth});
    }
};

class onCollisionChangeObject : public PictureScript {
    void Touched(Ref<SceneObject> other) override {
        Engine::Log::Info("{}", objectName);
        if (TakePicture(other)) Resize(other);
    }
};

class onTriggerChangeToObjectSpecified : public PictureScript {
    void Entered(Ref<SceneObject> other) override { TakePicture(other); }
};

class onTriggerNewChangeObject : public PictureScript {
    void Entered(Ref<SceneObject>) override { TakePicture(Self()); }
};

class onTriggerChangeScale : public PictureScript {
    void Entered(Ref<SceneObject>) override { Resize(Named(objectName), 1); }
};

class onTriggerResizeObject : public PictureScript {
    void Entered(Ref<SceneObject>) override { Resize(Self()); }
};

// Remembers where its object was in the beginning, and how large.
class saveVectorPositions : public LevelScript {
public:
    glm::vec3 GetPosition() const { return position; }
    float GetWidth() const { return size.x; }
    float GetHeight() const { return size.y; }

private:
    void OnStart() override {
        position = object->transform.LocalPosition();
        if (const auto rectangle = object->Get<Engine::Rectangle>()) size = {rectangle->Width(), rectangle->Height()};
    }

    glm::vec3 position{0};
    glm::vec2 size{0};
};

class animatorOnTime : public LevelScript {
    void OnStart() override { StartRoutine(TurnOnAnimator()); }
    Routine TurnOnAnimator() {
        co_await Seconds(5);
        if (const auto animator = On<Engine::Animator>(Self())) animator->SetEnabled(true);
        SetOpacity(Self(), 1);
    }
};

class SoundScript : public LevelScript {
protected:
    void PlaySoundOf(const Ref<SceneObject>& heard) const {
        if (const auto source = On<AudioSource>(heard)) source->Play();
    }
};

class onTriggerPlayNoise : public SoundScript {
    void Entered(Ref<SceneObject>) override {
        Engine::Log::Info("{}", object->name);
        PlaySoundOf(Self());
    }
};

class onTriggerPlaySingleNoise : public SoundScript {
    void Entered(Ref<SceneObject> other) override {
        Engine::Log::Info("Reached");
        PlaySoundOf(other);
    }
};

class playSingleSound : public SoundScript {
    void Touched(Ref<SceneObject>) override {
        if (IsFirst()) PlaySoundOf(Self());
    }
};

class MenuCanvasSettings : public LevelScript {
public:
    Ref<SceneObject> canvasLoading, canvasSettings, canvasCubeShownTooEarly;

private:
    void OnStart() override {
        for (const auto& canvas : {canvasLoading, canvasSettings, canvasCubeShownTooEarly}) {
            if (canvas) canvas->SetActive(false);
        }
    }
};

class tutorialAfterChooseLanguage : public LevelScript {
public:
    Ref<SceneObject> canvasLanguage;

private:
    void OnStart() override { StartRoutine(ChangeCanvas()); }
    Routine ChangeCanvas() {
        co_await Seconds(1);
        if (canvasLanguage) canvasLanguage->SetActive(true);
    }
};

// Shows the parts of a canvas one after the other, each with a pop.
class onOpenAnimateCanvas : public LevelScript {
public:
    Ref<SceneObject> canvasToAnimate;
    Ref<AudioSource> soundPop;

private:
    void OnStart() override {
        if (!canvasToAnimate) return;
        for (const auto& part : canvasToAnimate->Children()) part->SetActive(false);
        StartRoutine(AnimateCanvas(canvasToAnimate->Children()));
    }
    Routine AnimateCanvas(std::vector<Ref<SceneObject>> parts) {
        for (const auto& part : parts) {
            co_await Seconds(0.15f);
            if (part) part->SetActive(true);
            if (soundPop) soundPop->Play();
        }
    }
};

class addImage : public LevelScript {
public:
    Ref<Engine::Image> img;

private:
    void OnStart() override {
        const auto own = object->Get<Engine::Image>();
        if (own && img) own->sprite = img->sprite;
    }
};

COMPONENT(onCollisionChangeObject, Component, FIELDS(objectName = "objectToChangeTo", scaleX, scaleY))
COMPONENT(onTriggerChangeToObjectSpecified, Component, FIELDS(objectName))
COMPONENT(onTriggerNewChangeObject, Component, FIELDS(objectName = "objectToChangeTo"))
COMPONENT(onTriggerChangeScale, Component, FIELDS(objectName, scaleX, scaleY))
COMPONENT(onTriggerResizeObject, Component, FIELDS(scaleX, scaleY))
COMPONENT(saveVectorPositions, Component)
COMPONENT(animatorOnTime, Component)
COMPONENT(onTriggerPlayNoise, Component)
COMPONENT(onTriggerPlaySingleNoise, Component)
COMPONENT(playSingleSound, Component)
COMPONENT(MenuCanvasSettings, Component, FIELDS(canvasLoading, canvasSettings, canvasCubeShownTooEarly))
COMPONENT(tutorialAfterChooseLanguage, Component, FIELDS(canvasLanguage))
COMPONENT(onOpenAnimateCanvas, Component, FIELDS(canvasToAnimate, soundPop))
COMPONENT(addImage, Component, FIELDS(img))

} // namespace Quillo::Levels
