#pragma once

#include <memory>
#include <string>

#include "engine/scene/Component.h"
#include "engine/scene/SceneEvent.h"

namespace Engine {

class ScreenFilm;

// Films the screen, together with what the microphone hears.
class ScreenRecorder final : public Component {
public:
    ScreenRecorder();
    ~ScreenRecorder() override;

    bool recordMicrophone = true;
    SceneEvent<std::string> finished; // with the path of the file

    // Does nothing while it records.
    void Start();
    // The file is there a little later. A recorder that is hidden, or whose app is, records nothing more and leaves no
    // file.
    void Stop();

protected:
    void OnDisabled() override { film.reset(); }
    void OnApplicationPaused(bool isPaused) override {
        if (isPaused) film.reset();
    }

private:
    std::unique_ptr<ScreenFilm> film; // while it records
};

} // namespace Engine
