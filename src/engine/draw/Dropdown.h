#pragma once

#include <string>
#include <vector>

#include "engine/draw/Label.h"
#include "engine/draw/Widget.h"
#include "engine/scene/SceneEvent.h"

namespace Engine {

// A choice of texts. A tap spreads them all out over the canvas, where another one chooses.
class Dropdown final : public Widget {
public:
    std::vector<std::string> options;
    Ref<Label> label;        // shows the chosen one, until another text is written there
    SceneEvent<int> changed; // by a tap

    void Add(std::string option);
    void Clear();

    int Selected() const { return selected; }
    // An index beyond the options selects the nearest.
    void Select(int index);
    // Empty when there are no options.
    std::string ShownText() const;

protected:
    void OnWake() override { Select(selected); }
    void OnDisabled() override { Close(); }

private:
    friend class DropdownOption;

    void OnTapped() override;
    void AddOption(int index, const Rect& partsOfList);
    void Choose(int index);
    void Close();

    int selected = 0;
    Ref<SceneObject> list; // while it is open
};

} // namespace Engine
