#include "engine/draw/Dropdown.h"

#include <algorithm>
#include <cmath>

#include "engine/draw/Button.h"
#include "engine/draw/Canvas.h"
#include "engine/draw/Image.h"
#include "engine/draw/Rectangle.h"
#include "engine/scene/ClassTable.h"
#include "engine/scene/World.h"

namespace Engine {

COMPONENT(Dropdown, Widget, FIELDS(options, label, changed) OPERATIONS(Select))

// One of the texts that are spread out; the area behind them all keeps what is selected.
class DropdownOption final : public Widget {
public:
    Ref<Dropdown> dropdown;
    int index = -1; // none

private:
    void OnTapped() override { dropdown->Choose(index); }
};
COMPONENT(DropdownOption, Widget, FIELDS(dropdown, index))

void Dropdown::Add(std::string option) {
    options.push_back(std::move(option));
    Select(selected);
}

void Dropdown::Clear() {
    options.clear();
    selected = 0;
}

void Dropdown::Select(int index) {
    selected = std::clamp(index, 0, std::max(0, static_cast<int>(options.size()) - 1));
    if (label) label->text = ShownText();
}

std::string Dropdown::ShownText() const { return options.empty() ? "" : options[selected]; }

void Dropdown::Choose(int index) {
    Close();
    const bool isShown = !label || label->text == ShownText();
    if (index < 0 || (index == selected && isShown)) return;
    Select(index);
    changed.Raise(selected);
}

void Dropdown::Close() { Destroy(std::exchange(list, nullptr)); }

void Dropdown::OnTapped() {
    const Ref<Canvas> canvas = object->GetAbove<Canvas>();
    if (!canvas || options.empty()) return;
    list = &canvas->object->AddChild("options");
    list->Add<Rectangle>([](Rectangle& area) {
        area.size = {0, 0};
        area.lowerAnchor = {0, 0};
        area.upperAnchor = {1, 1};
    });
    list->Add<Canvas>([](Canvas& front) {
        front.sortingLayer = "UI";
        front.sortingOrder = 1000;
    });
    list->Add<Image>([](Image& shade) { shade.colour = {0, 0, 0, 0.4f}; });
    list->Add<DropdownOption>([this](DropdownOption& none) { none.dropdown = this; });

    const int count = static_cast<int>(options.size());
    const int columns = static_cast<int>(std::ceil(std::sqrt(count / 3.0)));
    const int rows = (count + columns - 1) / columns;
    // In parts of the canvas: not larger than a finger needs.
    const glm::vec2 cell = glm::min(glm::vec2(0.9f / columns, 0.9f / rows), {0.3f, 0.13f});
    for (int i = 0; i < count; ++i) {
        const int column = i / rows, row = i % rows;
        const glm::vec2 corner = 0.5f + cell * glm::vec2(column - columns * 0.5f, rows * 0.5f - 1 - row);
        AddOption(i, {corner, corner + cell});
    }
}

void Dropdown::AddOption(int index, const Rect& partsOfList) {
    SceneObject& place = list->AddChild(options[index]);
    place.Add<Rectangle>([&](Rectangle& area) {
        area.size = {-12, -12};
        area.lowerAnchor = partsOfList.low;
        area.upperAnchor = partsOfList.high;
    });
    place.Add<RoundedImage>([&](RoundedImage& paper) {
        if (index == selected) paper.colour = Colour::Bytes(255, 222, 85);
    });
    place.Add<DropdownOption>([&](DropdownOption& option) {
        option.dropdown = this;
        option.index = index;
    });
    SceneObject& inside = place.AddChild("text");
    inside.Add<Rectangle>([](Rectangle& area) {
        area.size = {-24, -8};
        area.lowerAnchor = {0, 0};
        area.upperAnchor = {1, 1};
    });
    inside.Add<Label>([&](Label& text) { text.text = options[index]; });
}

} // namespace Engine
