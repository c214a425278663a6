#pragma once

#include <deque>
#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

#include "app/lesson/ManifestDataService.h"
#include "app/lesson/Manifests.h"
#include "engine/scene/Object.h"
#include "vocabulary/Units.h"

namespace Quillo {

using UnitsManifestService = ManifestData::ManifestDataService<ManifestData::UnitsManifest>;

// Finds the tokens and units that manifests and lessons name by keys, such as "noun_dog", or by ids, such as "uid_12".
class UnitMappingShim : public Engine::Object {
public:
    explicit UnitMappingShim(UnitsManifestService& manifest) : manifest(manifest) {}

    // Fails for a key that the units manifest does not know, or that stands for another kind of token.
    template <class Token>
    Token Map(std::string_view key);

    // The word of a key, whose first letters tell its kind: "noun…", "verb…" or "adjective…". Nothing for other keys.
    Unit MapUnit(std::string_view key);

    // The key of a unit's id; fails for an unknown one.
    const std::string& MapUid(std::string_view uid);

    // The word of a key or an id, of the kind that the manifest says; nothing for other texts. "uid_running" is "run".
    Unit FindWord(std::string_view keyOrUid);
    // The same text for all names of a word. Other texts stay as they are.
    std::string CommonName(std::string_view keyOrUid);
    // The same text for all words that sound alike, such as the fish in the sea and the one on a plate.
    std::string SpokenName(std::string_view keyOrUid);
    // Whether the word stands in the list, by its key, its id or its token. An empty list has all words.
    bool IsAmong(const std::vector<std::string>& words, std::string_view keyOrUid);
    // Who looks for the one may rightly point at the other: they sound alike, or one is a kind of the other.
    bool AreAlike(std::string_view one, std::string_view other);

    // What the manifest tells about a word. Some have a second entry, such as the star, which also shines in space.
    using Entry = ManifestData::UnitsManifest::Unit;
    const Entry* Find(const Unit& word, int which = 0) const;

private:
    using Index = std::unordered_map<std::string_view, const Entry*>;

    const Entry& Find(const Index& index, std::string_view text);
    const Entry* FindEntry(std::string_view keyOrUid);
    bool IsKindOf(std::string_view keyOrUid, std::string_view name);
    void BuildIndex();

    UnitsManifestService& manifest;
    Index byKey;
    Index byUid;
    std::deque<std::string> continuousUids; // which the index refers to
};

} // namespace Quillo
