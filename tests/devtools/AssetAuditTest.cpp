#include <gmock/gmock.h>

#include "app/Installers.h"
#include "app/lesson/GameLoading.h"
#include "framework/core/Block.h"
#include "framework/resources/ResourceLibrary.h"
#include "support/Stage.h"
#include "support/TemporaryFolder.h"
#include "units/Installers.h"
#include "units/words/UnitMappingShim.h"

namespace Quillo::AutomatedTesting {
namespace {

TEST(AssetAudit, StocksAGameWithWhatTheCurriculumAsksOfIt) {
    const TemporaryFolder folder;
    const std::string curriculum = folder.path + "/curriculum.json";
    Engine::Disk::Write(curriculum,
                        R"([{"activities": [[{"gameId": "pairs", "zorbelConfig": {"a": "uid_cat", "b": "uid_elf"}},
        {"gameId": "other"}]]}, {"activities": [[{"gameId": "pairs", "zorbelConfig": {"a": "uid_ghost", "b": "uid_elf"}}]]}])");
    Stage stage;
    Installers::InstallApp(stage.world);
    Installers::InstallUnits(stage.world);
    stage.services = stage.world.services->Get<GameLoading::GamesInstaller>().InstallBindings();
    stage.Load(R"({"templates": {"library": {"name": "{name}", "SpriteResourceLoader": {}}}, "objects": [
        {"name": "Library", "SpriteResourceLoader": {"resources": {
            "uid_lion,uid_cat": {"sprite": "pictures/words/cat.svg"}, "uid_ghost": {"sprite": "pictures/nobody.svg"}}}},
        {"template": "library", "each": {"name": ["There", "Missing", "SpriteAssets"]}},
        {"name": "Audit", "AllSpriteAssetFetcher": {"curriculumPath": ")" +
               curriculum + R"(", "lessonId": "pairs", "unitPrefixes": ["a", "b"],
            "bigSpriteList": "Library", "requiredNewUnitsEmpty": "There", "missingSpritesEmpty": "Missing"}},
        {"name": "Run", "InvokeUnityEventBlock": {"eventsToInvoke": [
            "Audit.RunFetchSprites", "Audit.RunCopySpritesToGameAssets", "Audit.RunCopySpritesToGameAssets"]}}]})");
    stage.world.services->Get<UnitMappingShim>().FindWord("uid_cat"); // reads the manifest, and tells so
    stage.TakeLog();
    stage.Get<Zorbel::CommandBlock>("Run").Run();
    EXPECT_THAT(stage.TakeLog(),
                testing::ElementsAre(
                    "<color=orange>Asset missing for: </color>uid_ghost",
                    "<color=orange>Asset missing for: </color>uid_elf", "<color=cyan>Sprites Fetched! </color>",
                    "<color=green>Added new sprite package to SpriteAssets:  </color>uid_lion,uid_cat"));
    EXPECT_TRUE(stage.Get<Zorbel::SpriteLibrary>("SpriteAssets").resources.Find("uid_lion,uid_cat"));
    EXPECT_EQ(stage.Get<Zorbel::SpriteLibrary>("Missing").resources.Count(), 2u);
}

} // namespace
} // namespace Quillo::AutomatedTesting
