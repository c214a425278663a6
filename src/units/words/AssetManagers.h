#pragma once

#include <vector>

#include "engine/scene/SceneObject.h"
#include "units/words/UnitPackages.h"
#include "units/words/Vocabulary.h"
#include "vocabulary/Interactions.h"

// They find what a scene holds for a word or an answer.
namespace Quillo {

class IUnitPackageController {
public:
    virtual ~IUnitPackageController() = default;
    virtual Engine::Ref<AtomicUnitPackage> GetPackage(const Unit& unit) = 0;
};

// Knows the packages of one kind on its object and below, from its start on. With a Vocabulary on its object it knows
// all words of this kind.
template <class Package>
class KindAssetManager : public Engine::Component {
public:
    // The first package of the word, or none.
    Engine::Ref<Package> GetPackage(const Unit& unit) const {
        for (const Engine::Ref<Package>& package : packages) {
            if (package && package->Unit() == unit) return package;
        }
        const auto vocabulary = object->template Get<Vocabulary>();
        return vocabulary ? dynamic_cast<Package*>(vocabulary->Get(unit).Get()) : nullptr;
    }

protected:
    void OnStart() override { InitializePackages(); }
    void InitializePackages() {
        packages = object->template GetBelow<Package>();
        const auto vocabulary = object->template Get<Vocabulary>();
        for (const Engine::Ref<Package>& package : packages) {
            if (vocabulary) vocabulary->Complete(*package);
        }
    }

    std::vector<Engine::Ref<Package>> packages;
};

class VerbAssetManager : public KindAssetManager<VerbPackage> {};
class AdjectiveAssetManager : public KindAssetManager<AdjectivePackage> {};
class PhonicAssetManager : public KindAssetManager<PhonicPackage> {};

// Nouns are also found while the scene starts.
class NounAssetManager : public KindAssetManager<NounPackage> {
public:
    Engine::Ref<NounPackage> GetPackage(const Unit& unit) {
        if (packages.empty()) InitializePackages();
        return KindAssetManager::GetPackage(unit);
    }
};

// Knows the words of all kinds whose manager is set.
class AtomicUnitAssetManager : public Engine::Component, public IUnitPackageController {
public:
    Engine::Ref<NounAssetManager> nounAssets;
    Engine::Ref<VerbAssetManager> verbAssets;
    Engine::Ref<AdjectiveAssetManager> adjectiveAssets;
    Engine::Ref<PhonicAssetManager> phonicAssets;

    Engine::Ref<AtomicUnitPackage> GetPackage(const Unit& unit) override;
};

// Knows the mascot of each colour.
class QuilloAssetManager : public Engine::Component {
public:
    Engine::Ref<Engine::SceneObject> blueInteraction, redInteraction, yellowInteraction, greenInteraction;

    Engine::Ref<Engine::SceneObject> GetQuillo(const Interaction& interaction) const;
    Engine::Ref<Engine::SceneObject> GetQuillo(QuilloColors color) const;
};

} // namespace Quillo
