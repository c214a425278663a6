#include "app/Colors.h"
#include "engine/draw/ColouringCanvas.h"
#include "engine/draw/SpriteRenderer.h"
#include "engine/scene/World.h"
#include "framework/core/Block.h"
#include "framework/core/InputVariable.h"
#include "units/words/UnitMappingShim.h"

// What pictures to colour are made with, besides the canvas and its line.
namespace Quillo::Zorbel {

// Has the colour that the lesson names. It stays white for a word that names none.
class Crayon : public Component {
public:
    void Construct(UnitMappingShim& unitMapping) { mapping = &unitMapping; }

    void LoadVariable(const InputVariable& variable) {
        const Unit word = mapping->FindWord(variable.variableValue);
        const auto* adjective = word.As<Adjective>();
        const auto colour = adjective ? Colors::GetColor(adjective->token) : std::nullopt;
        object->Get<Engine::SpriteRenderer>()->colour = colour.value_or(Engine::Colour());
    }

private:
    Ref<UnitMappingShim> mapping;
};

COMPONENT(Crayon, Component, OPERATIONS(LoadVariable))

// The chosen crayon lies further out than the others, and the line has its colour.
class CrayonColourPicker : public Component {
public:
    Ref<Engine::ColouringLine> line;
    glm::vec3 shift{0.35f, 0, 0};

    void Select(Ref<Engine::SpriteRenderer> crayon) {
        if (crayon == selected) return;
        if (selected) Move(*selected, -shift);
        Move(*crayon, shift);
        line->SetColour(crayon->colour);
        selected = crayon;
    }

private:
    static void Move(const Component& crayon, glm::vec3 by) {
        Engine::Transform& place = crayon.object->transform;
        place.SetLocalPosition(place.LocalPosition() + by);
    }

    Ref<Engine::SpriteRenderer> selected;
};

COMPONENT(CrayonColourPicker, Component, FIELDS(line, shift) OPERATIONS(Select))

class RefreshColouringCanvas : public CommandBlock {
public:
    Ref<Engine::ColouringCanvas> canvas;
    Ref<Engine::ColouringPage> page;

    void Run() override {
        canvas->SetActivePage(page);
        canvas->Clear();
    }
};

COMPONENT(RefreshColouringCanvas, CommandBlock, FIELDS(canvas = "ColouringCanvas", page = "PageConfig"))

// Shows or hides all that has a tag. What is hidden can't be found by its tag any more, to be shown again.
class ActivateGameObjectsByTags : public VisualController {
public:
    Engine::OrderedMap<std::string, bool> tags;

    Routine Activate() override {
        for (const auto& [tag, isActive] : tags) {
            for (const Ref<SceneObject>& found : world.FindTagged(tag)) SetActive(*found, isActive);
        }
        co_await Engine::NextFrame();
    }

protected:
    virtual void SetActive(SceneObject& found, bool isActive) const { found.SetActive(isActive); }
};

COMPONENT(ActivateGameObjectsByTags, VisualController, FIELDS(tags))

// The same for the children of what has the tag, which can always be found.
class ActivateChildrenGameObjectsByTags : public ActivateGameObjectsByTags {
protected:
    void SetActive(SceneObject& found, bool isActive) const override {
        for (const Ref<SceneObject>& child : found.Children()) child->SetActive(isActive);
    }
};

COMPONENT(ActivateChildrenGameObjectsByTags, ActivateGameObjectsByTags)

} // namespace Quillo::Zorbel
