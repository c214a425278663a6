/*
 * Mirrors bodies, colliders and distance joints into a Box2D world, steps it and turns what it
 * finds into reports to contact listeners. Advance first brings the solver in line with the
 * components, then steps, then writes positions back and compares the touching pairs with those of
 * the frame before. Solid colliders become fixtures, and their collisions come from the solver;
 * overlaps with triggers are found by a separate sweep. Both ways end in Note, whose reports wait
 * for TellObjects, a later step of its own, so no listener is called amid the search.
 */
#include "engine/physics/Physics.h"

#include <algorithm>
#include <cmath>
#include <iterator>
#include <limits>
#include <span>

#include <box2d/box2d.h>
#include <glm/geometric.hpp>
#include <glm/trigonometric.hpp>

#include "engine/physics/DistanceJoint.h"
#include "engine/physics/RigidBody.h"
#include "engine/scene/GamePause.h"

namespace Engine {

namespace {

constexpr float longestStep = 1.0f / 30;
constexpr float shortestEdge = 0.005f; // of solid shapes; smaller ones have no inside for the solver

b2Vec2 ToBox2D(glm::vec2 vector) { return {vector.x, vector.y}; }

std::span<glm::vec2> CornersOf(Outline& outline) { return std::span(outline.corners).first(outline.count); }
std::span<const glm::vec2> CornersOf(const Outline& outline) { return std::span(outline.corners).first(outline.count); }

// Corners are taken into the body's own space anew in each frame, and rounding shifts them a
// little. The tolerance keeps that from rebuilding fixtures, and with them contacts, without need.
bool IsAlike(const Outline& one, const Outline& other) {
    constexpr float tolerance = 0.0001f;
    return std::abs(one.radius - other.radius) < tolerance &&
           std::ranges::equal(
               CornersOf(one), CornersOf(other),
               [](glm::vec2 a, glm::vec2 b) { return glm::distance(a, b) < tolerance; });
}

// Only a fault elsewhere makes a place that isn't; the solver would end the program.
bool IsFinite(const Outline& outline) {
    // The sum isn't finite if either coordinate isn't, so one test does for both.
    return std::isfinite(outline.radius) &&
           std::ranges::all_of(CornersOf(outline), [](glm::vec2 corner) { return std::isfinite(corner.x + corner.y); });
}

// Whether there is something to push against.
bool IsSolid(const Outline& outline) {
    if (!IsFinite(outline)) return false;
    if (outline.count == 1) return outline.radius > 0;
    float area = 0;
    for (std::size_t i = 0; i < outline.count; ++i) {
        const glm::vec2 from = outline.corners[i];
        const glm::vec2 to = outline.corners[(i + 1) % outline.count];
        if (!(glm::distance(from, to) > shortestEdge)) return false;
        area += (from.x * to.y - from.y * to.x) / 2;
    }
    // A line goes there and back, so its area is 0 and it passes by its count. Others fail when
    // nearly flat: (0, 0), (1, 0), (0.5, 0.00004) has edges that are long enough, but an area of
    // 0.00002, below 0.000025. An outline without corners fails too.
    return outline.count == 2 || std::abs(area) > shortestEdge * shortestEdge;
}

// The outline must be in the owner's space. Density 1 makes the solver's mass equal the area,
// which Weigh scales later. PairOf needs the collider's address in the user data to get from a
// contact back to its colliders.
b2Fixture* AddFixture(b2Body& owner, const Outline& outline, Collider& collider) {
    b2FixtureDef definition;
    definition.density = 1;
    definition.friction = collider.material.friction;
    definition.restitution = collider.material.bounciness;
    definition.userData.pointer = reinterpret_cast<std::uintptr_t>(&collider);

    std::array<b2Vec2, b2_maxPolygonVertices> corners;
    std::ranges::transform(CornersOf(outline), corners.begin(), ToBox2D);
    b2CircleShape circle;
    b2EdgeShape line;
    b2PolygonShape polygon;
    if (outline.count == 1) {
        circle.m_p = corners[0];
        circle.m_radius = outline.radius;
        definition.shape = &circle;
    } else if (outline.count == 2) {
        line.SetTwoSided(corners[0], corners[1]);
        definition.shape = &line;
    } else {
        polygon.Set(corners.data(), static_cast<int>(outline.count));
        definition.shape = &polygon;
    }
    // The body keeps a copy of the shape, so the local ones may go.
    return owner.CreateFixture(&definition);
}

// Contacts in progress change too.
void Refinish(b2Fixture& fixture, const PhysicsMaterial& material) {
    // Box2D mixes friction and bounciness when a contact is made and keeps the result. Without the
    // resets below, what already rests on the collider would go on with the old values.
    if (fixture.GetFriction() == material.friction && fixture.GetRestitution() == material.bounciness) return;
    fixture.SetFriction(material.friction);
    fixture.SetRestitution(material.bounciness);
    for (b2ContactEdge* edge = fixture.GetBody()->GetContactList(); edge; edge = edge->next) {
        edge->contact->ResetFriction();
        edge->contact->ResetRestitution();
    }
}

// The solver weighs a body by its area, and lets one without any float.
void Weigh(b2Body& body, float mass) {
    if (body.GetType() != b2_dynamicBody || !(mass > 0) || std::abs(body.GetMass() - mass) < mass * 1e-4f) return;
    b2MassData data;
    body.GetMassData(&data);
    const float fromCentre = b2Dot(data.center, data.center);
    // Box2D gives the inertia about the body's origin, which includes mass times the squared
    // distance of the centre. Only what exceeds that resists turning; without any, 0 goes in, as
    // SetMassData wants a positive rest or none.
    const bool canTurn = data.mass > 0 && data.I > data.mass * fromCentre * 1.0001f;
    // Inertia grows in step with mass: an area of 2 with inertia 0.5, weighed as 10, gets 2.5.
    data.I = canTurn ? data.I * mass / data.mass : 0;
    data.mass = mass;
    body.SetMassData(&data);
}

} // namespace

// Holds the Box2D world and the contacts begun in its steps. The world knows it by address as its
// listener, so it must stay where it was made.
struct Physics::Solver : b2ContactListener {
    Solver() {
        world.SetContactListener(this);
        world.SetAllowSleeping(false); // what rests on something must notice when that is moved away
        const b2BodyDef fixed;
        ground = world.CreateBody(&fixed);
    }

