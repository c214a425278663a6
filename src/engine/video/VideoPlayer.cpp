/*
 * Starts a video by opening its pictures and any sound, which are read on threads of their own,
 * and then shows in each frame the newest picture due by the world's clock. The length of the
 * file, not the last picture, decides when it ends. Stop does nothing unless a video plays, so it
 * may be called at any time.
 */
#include "engine/video/VideoPlayer.h"

#include "engine/base/Log.h"
#include "engine/draw/RawImage.h"
#include "engine/scene/ClassTable.h"
#include "engine/scene/World.h"
#include "engine/video/PictureStream.h"

namespace Engine {

COMPONENT(VideoPlayer, Component, FIELDS(address, ended) OPERATIONS(Play, PlayFile, Stop))

VideoPlayer::VideoPlayer() = default;

VideoPlayer::~VideoPlayer() = default;

void VideoPlayer::Play() {
    Stop();
    constexpr std::string_view scheme = "file://";
    const std::string file = address.starts_with(scheme) ? address.substr(scheme.size()) : address;
    try {
        auto sound = VideoFiles().ReadSound(file);
        length = sound->Seconds();
        pictures = std::make_unique<PictureStream>(file);
        // Taken before the reader moves into the thread. It is null for a silent file; otherwise
        // it starts empty and is filled while the source plays.
        if (const std::shared_ptr<const Samples> samples = sound->Sound()) {
            soundReading = std::jthread([sound = std::move(sound)](const std::stop_token& stop) {
                try {
                    sound->Read(stop);
                } catch (const std::exception& error) {
                    Log::Error("The sound of a video ends: {}", error.what());
                }
            });
            Ref<AudioSource> source = object->Get<AudioSource>();
            if (!source) source = &object->Add<AudioSource>();
            source->clip = std::make_shared<AudioClip>(samples, "Video");
            source->Play();
        }
    } catch (const std::exception& error) {
        return Log::Error("{} can't play: {}", Describe(), error.what());
    }
    if (const Ref<RawImage> image = object->Get<RawImage>()) image->picture = picture;
    begun = world.clock.Now();
    isPlaying = true;
}

void VideoPlayer::PlayFile(std::string file) {
    address = std::move(file);
    Play();
}

void VideoPlayer::Stop() {
    if (!std::exchange(isPlaying, false)) return;
    pictures.reset();
    // Assigning an empty thread asks the old one to stop and waits for it.
    soundReading = {};
    if (const Ref<AudioSource> source = object->Get<AudioSource>()) source->Stop();
}

void VideoPlayer::OnFrame() {
    if (!isPlaying) return;
    const double second = world.clock.Now() - begun;
    if (auto newest = pictures->Take(second)) picture->Replace(std::move(*newest));
    if (second < length) return;
    // The event comes after Stop, so that a listener can start the next video without having it
    // cut off here.
    Stop();
    ended.Raise();
}

} // namespace Engine
