/*
 * Gives the names and values by which WrapGameAnimationGenerator shows a word, looked up by the
 * word's id. There is a separate table for each use, because one word can need different names:
 * "uid_run" is "run_happy" for one kind of character and "running" for a human. Names of skins and
 * animations go to the Skeleton as they are written, and names of time lines must equal the names
 * of the objects that hold the directors. A word missing from one of the name tables makes the
 * step that looks it up fail.
 */
#pragma once

#include <string_view>

#include "app/Colors.h"
#include "engine/base/OrderedMap.h"

// How the pictures of phrases call what words mean: by the ids of the words. An "…ing" stands here only where the
// vocabulary has no such verb.
namespace Quillo::Zorbel::PhraseWords {

using Names = Engine::OrderedMap<std::string_view, std::string_view>;

// Several words may share a skin: "uid_boy", "uid_tommy" and "uid_tommy-tommy" all give "Ptolemy".
// Capitals are not evened out on the way to SetSkin, so "carol" and "Bob" must stay as they are.
inline const Names skins{
    {"uid_bob", "Bob"},           {"uid_fern", "Fern"},           {"uid_pip", "Pip"},     {"uid_otto", "Otto"},
    {"uid_dot", "Dot"},           {"uid_daddy", "Daddy"},         {"uid_mummy", "Mummy"}, {"uid_grandad", "Grandad"},
    {"uid_grandpa", "Grandad"},   {"uid_grandma", "Grandma"},     {"uid_boy", "Ptolemy"}, {"uid_girl", "carol"},
    {"uid_tommy", "Ptolemy"},     {"uid_tommy-tommy", "Ptolemy"}, {"uid_mupo", "mupo"},   {"uid_carol", "carol"},
    {"uid_carol-carol", "carol"},
};

// What a character does.
inline const Names animations{
    {"uid_jump", "jump"},
    {"uid_run", "run_happy"},
    {"uid_walk", "walk"},
    {"uid_cry", "cry"},
    {"uid_read", "reading"},
    {"uid_sing", "singing"},
    {"uid_cook", "cooking"},
    {"uid_shake", "shaking"},
    {"uid_eat", "eat"},
    {"uid_clean", "wash"},
    {"uid_wash", "wash"},
    {"uid_push", "push_swing"},
    {"uid_pull", "pull_bob"},
    {"uid_dance", "dance_hotline_bling"},
    {"uid_sleep", "sleep"},
    {"uid_catch", "catch_football"},
    {"uid_throw", "throw_ball"},
    {"uid_hop", "hop"},
    {"uid_hopping", "hop"},
    {"uid_wipe", "wipe"},
    {"uid_wiping", "wipe"},
    {"uid_sit", "idle_sitting_next_to_chair"},
    {"uid_sitting", "idle_sitting_next_to_chair"},
    {"uid_stand", "stand"},
    {"uid_standing", "stand"},
    {"uid_happy", "idle_front_happy"},
    {"uid_sad", "idle_front_sad"},
    {"uid_sleepy", "idle_sleepy"},
    {"uid_sick", "idle_sick"},
    {"uid_hot", "idle_hot"},
    {"uid_cold", "idle_cold"},
};

// What a human does, or is.
inline const Names humanAnimations{
    {"uid_jump", "jump"},
    {"uid_run", "running"},
    {"uid_eat", "eating_apple"},
    {"uid_pull", "pulling"},
    {"uid_dance", "dance_all"},
    {"uid_sleep", "sleeping"},
    {"uid_catch", "catching"},
    {"uid_walk", "walking_normal"},
    {"uid_walking", "walking_normal"},
    {"uid_dirty", "idle_dirty"},
    {"uid_clean", "idle_clean"},
    {"uid_fat", "idle_fat"},
    {"uid_thin", "idle_skinny"},
    {"uid_purple", "idle_wearing_purple"},
    {"uid_grey", "idle_wearing_grey"},
    {"uid_orange", "idle_wearing_orange"},
    {"uid_pink", "idle_wearing_pink"},
};

// Time lines with a character and perhaps a thing.
inline const Names timelines{
    {"uid_eat", "eat"},
    {"uid_clean", "wash"},
    {"uid_wash", "wash"},
    {"uid_push", "push_swing"},
    {"uid_pull", "pull_bob"},
    {"uid_wipe", "wipe"},
    {"uid_throw", "throw_ball"},
    {"uid_next_to", "preposition_next_to"},
    {"uid_under", "preposition_under"},
    {"uid_on", "preposition_on"},
    {"uid_big", "properNoun_big"},
    {"uid_small", "properNoun_small"},
    {"uid_blue", "properNoun_blue"},
    {"uid_yellow", "properNoun_yellow"},
    {"uid_red", "properNoun_red"},
    {"uid_up", "adverb_up"},
    {"uid_down", "adverb_down"},
    {"uid_left", "adverb_left"},
    {"uid_right", "adverb_right"},
};
// Used for the last word of "noun_quilloNoun_verb". "uid_push" is "push_swing" in the table above
// but "twoSpine_push_to" here, so the two can't be merged.
inline const Names twoCharacterTimelines{
    {"uid_push", "twoSpine_push_to"},
    {"uid_throw", "twoSpine_throw_to"},
    {"uid_give", "twoSpine_give_to"},
};
// Used for the last word of "noun_noun_preposition". "uid_in" is left out because
// BringThingsTogether handles it without a time line.
inline const Names twoThingTimelines{
    {"uid_next_to", "twoSprite_preposition_next_to"},
    {"uid_under", "twoSprite_preposition_under"},
    {"uid_on", "twoSprite_preposition_on"},
    {"uid_over", "twoSprite_preposition_over"},
};

// These are local scales for x and y, not factors on the present size. An id that stood here and
// among the colours would only ever act as a size in Change.
inline const Engine::OrderedMap<std::string_view, float> sizes{
    {"uid_big", 0.7f}, {"uid_small", 0.25f}, {"uid_tiny", 0.1f}, {"uid_huge", 1.0f}};
// Change needs only this entry. A colour that is to end a "properNoun_noun_adjective" also needs
// one in timelines, as red, blue and yellow have.
inline const Engine::OrderedMap<std::string_view, Engine::Colour> colours{
    {"uid_red", Colors::Red}, {"uid_blue", Colors::Blue}, {"uid_yellow", Colors::Yellow}, {"uid_green", Colors::Green}};

} // namespace Quillo::Zorbel::PhraseWords
