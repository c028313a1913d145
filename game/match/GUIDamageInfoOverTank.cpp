/*
 * Shows how much health the tanks lost, as numbers that rise over them and then vanish. The
 * controller compares the health of each tank with LastHealthPoints, so that mark must not be
 * brought up to date before the call. Each number reports its own end through
 * OnDamagedOverTankShowed; if no tank lost health, there is no such event.
 */
#include "GUIDamageInfoOverTank.h"

#include "IBattle.h"
#include "SpriteTextMesh.h"
#include "Tank.h"
#include "TweenPosition.h"

COMPONENT(GUIDamageInfoOverTank);
COMPONENT(GUIDamageInfoOverTankController);

void GUIDamageInfoOverTank::Describe(Fields& fields) { FIELDS(pointsLabel, tweenPositionUp); }

void GUIDamageInfoOverTank::ShowDamage(float damage) {
    pointsLabel->text = std::to_string(RoundToInt(damage));
    // Set before the tween is enabled, so that its end can't go unnoticed.
    tweenPositionUp->SetOnFinishedDelegate([this] {
        OnDamagedOverTankShowed();
        Destroy(&Owner());
    });
    tweenPositionUp->SetEnabled(true);
}

void GUIDamageInfoOverTankController::Describe(Fields& fields) { FIELDS(damageInfoOverTankTemplate); }

void GUIDamageInfoOverTankController::ShowRoundDamageInfoOnTank(const std::vector<Tank*>& tanks) {
    for (Tank* tank : tanks) {
        // From 100 down to 70 shows 30; a tank that was healed comes out negative and gets no
        // number.
        const int lost = tank->LastHealthPoints - tank->HealthPoints();
        if (lost <= 0) {
            continue;
        }
        const Vector3 place = tank->Position() + Vector3(0, 20, 0);
        GUIDamageInfoOverTank* const number =
            Clone(damageInfoOverTankTemplate.Get(), tank->GetTransform().Parent(), &place);
        if (number) {
            number->GetTransform().SetLocalScale(Vector3(tank == IBattle::Current()->PlayerTank() ? 15.0f : 5.0f));
            number->ShowDamage(static_cast<float>(lost));
        }
    }
}
