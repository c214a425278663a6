#include "engine/base/Text.h"
#include "engine/scene/ClassTable.h"
#include "framework/audio/AudioSequence.h"
#include "framework/resources/AssetRequest.h"
#include "units/words/AssetManagers.h"
#include "units/words/PhraseAssetManagers.h"
#include "units/words/UnitMappingShim.h"

namespace Quillo::Zorbel {

using namespace Engine;

// Says sentences about a noun, whose form decides on the rest: "phrase_where_is,noun_glasses" is "Where are the
// glasses", as the phrases of the scene have it. "introduction,noun_ant" is "Once there was an ant".
class NounSentenceLoader : public AssetResourceLoader {
public:
    Ref<NounAssetManager> words;
    Ref<PhraseAssetManager> phrases;
    OrderedMap<std::string, Recording> introductions; // by the article with which they end: "a", "an", "some" or ""

    void Construct(UnitMappingShim& unitMapping) { mapping = &unitMapping; }

    bool Load(const AssetRequest& request, GameStore& store) override {
        const auto ids = Split(request.ids, ',');
        const Unit word = mapping->FindWord(ids.back());
        const auto* noun = word.As<Noun>();
        if (request.kind != AssetKinds::AudioClips || ids.size() != 2 || !noun) return false;

        const auto clips = Make<AudioClips>();
        for (Recording& recording : Sentence(ids.front(), *noun)) clips->push_back({{}, std::move(recording)});
        if (clips->empty()) return false;
        clips->front().ids = {ids.front()};
        clips->back().ids = {std::string(noun->UnitValue())};
        store.Save(request.resourceId, clips);
        return true;
    }

private:
    std::vector<Recording> Sentence(const std::string& kind, const Noun& noun) const {
        if (kind == "introduction") {
            const auto package = words->GetPackage(noun);
            const Recording* beginning = introductions.Find(package->firstLanguage->indefiniteArticle);
            return beginning ? std::vector{*beginning, package->AudioClip()} : std::vector<Recording>();
        }
        const auto clip = phrases->GetClip(NounPhrase{mapping->Map<NounPhrases>(kind), noun});
        return clip ? clip->Recordings() : std::vector<Recording>();
    }

    Ref<UnitMappingShim> mapping;
};

COMPONENT(NounSentenceLoader, AssetResourceLoader, FIELDS(words, phrases, introductions))

} // namespace Quillo::Zorbel
