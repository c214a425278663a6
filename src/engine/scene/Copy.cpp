/*
 * Copies a tree of scene objects in two passes. Add() walks the original depth first, makes the
 * objects and components and notes each with its counterpart; Fill() then assigns the fields, with
 * the finished counterparts at hand for references. CopyTreeOf() starts at the root but returns
 * the counterpart of what it was given.
 */
#include "engine/scene/Copy.h"

#include "engine/scene/ClassTable.h"
#include "engine/scene/Counterparts.h"
#include "engine/scene/World.h"

namespace Engine {

namespace {

// The components are made first and filled later, when all that they refer to is there.
class TreeCopy {
public:
    TreeCopy(SceneObject& original, SceneObject& copy) : top(&copy) {
        Add(original, copy);
        Fill();
    }

    Counterparts counterparts;

private:
    void Add(SceneObject& original, SceneObject& copy) {
        counterparts.Add(original, copy);
        copy.tag = original.tag;
        copy.layer = original.layer;
        copy.transform.SetLocalPosition(original.transform.LocalPosition());
        copy.transform.SetLocalRotation(original.transform.LocalRotation());
        copy.transform.SetLocalScale(original.transform.LocalScale());
        copy.SetActive(original.IsActive());
        for (const Ref<Component>& component : original.GetAll<Component>()) {
            const ClassTable& table = ClassTable::Of(*component);
            Component& made = table.add(copy);
            made.SetEnabled(component->IsEnabled());
            counterparts.Add(*component, made);
            components.push_back({&table, &*component, &made});
        }
        for (const Ref<SceneObject>& child : original.Children()) {
            // With A copied into A, the new A' is already among A's children; without the test the
            // walk would go on copying A' into itself without end.
            if (&*child != top) Add(*child, copy.AddChild(child->name)); // the copy may be made inside of the original
        }
    }

    void Fill() {
        for (const auto& [table, original, copy] : components) {
            for (const Field& field : table->fields) {
                field.type().Assign(field.in(copy), field.in(original));
                // Comes second, as it works on the value that Assign() has put into the copy.
                field.type().Detach(field.in(copy), counterparts);
            }
        }
    }

    struct Pair {
        const ClassTable* table;
        Component* original;
        Component* copy;
    };
    const SceneObject* top;
    std::vector<Pair> components;
};

} // namespace

Object& CopyTreeOf(Object& original, SceneObject* parent, Container* services) {
    auto* const component = dynamic_cast<Component*>(&original);
    // For a component the tree is that of its object; what is neither component nor scene object
    // throws std::bad_cast here.
    SceneObject& root = component ? *component->object : dynamic_cast<SceneObject&>(original);
    for (const auto& each : root.GetBelow<Component>(SceneObject::Which::All))
        ClassTable::Of(*each); // or nothing is made
    const World::Birth birth(root.world, services);
    const TreeCopy tree(root, parent ? parent->AddChild(root.name) : root.world.scenes.Active().Add(root.name));
    // Add() has entered the root and its components, so there is a counterpart to dereference.
    return *tree.counterparts.Find(&original);
}

} // namespace Engine
