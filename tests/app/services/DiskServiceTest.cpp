#include "app/services/DiskService.h"

#include <gmock/gmock.h>

#include <system_error>

#include "app/services/DiskBundle.h"
#include "engine/base/Disk.h"
#include "support/AssetsFolder.h"

namespace Quillo::Services {
namespace {

using namespace Engine;
using namespace Exceptions;
using testing::ElementsAre;
using testing::EndsWith;
using testing::IsEmpty;
using testing::MatchesRegex;

struct Progress {
    int stars = 3;
};
RECORD(Progress, FIELDS(stars))

class DiskServiceTest : public testing::Test {
protected:
    DiskServiceTest() { Disk::dataFolder = data.path; }

    const TemporaryFolder data;
    AssetsFolder assets;
    const DiskService disk;
};

TEST_F(DiskServiceTest, FilesAreReplacedByPathAndNewInAFolder) {
    EXPECT_EQ(disk.SaveToDiskAt("old", "userdata/a.json", false), "userdata/a.json");
    disk.SaveToDiskAt("", "userdata/a.json", false);
    EXPECT_EQ(disk.GetDataAt("userdata/a.json", false), "");

    const std::string one = disk.SaveToDiskIn("1", "lessons", false);
    const std::string other = disk.SaveToDiskIn("2", "lessons", false);
    EXPECT_THAT(one, MatchesRegex("lessons/[0-9a-f]{8}-([0-9a-f]{4}-){3}[0-9a-f]{12}"));
    EXPECT_EQ(disk.GetDataAt(one, false) + disk.GetDataAt(other, false), "12");

    assets.Put("a", "shipped");
    EXPECT_EQ(disk.GetDataAt("a", true), "shipped");
    EXPECT_EQ(disk.GetDataAt(Disk::assetsFolder + "/a", false), "shipped") << "an absolute path stands for itself";
    EXPECT_THROW(disk.GetDataAt("b", true), std::system_error);
    EXPECT_THROW(disk.WriteRawDataAt("x", "missing/a", false), std::system_error);
}

TEST_F(DiskServiceTest, FilesAreListedByTheirExtension) {
    const auto List = [&](const char* extension) {
        return disk.GetFilesWithExtensionIn("audiorecordings", extension, false);
    };
    EXPECT_THAT(List("wav"), IsEmpty());
    disk.WriteRawDataAt("RIFF", "audiorecordings/1.wav", false);
    disk.WriteRawDataAt("", "audiorecordings/wav", false);
    disk.SaveToDiskAt("", "audiorecordings/old/2.wav", false);
    ASSERT_EQ(List("wav").size(), 1u);
    EXPECT_EQ(List("wav")[0].relativePath, "audiorecordings/1.wav");
    EXPECT_EQ(List("wav")[0].absolutePath, data.path + "/audiorecordings/1.wav");
    EXPECT_EQ(List("").size(), 2u);

    disk.DeleteDataAt("audiorecordings", false);
    EXPECT_THAT(List(""), IsEmpty());
}

TEST_F(DiskServiceTest, NoPathLeadsOutOfTheFolder) {
    disk.SaveToDiskAt("mine", "a", false);
    const std::string beside = "../" + data.path.substr(data.path.rfind('/') + 1);
    for (const std::string& path : {std::string("."), std::string(".."), beside, beside + "/a", std::string()}) {
        EXPECT_THROW(disk.DeleteDataAt(path, false), InvalidFilepathException) << path;
        EXPECT_THROW(disk.GetDataAt(path, false), InvalidFilepathException) << path;
        EXPECT_THROW(disk.WriteRawDataAt("", path, false), InvalidFilepathException) << path;
        EXPECT_THROW(disk.SaveToDiskAt("", path, false), InvalidFilepathException) << path;
        EXPECT_THROW(disk.SaveToDiskAt(std::nullopt, path, false), MissingContentsException) << path;
    }
    EXPECT_THROW(disk.SaveToDiskIn("", "..", false), InvalidFilepathException);
    EXPECT_THROW(disk.GetFilesWithExtensionIn("..", "", false), std::system_error);
    EXPECT_EQ(disk.GetDataAt("a", false), "mine");
}

struct Word {
    explicit Word(std::string path) : path(std::move(path)) {}
    std::string path;
};
struct Picture : Word {
    using Word::Word;
    static constexpr bool isJson = true;
};

TEST_F(DiskServiceTest, ABundleGivesItsAssetsByName) {
    disk.SaveToDiskAt("", "bundles/android/words/red,ball.wav", true);
    disk.SaveToDiskAt("", "bundles/android/words/cat.wav", true);
    DiskBundle words("words");
    EXPECT_THAT(words.GetAllAssetNames(), ElementsAre("cat.wav", "red,ball.wav"));
    EXPECT_FALSE(words.Contains("red"));
    const auto ball = words.Load<Word>("red,ball");
    EXPECT_EQ(ball->path, Disk::assetsFolder + "/bundles/android/words/red,ball.wav");
    EXPECT_FALSE(words.Load<Word>("dog"));

    words.Unload();
    disk.SaveToDiskAt("", "bundles/android/words/dog.wav", true);
    disk.SaveToDiskAt("", "bundles/android/words/dog.json", true);
    EXPECT_THAT(words.Load<Word>("dog")->path, EndsWith("dog.wav"));
    EXPECT_THAT(words.Load<Picture>("dog")->path, EndsWith("dog.json"));
    EXPECT_EQ(words.Load<Word>("red,ball"), ball);

    DiskBundle missing("missing");
    EXPECT_FALSE(missing.Contains("cat"));
    EXPECT_THAT(missing.GetAllAssetNames(), IsEmpty());
    for (const char* name : {"", "..", "a/words", "/words"}) EXPECT_THROW(DiskBundle{name}, InvalidFilepathException);
}

TEST_F(DiskServiceTest, ARecordThatCannotBeReadHasItsDefaults) {
    const JsonDiskService records;
    records.Save(Progress{7}, "userdata/progress.json", false);
    EXPECT_EQ(disk.GetDataAt("userdata/progress.json", false), R"({"stars":7})");
    EXPECT_EQ(records.Load<Progress>("userdata/progress.json", false).stars, 7);

    disk.SaveToDiskAt("{\"stars\":", "broken.json", false);
    for (const char* path : {"broken.json", "missing.json", ".."}) {
        EXPECT_EQ(records.Load<Progress>(path, false).stars, 3) << path;
    }
}

} // namespace
} // namespace Quillo::Services
