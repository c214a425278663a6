#include "units/Installers.h"

#include "app/lesson/GameLoading.h"
#include "units/BundleLoadingService.h"
#include "units/GameAudioSource.h"
#include "units/InteractionOverlay.h"
#include "units/InteractionToUnitMapperService.h"
#include "units/UnitConverters.h"

namespace Quillo::Installers {

void InstallUnits(Engine::World& world) {
    world.services->Bind<UnitMappingShim>();
    world.services->Get<GameLoading::GamesInstaller>().Add([](Engine::Container& game) {
        game.Bind<Services::InteractionToUnitMapperService>();
        game.Bind<UnitConverterShim>();
        game.Bind<PhraseConverterShim>();
        game.Bind<GameAudioSource>();
        game.Bind<Overlays::InteractionOverlay>();
        game.Bind<BundleLoadingService>();
    });
}

} // namespace Quillo::Installers
