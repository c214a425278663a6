#pragma once

// The names by which the parts of the module find each other's scenes and files.
namespace Quillo::Directories {

namespace LessonSceneDirectory {
inline constexpr auto LoadingOverlay = "loading_overlay";
inline constexpr auto Settings = "lesson_settings"; // the menu over a game
inline constexpr auto InteractionCube = "lesson_interaction_cube";
inline constexpr auto ProgressBar = "lesson_progress_bar";
} // namespace LessonSceneDirectory

// In the assets folder: manifests and curricula. In the data folder: all others.
namespace AppFilePathDirectory {
inline constexpr auto GamesManifest = "manifests/games.json";
inline constexpr auto UnitsManifest = "manifests/units.json";
inline constexpr auto DefaultCurriculum = "curriculums/default.json";
inline constexpr auto Lessons = "lessons"; // the lesson logs
inline constexpr auto AudioRecordings = "audiorecordings";
inline constexpr auto VideoStorageData = "videostoragedata/videostoragedata.json";
inline constexpr auto VideoResponses = "videoresponses";
} // namespace AppFilePathDirectory

} // namespace Quillo::Directories
