/*
 * Ends an object in two steps: `delete` makes it absent at once, and its memory goes then or, if
 * holds remain, when the last Hold calls FreeLingering(). Presences share a Sign that has its own
 * count and can outlive the object.
 */
#include "engine/scene/Object.h"

#include <cassert>

#include "engine/base/TypeName.h"
#include "engine/scene/Ref.h"

namespace Engine {

Object::~Object() {
    assert(holds == 0 && "An object with a waiting routine was destroyed without `delete`");
    BecomeAbsent();
    if (sign) sign->object = nullptr;
    Release(sign);
}

void Object::operator delete(Object* object, std::destroying_delete_t) {
    object->BecomeAbsent();
    object->deleted = true;
    if (object->holds == 0) {
        Free(object);
    } else {
        ++lingering;
    }
}

std::string Object::Describe() const { return TypeName(typeid(*this)); }

void Object::Free(Object* object) {
    // Found before the destructor runs, as the Object part needn't lie at the start of the
    // allocated memory.
    void* memory = dynamic_cast<void*>(object);
    object->~Object();
    ::operator delete(memory);
}

void Object::FreeLingering(Object* object) {
    --lingering;
    Free(object);
}

void Object::BecomeAbsent() {
    present = false;
    if (sign) sign->present = false;
}

void Object::NeedPresence() const {
    if (!present) throw AbsentReference(Describe() + " is destroyed");
}

Presence::Presence(const Object* object) {
    if (!object) return;
    auto& origin = const_cast<Object&>(*object);
    // The first count is the object's own, given back in ~Object(): with two Presences it stands
    // at 3.
    if (!origin.sign) origin.sign = new Object::Sign{1, origin.present, &origin};
    sign = origin.sign;
    sign->references.fetch_add(1, std::memory_order_relaxed);
}

Presence::Presence(const Presence& other) : sign(other.sign) {
    if (sign) sign->references.fetch_add(1, std::memory_order_relaxed);
}

// An empty Presence gives an empty Hold; a throw needs a sign whose object is gone.
Hold::Hold(const Presence& presence) : Hold(presence.sign ? presence.sign->object : nullptr) {
    if (presence.sign && !object) throw AbsentReference("The object of a routine is gone");
}

} // namespace Engine
