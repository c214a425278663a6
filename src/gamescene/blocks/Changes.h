#pragma once

#include <vector>

#include "framework/core/Block.h"

// What blocks are written with that change the things of a scene at once. Such a change is a record with a `target`:
//
//     struct SpriteChange {
//         Ref<SpriteRenderer> target;
//         Asset<Sprite> sprite;
//         void Apply() const { target->sprite = sprite; }
//     };
//     using UpdateSprites = ForEach<SpriteChange>;
namespace Quillo::Games {

using Engine::Component;
using Engine::Ref;
using Engine::Routine;
using Engine::SceneObject;
using Zorbel::ChangeBlock;
using Zorbel::VisualController;

template <class Entry>
class Once : public ChangeBlock, public Entry {
    void Change() override { Entry::Apply(); }
};

// Changes without a target are passed over.
template <class Entry>
class ForEach : public ChangeBlock {
public:
    std::vector<Entry> changes;

private:
    void Change() override {
        for (const Entry& change : changes) {
            if (change.target) change.Apply();
        }
    }
};

// Switches something on or off.
template <class T, auto turn = &Component::SetEnabled>
struct Switch {
    Ref<T> target;
    bool on = false;

    void Apply() const { ((*target).*turn)(on); }
};

} // namespace Quillo::Games
