#include "app/lesson/GameLoading.h"
#include "engine/draw/Button.h"
#include "engine/scene/ClassTable.h"

namespace Quillo {

// Switches a button off in games that aren't played by tapping: the one named, or else that of its object.
class DeactivateButtonIfTracking : public Engine::Component {
public:
    Engine::Ref<Engine::Button> tappingTarget;

    void Construct(GameLoading::GameLoadingConfigurationService& configuration) { config = &configuration; }

protected:
    void OnStart() override {
        const auto game = config->Current();
        if (!game || game->interactionMode == InteractionModes::Tap) return;
        if (const auto button = tappingTarget ? tappingTarget : object->Get<Engine::Button>())
            button->SetEnabled(false);
    }

private:
    Engine::Ref<GameLoading::GameLoadingConfigurationService> config;
};

// Hides its object in games that aren't played with mascot cubes.
class DeactivateTrackingIfTappable : public Engine::Component {
public:
    void Construct(GameLoading::GameLoadingConfigurationService& configuration) { config = &configuration; }

protected:
    void OnStart() override {
        const auto game = config->Current();
        if (game && game->interactionMode != InteractionModes::Cube) object->SetActive(false);
    }

private:
    Engine::Ref<GameLoading::GameLoadingConfigurationService> config;
};

COMPONENT(DeactivateButtonIfTracking, Component, FIELDS(tappingTarget))
COMPONENT(DeactivateTrackingIfTappable, Component)

} // namespace Quillo
