#include "engine/video/ScreenRecorder.h"

#include "engine/draw/Drawing.h"
#include "engine/scene/ClassTable.h"
#include "engine/scene/World.h"
#include "engine/video/ScreenFilm.h"

namespace Engine {

COMPONENT(ScreenRecorder, Component, FIELDS(recordMicrophone, finished) OPERATIONS(Start, Stop))

ScreenRecorder::ScreenRecorder() = default;

ScreenRecorder::~ScreenRecorder() = default;

void ScreenRecorder::Start() {
    if (film) return;
    const glm::vec2 size = world.System<Drawing>().screenSize;
    RecordingFormat format;
    format.width = NearestEven(size.x / size.y * static_cast<float>(format.height));
    film = std::make_unique<ScreenFilm>(world, format, recordMicrophone);
}

void ScreenRecorder::Stop() {
    if (!film) return;
    film->Finish([self = Ref(this)](const std::string& path) {
        if (self && !path.empty()) self->finished.Raise(path);
    });
    film.reset();
}

} // namespace Engine
