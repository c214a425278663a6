#include "Greeter.h"

#include "engine/scene/ClassTable.h"

COMPONENT(Greeter, Component, FIELDS(bubble, begins, greeted) OPERATIONS(Greet))

void Greeter::OnStart() {
    if (begins) StartRoutine(Greet());
}

Engine::Routine Greeter::Greet() {
    bubble->SetActive(true);
    co_await Engine::Seconds(1);
    greeted.Raise();
}
