/*
 * Components that put values into the store of an activity. Some save what the scene gives them,
 * others read the config of the user or the configuration of the current game, and one hands the
 * store to the listeners of an event. They save when one of their operations is called, which has
 * to happen after MasterGameController has cleared the store, as in its loading callbacks.
 */
#include "app/lesson/GameLoading.h"
#include "engine/base/OrderedMap.h"
#include "framework/core/Events.h"
#include "framework/core/Properties.h"
#include "framework/core/StoreComponent.h"

// What fills the store while an activity loads.
namespace Quillo::Zorbel {

using namespace Engine;
using GameLoading::GameLoadingConfiguration;
using GameLoading::GameLoadingConfigurationService;
using ModuleRouting::UnityConfig;

// Saves values of the scene under their keys.
template <class T>
class SaveVariablesToStore : public StoreComponent {
public:
    // The type of the keys matters: through it ReportLooseNames learns that these names are saved.
    OrderedMap<SavedKeyProperty, T> variables;

    void Load() {
        for (const auto& [key, value] : variables) store->Save(key, value);
    }
};
class SaveComponentToStore : public SaveVariablesToStore<Ref<Component>> {};
class SaveGameObjectToStore : public SaveVariablesToStore<Ref<SceneObject>> {};
class SaveIntToStore : public SaveVariablesToStore<int> {};
class SaveStringToStore : public SaveVariablesToStore<std::string> {};

COMPONENT(SaveComponentToStore, StoreComponent, FIELDS(variables) OPERATIONS(Load))
COMPONENT(SaveGameObjectToStore, StoreComponent, FIELDS(variables) OPERATIONS(Load))
COMPONENT(SaveIntToStore, StoreComponent, FIELDS(variables) OPERATIONS(Load))
COMPONENT(SaveStringToStore, StoreComponent, FIELDS(variables) OPERATIONS(Load))

// Lets others save what they have.
class SaveToLoadedStore : public StoreComponent {
public:
    StoreLoadedEvent handlers;

    // Listeners get the store itself as their argument. The SaveToLoadedStore operations of the
    // classes below take one, so they can serve as handlers in place of their OnLoad.
    void Load() { handlers.Raise(*store); }
};

COMPONENT(SaveToLoadedStore, StoreComponent, FIELDS(handlers) OPERATIONS(Load))

// Saves who plays. What has no key is left out, here and in the next class.
class SaveContextToStore : public StoreComponent {
public:
    // These fields hold keys of the store; the values come from the config.
    SavedKeyProperty userId;
    SavedKeyProperty userFirstName;
    SavedKeyProperty childFirstName;
    SavedKeyProperty childId;
    SavedKeyProperty childAvatarId;

    void Construct(Services::ConfigService& config) { reader = &config; }

    // Within this class the name means the method below, which hides the class SaveToLoadedStore.
    void OnLoad() { SaveToLoadedStore(*store); }
    void SaveToLoadedStore(GameStore& loaded) {
        // The pointer to a member picks the value, so that one function serves fields of different
        // types. The config is read only for a key that is set, so without any keys none is
        // needed.
        const auto save = [&](const SavedKeyProperty& key, auto UnityConfig::* value) {
            if (!key.empty()) loaded.Save(key, reader->config.value().*value);
        };
        // The one value whose name in the config differs from that of its key.
        save(userId, &UnityConfig::quilloId);
        save(userFirstName, &UnityConfig::userFirstName);
        save(childFirstName, &UnityConfig::childFirstName);
        save(childId, &UnityConfig::childId);
        save(childAvatarId, &UnityConfig::childAvatarId);
    }

private:
    Ref<Services::ConfigService> reader;
};

COMPONENT(SaveContextToStore, StoreComponent,
          FIELDS(userId, userFirstName, childFirstName, childId, childAvatarId) OPERATIONS(OnLoad, SaveToLoadedStore))

// Saves what is played, and how.
class SaveConfigurationToStore : public StoreComponent {
public:
    SavedKeyProperty componentType;
    SavedKeyProperty gameId;
    SavedKeyProperty enabledAudioRecording;
    SavedKeyProperty loadedWithSettings;
    SavedKeyProperty appLanguage;

    void Construct(GameLoadingConfigurationService& configurations) { reader = &configurations; }

    void OnLoad() { SaveToLoadedStore(*store); }
    void SaveToLoadedStore(GameStore& loaded) {
        // Here value is a function, called only when the key is set. So without any keys a missing
        // configuration is no failure, and with several the configuration is fetched once for
        // each.
        const auto save = [&](const SavedKeyProperty& key, const auto& value) {
            if (!key.empty()) loaded.Save(key, value(Configuration()));
        };
        // The metadata is checked in the two functions that read it, so the three values below can
        // be saved without it.
        save(componentType, [&](const auto& game) {
            if (!game.metadata) Fail("component type", componentType);
            return game.metadata->componentType;
        });
        save(gameId, [&](const auto& game) {
            if (!game.metadata) Fail("Game Id", gameId);
            return game.metadata->gameId;
        });
        save(enabledAudioRecording, [](const auto& game) { return game.enabledAudioRecording; });
        save(loadedWithSettings, [](const auto& game) { return game.shouldLoadWithSettings; });
        save(appLanguage, [](const auto& game) { return game.appLanguage; });
    }

private:
    // Gives a copy, which lives until the Save that asked for it is done. The functions above
    // return copies as well, so nothing refers to it afterwards.
    GameLoadingConfiguration Configuration() const {
        if (const auto current = reader->Current()) return *current;
        throw std::runtime_error("No Game Loading Configuration available to read from");
    }
    // Hides the Fail of the namespace within this class, which is why the body has to write
    // Zorbel::Fail.
    [[noreturn]] static void Fail(std::string_view wanted, const SavedKeyProperty& key) {
        Zorbel::Fail("No metadata in configuration to find {} and save to: {}", wanted, key);
    }

    Ref<GameLoadingConfigurationService> reader;
};

COMPONENT(SaveConfigurationToStore, StoreComponent,
          FIELDS(componentType, gameId, enabledAudioRecording, loadedWithSettings, appLanguage)
              OPERATIONS(OnLoad, SaveToLoadedStore))

} // namespace Quillo::Zorbel
