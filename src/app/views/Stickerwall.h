#pragma once

#include <optional>
#include <string>
#include <vector>

#include "app/views/Carousel.h"
#include "engine/draw/Image.h"
#include "engine/draw/Label.h"
#include "engine/scene/ObservableValue.h"
#include "engine/scene/SceneEvent.h"
#include "engine/sound/AudioSource.h"

// Pages of stickers that say what they are when they are tapped, one at a time.
namespace Quillo::ViewComponents::Stickerwall {

using Engine::Ref;
using Engine::SceneObject;

struct StickerwallConfig {
    struct Sticker {
        Engine::Asset<Engine::AudioClip> audio;
        Engine::Asset<Engine::Sprite> image;
        std::string text;
        int id = 0;
        Engine::Colour activeOutline;
        Engine::Colour inactiveOutline;
        Engine::Colour imageColor;
    };
    std::vector<Sticker> stickers;
};

using ActiveStickerId = Engine::ObservableValue<std::optional<int>>; // nothing while none plays

class StickerwallStickerView final : public Engine::Component {
public:
    Ref<Engine::Image> imageView;
    Ref<Engine::Label> textView;
    Ref<Engine::AudioSource> audioPlayer;
    Ref<Engine::Image> stickerOutline;
    Engine::SceneEvent<> onPlayFinished;

    void Load(const StickerwallConfig::Sticker& newSticker, ActiveStickerId& activeId);
    int Id() const { return sticker.id; }

private:
    void HandleActiveChange(bool isActive);
    Engine::Routine Play();

    StickerwallConfig::Sticker sticker;
    Engine::Connection activeChanged;
    Engine::RoutineHandle playing;
};

class StickerwallView final : public Engine::Component {
public:
    std::vector<Ref<StickerwallStickerView>> views;

    // Hides the places that aren't needed.
    void Load(const std::vector<StickerwallConfig::Sticker>& stickers, ActiveStickerId& activeId);
};

class StickerwallController final : public Engine::Component {
public:
    int MaxCount = 8; // stickers on a page
    Ref<StickerwallView> firstView;
    Ref<StickerwallView> templateView;      // of further pages…
    Ref<SceneObject> viewParent;            // …which go here
    Ref<Carousel::CarouselRunner> carousel; // leads from page to page; without it there is room for one
    StickerwallConfig config;               // shown from the start, if it has stickers

    // Gives the pages.
    const std::vector<Ref<StickerwallView>>& Load(const StickerwallConfig& newConfig);

    // Scenes call these when a sticker is tapped and when it has been heard.
    void Play(Ref<StickerwallStickerView> sticker) { activeId.Set(sticker->Id()); }
    void Pause() { activeId.Set(std::nullopt); }
    void DidFinishPlaying(Ref<StickerwallStickerView> sticker);

protected:
    void OnStart() override;

private:
    ActiveStickerId activeId;
    std::vector<Ref<StickerwallView>> views;
};

} // namespace Quillo::ViewComponents::Stickerwall
