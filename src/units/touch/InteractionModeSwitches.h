#pragma once

#include "app/lesson/GameLoading.h"
#include "engine/draw/Button.h"

namespace Quillo {

// Switches a button off in games that aren't played by tapping: the one named, or else that of its object.
class DeactivateButtonIfTracking : public Engine::Component {
public:
    Engine::Ref<Engine::Button> tappingTarget;

    void Construct(GameLoading::GameLoadingConfigurationService& configuration) { config = &configuration; }

protected:
    void OnStart() override;

private:
    Engine::Ref<GameLoading::GameLoadingConfigurationService> config;
};

// Hides its object in games that aren't played with mascot cubes.
class DeactivateTrackingIfTappable : public Engine::Component {
public:
    void Construct(GameLoading::GameLoadingConfigurationService& configuration) { config = &configuration; }

protected:
    void OnStart() override;

private:
    Engine::Ref<GameLoading::GameLoadingConfigurationService> config;
};

} // namespace Quillo
