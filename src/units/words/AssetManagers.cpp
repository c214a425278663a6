/*
 * Sends a word to the manager of its kind, and a colour to the scene object set for it. Both give
 * null where the matching reference isn't set, so a scene needs to set only what it uses.
 */
#include "units/words/AssetManagers.h"

#include "engine/scene/ClassTable.h"

namespace Quillo {

using namespace Engine;

COMPONENT(NounAssetManager, Component)
COMPONENT(VerbAssetManager, Component)
COMPONENT(AdjectiveAssetManager, Component)
COMPONENT(PhonicAssetManager, Component)
COMPONENT(AtomicUnitAssetManager, Component, FIELDS(nounAssets, verbAssets, adjectiveAssets, phonicAssets))
COMPONENT(QuilloAssetManager, Component, FIELDS(blueInteraction, redInteraction, yellowInteraction, greenInteraction))

Ref<AtomicUnitPackage> AtomicUnitAssetManager::GetPackage(const Unit& unit) {
    const auto among = [&](const auto& assets) -> Ref<AtomicUnitPackage> {
        return assets ? assets->GetPackage(unit) : nullptr;
    };
    if (unit.As<Noun>()) return among(nounAssets);
    if (unit.As<Verb>()) return among(verbAssets);
    if (unit.As<Adjective>()) return among(adjectiveAssets);
    // Whatever is no noun, verb or adjective is looked up as a phonic, so a further kind of unit
    // would end up here too.
    return among(phonicAssets);
}

Ref<SceneObject> QuilloAssetManager::GetQuillo(const Interaction& interaction) const {
    const auto* quillo = interaction.As<QuilloInteraction>();
    return quillo ? GetQuillo(quillo->color) : nullptr;
}

Ref<SceneObject> QuilloAssetManager::GetQuillo(QuilloColors color) const {
    switch (color) {
    case QuilloColors::Blue: return blueInteraction;
    case QuilloColors::Red: return redInteraction;
    case QuilloColors::Green: return greenInteraction;
    case QuilloColors::Yellow: return yellowInteraction;
    }
    // Reached by a colour value that has no case above.
    return nullptr;
}

} // namespace Quillo
