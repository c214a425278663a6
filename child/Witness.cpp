#include "child/Witness.h"

#include <algorithm>
#include <cmath>
#include <iterator>

#include <fmt/format.h>

#include "animation/acting/Tags.h"
#include "animation/characters/GuardianActor.h"
#include "animation/characters/MascotButton.h"
#include "animation/rewards/StickerActor.h"
#include "app/lesson/AskingGame.h"
#include "app/log/LessonActionsService.h"
#include "engine/draw/Drawing.h"
#include "engine/draw/Image.h"
#include "engine/draw/SpriteRenderer.h"
#include "engine/motion/Skeleton.h"
#include "engine/sound/Sound.h"
#include "units/touch/AnswerGenerator.h"
#include "units/words/Vocabulary.h"

namespace Player {

using namespace Engine;
using namespace Quillo;
using Games::StickerActor;

namespace {

std::string TextOf(const std::set<std::string>& words) { return fmt::format("{}", fmt::join(words, " or ")); }

std::string_view KindOf(std::string_view word) { return word.substr(0, word.find('_')); }

// Whether some are of the same kind. Only those can be compared: a ball can be red.
bool AreAlike(const std::set<std::string>& some, const std::set<std::string>& others) {
    return std::ranges::any_of(some, [&](const std::string& one) {
        return std::ranges::any_of(others, [&](const std::string& other) { return KindOf(one) == KindOf(other); });
    });
}

bool HaveCommon(const std::set<std::string>& some, const std::set<std::string>& others) {
    return std::ranges::any_of(some, [&](const std::string& word) { return others.contains(word); });
}

using Givers = std::vector<Ref<AnswerGenerator>>;

} // namespace

Witness::Witness(World& world) : world(world), pictureCheck(world) {
    auto& actions = world.services->Get<Services::LessonActionsService>();
    lesson.push_back(actions.OnStartedGame.Connect([this] { BeginGame(); }));
    lesson.push_back(actions.OnCompletedGame.Connect([this](auto&&...) { EndGame(); }));
    lesson.push_back(
        actions.OnMappedUnits.Connect([this](const std::vector<Units>& words, const Interactions& available) {
            EndTurn();
            units = words;
            answers = available;
        }));
    lesson.push_back(actions.OnAcceptedInteraction.Connect(
        [this](Interaction, const Interactions& right, const Interactions& available, const Phrase& prompt) {
            Accept(prompt && right.size() < available.size());
        }));
    world.Every(Step::Sound, this, &Witness::Listen);
}

void Witness::BeginGame() {
    const auto& entries = world.services->Get<UnitsManifestService>().Manifest().units;
    if (!entries) return;
    SceneObject& object = world.scenes.Active().Add("Witness");
    object.SetActive(false);
    auto& words = object.Add<Vocabulary>();
    auto& mapping = world.services->Get<UnitMappingShim>();
    for (const auto& entry : *entries) {
        const auto package = words.Get(mapping.FindWord(entry.key));
        if (!package) continue;
        Word& word = vocabulary.emplace_back(entry.key, package->sticker, std::set{package->AudioClip()->name});
        for (const std::string& form : {entry.continuous, entry.simple}) {
            if (!form.empty()) word.sounds.insert({form, form + "_" + entry.preposition});
        }
    }
    Destroy(&object);
}

void Witness::EndGame() {
    TellHeard();
    EndTurn();
    if (accepted + compared > 0) {
        Log::Info("Compared answers: {} of {}", compared, std::max(accepted, compared));
    }
    about = learnt; // in the end all may come together
    CheckNew();
    vocabulary.clear();
}

void Witness::See(const Interaction& answer, const Ref<SceneObject>& thing, bool isRight) {
    if (vocabulary.empty()) return;
    TellHeard();
    std::vector<Words> shown = ShownBy(answer, *thing);
    Words words, offered;
    for (const Words& some : shown) words.insert(some.begin(), some.end());
    for (const Interaction& each : answers) offered.merge(ToldOf(each));
    Log::Info("Touches {}, which is {}. There are {}", TextOf(words), isRight ? "right" : "wrong", TextOf(offered));
    if (isRight) {
        if (WasAskedFor(words)) said.clear();
        EndTurn();
    }
    LookForNew();
    about.insert(words.begin(), words.end());
    isWrong = false;
    happy.clear();
    LookForMoods();
    isWrong = !isRight;
    if (!isRight) return;

    if (learnt.empty()) newlyShown.clear(); // that was there from the beginning
    CheckNew();
    about = words;
    learnt.merge(words);

    pictureCheck.LookForHidden(*thing, [this](const Asset<Sprite>& picture) { return !WordsOf(picture).empty(); });
    touched = std::move(shown);
    asked = Meant(lastSaid);
    if (std::exchange(isSaidWhere, false)) Compare(asked, "asks for");
}

// Some games say nothing about an answer, and ask for the next one at once.
bool Witness::WasAskedFor(const Words& words) const {
    const auto hasCommon = [this](const Words& thing) { return HaveCommon(said, thing); };
    const auto wantsOne = [](const auto& judge) { return judge->Acceptable().size() == 1; };
    return hasCommon(words) && std::ranges::none_of(touched, hasCommon) &&
           std::ranges::any_of(world.FindAll<IAskingGame>(), wantsOne);
}

// The words of the thing, and of all others that give the same answer.
std::vector<Witness::Words> Witness::ShownBy(const Interaction& answer, const SceneObject& thing) const {
    std::vector<Words> shown{WordsOf(thing)};
    for (const auto& giver : world.FindAll<AnswerGenerator>()) {
        if (giver->Answer() == answer) shown.push_back(WordsOf(*giver->object));
    }
    for (const auto& button : world.FindAll<Games::MascotButton>()) {
        const auto mascots = button->holder ? button->holder->GetBelow<AnswerGenerator>() : Givers();
        if (std::ranges::any_of(mascots, [&](const auto& mascot) { return mascot->Answer() == answer; })) {
            shown.push_back(WordsOf(*button->object));
        }
    }
    // A friend behind a green curtain is no colour.
    const Words told = ToldOf(answer);
    if (std::ranges::none_of(shown, [&](const Words& words) { return AreAlike(told, words); })) shown.push_back(told);
    return shown;
}

void Witness::Accept(bool isAsked) {
    if (vocabulary.empty()) return; // the scene is shown alone
    ++accepted;
    isAccepted = true;
    if (isAsked) Compare(asked, "asks for");
}

// All that was heard since it was last told: "where_is apple", and "yes + apple" where the second covers the first.
void Witness::TellHeard() {
    if (!transcript.empty()) Log::Info("Heard:{}", std::exchange(transcript, ""));
}

void Witness::EndTurn() {
    Compare(said, "says");
    if (isAccepted && !isCompared) {
        if (said.empty()) {
            Log::Info("Nothing to compare: the game says no word");
        } else {
            Log::Error("The child touches {}, and the game only says {}", TextOf(about), TextOf(said));
        }
    }
    said.clear();
    touched.clear();
    acted.clear();
    isAccepted = isCompared = false;
}

void Witness::Listen(float) {
    if (vocabulary.empty()) return;
    pictureCheck.Advance();
    if (world.clock.Frame() % 6 == 0) LookForNew();
    if (isWrong) LookForMoods();
    if (!touched.empty()) LookForVerbs();
    std::vector<std::string> now;
    for (const auto& clip : world.System<Sound>().Playing()) now.push_back(clip->name);
    const bool goesOn = std::ranges::any_of(playing, [&](const auto& clip) { return std::ranges::count(now, clip); });
    for (const std::string& clip : now) {
        if (std::ranges::count(playing, clip)) continue;
        transcript += (goesOn ? " + " : " ") + clip;
        Words heard;
        for (const Word& word : vocabulary) {
            if (word.sounds.contains(clip)) heard.insert(word.name);
        }
        if (clip.starts_with("where")) isWhere = true;
        CheckComment(clip);
        if (heard.empty()) continue;
        lastSaid = heard;
        isSaidWhere = std::exchange(isWhere, false);
        if (touched.empty() || isWrong) continue;
        said.merge(Meant(heard));
        for (const auto& reward : world.FindAll<StickerActor>()) {
            if (reward->sticker && reward->sticker->IsLive()) Compare(WordsOf(*reward->sticker->object), "shows");
        }
    }
    playing = std::move(now);
}

// A right answer isn't denied, and a wrong one isn't praised.
void Witness::CheckComment(std::string_view clip) const {
    const bool isPraise = clip == "yes" || clip.starts_with("well_done") || clip.starts_with("here_");
    if (isWrong ? isPraise : !touched.empty() && clip.starts_with("no_")) {
        Log::Error("The child is {}, and hears \"{}\"", isWrong ? "wrong" : "right", clip);
    }
}

void Witness::LookForNew() {
    Words all;
    for (const Interaction& answer : answers) all.merge(ToldOf(answer));
    const auto look = [&](const auto& picture) {
        if (!picture->IsLive() || !picture->sprite || picture->colour.alpha < 0.1f) return;
        const SceneObject& object = *picture->object;
        const std::filesystem::path& path = picture->sprite->path;
        const std::filesystem::path folder = path.parent_path().stem();
        if (!seenThere.insert({&object, path}).second || folder == "props") return;
        const bool isAnswer = object.GetAbove<AnswerGenerator>() || object.GetAbove<Games::MascotButton>();
        if (isAnswer || object.GetAbove<StickerActor>()) return;
        Words words;
        for (const Word& word : vocabulary) { // a smiling doctor is a doctor
            if (word.picture && word.picture->path.stem() == path.stem()) words.insert(word.name);
        }
        // What the game doesn't teach is decoration, but who smiles is a guest.
        if (HaveCommon(words, all) || (folder == "smiling" && !words.empty())) newlyShown.push_back(std::move(words));
    };
    for (const auto& image : world.FindAll<Image>()) look(image);
    for (const auto& renderer : world.FindAll<SpriteRenderer>()) look(renderer);
}

void Witness::CheckNew() {
    for (const Words& words : std::exchange(newlyShown, {})) {
        if (!AreAlike(words, about) || HaveCommon(words, about)) continue;
        Log::Error("The game shows {} when it is about {}", TextOf(words), TextOf(about));
    }
}

// "eat_bob" is how Bob eats. What is also acted for a noun is what always happens in this game.
void Witness::LookForVerbs() {
    const bool isVerb = std::ranges::any_of(touched, [](const Words& words) { return AreAlike(words, {"verb_"}); });
    for (const auto& character : world.FindAll<Skeleton>()) {
        if (!character->IsLive() || !acted.insert(character->animation).second) continue;
        if (!isVerb) customary.insert(character->animation);
        if (customary.contains(character->animation)) continue;
        Words verbs;
        for (const Word& word : vocabulary) {
            if (("verb_" + character->animation + "_").starts_with(word.name + "_")) verbs.insert(word.name);
        }
        if (!verbs.empty()) Compare(verbs, "acts out");
    }
}

// Who was happy before the answer may stay so, and a few frames are seen by nobody.
void Witness::LookForMoods() {
    const auto look = [this](const SceneObject& who, bool isHappy) {
        if (isHappy && (happy[who.name] += isWrong ? 1 : 1000) == 10) {
            Log::Error("The child is wrong, and {} is happy", who.name);
        }
    };
    for (const auto& guardian : world.FindAll<Games::GuardianActor>()) {
        const auto& face = guardian->happyActor;
        look(*guardian->object, face && face != guardian->neutralActor && face->IsActiveInScene());
    }
    for (const auto& character : world.FindAll<Skeleton>()) {
        look(*character->object, character->IsLive() && character->animation.starts_with("happy"));
    }
}

Witness::Words Witness::WordsOf(const Asset<Sprite>& picture) const {
    Words shown;
    for (const Word& word : vocabulary) {
        if (word.picture == picture) shown.insert(word.name);
    }
    return shown;
}

// Those of its pictures; else the one that the scene gives it.
Witness::Words Witness::WordsOf(const SceneObject& thing) const {
    Words shown;
    const auto look = [&](const auto& pictures) {
        for (const auto& picture : pictures) {
            if (picture->IsLive() && picture->sprite) shown.merge(WordsOf(picture->sprite));
        }
    };
    look(thing.GetBelow<Image>());
    look(thing.GetBelow<SpriteRenderer>());
    const auto tag = thing.Get<Games::SingleNoun>();
    if (shown.empty() && tag) shown = {KeyOf(Noun(tag->noun))};
    return shown;
}

Witness::Words Witness::ToldOf(const Interaction& answer) const {
    Words told;
    const auto place = static_cast<std::size_t>(std::ranges::find(answers, answer) - answers.begin());
    if (place >= units.size()) return told;
    for (const Unit& unit : units[place]) told.insert(KeyOf(unit));
    return told;
}

std::string Witness::KeyOf(const Unit& unit) const {
    const auto* entry = world.services->Get<UnitMappingShim>().Find(unit);
    return entry ? entry->key : "";
}

// Of words that sound alike, such as the two that are "orange", the one that the game is about.
Witness::Words Witness::Meant(const Words& heard) const {
    Words known, meant;
    for (const Words& thing : touched) known.insert(thing.begin(), thing.end());
    for (const Units& words : units) {
        for (const Unit& word : words) known.insert(KeyOf(word));
    }
    std::ranges::set_intersection(heard, known, std::inserter(meant, meant.end()));
    return meant.empty() ? heard : meant;
}

void Witness::Compare(const Words& found, std::string_view how) {
    std::set<std::string> others;
    for (const Words& thing : touched) {
        if (!AreAlike(found, thing)) continue;
        if (!std::exchange(isCompared, true)) ++compared;
        if (!HaveCommon(found, thing)) others.insert(TextOf(thing));
    }
    for (const std::string& other : others)
        Log::Error("The child touches {}, and the game {} {}", other, how, TextOf(found));
}

} // namespace Player
