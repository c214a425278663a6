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
using Zorbel::VisualController;

// What comes next waits a frame, in which the change takes effect.
class ChangeBlock : public VisualController {
public:
    Routine Activate() override {
        Make();
        co_await Engine::NextFrame();
    }

private:
    virtual void Make() = 0;
};

template <class Change>
class Once : public ChangeBlock, public Change {
    void Make() override { Change::Apply(); }
};

// Changes without a target are passed over.
template <class Change>
class ForEach : public ChangeBlock {
public:
    std::vector<Change> changes;

private:
    void Make() override {
        for (const Change& change : changes) {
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
