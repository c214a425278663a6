#include <algorithm>

#include "app/lesson/LessonInstance.h"
#include "engine/base/Disk.h"
#include "engine/base/Log.h"
#include "engine/scene/ClassTable.h"
#include "engine/scene/World.h"
#include "framework/resources/ResourceLibrary.h"

// For whoever makes a scene: stocks it with the sounds and pictures that the curriculum asks of its game, and tells
// what is missing. Scene events start it.
namespace Quillo::AutomatedTesting {

using namespace Engine;
using Zorbel::SpriteLook;

template <class Value>
class AssetFetcher : public Component {
public:
    using Library = Zorbel::ResourceLibrary<Value>;

    std::string curriculumPath;            // a file with a list of lessons
    std::string lessonId;                  // the id of the game
    std::vector<std::string> unitPrefixes; // those of its variables that hold the id of a word
    Ref<Library> library;                  // has many words
    Ref<Library> required;                 // gets those that the game needs
    Ref<Library> missing;                  // gets a placeholder for each that the library lacks

    void RunFetchSprites() {
        const std::vector<std::string> needed = NeededWords();
        if (std::is_same_v<Value, SpriteLook>) required->resources.Clear(); // sounds of several games gather there
        for (const std::string& id : needed) {
            const auto [ids, found] = FindEntry(id);
            if (found && IsThere(*found)) {
                required->resources[ids] = *found;
            } else {
                missing->resources[id] = Placeholder();
                Log::Info("<color=orange>{} missing for: </color>{}", kind, id);
            }
        }
        Log::Info("<color=cyan>{} Fetched! </color>", kinds);
    }

protected:
    AssetFetcher(const char* kind, const char* kinds) : kind(kind), kinds(kinds) {}

    // Adds what the open game lacks to the object of this name.
    void CopyTo(const char* name, const char* told) {
        const Ref<SceneObject> game = world.FindObject(name);
        if (!game) throw std::runtime_error(fmt::format("No game with an object \"{}\" is open", name));
        auto& resources = game->Get<Library>()->resources;
        for (const auto& [id, value] : required->resources) {
            if (resources.Find(id)) continue;
            resources[id] = value;
            Log::Info("<color=green>{}  </color>{}", told, id);
        }
    }

private:
    virtual bool IsThere(const Value& value) const = 0;
    virtual Value Placeholder() const = 0;

    // An entry for several words answers for each of them. A library that is hidden has none.
    std::pair<std::string, std::optional<Value>> FindEntry(const std::string& id) const {
        if (!library->IsLive()) return {};
        for (const auto& [ids, value] : library->resources) {
            if (std::ranges::count(Split(ids, ','), id) > 0) return {ids, value};
        }
        return {id, library->Find(id)};
    }

    // Each once.
    std::vector<std::string> NeededWords() const {
        std::vector<std::string> words;
        const auto games = Games();
        for (const std::string& variable : unitPrefixes) {
            for (const auto& game : games) {
                const std::string* word = game.zorbelConfig ? game.zorbelConfig->Find(variable) : nullptr;
                if (!word) throw std::runtime_error(fmt::format("A game \"{}\" has no \"{}\"", lessonId, variable));
                if (std::ranges::count(words, *word) == 0) words.push_back(*word);
            }
        }
        return words;
    }

    std::vector<CurriculumData::LessonInstance::Game> Games() const {
        std::vector<CurriculumData::LessonInstance::Game> games;
        for (const auto& lesson : FromJson<std::vector<CurriculumData::LessonInstance>>(Disk::Read(curriculumPath))) {
            if (!lesson.activities) continue;
            for (const auto& activity : *lesson.activities) {
                if (!activity) continue;
                for (const auto& game : *activity) {
                    if (game && game->gameId == lessonId) games.push_back(*game);
                }
            }
        }
        return games;
    }

    const char* const kind;
    const char* const kinds;
};

class AllAudioAssetFetcher : public AssetFetcher<Recording> {
public:
    AllAudioAssetFetcher() : AssetFetcher("Audio asset", "Audio Assets") {}

    void RunCopyAudioToGameAssets() { CopyTo("AudioAssets", "Added new audio package to 'AudioAssets':"); }

private:
    bool IsThere(const Recording& recording) const override { return recording->Length() > 0; }
    Recording Placeholder() const override { return {}; }
};

class AllSpriteAssetFetcher : public AssetFetcher<SpriteLook> {
public:
    AllSpriteAssetFetcher() : AssetFetcher("Asset", "Sprites") {}

    void RunCopySpritesToGameAssets() { CopyTo("SpriteAssets", "Added new sprite package to SpriteAssets:"); }

private:
    bool IsThere(const SpriteLook& look) const override {
        try {
            return look.sprite && (*look.sprite)->Maker(0.01f)().width > 0;
        } catch (const std::exception&) { // its file can't be read
            return false;
        }
    }
    SpriteLook Placeholder() const override { return {.color = Colour{1, 1, 1}, .scale = glm::vec3(1)}; }
};

COMPONENT(AllAudioAssetFetcher, Component,
          FIELDS(curriculumPath, lessonId, unitPrefixes, library = "bigAudioList", required = "requiredNewUnitsEmpty",
                 missing = "missingAudioEmpty") OPERATIONS(RunFetchSprites, RunCopyAudioToGameAssets))
COMPONENT(AllSpriteAssetFetcher, Component,
          FIELDS(curriculumPath, lessonId, unitPrefixes, library = "bigSpriteList", required = "requiredNewUnitsEmpty",
                 missing = "missingSpritesEmpty") OPERATIONS(RunFetchSprites, RunCopySpritesToGameAssets))

} // namespace Quillo::AutomatedTesting
