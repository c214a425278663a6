/*
 * Checks what AudioRecordingService does around scoring: storing recordings, refusing to send the
 * token, and turning units and raw scores into what is shown. The service works on the stage's
 * folder and settings, so a test changes stage and then looks at the files or the log. A refusal
 * is recognised by the last log message. The static helpers and RecordingName are tested without a
 * stage.
 */
#include "speech/AudioRecordingService.h"

#include <gmock/gmock.h>

#include "speech/SpeechStage.h"
#include "support/Gather.h"
#include "support/LoopbackServer.h"
#include "support/Sounds.h"

namespace Quillo::Speech {
namespace {

using namespace Engine;
using testing::HasSubstr;

class AudioRecordingServiceTest : public testing::Test {
protected:
    SpeechStage stage;
    const std::shared_ptr<AudioRecordingService> service = Make<AudioRecordingService>(
        stage.world, stage.Service<Services::ConfigService>(), stage.Service<UnitMappingShim>());
    const Asset<AudioClip> clip = ToneClip(0.1);
};

TEST_F(AudioRecordingServiceTest, KeepsTheLastTwentyRecordings) {
    for (int i = 10; i < 35; ++i) {
        service->Save(fmt::format("{}", i), *clip);
        // Sets the times an hour apart, so that the order of age doesn't depend on how fast the
        // loop runs. Of 10 to 34, the five with the earliest times go and 15 to 34 stay.
        std::filesystem::last_write_time(stage.PathOf(fmt::format("audiorecordings/{}.wav", i)),
                                         std::filesystem::file_time_type(std::chrono::hours(i)));
    }
    const auto kept = stage.FilesIn("audiorecordings");
    EXPECT_EQ(kept.size(), 20);
    EXPECT_EQ(kept.front(), "15.wav");
}

TEST_F(AudioRecordingServiceTest, SendsTheTokenOnlyWhereNobodyCanReadIt) {
    LoopbackServer server;
    // Keeps the colon, so it can be put right behind a host name.
    const std::string port = server.url.substr(server.url.rfind(':'));
    const std::string file = service->Save("word", *clip);
    std::vector<ScoreResult> results;
    // What counts is the real host, not how the address begins: text before an @ is user
    // information, and a longer name may start with the digits of a loopback address. A loopback
    // host doesn't help with ftp either.
    for (const std::string& url : std::vector<std::string>{
             "", "http://localhost" + port, "http://127.0.0.1:80@127.0.0.1" + port,
             "http://127.0.0.1.example.com" + port, "ftp://127.0.0.1" + port, "http://192.168.0.1/"}) {
        stage.ScoreAt(url);
        stage.world.StartRoutine(Gather(service->ScoreAudioRecording("1", file, "sam", "uid_cat"), &results));
        stage.Frame();
        EXPECT_THAT(stage.TakeLog().back(), HasSubstr(url.empty() ? "names none" : "only by a service with https"));
    }
    stage.ScoreAt(server.url);
    // A line break would end the HTTP header and let the rest pass as a header of its own. The
    // refusal is logged before any frame has passed.
    stage.record.quilloToken = "secret\r\nHost: other";
    stage.world.StartRoutine(Gather(service->ScoreAudioRecording("1", file, "sam", "uid_cat"), &results));
    EXPECT_THAT(stage.TakeLog().back(), HasSubstr("The token can't be sent"));
}

TEST(SpeechScore, ComparesWithWhatTheChildShouldSay) {
    const std::pair<const char*, const char*> cases[] = {
        {"uid_red_ball-2,uid_bobs_hat", "red ball bob's hat"}, {"ice_cream", "ice cream"}, {"", ""}};
    for (const auto& [unit, answer] : cases) EXPECT_EQ(AudioRecordingService::GenerateCategoryFromUnit(unit), answer);
}

TEST(SpeechScore, IsLiftedWhenTheWordCanBeUnderstood) {
    // Below 10 the score stays as it is, and at 10 it jumps to 65. From there it rises in straight
    // pieces: 35 lies halfway from 10 to 60 and gives 70, halfway from 65 to 75.
    const std::pair<float, float> cases[] = {{0, 0},   {9.5f, 9.5f},   {10, 65}, {35, 70},
                                             {60, 75}, {67.5f, 77.5f}, {75, 80}, {100, 100}};
    for (const auto& [raw, shown] : cases) EXPECT_FLOAT_EQ(AudioRecordingService::ReweightScore(raw), shown);
}

TEST(RecordingName, StaysWithinItsFolder) {
    EXPECT_EQ(RecordingName("sam", "uid_cat", "7"), "sam_uid_cat_7");
    EXPECT_EQ(RecordingName("../../sam\n", "a\\b", "7"), ".._.._sam__a_b_7");
    // In UTF-8 the ä takes bytes 150 and 151 of the name. It is dropped whole instead of being
    // split, and the ending _7 is still added after the cut.
    const std::string name = RecordingName("s", std::string(147, 'x') + "ä" + std::string(500, 'x'), "7");
    EXPECT_EQ(name, "s_" + std::string(147, 'x') + "_7") << "No letter is cut";
}

} // namespace
} // namespace Quillo::Speech
