#pragma once

#include "units/words/IconDirectories.h"
#include "units/words/PhraseAssetManagers.h"

// For games without managers of their own: they find nouns in the directory of all nouns.
namespace Quillo {

class UnitDirectoryPackageController : public Engine::Component, public IUnitPackageController {
public:
    Engine::Ref<Directories::NounsIconDirectory> nouns;

    // Fails when there is none.
    Engine::Ref<AtomicUnitPackage> GetPackage(const Unit& unit) override;
};

// Says a word alone, or nothing.
class PhraseAssetControllerShim : public PhraseAssetManager {
public:
    Engine::Ref<UnitDirectoryPackageController> units;

private:
    PackagedClipPtr Say(const Phrase& phrase) const override;
};

} // namespace Quillo
