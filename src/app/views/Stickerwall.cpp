/*
 * Shows stickers in pages and plays the sound of one at a time. The shared activeId drives this:
 * Play and Pause only set it, and each loaded sticker view compares it with its own id to start or
 * stop itself. The controller divides the stickers into pages, reuses the first page and copies
 * the others from a template. If there is a carousel, the pages become its slides.
 */
#include "app/views/Stickerwall.h"

#include "app/Lists.h"
#include "engine/scene/ClassTable.h"
#include "engine/scene/Copy.h"

namespace Quillo::ViewComponents::Stickerwall {

using namespace Engine;

RECORD(StickerwallConfig::Sticker, FIELDS(audio, image, text, id, activeOutline, inactiveOutline, imageColor))
RECORD(StickerwallConfig, FIELDS(stickers))
COMPONENT(StickerwallStickerView, Component, FIELDS(imageView, textView, audioPlayer, stickerOutline, onPlayFinished))
COMPONENT(StickerwallView, Component, FIELDS(views))
COMPONENT(StickerwallController, Component,
          FIELDS(MaxCount, firstView, templateView, viewParent, carousel, config)
              OPERATIONS(Play, Pause, DidFinishPlaying))

void StickerwallStickerView::Load(const StickerwallConfig::Sticker& newSticker, ActiveStickerId& activeId) {
    sticker = newSticker;
    imageView->sprite = sticker.image;
    imageView->colour = sticker.imageColor;
    textView->text = sticker.text;
    audioPlayer->clip = sticker.audio;
    // All pages listen to the same value, so ids must be unique across the whole wall. An empty
    // value matches no sticker and silences them all.
    activeChanged = activeId.Subscribe([this](std::optional<int> id) {
        // A place that isn't needed any more may still have the id.
        HandleActiveChange(id == sticker.id && object->IsActiveInScene());
    });
}

void StickerwallStickerView::HandleActiveChange(bool isActive) {
    // Ends the earlier routine along with the sound, or its onPlayFinished would still come after
    // the sticker was stopped.
    playing.Stop();
    audioPlayer->Stop();
    stickerOutline->colour = isActive ? sticker.activeOutline : sticker.inactiveOutline;
    if (isActive) playing = StartRoutine(Play());
}

Routine StickerwallStickerView::Play() {
    audioPlayer->Play();
    // The end is judged by the clip's length, so a sticker needs a clip before it can be played.
    co_await Seconds(audioPlayer->clip->Length());
    onPlayFinished.Raise();
}

void StickerwallView::Load(const std::vector<StickerwallConfig::Sticker>& stickers, ActiveStickerId& activeId) {
    for (std::size_t i = 0; i < views.size(); ++i) {
        // Stickers beyond the number of places are not shown, so a page needs at least MaxCount of
        // them. With five stickers on eight places, the last three are hidden.
        if (i < stickers.size()) views[i]->Load(stickers[i], activeId);
        views[i]->object->SetActive(i < stickers.size());
    }
}

const std::vector<Ref<StickerwallView>>& StickerwallController::Load(const StickerwallConfig& newConfig) {
    // Comes first, so that the playing sticker stops before its page is replaced.
    Pause();
    // Starts at 1 because views[0] is firstView, which belongs to the scene and is used again
    // below.
    for (std::size_t i = 1; i < views.size(); ++i) Destroy(views[i]->object);
    views.clear();
    for (const auto& stickers : Utilities::Partition(newConfig.stickers, MaxCount)) {
        // Twenty stickers at eight to a page make pages of 8, 8 and 4: firstView and two copies.
        views.push_back(views.empty() ? firstView : Copy(templateView, viewParent));
        views.back()->object->SetActive(true);
        views.back()->Load(stickers, activeId);
    }
    if (carousel) {
        // The runner's config still holds the pages of the last load, some of them destroyed
        // above.
        carousel->config.content.clear();
        for (const Ref<StickerwallView>& page : views) carousel->config.content.push_back(page->object);
        carousel->StartRoutine(carousel->Load());
    }
    return views;
}

void StickerwallController::DidFinishPlaying(Ref<StickerwallStickerView> sticker) {
    // A late finish must not silence a newer choice: if sticker 3 ends after 5 was tapped, the ids
    // differ and 5 plays on.
    if (activeId.Get() == sticker->Id()) Pause();
}

void StickerwallController::OnStart() {
    if (!config.stickers.empty()) Load(config);
}

} // namespace Quillo::ViewComponents::Stickerwall
