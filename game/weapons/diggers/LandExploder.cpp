/*
 * Sets a border at each end of a stretch of ground, spreads charges between them and lets these
 * blow up from both ends inwards. The order in DivideExplosionActivity matters: borders first,
 * then the spacing derived from them, then the division of the base class, whose children
 * ChildEmitAction puts in their places. Borders and charges refer to each other, and a charge that
 * is disabled takes itself off both borders.
 */
#include "LandExploder.h"

#include "Emission.h"
#include "TerrainManager.h"
#include "TweenPosition.h"
#include "TweenRotation.h"

COMPONENT(LandExploderBorder);
COMPONENT(LandExploder);
COMPONENT(LandExploderEmpty);

void LandExploder::Describe(Fields& fields) {
    WeaponGeneral::Describe(fields);
    FIELDS(exploderBorderTemplate, borderOffsetFirstLevel, borderOffsetSecondLevel, borderOffsetThirdLevel,
           borderOffsetFourthLevel, borderOffsetFifthLevel, borderOffsetSixthLevel);
}

void LandExploder::WeaponLevelActivity() {
    WeaponGeneral::WeaponLevelActivity();
    // The list is a temporary that lives until the end of this statement, so the number is copied
    // out of it and no pointer into it is kept.
    borderOffset = *OfLevel(std::vector{borderOffsetFirstLevel, borderOffsetSecondLevel, borderOffsetThirdLevel,
                                        borderOffsetFourthLevel, borderOffsetFifthLevel, borderOffsetSixthLevel});
}

void LandExploder::StartMovingAction() {
    WeaponGeneral::StartMovingAction();
    Spin(VelocityAngle());
}

void LandExploder::DivideExplosionActivity() {
    // Without charges there is no row to wait for, so it ends before any border is set up.
    if (!Emission() || Emission()->EmittedObjects.empty()) {
        SetIsNeedDestroy(true);
        return;
    }
    const auto setUp = [this](int points) {
        return WeaponPost::SetUp(exploderBorderTemplate, *this, SurfacePointBeside(points));
    };
    leftExploderBorder = setUp(-borderOffset);
    rightExploderBorder = setUp(borderOffset);
    // Has to come before the division, because ChildEmitAction multiplies by this distance.
    CalculateDistance();
    WeaponGeneral::DivideExplosionActivity();
    Press();
}

void LandExploder::Press() {
    GetTransform().SetAngle(GetCollideNormalAngle(CollideObjectType::Terrain) - 90);
    if (WeaponEffect()) {
        WeaponEffect()->ClearEffects();
    }
    // The tumbling is switched off and put back to its beginning, or the box would stay at
    // whatever angle it had reached.
    if (TweenRotation* const tumbling = Owner().GetInChildren<TweenRotation>(true)) {
        tumbling->SetEnabled(false);
        tumbling->SetBeginStateImmediately();
    }
    if (TweenPosition* const plunger = Owner().GetInChildren<TweenPosition>(true)) {
        plunger->SetEnabled(true);
    }
}

void LandExploder::UpdateWeapon(float deltaTime) {
    WeaponGeneral::UpdateWeapon(deltaTime);
    // There is no border before the division either, so the physics flag keeps the box alive while
    // it still flies.
    if (IsDisablePhysic && !leftExploderBorder) {
        SetIsNeedDestroy(true);
    }
}

void LandExploder::CalculateDistance() {
    if (leftExploderBorder && rightExploderBorder) {
        const float length = std::abs(leftExploderBorder->Position().x - rightExploderBorder->Position().x);
        // Borders at 0 and 600 with five charges give 600 / 6 / 2 = 50. Charges 1, 3 and 5 then
        // lie at 100, 200 and 300, charges 2 and 4 at 500 and 400: evenly spaced, with a gap
        // before each border.
        distanceBetweenExplosions = length / static_cast<float>(Emission()->EmittedObjects.size() + 1) / 2;
    }
}

// The odd ones lie on the left, the even ones on the right, the later the nearer to the middle.
void LandExploder::ChildEmitAction(WeaponGeneral& child) {
    LandExploderEmpty* const charge = dynamic_cast<LandExploderEmpty*>(&child);
    // Children of another type, or a row that lacks a border, keep the place they were emitted at.
    if (!charge || !leftExploderBorder || !rightExploderBorder) {
        return;
    }
    const int number = child.DivideNumber;
    const float x = number % 2 != 0
                        ? leftExploderBorder->Position().x + static_cast<float>(number + 1) * distanceBetweenExplosions
                        : rightExploderBorder->Position().x - static_cast<float>(number) * distanceBetweenExplosions;
    charge->SetPosition(WithZ(TerrainManager::Instance()->CurrentTerrain()->SurfaceAt(x), Position().z));
    charge->IsDisablePhysic = true;
    for (LandExploderBorder* border : {leftExploderBorder.Get(), rightExploderBorder.Get()}) {
        charge->exploderBorders.emplace_back(border);
        border->activeWeapons.emplace_back(charge);
    }
}

void LandExploderEmpty::Describe(Fields& fields) {
    WeaponGeneral::Describe(fields);
    FIELDS(ExplosionFrequencyCoeff);
}

void LandExploderEmpty::StartMovingAction() {
    WeaponGeneral::StartMovingAction();
    // Scaled to nothing, the charge can't be seen while it waits.
    GetTransform().SetLocalScale(Vector3(0.0f));
}

void LandExploderEmpty::UpdateWeapon(float deltaTime) {
    WeaponGeneral::UpdateWeapon(deltaTime);
    // Rounds an odd number up to its even partner, so both charges of a pair share one moment. At
    // 10 charges a second, 1 and 2 go off after 0.2 seconds, 3 and 4 after 0.4.
    const int lastOfPair = DivideNumber + DivideNumber % 2;
    timeSinceEnable += deltaTime;
    if (timeSinceEnable >= static_cast<float>(lastOfPair) / ExplosionFrequencyCoeff) {
        BlowUp();
    }
}

void LandExploderEmpty::OnDisable() {
    for (LandExploderBorder* border : exploderBorders) {
        // A border may be gone before its charges.
        if (border) {
            border->RemoveWeapon(*this);
        }
    }
}
