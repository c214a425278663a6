#pragma once

#include <optional>
#include <vector>

#include "app/Colors.h"
#include "engine/draw/Image.h"

namespace Quillo::UI {

// How the child has answered each question of a game.
class ResponseCounter {
public:
    static constexpr int NoResponse = 0;
    static constexpr int IncorrectResponse = 1;
    static constexpr int CorrectResponse = 2;

    explicit ResponseCounter(int numberOfResponses);

    void Update(int index, int status);
    int Read(int index) const;
    const std::vector<int>& Read() const { return responses; }

private:
    bool Has(int index) const { return index >= 0 && index <= Last(); }
    int Last() const { return static_cast<int>(responses.size()) - 1; }

    std::vector<int> responses;
};

// One answer, shown as a dot.
class ResponseCounterDotView : public Engine::Component {
public:
    Engine::Ref<Engine::Image> image;
    Engine::Colour noResponse{0, 0, 0, 0};
    Engine::Colour correctResponse = Colors::Green;
    Engine::Colour incorrectResponse = Colors::Yellow;

    void Set(int status);
};

// A row of dots, one for each answer that a game expects. An answer is written first, and shown when the game says so.
class ResponseCounterController : public Engine::Component {
public:
    std::vector<Engine::Ref<ResponseCounterDotView>> dots;

    // Made when it is first needed.
    ResponseCounter& Counter();
    // Begins anew.
    void Create();

    bool NextIsWritten() { return Counter().Read(nextIndex) != ResponseCounter::NoResponse; }
    void Init();
    void SetNext(int status) { Counter().Update(nextIndex, status); }
    void ShowNextAndUpdate();

private:
    std::optional<ResponseCounter> counter;
    int nextIndex = 0;
};

// A dot of a way that the child goes along.
class ProgressCircle : public Engine::Component {
public:
    Engine::Ref<Engine::RoundedImage> progressDot;

    void ConvertProgressDotToCurrent() { progressDot->colour.alpha = 1; }
    void ConvertProgressDotToNotInUse() { progressDot->colour.alpha = 0.5f; }
};

} // namespace Quillo::UI
