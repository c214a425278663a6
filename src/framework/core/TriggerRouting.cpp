#include "framework/core/Block.h"
#include "framework/core/BlockProcessing.h"
#include "framework/core/MasterSceneLoadingController.h"

// What triggers bring about, and the blocks that send them.
namespace Quillo::Zorbel {

// Starts the blocks of every path that its trigger belongs to.
class SceneTriggerRouter : public Component {
public:
    struct TriggerPath {
        HeardEventProperty trigger;
        Ref<SceneObject> node;
    };
    std::vector<TriggerPath> paths;

    void Trigger(const std::string& trigger) {
        if (trigger.empty()) return;
        for (const TriggerPath& path : paths) {
            if (path.node && path.trigger == trigger) StartRoutine(BlockProcessing::Process(path.node));
        }
    }
};

RECORD(SceneTriggerRouter::TriggerPath, FIELDS(trigger, node))
COMPONENT(SceneTriggerRouter, Component, FIELDS(paths) OPERATIONS(Trigger))

// Calls operations of the scene instead.
class SceneTriggerDemux : public Component {
public:
    struct TriggerPath {
        HeardEventProperty trigger;
        TriggerEvent callbacks;
    };
    std::vector<TriggerPath> paths;

    void Trigger(const std::string& trigger) {
        if (trigger.empty()) return;
        for (const TriggerPath& path : paths) {
            if (path.trigger == trigger) path.callbacks.Raise(trigger);
        }
    }
};

RECORD(SceneTriggerDemux::TriggerPath, FIELDS(trigger, callbacks))
COMPONENT(SceneTriggerDemux, Component, FIELDS(paths) OPERATIONS(Trigger))

// Shows another scene of the activity, and tells all of them if they are to know.
class TriggerGameSceneSwitchBlock : public CommandBlock {
public:
    StoreKeyProperty storeKeyForRouter;
    bool switchToThis = false; // to the scene of this block
    SceneNameProperty sceneName;
    bool shouldTrigger = false;
    EventNameProperty trigger;

    void Run() override {
        auto& router = MasterSceneLoadingController::Fetch(*store, storeKeyForRouter);
        router.Switch(switchToThis ? object->InScene().name : sceneName);
        if (shouldTrigger) router.Trigger(trigger);
    }
};

COMPONENT(TriggerGameSceneSwitchBlock, CommandBlock,
          FIELDS(storeKeyForRouter, switchToThis, sceneName, shouldTrigger, trigger))

// Tells all scenes of the activity.
class TriggerGlobalRouterBlock : public CommandBlock {
public:
    StoreKeyProperty storeKeyForRouter;
    EventNameProperty trigger;

    void Run() override { MasterSceneLoadingController::Fetch(*store, storeKeyForRouter).Trigger(trigger); }
};

COMPONENT(TriggerGlobalRouterBlock, CommandBlock, FIELDS(storeKeyForRouter, trigger))

// Tells routers of its own scene.
class TriggerLocalRouterBlock : public CommandBlock {
public:
    EventNameProperty trigger;
    std::vector<Ref<SceneTriggerRouter>> routers;

    void Run() override {
        for (const Ref<SceneTriggerRouter>& router : routers) router->Trigger(trigger);
    }
};

COMPONENT(TriggerLocalRouterBlock, CommandBlock, FIELDS(trigger, routers))

} // namespace Quillo::Zorbel
