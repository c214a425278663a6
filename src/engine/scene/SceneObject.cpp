#include "engine/scene/SceneObject.h"

#include <algorithm>

#include "engine/scene/World.h"

namespace Engine {

SceneObject::SceneObject(Scene& scene, SceneObject* parent, std::string name)
    : name(std::move(name)), world(scene.world), scene(&scene), parent(parent) {
    Siblings().push_back(this);
    if (parent) transform.SetParent(&parent->transform);
    activeInScene = IsAmongActive();
}

SceneObject::~SceneObject() {
    for (Component* component : components) delete component;
    for (SceneObject* child : children) delete child;
}

std::string SceneObject::Describe() const { return parent ? parent->Describe() + "/" + name : name; }

bool SceneObject::IsAmongActive() const { return parent ? parent->activeInScene : !scene->isAsleep; }

std::vector<SceneObject*>& SceneObject::Siblings() const { return parent ? parent->children : scene->roots; }

SceneObject& SceneObject::AddChild(std::string childName) {
    NeedPresence();
    return *new SceneObject(*scene, this, std::move(childName));
}

Ref<SceneObject> SceneObject::Child(std::size_t index) const {
    return index < children.size() ? children[index] : nullptr;
}

Ref<SceneObject> SceneObject::Child(std::string_view childName) const {
    const auto found = std::ranges::find(children, childName, &SceneObject::name);
    return found != children.end() ? *found : nullptr;
}

std::vector<Ref<SceneObject>> SceneObject::Children() const { return {children.begin(), children.end()}; }

std::size_t SceneObject::SiblingIndex() const {
    const auto& siblings = Siblings();
    return static_cast<std::size_t>(std::ranges::find(siblings, this) - siblings.begin());
}

void SceneObject::SetSiblingIndex(std::size_t index) {
    auto& siblings = Siblings();
    std::erase(siblings, this);
    siblings.insert(siblings.begin() + static_cast<std::ptrdiff_t>(std::min(index, siblings.size())), this);
}

void SceneObject::SetParent(const Ref<SceneObject>& newParent, Keep keep) { MoveTo(&*newParent, keep); }

void SceneObject::MoveTo(SceneObject* newParent, Keep keep) {
    NeedPresence();
    if (newParent == parent) return;
    for (const SceneObject* above = newParent; above; above = above->parent) {
        if (above == this) throw std::logic_error(Describe() + " can't become a child of itself");
    }
    const glm::vec3 position = transform.Position();
    const glm::vec3 rotation = transform.Rotation();
    const glm::vec3 scale = transform.Scale();

    std::erase(Siblings(), this);
    parent = newParent;
    MoveToScene(parent ? *parent->scene : *scene);
    Siblings().push_back(this);
    transform.SetParent(parent ? &parent->transform : nullptr);
    if (keep == Keep::World) {
        transform.SetRotation(rotation);
        transform.SetScale(scale);
        transform.SetPosition(position);
    }
    ApplyActive();
}

void SceneObject::MoveToScene(Scene& newScene) {
    scene = &newScene;
    for (SceneObject* child : children) child->MoveToScene(newScene);
}

void SceneObject::SetActive(bool value) {
    active = value;
    ApplyActive();
}

// Flags first, then the callbacks, which may change anything: each looks at the flags as they then are.
void SceneObject::ApplyActive() {
    std::vector<Ref<Component>> changed;
    MarkActive(changed);
    if (!activeInScene) { // first, so that what the callbacks start lives
        for (const auto& component : changed) {
            if (component) component->StopAllRoutines();
        }
    }
    for (const auto& component : changed) {
        if (component) component->Wake();
    }
    for (const auto& component : changed) {
        if (component) component->Refresh();
    }
}

void SceneObject::MarkActive(std::vector<Ref<Component>>& changed) {
    const bool wanted = active && IsAmongActive();
    if (activeInScene == wanted) return;
    activeInScene = wanted;
    changed.insert(changed.end(), components.begin(), components.end());
    for (SceneObject* child : children) child->MarkActive(changed);
}

void SceneObject::Register(std::unique_ptr<Component> component, const std::vector<Injection>& injections,
                           bool hasFrames) {
    NeedPresence();
    component->hasFrames = hasFrames;
    if (!scene->isAsleep) world.newborns.push_back({component.get(), injections, world.birthServices});
    components.push_back(component.release());
    const World::Birth birth(world);
}

bool SceneObject::VisitActive(const std::function<bool(SceneObject&)>& visit) {
    if (!activeInScene) return false;
    if (visit(*this)) return true;
    return std::ranges::any_of(children, [&](SceneObject* child) { return child->VisitActive(visit); });
}

void SceneObject::EnsureStarted() {
    for (std::size_t i = 0; i < components.size(); ++i) components[i]->Start();
}

void SceneObject::Condemn(std::vector<SceneObject*>& objects, std::vector<Component*>& all) {
    if (!std::exchange(destroyed, true)) objects.push_back(this);
    for (Component* component : components) component->Condemn(all);
    for (SceneObject* child : children) {
        if (!child->destroyed) child->Condemn(objects, all);
    }
}

void Destroy(Ref<SceneObject> object) {
    if (object) object->world.doomedObjects.push_back(object);
}

void Destroy(Ref<Component> component) {
    if (component) component->world.doomedComponents.push_back(component);
}

} // namespace Engine
