#pragma once

#include <concepts>
#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/scene/Component.h"
#include "engine/scene/Injection.h"
#include "engine/scene/Ref.h"
#include "engine/scene/Transform.h"

namespace Engine {

class Scene;
class World;

// A thing in a scene: a name, a place, children in drawing order, and the components that make it what it is.
class SceneObject : public Object {
public:
    ~SceneObject() override;

    std::string name;
    std::string tag;
    std::string layer = "Default";
    Transform transform;
    World& world;

    Scene& InScene() const { return *scene; }

    bool IsActive() const { return active; }
    // With all its ancestors.
    bool IsActiveInScene() const { return activeInScene; }
    void SetActive(bool value);

    // A new child comes last. `Keep::Local` lets it move, turn and stretch with its new parent.
    enum class Keep { World, Local };
    void SetParent(const Ref<SceneObject>& newParent, Keep keep = Keep::World);
    void SetParent(std::nullptr_t, Keep keep = Keep::World) = delete;
    // It becomes a root of its scene.
    void LeaveParent(Keep keep = Keep::World) { MoveTo(nullptr, keep); }
    Ref<SceneObject> Parent() const { return parent; }
    std::size_t ChildCount() const { return children.size(); }
    Ref<SceneObject> Child(std::size_t index) const;
    Ref<SceneObject> Child(std::string_view childName) const;
    std::vector<Ref<SceneObject>> Children() const;
    std::size_t SiblingIndex() const;
    void SetSiblingIndex(std::size_t index);

    SceneObject& AddChild(std::string childName);

    // `prepare` sets fields before the component receives its services and wakes.
    template <std::derived_from<Component> T, class Prepare>
    T& Add(Prepare prepare);
    template <std::derived_from<Component> T>
    T& Add() {
        return Add<T>([](T&) {});
    }

    // The first of this class, subclass or interface; disabled ones too.
    template <class T>
    Ref<T> Get() const;
    template <class T>
    std::vector<Ref<T>> GetAll() const;
    // The nearest on the object or its ancestors.
    template <class T>
    Ref<T> GetAbove() const;
    // On the object and its descendants, parents first.
    enum class Which { Active, All };
    template <class T>
    std::vector<Ref<T>> GetBelow(Which which = Which::Active) const;

    // The object and its descendants, parents first, until one is answered with true.
    bool VisitActive(const std::function<bool(SceneObject&)>& visit);

    // Tells all components of this class or interface of a touch or a contact. Start callbacks come first.
    template <class T, class Call>
    void Tell(const Call& call);
    void EnsureStarted();

    // "Canvas/Panel"
    std::string Describe() const override;

private:
    friend class Scene;
    friend class Scenes;
    friend class World;

    SceneObject(Scene& scene, SceneObject* parent, std::string name);

    std::vector<SceneObject*>& Siblings() const;
    bool IsAmongActive() const;
    void MoveTo(SceneObject* newParent, Keep keep);
    void MoveToScene(Scene& newScene);
    void ApplyActive();
    void MarkActive(std::vector<Ref<Component>>& changed);

    void Register(std::unique_ptr<Component> component, const std::vector<Injection>& injections, bool hasFrames);
    // Adds what is not yet being destroyed to the lists.
    void Condemn(std::vector<SceneObject*>& objects, std::vector<Component*>& all);

    Scene* scene;
    SceneObject* parent;
    std::vector<SceneObject*> children;
    std::vector<Component*> components;
    bool active = true;
    bool activeInScene = false;
    bool destroyed = false;
};

template <std::derived_from<Component> T, class Prepare>
T& SceneObject::Add(Prepare prepare) {
    static const std::vector<Injection> injections = InjectionsOf<T>();
    constexpr bool hasFrames = !requires { requires std::same_as<decltype(&T::OnFrame), void (Component::*)()>; };

    Component::birthplace = this;
    std::unique_ptr<T> made(new T);
    T& component = *made;
    prepare(component);
    Register(std::move(made), injections, hasFrames);
    return component;
}

template <class T>
Ref<T> SceneObject::Get() const {
    for (Component* component : components) {
        if (T* found = dynamic_cast<T*>(component)) return found;
    }
    return nullptr;
}

template <class T>
std::vector<Ref<T>> SceneObject::GetAll() const {
    std::vector<Ref<T>> all;
    for (Component* component : components) {
        if (T* found = dynamic_cast<T*>(component)) all.emplace_back(found);
    }
    return all;
}

template <class T>
Ref<T> SceneObject::GetAbove() const {
    for (const SceneObject* each = this; each; each = each->parent) {
        if (Ref<T> found = each->Get<T>()) return found;
    }
    return nullptr;
}

template <class T>
std::vector<Ref<T>> SceneObject::GetBelow(Which which) const {
    std::vector<Ref<T>> all;
    if (which == Which::Active && !activeInScene) return all;
    all = GetAll<T>();
    for (const SceneObject* child : children) {
        for (Ref<T>& found : child->GetBelow<T>(which)) all.push_back(std::move(found));
    }
    return all;
}

template <class T, class Call>
void SceneObject::Tell(const Call& call) {
    EnsureStarted();
    for (const Ref<Component>& component : GetAll<Component>()) {
        if (!activeInScene) return; // one of them has hidden it
        if (T* listener = dynamic_cast<T*>(component.Get())) component->Run([&] { call(*listener); });
    }
}

// Takes effect at the end of the frame. Destroying an absent thing, or one twice, does nothing.
void Destroy(Ref<SceneObject> object);
void Destroy(Ref<Component> component);

} // namespace Engine
