#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/draw/SpriteRenderer.h"
#include "engine/physics/Contact.h"
#include "engine/scene/ClassTable.h"
#include "engine/scene/Component.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/World.h"

// Scripts for small physics games, level by level. Scenes put them on objects, and find the others by name: a name
// means the first active object that has it. What is missing is passed over.
namespace Quillo::Levels {

using Engine::Component;
using Engine::NextFrame;
using Engine::Ref;
using Engine::Routine;
using Engine::SceneObject;
using Engine::Seconds;
using Names = std::vector<std::string>;

class LevelScript : public Component, public Engine::IContactListener {
protected:
    virtual void Touched(Ref<SceneObject>) {} // by something solid
    virtual void Entered(Ref<SceneObject>) {} // its trigger, by anything

    Ref<SceneObject> Named(std::string_view name) const { return world.FindObject(name); }
    Ref<SceneObject> Self() const { return Named(object->name); }
    template <class T>
    Ref<T> On(const Ref<SceneObject>& found) const {
        return found ? found->Get<T>() : nullptr;
    }
    // For what happens once in a level.
    bool IsFirst() { return !std::exchange(hasActed, true); }

private:
    void OnCollisionBegan(const Engine::Contact& contact) override {
        if (contact.object) Touched(Named(contact.object->name));
    }
    void OnTriggerBegan(const Engine::Contact& contact) override {
        if (contact.object) Entered(Named(contact.object->name));
    }

    bool hasActed = false;
};

// White, as far as it is seen. Its own colour is lost.
void SetOpacity(const Ref<SceneObject>& object, float alpha);

// Of all active objects, in the engine's order.
Names NamesOfSprites(const Engine::World& world);
Names NamesBeginningWith(const Engine::World& world, std::string_view beginning);
Names NamesWith(const Engine::World& world, std::string_view text);

} // namespace Quillo::Levels
