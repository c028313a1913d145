#include "GUIDamageInfo.h"

#include "IBattle.h"
#include "Random.h"
#include "Retina.h"
#include "SpriteTextMesh.h"
#include "Tank.h"
#include "TweenColor.h"
#include "TweenPosition.h"
#include "TweenRotation.h"

COMPONENT(GUIDamageInfo);
COMPONENT(GUIDamageInfoOverTank);
COMPONENT(GUIDamageInfoOverTankController);

void GUIDamageInfo::Describe(Fields& fields) {
    FIELDS(damageLabel, decreaseHealthColor, increaseDamageColor, tweenColor, explodeTweenPosition, tweenRotation);
}

void GUIDamageInfo::ShowDamage(float damage, bool isDecreaseDamage) {
    const Color color = isDecreaseDamage ? decreaseHealthColor : increaseDamageColor;
    damageLabel->text = std::to_string(RoundToInt(damage));
    damageLabel->SetColor(color);
    tweenColor->beginColor = color;
    tweenRotation->duration += Random::Range(-0.1f, 0.1f);
    tweenRotation->SetEnabled(true);
    explodeTweenPosition->endPosition =
        Vector3(Random::Range(-100.0f, 100.0f), Random::Range(100.0f, 150.0f), 0) * Retina::Multiplier();
    explodeTweenPosition->SetOnFinishedDelegate([this] { tweenColor->SetEnabled(true); });
    tweenColor->SetOnFinishedDelegate([this] { Destroy(&Owner()); });
    explodeTweenPosition->SetEnabled(true);
}

void GUIDamageInfoOverTank::Describe(Fields& fields) { FIELDS(pointsLabel, tweenPositionUp); }

void GUIDamageInfoOverTank::ShowDamage(float damage) {
    pointsLabel->text = std::to_string(RoundToInt(damage));
    tweenPositionUp->SetOnFinishedDelegate([this] { Destroy(&Owner()); });
    tweenPositionUp->SetEnabled(true);
}

void GUIDamageInfoOverTankController::Describe(Fields& fields) { FIELDS(damageInfoOverTankTemplate); }

void GUIDamageInfoOverTankController::ShowRoundDamageInfoOnTank(const std::vector<Tank*>& tanks) {
    for (Tank* tank : tanks) {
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
