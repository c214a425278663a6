#include "engine/draw/SpriteRenderer.h"
#include "engine/scene/ClassTable.h"
#include "framework/audio/AudioSourceController.h"
#include "framework/core/InputVariable.h"
#include "units/words/AssetManagers.h"
#include "units/words/UnitMappingShim.h"

namespace Quillo::Zorbel {

using namespace Engine;

// A word that the lesson chooses. Its object shows the word's picture.
class LessonWord : public Component {
public:
    Ref<IUnitPackageController> words;
    std::size_t index = 0;         // in the list that the variable holds
    std::vector<std::string> only; // the words that the scene can act out; when it is empty, all
    Ref<AudioSourceController> voice;
    VerbTenses verbs = VerbTenses::Infinitive; // how the voice says them

    void Construct(UnitMappingShim& unitMapping) { mapping = &unitMapping; }

    void LoadVariable(InputVariable& variable) {
        variable.LetTake(*this, [&] { package = Find(variable); });
        object->Get<SpriteRenderer>()->sprite = package->sticker;
    }

    // The voice says it next.
    void SetClip() { voice->LoadClip({{std::string(package->Unit().UnitValue())}, SaidAs(verbs, *package)}); }

private:
    // Fails unless the scene knows all words of the variable, and they are no fewer than usual.
    Ref<AtomicUnitPackage> Find(const InputVariable& variable) const {
        std::vector<Ref<AtomicUnitPackage>> packages;
        for (const std::string& id : variable.GetValues()) {
            packages.push_back(mapping->IsAmong(only, id) ? words->GetPackage(mapping->FindWord(id)) : nullptr);
            if (!packages.back()) Fail("The scene has no word \"{}\"", id);
        }
        if (packages.size() < Split(variable.usualValue, ',').size())
            throw std::runtime_error("There are too few words");
        return packages.at(index);
    }

    Ref<UnitMappingShim> mapping;
    Ref<AtomicUnitPackage> package;
};

COMPONENT(LessonWord, Component, FIELDS(words, index, only, voice, verbs) OPERATIONS(LoadVariable, SetClip))

} // namespace Quillo::Zorbel
