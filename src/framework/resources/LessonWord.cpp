#include "engine/draw/SpriteRenderer.h"
#include "engine/scene/ClassTable.h"
#include "framework/audio/AudioSourceController.h"
#include "framework/core/InputVariable.h"
#include "units/AssetManagers.h"
#include "units/UnitMappingShim.h"

namespace Quillo::Zorbel {

using namespace Engine;

// A word that the lesson chooses. Its object shows the word's picture.
class LessonWord : public Component {
public:
    Ref<IUnitPackageController> words;
    std::size_t index = 0; // in the list that the variable holds
    Ref<AudioSourceController> voice;

    void Construct(UnitMappingShim& unitMapping) { mapping = &unitMapping; }

    void LoadVariable(InputVariable& variable) {
        const std::vector<std::string> ids = variable.GetValues();
        if (index < ids.size()) package = words->GetPackage(mapping->FindWord(ids[index]));
        if (!package) {
            throw std::runtime_error(fmt::format("{} has no word number {} that the scene knows: \"{}\"",
                                                 variable.variableName, index, variable.variableValue));
        }
        object->Get<SpriteRenderer>()->sprite = package->sticker;
    }

    // The voice says it next.
    void SetClip() { voice->LoadClip({{package->String()}, package->AudioClip()}); }

private:
    Ref<UnitMappingShim> mapping;
    Ref<AtomicUnitPackage> package;
};

COMPONENT(LessonWord, Component, FIELDS(words, index, voice) OPERATIONS(LoadVariable, SetClip))

} // namespace Quillo::Zorbel
