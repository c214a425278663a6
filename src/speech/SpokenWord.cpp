#include "framework/core/InputVariable.h"
#include "framework/core/StoreComponent.h"
#include "units/words/UnitMappingShim.h"

namespace Quillo::Speech {

using namespace Zorbel;

// A word that the lesson chooses, and that the child is to say. Saves the id by which it is scored.
class SpokenWord : public StoreComponent {
public:
    SavedKeyProperty unitKey;

    void Construct(UnitMappingShim& unitMapping) { mapping = &unitMapping; }

    void LoadVariable(InputVariable& variable) {
        const auto* entry = mapping->Find(mapping->FindWord(variable.GetValue()));
        store->Save(unitKey, entry ? entry->uid : variable.GetValue());
    }

private:
    Engine::Ref<UnitMappingShim> mapping;
};

COMPONENT(SpokenWord, StoreComponent, FIELDS(unitKey) OPERATIONS(LoadVariable))

} // namespace Quillo::Speech
