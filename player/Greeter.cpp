#include "Greeter.h"

#include "engine/base/Log.h"
#include "engine/scene/ClassTable.h"

COMPONENT(Greeter, Component, FIELDS(text, delay, begins, greeted) OPERATIONS(Greet))

void Greeter::OnStart() {
    if (begins) StartRoutine(Greet());
}

Engine::Routine Greeter::Greet() {
    co_await Engine::Seconds(delay);
    Engine::Log::Info("{}: {}", object->name, text);
    greeted.Raise();
}
