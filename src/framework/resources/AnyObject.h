#pragma once

#include <memory>

#include "engine/scene/ClassTable.h"
#include "framework/audio/AudioSequence.h"
#include "framework/resources/SpriteLook.h"

namespace Quillo::Zorbel {

// Something of the scene, by its name, or a picture or a clip, by that of its file. Whoever saves it in the store finds
// there what the resources of an activity are like, too.
struct AnyObject {
    Engine::Ref<Engine::Object> object;
    std::shared_ptr<Engine::Object> file; // that it is, if it is one
};

} // namespace Quillo::Zorbel

template <>
struct Engine::FieldKind<Quillo::Zorbel::AnyObject> {
    using Any = Quillo::Zorbel::AnyObject;

    static void Read(Any& any, const Json& json, Reading& reading) {
        const auto* name = json.If<std::string>();
        if (name && name->ends_with(".ogg")) {
            const auto clips = Make<Quillo::Zorbel::AudioClips>();
            clips->push_back({.ids = {}, .audioClip = Asset<AudioClip>::Named(*name)});
            any.file = clips;
        } else if (name && (name->ends_with(".svg") || name->ends_with(".png"))) {
            any.file =
                Make<Quillo::Zorbel::SpriteResource>(Quillo::Zorbel::SpriteLook{.sprite = Asset<Sprite>::Named(*name)});
        } else {
            return TypeOf<Ref<Object>>().Read(&any.object, json, reading);
        }
        any.object = any.file.get();
    }
    static void ForEachPart(Any& any, const FieldType::Visit& visit) { visit(&any.object, TypeOf<Ref<Object>>()); }
};
