#include "engine/physics/Physics.h"

#include <algorithm>
#include <cmath>
#include <iterator>
#include <span>
#include <tuple>

#include <box2d/b2_distance.h>
#include <box2d/box2d.h>
#include <glm/trigonometric.hpp>

#include "engine/physics/RigidBody.h"

namespace Engine {

namespace {

constexpr float longestStep = 1.0f / 30;
constexpr float shortestEdge = 0.005f; // of solid shapes; smaller ones have no inside for the solver

b2Vec2 ToBox2D(glm::vec2 vector) { return {vector.x, vector.y}; }

std::array<b2Vec2, b2_maxPolygonVertices> CornersOf(const Outline& outline) {
    std::array<b2Vec2, b2_maxPolygonVertices> corners;
    std::ranges::transform(outline.corners, corners.begin(), ToBox2D);
    return corners;
}

// Whether there is something to push against.
bool HasInside(const Outline& outline) {
    if (outline.count == 1) return outline.radius > 0;
    float area = 0;
    for (std::size_t i = 0; i < outline.count; ++i) {
        const glm::vec2 from = outline.corners[i];
        const glm::vec2 to = outline.corners[(i + 1) % outline.count];
        if (!(glm::distance(from, to) > shortestEdge)) return false;
        area += (from.x * to.y - from.y * to.x) / 2;
    }
    return std::abs(area) > shortestEdge * shortestEdge;
}

bool IsAlike(const Outline& one, const Outline& other) {
    constexpr float tolerance = 0.0001f;
    for (std::size_t i = 0; i < one.count; ++i) {
        if (!(glm::distance(one.corners[i], other.corners[i]) < tolerance)) return false;
    }
    return std::abs(one.radius - other.radius) < tolerance;
}

// Only a fault elsewhere makes a place that isn't; the solver would end the program.
bool IsFinite(const Outline& outline) {
    return std::ranges::all_of(outline.corners, [](glm::vec2 corner) { return std::isfinite(corner.x + corner.y); }) &&
           std::isfinite(outline.radius);
}

std::pair<glm::vec2, glm::vec2> BoundsOf(const Outline& outline) {
    glm::vec2 low = outline.corners[0];
    glm::vec2 high = low;
    for (std::size_t i = 1; i < outline.count; ++i) {
        low = glm::min(low, outline.corners[i]);
        high = glm::max(high, outline.corners[i]);
    }
    return {low - outline.radius, high + outline.radius};
}

} // namespace

struct Physics::Solver : b2ContactListener {
    Solver() {
        world.SetContactListener(this);
        world.SetAllowSleeping(false); // what rests on something must notice when that is moved away
        const b2BodyDef fixed;
        ground = world.CreateBody(&fixed);
    }

    void BeginContact(b2Contact* contact) override {
        collisions.emplace_back(ColliderOf(*contact->GetFixtureA()), ColliderOf(*contact->GetFixtureB()));
    }

    static Collider* ColliderOf(b2Fixture& fixture) {
        return reinterpret_cast<Collider*>(fixture.GetUserData().pointer);
    }

    b2World world{{0, -9.81f}};
    b2Body* ground; // has the shapes that no body has
    bool groundMoved = false;
    std::vector<std::pair<Collider*, Collider*>> collisions;
};

struct Physics::Shape {
    Collider* collider;
    std::uint64_t number;
    RigidBody* body = nullptr;
    b2Fixture* fixture = nullptr; // of a solid one
    Outline outline{};            // of the fixture, as its body sees it
    Outline place{};              // in the world, with its bounds
    glm::vec2 low{0};
    glm::vec2 high{0};
};

struct Physics::Pair {
    std::uint64_t oneNumber;
    std::uint64_t otherNumber;
    Collider* one;
    Collider* other;

