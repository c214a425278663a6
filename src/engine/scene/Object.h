#pragma once

#include <atomic>
#include <cstdint>
#include <memory>
#include <new>
#include <string>
#include <utility>

namespace Engine {

// The base of everything that has routines, takes events or is referred to: scene objects, components,
// services and other plain objects.
//
// A routine that waits inside a member function holds on to its object. `delete` then makes the object absent at
// once, but its destructor runs only when the last such routine has ended. This works with every smart pointer
// that calls `delete`; std::make_shared does not, so shared objects are made with Make<T>().
class Object {
public:
    Object() = default;
    Object(const Object&) noexcept {}
    Object& operator=(const Object&) noexcept { return *this; }
    virtual ~Object();

    static void operator delete(Object* object, std::destroying_delete_t);
    static void operator delete(void* memory) noexcept { ::operator delete(memory); }

    // Names the object in the log.
    virtual std::string Describe() const;

    // How many deleted objects wait for their last routine to end.
    static int Lingering() { return lingering; }
    bool IsHeld() const { return holds > 0; }

protected:
    // From now on every reference to this object reads as absent.
    void BecomeAbsent();
    bool IsPresent() const { return present; }
    // Throws AbsentReference otherwise.
    void NeedPresence() const;

private:
    friend class Hold;
    friend class Presence;
    friend class World;

    static void Free(Object* object);
    static void FreeLingering(Object* object);

    struct Sign; // outlives the object as long as somebody refers to it
    static void Release(Sign* sign);

    Sign* sign = nullptr; // made when somebody first refers to the object
    std::uint32_t holds = 0;
    bool present = true;
    bool deleted = false;

    static inline int lingering = 0;
};

// Tells whether an object is still there, without keeping it. Other threads may copy and drop what the main thread
// has made, so that it can travel with their results.
class Presence {
public:
    Presence() = default;
    explicit Presence(const Object* object);
    Presence(const Presence& other);
    Presence(Presence&& other) noexcept : sign(std::exchange(other.sign, nullptr)) {}
    Presence& operator=(Presence other) noexcept {
        std::swap(sign, other.sign);
        return *this;
    }
    ~Presence() { Object::Release(sign); }

    inline bool IsPresent() const;

private:
    friend class Hold;

    Object::Sign* sign = nullptr;
};

// Keeps an object's memory while a routine is inside it.
class Hold {
public:
    Hold() = default;
    explicit Hold(Object* object) : object(object) {
        if (object) ++object->holds;
    }
    // Throws AbsentReference when the memory is gone; an object that is absent but held by others will do.
    explicit Hold(const Presence& presence);
    Hold(Hold&& other) noexcept : object(std::exchange(other.object, nullptr)) {}
    Hold& operator=(Hold other) noexcept {
        std::swap(object, other.object);
        return *this;
    }
    ~Hold() {
        if (object && --object->holds == 0 && object->deleted) Object::FreeLingering(object);
    }

private:
    Object* object = nullptr;
};

template <class T, class... Arguments>
std::shared_ptr<T> Make(Arguments&&... arguments) {
    return std::shared_ptr<T>(new T(std::forward<Arguments>(arguments)...));
}

struct Object::Sign {
    std::atomic<std::uint32_t> references;
    bool present;
    Object* object; // until its memory goes
};

inline void Object::Release(Sign* sign) {
    if (sign && sign->references.fetch_sub(1, std::memory_order_acq_rel) == 1) delete sign;
}

inline bool Presence::IsPresent() const { return sign && sign->present; }

} // namespace Engine
