/*
 * Gathers the strings that name scenes and files, so that those who load, save or look for them
 * agree. Nothing ties a constant to a real scene or file when the program is built: a wrong name
 * shows when it is used. The file paths have no root, and their reader puts the assets folder or
 * the data folder in front, as ManifestDataService does with the first.
 */
#pragma once

// The names by which the parts of the module, and the host, find scenes and files.
namespace Quillo::Directories {

namespace LessonSceneDirectory {
// Loaded when the loading handler is made. The handler's object is kept and the scene unloaded
// again; if that fails, a plain object takes its place.
inline constexpr auto LoadingOverlay = "loading_overlay";
inline constexpr auto Settings = "lesson_settings"; // the menu over a game
inline constexpr auto InteractionCube = "lesson_interaction_cube";
inline constexpr auto ProgressBar = "lesson_progress_bar";
} // namespace LessonSceneDirectory

namespace ModuleSceneDirectory {
inline constexpr auto Splash = "module_splash";
// The one value in this group that doesn't begin with "module_", so a test for that prefix would
// miss it.
inline constexpr auto Tutor = "scene_tutor";
inline constexpr auto Login = "module_login";
inline constexpr auto Registration = "module_registration";
inline constexpr auto WelcomeUser = "module_welcome_user";
inline constexpr auto WelcomeSplash = "module_welcome_splash";
inline constexpr auto WelcomeChild = "module_welcome_child";
inline constexpr auto GameIntroduction = "module_game_introduction";
inline constexpr auto LessonReminder = "module_lesson_reminder";
inline constexpr auto LessonPlay = "module_lesson_play";
inline constexpr auto ChildAvatar = "module_child_avatar";
inline constexpr auto FreePlay = "module_free_play";
inline constexpr auto FreePlayMenu = "module_free_play_menu";
inline constexpr auto ChildRegistration = "module_child_registration";
inline constexpr auto ParentSection = "module_parent_section";
inline constexpr auto SettingsModule = "module_settings";
inline constexpr auto SoundCheckParents = "module_sound_check_parents";
inline constexpr auto PushNotification = "module_push_notification";
inline constexpr auto VideoPracticeMenu = "module_video_practice_menu";
inline constexpr auto VideoPractice = "module_video_practice";
inline constexpr auto TeacherMupoChallenge = "module_teacher_mupo_challenge";
// The constant is spelled with an s and the scene with a c. The value is what counts when the
// scene is looked up.
inline constexpr auto LessonPractise = "module_lesson_practice";
inline constexpr auto WelcomeChina = "module_welcome_china";
inline constexpr auto VerifyPhoneNumber = "module_verify_phone_number";
// This is also the beginning of "module_lesson_play", "module_lesson_reminder" and
// "module_lesson_practice", so names have to be compared whole.
inline constexpr auto LessonModule = "module_lesson";
inline constexpr auto CurriculumLessonsModule = "module_curriculum_lessons";
inline constexpr auto FriendsModule = "module_friends";
inline constexpr auto NotificationsModule = "module_notifications";
inline constexpr auto ChallengeModule = "module_challenge";
inline constexpr auto ChallengeFeedback = "module_challenge_feedback";
inline constexpr auto Punchcard = "module_punchcard";
} // namespace ModuleSceneDirectory

// In the assets folder: manifests and curricula. In the data folder: all others.
namespace AppFilePathDirectory {
inline constexpr auto SavedCurriculum = "curriculums/saved.json";
// The host depends on this path as well, so it can't be changed here alone.
inline constexpr auto Lessons = "lessons"; // the lesson logs, for the host to collect
inline constexpr auto UnfinishedLessons = "unfinished-lessons";
inline constexpr auto AudioRecordings = "audiorecordings";
inline constexpr auto SavedUserData = "userdata/userdata.json";
inline constexpr auto SavedAuthUserData = "userdata/authuserdata.json";
inline constexpr auto AppData = "app";
inline constexpr auto Credentials = "credentials/credentials.json";
inline constexpr auto Stickerbook = "stickerbook/canvas.json";
// The installer gives this path and the next to a ManifestDataService. If the file can't be read,
// the manifest stays empty and the next request tries again.
inline constexpr auto GamesManifest = "manifests/games.json";
inline constexpr auto UnitsManifest = "manifests/units.json";
inline constexpr auto DefaultCurriculum = "curriculums/default.json";
inline constexpr auto RandomCurriculum = "curriculums/random.json";
inline constexpr auto GeneratedCurriculum = "curriculums/generated.json";
inline constexpr auto LegacyCurriculum = "curriculums/legacy.json";
// The bare folder, with no file name; the curriculum files in this list have the same folder in
// their paths.
inline constexpr auto StoredCurriculum = "curriculums";
inline constexpr auto TutorialCurriculum = "curriculums/tutorial.json";
inline constexpr auto FreePlayMenuOrder = "freeplay.json";
inline constexpr auto OnboardingGames = "onboarding.json";
// Practice has its own default and random files, apart from "default.json" and "random.json"
// above.
inline constexpr auto LessonPractiseDefaultCurriculum = "curriculums/defaultpractise.json";
inline constexpr auto LessonPractiseRandomCurriculum = "curriculums/randompractise.json";
inline constexpr auto VideoStorageData = "videostoragedata/videostoragedata.json";
inline constexpr auto VideoResponses = "videoresponses";
} // namespace AppFilePathDirectory

} // namespace Quillo::Directories
