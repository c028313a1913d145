/*
 * Keeps a pointer on the aim circle of its tank and switches its own object off once that tank is
 * missing or dead; showing it again has to come from outside, as ShowWithDelay does.
 */
#include "TankPointer.h"

#include "AimCircle.h"
#include "Scheduler.h"
#include "Tank.h"
#include "Tweener.h"

COMPONENT(TankPointer);
COMPONENT(WaitAnimation);

void TankPointer::Describe(Fields& fields) { FIELDS(arrowsTweens); }

void TankPointer::OnEnable() {
    for (const Ref<Tweener>& tween : arrowsTweens) {
        tween->Play(true);
    }
}

void TankPointer::LateUpdate() {
    if (!Tank || !Tank->IsAlive()) {
        Owner().SetActive(false);
    } else if (const AimCircle* const circle = Tank->AimCircle()) {
        SetPosition(circle->Position());
    }
}

void WaitAnimation::ShowWithDelay(float delay) {
    Scheduler::CallMethodWithDelay(
        this, [this] { Owner().SetActive(true); }, delay);
}
