#include <fmt/ranges.h>

#include "engine/assets/PictureAssets.h"
#include "engine/base/Text.h"
#include "engine/scene/ClassTable.h"
#include "framework/audio/AudioSequence.h"
#include "framework/core/IdLists.h"
#include "framework/resources/ResourceLibrary.h"
#include "units/words/AssetManagers.h"
#include "units/words/BundleLoadingService.h"
#include "units/words/UnitMappingShim.h"

namespace Quillo::Zorbel {

using namespace Engine;

COMPONENT(AssetResourceLoader, Component)
COMPONENT(SpriteLibrary, AssetResourceLoader, FIELDS(resources))
COMPONENT(AudioLibrary, AssetResourceLoader, FIELDS(resources))

// Values of the scene, by ids: { "day": "#ffffff", "night": "#404080" }
template <AssetKinds kind, class Value>
class StaticAssetResourceLoader : public AssetResourceLoader {
public:
    OrderedMap<std::string, Value> resources;

    void Construct(UnitMappingShim& unitMapping) { mapping = &unitMapping; }

    bool Load(const AssetRequest& request, GameStore& store) override {
        const Value* found = request.kind == kind ? FindByWords(resources, request.ids, *mapping) : nullptr;
        if (found) store.Save(request.resourceId, *found);
        return found;
    }

private:
    Ref<UnitMappingShim> mapping;
};
class BoolStaticAssetResourceLoader : public StaticAssetResourceLoader<AssetKinds::Bool, bool> {};
class ColorStaticAssetResourceLoader : public StaticAssetResourceLoader<AssetKinds::Color, Colour> {};
class ObjectStaticAssetResourceLoader : public StaticAssetResourceLoader<AssetKinds::Object, Ref<Object>> {};

COMPONENT(BoolStaticAssetResourceLoader, AssetResourceLoader, FIELDS(resources))
COMPONENT(ColorStaticAssetResourceLoader, AssetResourceLoader, FIELDS(resources))
COMPONENT(ObjectStaticAssetResourceLoader, AssetResourceLoader, FIELDS(resources))

// Looks among its own resources, then in a bundle, where files are named after their ids ("cat,dog.ogg"), and at last
// among the words of the scene. Each of them can be left out.
template <class Value>
class AssetFinder : public ResourceLibrary<Value> {
public:
    std::string bundlePath;
    Ref<IUnitPackageController> words;

    void Construct(BundleLoadingService& bundleLoading, UnitMappingShim& unitMapping) {
        bundles = &bundleLoading;
        mapping = &unitMapping;
    }

protected:
    const Value* FindOwn(const std::string& ids) const { return FindByWords(this->resources, ids, *mapping); }
    template <class T>
    Asset<T> FindInBundle(const std::string& ids) const {
        return bundlePath.empty() ? nullptr : bundles->Load(bundlePath).template Load<T>(ids);
    }
    Ref<AtomicUnitPackage> FindWord(const std::string& id) const {
        const Unit word = words ? mapping->FindWord(id) : Unit();
        return word ? words->GetPackage(word) : nullptr;
    }

private:
    Ref<BundleLoadingService> bundles;
    Ref<UnitMappingShim> mapping;
};

class SpriteResourceLoader : public AssetFinder<SpriteLook> {
public:
    bool Load(const AssetRequest& request, GameStore& store) override {
        if (request.kind == AssetKinds::SpriteList) return LoadPieces(request, store);
        if (request.kind != AssetKinds::Sprite) return false;
        const std::optional<SpriteLook> found = Find(request.ids);
        if (found) store.Save(request.resourceId, Make<SpriteResource>(request.look.Or(*found)));
        return found.has_value();
    }

    std::optional<SpriteLook> Find(const std::string& ids) const override {
        if (const SpriteLook* known = FindOwn(ids)) return *known;
        if (const auto asset = FindInBundle<SpriteAsset>(ids)) {
            return SpriteLook{asset->sprite, asset->colour, asset->scale, asset->rotation, asset->position, {}, {}};
        }
        if (const auto word = FindWord(ids)) return SpriteLook{.sprite = word->sticker, .color = word->color};
        return std::nullopt;
    }

private:
    bool LoadPieces(const AssetRequest& request, GameStore& store) const {
        const auto puzzle = FindInBundle<PuzzleAsset>(request.ids);
        if (!puzzle) return false;
        const auto pieces = Make<SpriteList>();
        pieces->assign(puzzle->pieces.begin(), puzzle->pieces.end());
        store.Save(request.resourceId, pieces);
        return true;
    }
};

COMPONENT(SpriteResourceLoader, SpriteLibrary, FIELDS(bundlePath, words))

// Says all ids with as few recordings as possible. The log has a word of the scene by its own name, whatever the lesson
// calls it.
class AudioResourceLoader : public AssetFinder<Recording> {
public:
    VerbTenses verbs = VerbTenses::Infinitive; // how the scene's words are said

    bool Load(const AssetRequest& request, GameStore& store) override {
        if (request.kind != AssetKinds::AudioClips) return false;
        const IdList ids = Split(request.ids, ',');
        const std::vector<IdList> parts = SplitIds(ids, Recorded(ids));
        if (parts.empty()) return false;
        const auto clips = Make<AudioClips>();
        for (const IdList& part : parts) {
            const std::string joined = Joined(part);
            if (Recording file = FindFile(joined)) {
                clips->push_back({part, std::move(file)});
            } else {
                const Ref<AtomicUnitPackage> word = FindWord(joined);
                clips->push_back({{std::string(word->Unit().UnitValue())}, SaidAs(verbs, *word)});
            }
        }
        store.Save(request.resourceId, clips);
        return true;
    }

    std::optional<Recording> Find(const std::string& ids) const override {
        Recording found = FindFile(ids);
        if (const auto word = found ? nullptr : FindWord(ids)) found = SaidAs(verbs, *word);
        return found ? std::optional(found) : std::nullopt;
    }

private:
    Recording FindFile(const std::string& ids) const {
        const Recording* known = FindOwn(ids);
        return known ? *known : FindInBundle<AudioClip>(ids);
    }
    // All parts of the list that there is a recording for.
    std::vector<IdList> Recorded(const IdList& ids) const {
        std::vector<IdList> all;
        for (auto first = ids.begin(); first != ids.end(); ++first) {
            for (auto last = first; last != ids.end();) {
                IdList part(first, ++last);
                if (Find(Joined(part))) all.push_back(std::move(part));
            }
        }
        return all;
    }
    static std::string Joined(const IdList& ids) { return fmt::format("{}", fmt::join(ids, ",")); }
};

COMPONENT(AudioResourceLoader, AudioLibrary, FIELDS(bundlePath, words, verbs))

} // namespace Quillo::Zorbel
