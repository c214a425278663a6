#include "units/Installers.h"

#include "app/lesson/AskingGame.h"
#include "app/lesson/GameLoading.h"
#include "engine/draw/Drawing.h"
#include "engine/input/Input.h"
#include "units/answers/InteractionOverlay.h"
#include "units/answers/InteractionToUnitMapperService.h"
#include "units/answers/StuckGame.h"
#include "units/voice/GameAudioSource.h"
#include "units/words/BundleLoadingService.h"
#include "units/words/UnitConverters.h"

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
    world.services->Bind<GameLoading::StuckGame>();
    world.services->Get<GameLoading::StuckGame>();

    // A child that thinks sees small movements only.
    world.System<Engine::Drawing>().isCalm = [&world] {
        return world.System<Engine::Input>().Touches().empty() && IsAsking(world);
    };
}

} // namespace Quillo::Installers
