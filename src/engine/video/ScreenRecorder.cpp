#include <memory>
#include <string>

#include "engine/draw/Drawing.h"
#include "engine/scene/ClassTable.h"
#include "engine/scene/World.h"
#include "engine/video/ScreenFilm.h"

namespace Engine {

// Films the screen, together with what the microphone hears. One that is hidden, or whose app is, records nothing more
// and leaves no file.
class ScreenRecorder final : public Component {
public:
    bool recordMicrophone = true;
    SceneEvent<std::string> finished; // with the path of the file

    // Does nothing while it records.
    void Start() {
        if (film) return;
        const glm::vec2 size = world.System<Drawing>().screenSize;
        RecordingFormat format;
        format.width = NearestEven(size.x / size.y * static_cast<float>(format.height));
        film = std::make_unique<ScreenFilm>(world, format, recordMicrophone);
    }
    // The file is there a little later.
    void Stop() {
        if (!film) return;
        film->Finish([self = Ref(this)](const std::string& path) {
            if (self && !path.empty()) self->finished.Raise(path);
        });
        film.reset();
    }

protected:
    void OnDisabled() override { film.reset(); }
    void OnApplicationPaused(bool isPaused) override {
        if (isPaused) film.reset();
    }

private:
    std::unique_ptr<ScreenFilm> film; // while it records
};

COMPONENT(ScreenRecorder, Component, FIELDS(recordMicrophone, finished) OPERATIONS(Start, Stop))

} // namespace Engine
