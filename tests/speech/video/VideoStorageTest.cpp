#include <csignal>
#include <filesystem>

#include <gmock/gmock.h>
#include <sys/resource.h>

#include "engine/base/Disk.h"
#include "engine/base/Times.h"
#include "speech/video/VideoStorageService.h"
#include "support/Stage.h"
#include "support/TemporaryFolder.h"

namespace Quillo::VideoPractice {
namespace {

using namespace Engine;
using testing::ElementsAre;
using testing::IsEmpty;
using testing::SizeIs;

class VideoStorage : public testing::Test {
protected:
    VideoStorage() { Disk::dataFolder = folder.path; }
    ~VideoStorage() override { Disk::dataFolder = before; }

    std::string Path(const std::string& file) const { return Disk::Join(folder.path, file); }
    void Save(const std::string& task, const std::string& type, const std::string& child, const std::string& contents) {
        Disk::Write(Path("recorded.mp4"), contents);
        storage.SaveVideo(task, type, child, Path("recorded.mp4"));
    }

    const TemporaryFolder folder;
    const std::string before = Disk::dataFolder;
    const VideoStorageService storage;
    Stage stage; // takes the log
};

TEST_F(VideoStorage, KeepsTheLastVideoOfEachTaskAndChild) {
    Save("4", "practice", "sam", "first");
    const Json firstId = storage.ReadAllMeta().at(0)["videoId"];
    Save("4", "classroom", "sam", "of the class");
    Save("4", "practice", "sam", "second");
    EXPECT_FALSE(Disk::Exists(Path("recorded.mp4")));

    const auto all = storage.ReadAllMeta();
    ASSERT_THAT(all, SizeIs(2));
    EXPECT_EQ(all[0]["file"], "videoresponses/classroom/4/sam/response.mp4");
    EXPECT_EQ(Disk::Read(Path(*all[1]["file"].If<std::string>())), "second");
    EXPECT_FALSE(all[1]["videoId"] == firstId);
    const auto time = [&](const char* name) { return ParseTime(*all[1][name].If<std::string>()); };
    EXPECT_EQ(time("expiresAt") - time("createdAt"), std::chrono::days(7));
    EXPECT_THAT(Disk::Read(Path("videostoragedata/videostoragedata.json")),
                testing::MatchesRegex(R"(\[\{"taskId":"4","taskType":"classroom","childId":"sam","file":"[^"]*",)"
                                      R"("uploaded":false,"expiresAt":"[^"]*","createdAt":"[^"]*","videoId":.*\])"));
}

TEST_F(VideoStorage, LeavesWhatTheHostHasMadeOfTheIndex) {
    const std::string entry = R"({"taskId":"4","taskType":"practice","childId":"sam","expiresAt":null,"link":"a"})";
    Disk::MakeFolder(Path("videostoragedata"));
    Disk::Write(Path("videostoragedata/videostoragedata.json"), "[" + entry + "]");
    Save("5", "practice", "sam", "video");
    EXPECT_THAT(Disk::Read(Path("videostoragedata/videostoragedata.json")),
                testing::StartsWith("[" + entry + R"(,{"taskId":"5")"));
}

TEST_F(VideoStorage, LeavesOutTheFoldersOfMissingNames) {
    const struct {
        const char *task, *child, *file;
    } cases[]{
        {"", "sam", "videoresponses/practice/sam/response.mp4"},
        {"4", "", "videoresponses/practice/4/response.mp4"},
        {"", "", "videoresponses/practice/response.mp4"},
        {"sam", "", "videoresponses/practice/sam/response.mp4"}, // takes the place of the first
    };
    for (const auto& [task, child, file] : cases) {
        Save(task, "practice", child, file);
        EXPECT_EQ(storage.ReadAllMeta().back()["file"], file);
        EXPECT_EQ(Disk::Read(Path(file)), file);
    }
    EXPECT_THAT(storage.ReadAllMeta(), SizeIs(3));
}

TEST_F(VideoStorage, LeavesAllAsItWasWhenTheIndexCannotBeWritten) {
    Save("4", "practice", "sam", "first");
    rlimit before;
    getrlimit(RLIMIT_FSIZE, &before);
    const auto ignored = std::signal(SIGXFSZ, SIG_IGN);
    Disk::Write(Path("recorded.mp4"), "second");
    const rlimit full{10, before.rlim_max}; // bytes in a file, as if the disk were full
    setrlimit(RLIMIT_FSIZE, &full);
    EXPECT_THROW(storage.SaveVideo("4", "practice", "sam", Path("recorded.mp4")), std::system_error);
    setrlimit(RLIMIT_FSIZE, &before);
    std::signal(SIGXFSZ, ignored);

    EXPECT_EQ(Disk::Read(Path("recorded.mp4")), "second") << "for the gallery";
    EXPECT_EQ(Disk::Read(Path("videoresponses/practice/4/sam/response.mp4")), "first");
    EXPECT_THAT(storage.ReadAllMeta(), SizeIs(1));
}

TEST_F(VideoStorage, FinishesWhatAKilledPlayerHasBegun) {
    for (const char* place : {"recorded.mp4", "videoresponses/practice/4/sam/response.mp4"}) {
        Save("4", "practice", "sam", "first");
        const std::string index = Disk::Read(Path("videostoragedata/videostoragedata.json"));
        Save("5", "practice", "sam", "of another task"); // the host may have changed the index, too
        Disk::Write(Path("videostoragedata/recorded.mp4.new"), index);
        Disk::Write(Path(place), "second");
        storage.FinishSaving();
        EXPECT_EQ(Disk::Read(Path("videoresponses/practice/4/sam/response.mp4")), "second") << place;
        EXPECT_THAT(Json(storage.ReadAllMeta()).Write(), testing::HasSubstr(index.substr(index.rfind('{'))));
        EXPECT_THAT(Disk::ListFiles(Path("videostoragedata")), SizeIs(1));
    }
}

TEST_F(VideoStorage, StartsAlsoWhenWhatWasBegunIsBrokenOrGone) {
    Disk::MakeFolder(Path("videostoragedata"));
    for (const char* begun : {"", "{}", "[]", "[{}]", R"([{"file": "sent_already.mp4"}])"}) {
        Disk::Write(Path("videostoragedata/a.mp4.new"), begun);
        Disk::Write(Path("videostoragedata/b.mp4.new"), R"([{"file": "film.mp4"}])");
        Disk::Write(Path("b.mp4"), begun);
        storage.FinishSaving();
        EXPECT_EQ(Disk::Read(Path("film.mp4")), begun) << "the other one is finished";
        EXPECT_THAT(Disk::ListFiles(Path("videostoragedata")), SizeIs(1));
    }
}

TEST_F(VideoStorage, RefusesNamesThatLeadElsewhere) {
    for (const std::string& name : std::vector<std::string>{".", "..", "../4", "/etc", "a\\b", "a\nb"}) {
        EXPECT_THROW(Save(name, "practice", "sam", ""), std::invalid_argument) << name;
        EXPECT_THROW(Save("4", "practice", name, ""), std::invalid_argument) << name;
    }
    EXPECT_TRUE(Disk::Exists(Path("recorded.mp4"))) << "it can still be sent";
    EXPECT_THAT(storage.ReadAllMeta(), IsEmpty());
    Save("..4 ü", "practice", "a.b", "");
    EXPECT_THAT(storage.ReadAllMeta(), SizeIs(1));
}

TEST_F(VideoStorage, SetsABrokenIndexAsideAndKeepsOneThatCannotBeRead) {
    const std::string index = Path("videostoragedata/videostoragedata.json");
    Disk::MakeFolder(Path("videostoragedata"));
    Disk::Write(index, "[{\"taskId\": ");
    Save("4", "practice", "sam", "video");
    EXPECT_THAT(storage.ReadAllMeta(), SizeIs(1));
    EXPECT_THAT(Disk::ListFiles(Path("videostoragedata")), SizeIs(2));
    EXPECT_THAT(stage.TakeLog(), ElementsAre(testing::HasSubstr("begins anew")));

    std::filesystem::remove(index);
    std::filesystem::create_directory(index);
    EXPECT_THROW(Save("5", "practice", "sam", "video"), std::system_error);
    EXPECT_TRUE(Disk::Exists(Path("recorded.mp4")));
}

} // namespace
} // namespace Quillo::VideoPractice
