/*
 * Turns the tank's barrel by tween to an asked angle. While the tween runs, each fixed step reads
 * the aim back from the barrel into the tank's target angle.
 */
#include "Barrel.h"

#include "Tank.h"
#include "TankAim.h"
#include "TweenRotation.h"

COMPONENT(Barrel);

Tank& Barrel::Owned() const { return *Ref(GetInParents<Tank>()); }

void Barrel::Rotate(float angle) {
    constexpr float SECONDS_PER_DEGREE = 0.01f;
    AngleForTargeting = angle;
    const float body = Owned().GetTransform().LocalAngle();
    // Both angles are limited against the same body angle; a way of 90 degrees then takes 0.9
    // seconds.
    const float way = AllowedAimAngle(angle, body) - AllowedAimAngle(Owned().BarrelAngle(), body);
    TweenRotation::SetRatation(Owner(), {0, 0, GetTransform().LocalAngle() + way}, std::abs(way) * SECONDS_PER_DEGREE);
}

// Once more after the end: the tween has arrived meanwhile.
void Barrel::FixedUpdate() {
    const TweenRotation* const turn = Get<TweenRotation>();
    const bool isTurning = turn && turn->IsEnabled();
    if (std::exchange(wasTurning, isTurning) || isTurning) {
        Owned().SetTargetBarrelAngle(Owned().AimOfBarrel());
    }
}