    // Called amid a step, when the world must not be changed, so the pair is only kept for
    // FindCollisions.
    void BeginContact(b2Contact* contact) override { met.push_back(PairOf(*contact)); }

    static Pair PairOf(b2Contact& contact) {
        const auto colliderOf = [](b2Fixture& fixture) -> Collider& {
            return *reinterpret_cast<Collider*>(fixture.GetUserData().pointer);
        };
        return {colliderOf(*contact.GetFixtureA()), colliderOf(*contact.GetFixtureB())};
    }

    b2World world{{0, -9.81f}};
    b2Body* ground; // has the shapes that no body has
    std::vector<Pair> met;
};

// What is kept for one added collider. Prepare renews fixtures and outlines together, for the
// solver; Place renews places and bounds, for the overlaps, and does so for triggers too.
struct Physics::Shape {
    Collider* collider;
    RigidBody* body = nullptr;
    std::vector<b2Fixture*> fixtures{}; // of a solid one
    std::vector<Outline> outlines{};    // of the fixtures, as their body sees them
    std::vector<Outline> places{};      // in the world, with their bounds
    glm::vec2 low{0};
    glm::vec2 high{0};

    void Place() {
        constexpr float farthest = std::numeric_limits<float>::max();
        places = collider->InWorld();
        std::erase_if(places, [](const Outline& outline) { return !IsFinite(outline); });
        // The bounds start inside out, so that the first corner sets both. A corner at (2, 1) with
        // radius 0.5 gives low (1.5, 0.5) and high (2.5, 1.5).
        low = glm::vec2(farthest);
        high = glm::vec2(-farthest);
        for (const Outline& place : places) {
            for (const glm::vec2 corner : CornersOf(place)) {
                low = glm::min(low, corner - place.radius);
                high = glm::max(high, corner + place.radius);
            }
        }
    }
};

// The same two colliders make equal pairs, whichever way round they are given. Numbers are
// compared before addresses, so the order of reports doesn't depend on where colliders lie in
// memory.
Physics::Pair::Pair(Collider& a, Collider& b) : one(&a), other(&b) {
    if (a.number > b.number) std::swap(one, other);
    oneNumber = one->number;
    otherNumber = other->number;
}

Physics::Physics(World& world) : world(world), solver(std::make_unique<Solver>()) {
    world.Every(Step::Physics, this, &Physics::Advance);
    world.Every(Step::Contacts, this, &Physics::TellObjects);
}

// Stands here because destroying the solver and the shapes needs their whole types, which the
// header only announces.
Physics::~Physics() = default;

void Physics::Add(Collider& collider) {
    // A collider that is added again gets a new number. Pairs hold copies of the old one, so
    // Remove must clear them.
    collider.number = ++shapesMade;
    shapes.push_back({&collider});
}

// Expects a collider that was added. The end of an overlap is noted here, since FindOverlaps will
// no longer have the pair to compare; collisions are dropped without a report. Erasing keeps both
// lists sorted.
void Physics::Remove(Collider& collider) {
    const auto shape = std::ranges::find(shapes, &collider, &Shape::collider);
    Detach(*shape);
    shapes.erase(shape);
    std::erase_if(colliding, [&](const Pair& pair) { return pair.Has(collider); });
    std::erase_if(overlapping, [&](const Pair& pair) {
        if (pair.Has(collider)) Note(&IContactListener::OnTriggerEnded, pair);
        return pair.Has(collider);
    });
}

void Physics::Add(RigidBody& body) {
    bodies.push_back(&body);
    // Remove only switches the solver's body off, so one that comes back is switched on again.
    if (body.body) return body.body->SetEnabled(true);
    b2BodyDef definition;
    definition.type = b2_dynamicBody;
    body.body = solver->world.CreateBody(&definition);
}

void Physics::Remove(RigidBody& body) {
    std::erase(bodies, &body);
    body.body->SetEnabled(false);
}

// DestroyBody frees the fixtures and joints on the body as well. The pointers to them must be
// dropped first, or Detach and Release would later free them a second time.
void Physics::Destroy(RigidBody& body) {
    if (!body.body) return;
    for (Shape& shape : shapes) {
        if (shape.body == &body) Detach(shape);
    }
    for (DistanceJoint* joint : joints) {
        if (joint->joint && (joint->joint->GetBodyA() == body.body || joint->joint->GetBodyB() == body.body))
            Release(*joint);
    }
    solver->world.DestroyBody(std::exchange(body.body, nullptr));
}

void Physics::Stop(RigidBody& body) {
    if (!body.body) return;
    body.body->SetLinearVelocity({0, 0});
    body.body->SetAngularVelocity(0);
}

void Physics::Remove(DistanceJoint& joint) {
    std::erase(joints, &joint);
    Release(joint);
}

bool Physics::AreTouching(const Collider& one, const Collider& other) const {
    // A pair has a collider on both counts if it is asked about against itself, hence the first
    // test.
    const auto isThis = [&](const Pair& pair) { return &one != &other && pair.Has(one) && pair.Has(other); };
    return std::ranges::any_of(colliding, isThis) || std::ranges::any_of(overlapping, isThis);
}

void Physics::Advance(float seconds) {
    // The order matters: shapes are measured in their body's space, so bodies must be in place
    // first. A new fixture or body type makes Box2D work out the mass from the area again, so
    // weighing comes last.
    for (RigidBody* body : bodies) Prepare(*body);
    for (Shape& shape : shapes) Prepare(shape);
    for (DistanceJoint* joint : joints) Prepare(*joint);
    for (RigidBody* body : bodies) Weigh(*body->body, body->mass);

    const bool isHeld = world.System<GamePause>().IsOn(); // only games have bodies
    // No step is longer than longestStep: 0.05 seconds become 2 steps of 0.025. A pause takes
    // none, yet changes are still taken over and overlaps still found.
    const int steps = isHeld ? 0 : std::max(1, static_cast<int>(std::ceil(seconds / longestStep)));
    for (int i = 0; i < steps; ++i) solver->world.Step(seconds / static_cast<float>(steps), 8, 3);

    for (RigidBody* body : bodies) Follow(*body);
    FindCollisions();
    FindOverlaps();
}

// Takes over what was changed since the last frame.
void Physics::Prepare(RigidBody& body) {
    const b2BodyType type = body.isKinematic ? b2_kinematicBody : b2_dynamicBody;
    if (body.body->GetType() != type) {
        body.body->SetType(type);
        // Stops it also when isKinematic was set directly, without SetKinematic.
        Stop(body);
    }
    body.body->SetEnabled(body.isSimulated);
    body.body->SetGravityScale(body.gravityScale);
    // Taken out even if it isn't used, so that pushes on a kinematic body don't pile up. An
    // impulse of 6 at mass 2 adds a speed of 3; a mass of 0 gives no valid number, and the push is
    // dropped.
    const b2Vec2 push = ToBox2D(std::exchange(body.push, {0, 0}) / body.mass);
    if (!body.isKinematic && push.IsValid()) body.body->SetLinearVelocity(body.body->GetLinearVelocity() + push);

    const Transform& transform = body.object->transform;
    // Follow stores the version after its own changes, so a different one here means that
    // something else has changed the transform.
    if (body.version == transform.Version()) return;
    body.version = transform.Version();
    const b2Vec2 position = ToBox2D(transform.Position());
    const float angle = glm::radians(transform.Rotation().z);
    if (position.IsValid() && std::isfinite(angle)) body.body->SetTransform(position, angle);
}

void Physics::Prepare(Shape& shape) {
    Collider& collider = *shape.collider;
    const Ref<RigidBody> body = bodies.empty() ? nullptr : collider.object->GetAbove<RigidBody>();
    // Set for triggers too, since the search for overlaps goes by it.
    shape.body = body && body->IsLive() ? body.Get() : nullptr;
    if (collider.isTrigger) return Detach(shape);

    b2Body& owner = shape.body ? *shape.body->body : *solver->ground;
    std::vector<Outline> outlines = collider.InWorld();
    std::erase_if(outlines, [](const Outline& outline) { return !IsSolid(outline); });
    // In the body's space corners stay the same while it moves, so the fixtures can stay: with the
    // body at (3, 0), a corner at (4, 1) becomes (1, 1), and still does when both have moved by 2.
    for (Outline& outline : outlines) {
        for (glm::vec2& corner : CornersOf(outline)) {
            const b2Vec2 local = owner.GetLocalPoint(ToBox2D(corner));
            corner = {local.x, local.y};
        }
    }
    // The fixtures of a shape share one owner, so the first speaks for all. Having none counts as
    // changed, because Detach leaves the old outlines behind.
    const bool isSame = !shape.fixtures.empty() && shape.fixtures.front()->GetBody() == &owner &&
                        std::ranges::equal(outlines, shape.outlines, IsAlike);
    if (isSame) {
        for (b2Fixture* fixture : shape.fixtures) Refinish(*fixture, collider.material);
        return;
    }
    Detach(shape);
    shape.outlines = std::move(outlines);
    for (const Outline& outline : shape.outlines) shape.fixtures.push_back(AddFixture(owner, outline, collider));
}

void Physics::Prepare(DistanceJoint& joint) {
    const auto bodyOf = [](const Ref<RigidBody>& body) { return body ? body->body : nullptr; };
    b2Body* body = bodyOf(joint.object->Get<RigidBody>());
    // Tells a joint whose other body is gone from one that never had any: the first is released,
    // the second tied to the ground.
    if (joint.other) joint.hasOther = true;
    b2Body* other = joint.hasOther ? bodyOf(joint.other) : solver->ground;
    if (!body || !other) return Release(joint);
    if (joint.joint && joint.joint->GetBodyB() != other) Release(joint);
    // Anchors are read only when the joint is made. Without another body, otherAnchor is a place
    // in the world.
    if (!joint.joint) {
        const glm::vec3 otherPlace = joint.other
                                         ? joint.other->object->transform.World() * glm::vec3(joint.otherAnchor, 0)
                                         : glm::vec3(joint.otherAnchor, 0);
        b2DistanceJointDef definition;
        definition.Initialize(body, other, ToBox2D(joint.object->transform.World() * glm::vec3(joint.anchor, 0)),
                              ToBox2D(otherPlace));
        joint.joint = solver->world.CreateJoint(&definition);
    }
    // Otherwise the length stays as Initialize measured it between the anchors. Both bounds are
    // set too, since Box2D keeps them apart from the length.
    if (joint.distance > 0) {
        auto& rod = static_cast<b2DistanceJoint&>(*joint.joint);
        rod.SetLength(joint.distance);
        rod.SetMinLength(joint.distance);
        rod.SetMaxLength(joint.distance);
    }
}

void Physics::Detach(Shape& shape) {
    for (b2Fixture* fixture : std::exchange(shape.fixtures, {})) fixture->GetBody()->DestroyFixture(fixture);
}

void Physics::Release(DistanceJoint& joint) {
    if (joint.joint) solver->world.DestroyJoint(std::exchange(joint.joint, nullptr));
}

// Takes over where the solver has moved it.
void Physics::Follow(RigidBody& body) {
    if (body.isKinematic || !body.isSimulated) return;
    Transform& transform = body.object->transform;
    const glm::vec3 before = transform.Position();
    const b2Vec2 position = body.body->GetPosition();
    if (position.x != before.x || position.y != before.y) transform.SetPosition({position.x, position.y, before.z});
    if (body.body->GetAngularVelocity() != 0) {
        const glm::vec3 rotation = transform.Rotation();
        transform.SetRotation({rotation.x, rotation.y, glm::degrees(body.body->GetAngle())});
    }
    // Marks the solver's move as known; Prepare would otherwise take it for a change from outside.
    body.version = transform.Version();
}

// A collider can have several shapes, which change: what counts is whether any of them touched in the last frame.
void Physics::FindCollisions() {
    // Includes contacts that are already over, such as of a ball that bounced off within the
    // frame; the solver's list no longer shows those as touching.
    std::vector<Pair> found = std::exchange(solver->met, {});
    for (b2Contact* contact = solver->world.GetContactList(); contact; contact = contact->GetNext()) {
        if (contact->IsTouching()) found.push_back(Solver::PairOf(*contact));
    }
    // Several fixtures of one collider can give the same pair more than once. Both unique and
    // set_difference need sorted lists, and colliding stays sorted for the next frame.
    std::ranges::sort(found);
    found.erase(std::ranges::unique(found).begin(), found.end());

    std::vector<Pair> begun;
    // A rebuilt fixture begins its contacts anew, but its pair is still in colliding and so isn't
    // reported again.
    std::ranges::set_difference(found, colliding, std::back_inserter(begun));
    for (const Pair& pair : begun) Note(&IContactListener::OnCollisionBegan, pair);
    colliding = std::move(found);
}

// The solver sees no contact between things that it doesn't move, as most triggers are. So they are found here: from
// left to right, each shape is compared with those that begin before it ends.
void Physics::FindOverlaps() {
    std::vector<Shape*> sorted;
    for (Shape& shape : shapes) {
        // Left out of the search, so overlaps that it was part of end in this frame.
        if (shape.body && !shape.body->isSimulated) continue;
        shape.Place();
        if (!shape.places.empty()) sorted.push_back(&shape);
    }
    std::ranges::sort(sorted, {}, [](const Shape* shape) { return shape->low.x; });

    std::vector<Pair> found;
    for (auto left = sorted.begin(); left != sorted.end(); ++left) {
        // A shape from x 0 to 2 is compared with one that begins at 1; one that begins at 3 ends
        // the loop, as those after it begin no sooner. Each pair comes up once, so none needs
        // removing.
        for (auto right = left + 1; right != sorted.end() && (*right)->low.x <= (*left)->high.x; ++right) {
            if (CanOverlap(**left, **right) && Touching((*left)->places, (*right)->places))
                found.emplace_back(*(*left)->collider, *(*right)->collider);
        }
    }
    std::ranges::sort(found);

    std::vector<Pair> changed;
    // What is only in the old list has ended, and what is only in the new one has begun.
    std::ranges::set_difference(overlapping, found, std::back_inserter(changed));
    for (const Pair& pair : changed) Note(&IContactListener::OnTriggerEnded, pair);
    changed.clear();
    std::ranges::set_difference(found, overlapping, std::back_inserter(changed));
    for (const Pair& pair : changed) Note(&IContactListener::OnTriggerBegan, pair);
    overlapping = std::move(found);
}

// The sweep has compared x already, so only y is left. Colliders without a body can overlap each
// other, while those of one body or one object don't count.
bool Physics::CanOverlap(const Shape& one, const Shape& other) {
    return one.low.y <= other.high.y && other.low.y <= one.high.y &&
           (one.collider->isTrigger || other.collider->isTrigger) && (!one.body || one.body != other.body) &&
           one.collider->object != other.collider->object;
}

void Physics::Note(Telling what, const Pair& pair) {
    reports.push_back({what, pair.one, {pair.other, pair.other->object}});
    reports.push_back({what, pair.other, {pair.one, pair.one->object}});
}

void Physics::TellObjects(float) {
    // Taken out first, since a listener that removes a collider can add reports, which would
    // disturb the loop. Those wait for the next turn.
    for (const Report& report : std::exchange(reports, {})) {
        if (!report.to || !report.to->IsLive()) continue;
        const auto tell = [&](IContactListener& listener) { (listener.*report.what)(report.about); };
        const Ref<SceneObject> object = report.to->object;
        const Ref<RigidBody> body = object->GetAbove<RigidBody>();
        const Ref<SceneObject> owner = body ? body->object : nullptr;
        object->Tell<IContactListener>(tell);
        // With a collider below its body, both objects hear of it; if they are the same, it is
        // told once.
        if (owner && owner != object) owner->Tell<IContactListener>(tell);
    }
}

Ref<Collider> Physics::ColliderAt(glm::vec2 point) const {
    Collider* front = nullptr;
    for (const Shape& shape : shapes) {
        // Asks the colliders rather than the solver, which has no fixtures for triggers.
        if (!shape.collider->Contains({.world = point})) continue;
        if (!front || IsInFront(*shape.collider->object, *front->object)) front = shape.collider;
    }
    return front;
}

} // namespace Engine