    auto operator<=>(const Pair&) const = default;
};

Physics::Physics(World& world) : world(world), solver(std::make_unique<Solver>()) {
    world.Every(Step::Physics, this, &Physics::Advance);
    world.Every(Step::Contacts, this, &Physics::TellObjects);
}

Physics::~Physics() = default;

void Physics::Add(Collider& collider) { shapes.push_back({&collider, ++shapesMade}); }

void Physics::Remove(Collider& collider) {
    const auto shape = std::ranges::find(shapes, &collider, &Shape::collider);
    Detach(*shape);
    shapes.erase(shape);
    std::erase_if(overlapping, [&](const Pair& pair) {
        if (pair.one != &collider && pair.other != &collider) return false;
        Note(&IContactListener::OnTriggerEnded, *pair.one, *pair.other);
        return true;
    });
}

void Physics::Add(RigidBody& body) {
    bodies.push_back(&body);
    if (body.body) return body.body->SetEnabled(true);
    b2BodyDef definition;
    definition.type = b2_dynamicBody;
    body.body = solver->world.CreateBody(&definition);
}

void Physics::Remove(RigidBody& body) {
    std::erase(bodies, &body);
    body.body->SetEnabled(false);
}

void Physics::Destroy(RigidBody& body) {
    if (!body.body) return;
    for (Shape& shape : shapes) {
        if (shape.body == &body) Detach(shape);
    }
    solver->world.DestroyBody(std::exchange(body.body, nullptr));
}

void Physics::Stop(RigidBody& body) {
    if (!body.body) return;
    body.body->SetLinearVelocity({0, 0});
    body.body->SetAngularVelocity(0);
}

void Physics::Advance(float seconds) {
    for (RigidBody* body : bodies) Prepare(*body);
    for (Shape& shape : shapes) Prepare(shape);
    if (std::exchange(solver->groundMoved, false)) solver->ground->SetTransform({0, 0}, 0);

    const int steps = std::max(1, static_cast<int>(std::ceil(seconds / longestStep)));
    for (int i = 0; i < steps; ++i) solver->world.Step(seconds / static_cast<float>(steps), 8, 3);

    for (RigidBody* body : bodies) Follow(*body);
    for (const auto& [one, other] : std::exchange(solver->collisions, {})) {
        Note(&IContactListener::OnCollisionBegan, *one, *other);
    }
    FindOverlaps();
}

// Takes over what was changed since the last frame.
void Physics::Prepare(RigidBody& body) {
    const b2BodyType type = body.isKinematic ? b2_kinematicBody : b2_dynamicBody;
    if (body.body->GetType() != type) {
        body.body->SetType(type);
        Stop(body);
    }
    const Transform& transform = body.object->transform;
    if (body.version == transform.Version()) return;
    body.version = transform.Version();
    const b2Vec2 position = ToBox2D(transform.Position());
    const float angle = glm::radians(transform.Rotation().z);
    if (position.IsValid() && std::isfinite(angle)) body.body->SetTransform(position, angle);
}

void Physics::Prepare(Shape& shape) {
    const Collider& collider = *shape.collider;
    const Ref<RigidBody> body = bodies.empty() ? nullptr : collider.object->GetAbove<RigidBody>();
    shape.body = body && body->IsLive() ? body.Get() : nullptr;
    b2Body& owner = shape.body ? *shape.body->body : *solver->ground;
    if (shape.fixture && (collider.isTrigger || shape.fixture->GetBody() != &owner)) Detach(shape);
    if (collider.isTrigger) return;

    Outline outline = collider.InWorld();
    for (glm::vec2& corner : std::span(outline.corners).first(outline.count)) {
        const b2Vec2 local = owner.GetLocalPoint(ToBox2D(corner));
        corner = {local.x, local.y};
    }
    if (!shape.fixture || !IsAlike(outline, shape.outline)) Reshape(shape, owner, outline);
    if (shape.fixture) Refinish(*shape.fixture, collider.material);
}

// Contacts in progress change too.
void Physics::Refinish(b2Fixture& fixture, const PhysicsMaterial& material) {
    if (fixture.GetFriction() == material.friction && fixture.GetRestitution() == material.bounciness) return;
    fixture.SetFriction(material.friction);
    fixture.SetRestitution(material.bounciness);
    for (b2ContactEdge* edge = fixture.GetBody()->GetContactList(); edge; edge = edge->next) {
        edge->contact->ResetFriction();
        edge->contact->ResetRestitution();
    }
}

// Changes the solver's shape in place, since a new one would collide anew with all that it touches.
void Physics::Reshape(Shape& shape, b2Body& owner, const Outline& outline) {
    shape.outline = outline;
    if (!IsFinite(outline) || !HasInside(outline)) return Detach(shape);

    b2CircleShape circle;
    b2PolygonShape polygon;
    if (outline.count == 1) {
        circle.m_p = ToBox2D(outline.corners[0]);
        circle.m_radius = outline.radius;
    } else {
        polygon.Set(CornersOf(outline).data(), static_cast<int>(outline.count));
    }
    if (!shape.fixture) {
        b2FixtureDef definition;
        definition.shape = outline.count == 1 ? static_cast<b2Shape*>(&circle) : &polygon;
        definition.density = 1;
        definition.userData.pointer = reinterpret_cast<std::uintptr_t>(shape.collider);
        shape.fixture = owner.CreateFixture(&definition);
        return;
    }
    if (outline.count == 1) {
        static_cast<b2CircleShape&>(*shape.fixture->GetShape()) = circle;
    } else {
        static_cast<b2PolygonShape&>(*shape.fixture->GetShape()) = polygon;
    }
    owner.ResetMassData();
    if (&owner == solver->ground) {
        solver->groundMoved = true;
    } else {
        owner.SetTransform(owner.GetPosition(), owner.GetAngle());
    }
}

void Physics::Detach(Shape& shape) {
    if (shape.fixture) shape.fixture->GetBody()->DestroyFixture(std::exchange(shape.fixture, nullptr));
}

// Takes over where the solver has moved it.
void Physics::Follow(RigidBody& body) {
    if (body.isKinematic) return;
    Transform& transform = body.object->transform;
    const glm::vec3 before = transform.Position();
    const b2Vec2 position = body.body->GetPosition();
    if (position.x != before.x || position.y != before.y) transform.SetPosition({position.x, position.y, before.z});
    if (body.body->GetAngularVelocity() != 0) {
        const glm::vec3 rotation = transform.Rotation();
        transform.SetRotation({rotation.x, rotation.y, glm::degrees(body.body->GetAngle())});
    }
    body.version = transform.Version();
}

// The solver sees no contact between things that it doesn't move, as most triggers are. So they are found here: from
// left to right, each shape is compared with those that begin before it ends.
void Physics::FindOverlaps() {
    std::vector<Shape*> sorted;
    for (Shape& shape : shapes) {
        shape.place = shape.collider->InWorld();
        if (!IsFinite(shape.place)) continue;
        std::tie(shape.low, shape.high) = BoundsOf(shape.place);
        sorted.push_back(&shape);
    }
    std::ranges::sort(sorted, {}, [](const Shape* shape) { return shape->low.x; });

    std::vector<Pair> found;
    for (auto left = sorted.begin(); left != sorted.end(); ++left) {
        for (auto right = left + 1; right != sorted.end() && (*right)->low.x <= (*left)->high.x; ++right) {
            if (!CanOverlap(**left, **right) || !Touching((*left)->place, (*right)->place)) continue;
            const auto [first, second] =
                std::minmax(*left, *right, [](auto* a, auto* b) { return a->number < b->number; });
            found.push_back({first->number, second->number, first->collider, second->collider});
        }
    }
    std::ranges::sort(found);

    std::vector<Pair> changed;
    std::ranges::set_difference(overlapping, found, std::back_inserter(changed));
    for (const Pair& pair : changed) Note(&IContactListener::OnTriggerEnded, *pair.one, *pair.other);
    changed.clear();
    std::ranges::set_difference(found, overlapping, std::back_inserter(changed));
    for (const Pair& pair : changed) Note(&IContactListener::OnTriggerBegan, *pair.one, *pair.other);
    overlapping = std::move(found);
}

bool Physics::CanOverlap(const Shape& one, const Shape& other) {
    return one.low.y <= other.high.y && other.low.y <= one.high.y &&
           (one.collider->isTrigger || other.collider->isTrigger) && (!one.body || one.body != other.body) &&
           one.collider->object != other.collider->object;
}

void Physics::Note(void (IContactListener::*what)(const Contact&), Collider& one, Collider& other) {
    reports.push_back({what, &one, {&other, other.object}});
    reports.push_back({what, &other, {&one, one.object}});
}

void Physics::TellObjects(float) {
    for (const Report& report : std::exchange(reports, {})) {
        if (!report.to || !report.to->IsLive()) continue;
        const auto tell = [&](IContactListener& listener) { (listener.*report.what)(report.about); };
        const Ref<SceneObject> object = report.to->object;
        const Ref<RigidBody> body = object->GetAbove<RigidBody>();
        const Ref<SceneObject> owner = body ? body->object : nullptr;
        object->Tell<IContactListener>(tell);
        if (owner && owner != object) owner->Tell<IContactListener>(tell);
    }
}

Ref<Collider> Physics::ColliderAt(glm::vec2 point) const {
    Collider* front = nullptr;
    for (const Shape& shape : shapes) {
        if (!shape.collider->Contains({.world = point})) continue;
        if (!front || IsInFront(*shape.collider->object, *front->object)) front = shape.collider;
    }
    return front;
}

bool Touching(const Outline& one, const Outline& other) {
    const auto corners = CornersOf(one);
    const auto otherCorners = CornersOf(other);
    b2DistanceInput input;
    input.proxyA.Set(corners.data(), static_cast<int>(one.count), one.radius);
    input.proxyB.Set(otherCorners.data(), static_cast<int>(other.count), other.radius);
    input.transformA.SetIdentity();
    input.transformB.SetIdentity();
    input.useRadii = true;
    b2SimplexCache cache;
    cache.count = 0;
    b2DistanceOutput output;
    b2Distance(&output, &cache, &input);
    constexpr float rounding = 1e-5f; // also in the middle of a large shape
    return output.distance <= rounding;
}

} // namespace Engine
