/*
 * Moves one weapon's picture between its states by setting the ends of its tweens and then
 * starting them or jumping to an end. Initialize prepares a scattered start, Show sends the four
 * main tweens to their end, and the two hiding methods take back the colour alone, so a hidden
 * cell keeps its position. Wave first settles the cell in its place and then pushes it away from
 * the weapon that opens. Initialize has to come first, because the others use the type, place and
 * delay that it stores.
 */
#include "MatrixWeaponCell.h"

#include "ProgressManager.h"
#include "Random.h"
#include "SpriteRow.h"

COMPONENT(MatrixWeaponCell);

static constexpr float INITIAL_ROTATION = 30;  // degrees
static constexpr float INITIAL_POSITION_FIRST_COEFFICIENT = 20;
static constexpr float INITIAL_POSITION_SECOND_COEFFICIENT = 10;
static constexpr float ADDITIVE_INITIAL_COEFFICIENT = 0.1f;  // seconds
static constexpr float ADDITIVE_DELAY_COEFFICIENT = 0.05f;   // for each place from the centre
static constexpr float WAVE_MAX_INDEX = 4;                   // places; farther ones don't notice it
static constexpr float WAVE_SCALE_COEFFICIENT = 0.5f;
static constexpr float WAVE_POSITION_COEFFICIENT = 60;

void MatrixWeaponCell::Describe(Fields& fields) {
    FIELDS(iconSprite, normalCollection, disableCollection, disableColor, stars, starColorLocked, starColorUnlocked,
           tweenMainPosition, tweenMainRotation, tweenMainScale, tweenMainColor, tweenAdditive, tweenWavePosition,
           tweenWaveScale);
}

void MatrixWeaponCell::Initialize(const GUIWeapon& weapon, bool isAvailable, Place place, Place centre) {
    currentWeaponType = weapon.type;
    currentPlace = place;
    spriteName = weapon.weaponIconName;
    // Reads the type and the sprite name, so both must be stored before this call.
    SetIsAvailable(isAvailable);

    // The first column is on the left, the first row on top.
    const Vector2 way = (place - centre) * Vector2(1, -1);
    // The distance on one axis grows with the steps on the other. Place (8, 3) with centre (6, 4)
    // gives way (2, 1), far (31, 41) and a start at (62, 41); its flash waits 0.1 + 0.05 * 3 =
    // 0.25 seconds.
    const Vector2 far =
        INITIAL_POSITION_FIRST_COEFFICIENT + 1 + glm::abs(INITIAL_POSITION_SECOND_COEFFICIENT * Vector2(way.y, way.x));
    tweenMainPosition->beginPosition = Vector3(far * way, 0);
    tweenMainRotation->beginRotation = {0, 0, Random::Range(-INITIAL_ROTATION, INITIAL_ROTATION)};
    showDelayAdditive = ADDITIVE_INITIAL_COEFFICIENT + ADDITIVE_DELAY_COEFFICIENT * (std::abs(way.x) + std::abs(way.y));
    for (TweenerBase* const tween : MainTweens()) {
        tween->SetEnabled(false);
        tween->SetBeginStateImmediately();
    }
    tweenAdditive->SetEnabled(false);
    tweenAdditive->SetBeginStateImmediately();
}

void MatrixWeaponCell::SetIsAvailable(bool value) {
    isAvailable = value;
    iconSprite->SetSprite(value ? normalCollection : disableCollection, spriteName);
    // Only the target of the colour tween changes here; the new colour appears once that tween is
    // sent to its end, which Wave does through ShowCell.
    tweenMainColor->endColor = value ? Color() : disableColor;
    for (const Ref<Sprite>& star : stars) {
        star->Owner().SetActive(value);
    }
    LightFirst(ProgressManager::Instance()->GetWeaponLevel(currentWeaponType), stars, starColorUnlocked,
               starColorLocked);
}

std::array<TweenerBase*, 4> MatrixWeaponCell::MainTweens() const {
    return {tweenMainPosition, tweenMainRotation, tweenMainScale, tweenMainColor};
}

void MatrixWeaponCell::Show() {
    for (TweenerBase* const tween : MainTweens()) {
        tween->SetEndState();
    }
    // The delay grows with the distance from the centre, so the flashes spread outwards.
    tweenAdditive->SetEndState(showDelayAdditive);
}

void MatrixWeaponCell::Hide() { tweenMainColor->SetBeginState(); }

void MatrixWeaponCell::HideImmediately() {
    tweenMainColor->SetEnabled(false);
    tweenMainColor->SetBeginStateImmediately();
}

void MatrixWeaponCell::ShowCell() {
    for (TweenerBase* const tween : MainTweens()) {
        tween->SetEnabled(false);
        tween->SetEndStateImmediately();
    }
}

void MatrixWeaponCell::Wave(const MatrixWeaponCell& centralCell) {
    if (this == &centralCell) {
        SetIsAvailable(true);
    }
    // Comes after SetIsAvailable so that the jump to the end takes the new colour. Cells too far
    // away for the wave settle here as well.
    ShowCell();
    const Vector2 way = (currentPlace - centralCell.currentPlace) * Vector2(1, -1);
    // Falls with distance: two places away it is 0.5, which gives a scale of 1.25 and a push of
    // 30; at four places it is 0, and beyond that negative and skipped.
    const float strength = 1 - Length(way) / WAVE_MAX_INDEX;
    // The central cell is left out because its way has no length and so no direction to normalize.
    if (this != &centralCell && strength >= 0) {
        tweenWaveScale->beginScale = Vector3(1 + strength * WAVE_SCALE_COEFFICIENT);
        tweenWavePosition->endPosition = Vector3(Normalized(way) * WAVE_POSITION_COEFFICIENT * strength, 0);
        for (TweenerBase* const tween : std::initializer_list<TweenerBase*>{tweenWaveScale, tweenWavePosition}) {
            tween->SetBeginStateImmediately();
            tween->Play(true);
        }
    }
}
