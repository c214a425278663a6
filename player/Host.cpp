#include "player/Host.h"

#include "app/host/GlobalController.h"
#include "engine/base/Disk.h"
#include "engine/device/Device.h"

namespace Player {

using namespace Engine;
using namespace Quillo;

Host::Host(World& world, std::string launchRecord, std::ostream& output)
    : world(world),
      launchRecord(std::move(launchRecord)),
      output(output),
      gameStarted(
          world.services->Get<Services::LessonActionsService>().OnStartedGame.Connect([this] { hasGame = true; })) {
    galleryFolder = Disk::Join(Disk::dataFolder, "gallery");
}

void Host::CallHost(const HostCall& call) {
    output << call.method << (call.text ? " " : "") << call.text.value_or("") << std::endl;
    isReady = true;
    isBack = call.text.has_value();
}

Routine Host::Play(int times) {
    co_await Until([this] { return isReady; });
    const Ref<ModuleRouting::GlobalController> module = world.Find<ModuleRouting::GlobalController>();
    do {
        hasGame = isBack = hasPlayed = false;
        sent = world.clock.Now();
        world.System<Device>().ReceiveMessage("Global", "ReceiveMessage", launchRecord);
        co_await NextFrame();
        co_await Until([&] { return !module->IsPlaying(); });
        hasPlayed = hasGame && isBack;
    } while (hasPlayed && --times > 0);
}

} // namespace Player
