#pragma once

#include <utility>
#include <vector>

#include "engine/draw/SpriteRenderer.h"
#include "units/words/AssetManagers.h"
#include "units/words/PackagedClips.h"
#include "vocabulary/Interactions.h"

// What the objects of a graph game's scenes tell one another about its words. Each game has one of each.
namespace Quillo::Games {

class UnitModel : public Engine::Object {
public:
    Unit currentUnit;
    Interaction currentInteraction;
    std::vector<std::pair<Unit, Unit>> questionToAnswerMapper;
};

class AtomicUnitAssetManagerSender : public Engine::Object {
public:
    Engine::Event<Engine::Ref<AtomicUnitAssetManager>> AtomicAssetManagerSent;
};

class PhonicModel : public Engine::Object {
public:
    Engine::Ref<PhonicAssetManager> phonicAssetManager;

    Engine::Ref<PhonicPackage> GetPhonicPackage(const Unit& unit) const { return phonicAssetManager->GetPackage(unit); }
};

// How a letter looks…
class GraphemeModel : public Engine::Object {
public:
    Engine::Ref<Engine::SpriteRenderer> graphemeRenderer;
    Engine::Asset<Engine::Sprite> grapheme;
    Engine::Asset<Engine::Sprite> tracingGrapheme;
    Engine::Colour color;
    Phonics phonic{};
};

// … and sounds.
class PhonemeModel : public Engine::Object {
public:
    Recording phoneme;
    Phonics phonic{};
};

// How objects of a scene come to the words that they share…
class UnitController : public Engine::Component {
public:
    Engine::Ref<UnitModel> model;

    void Construct(UnitModel& unitModel) { model = &unitModel; }
};

// … and to its letters, which it brings along.
class PhonicController : public Engine::Component {
public:
    Engine::Ref<PhonicAssetManager> phonicAssetManager;

    void Construct(PhonicModel& phonicModel) { model = &phonicModel; }
    Engine::Ref<PhonicPackage> GetPhonicPackage(const Unit& unit) const { return model->GetPhonicPackage(unit); }

protected:
    void OnWake() override { model->phonicAssetManager = phonicAssetManager; }

private:
    Engine::Ref<PhonicModel> model;
};

} // namespace Quillo::Games
