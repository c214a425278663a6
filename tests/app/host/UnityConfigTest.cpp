/*
 * Checks that a launch record goes through UnityConfig and back without a change, and how a nearly
 * empty one is filled up. FromJson reads the text and ToJson writes it; since whole strings are
 * compared, the order of the members is fixed here too.
 */
#include "app/host/UnityConfig.h"

#include <gtest/gtest.h>

#include "engine/base/Records.h"

namespace Quillo::ModuleRouting {
namespace {

using namespace Engine;

TEST(UnityConfig, GoesBackAsItCame) {
    // Repeated words, empty lists and nulls within lists must survive, and so must a lessonId that
    // is a number in the lesson but a string in its practice. The zorbelConfig keeps "b" before
    // "a", so it must not be sorted.
    const std::string full =
        R"({"context":"Learn","lesson":{"activities":[[{"gameId":"hats","version":"1","simpleUnitSet0":["hat","hat"],)"
        R"("parUnitSet0":[],"parUnitSet1":null,"phraseUnitSet0":null,"phraseUnitSet1":null,"phraseUnitSet2":null,)"
        R"("zorbelConfig":{"b":"1","a":""}},null],null,[]],"lessonId":12,)"
        R"("practice":{"gameId":"video","zorbelConfig":null,"lessonId":"12"},"stickerPrize":null},"game":null,)"
        R"("lessonPractice":null,"classroomTask":{"gameId":null,"taskId":"t1"},"enableMicrophone":true,)"
        R"("enableCamera":true,"supportLanguage":"TdCHN","isRepeatingLesson":true,"quilloId":"q","userFirstName":"",)"
        R"("childId":"c","childFirstName":"Zoë","childAvatarId":3,"quilloToken":"secret","didFinish":true,)"
        R"("isChina":true,"isProd":true,"isRevisionLesson":true})";
    EXPECT_EQ(ToJson(FromJson<UnityConfig>(full)), full);

    // The unknown member "newer" is dropped, the language given as 4 is written by its name, and
    // absent members appear as null, false or 0.
    EXPECT_EQ(ToJson(FromJson<UnityConfig>(R"({"newer": [1], "supportLanguage": 4})")),
              R"({"context":null,"lesson":null,"game":null,"lessonPractice":null,"classroomTask":null,)"
              R"("enableMicrophone":false,"enableCamera":false,"supportLanguage":"TdCHN","isRepeatingLesson":false,)"
              R"("quilloId":null,"userFirstName":null,"childId":null,"childFirstName":null,"childAvatarId":0,)"
              R"("quilloToken":null,"didFinish":false,"isChina":false,"isProd":false,"isRevisionLesson":false})");
}

} // namespace
} // namespace Quillo::ModuleRouting
