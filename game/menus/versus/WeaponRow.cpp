/*
 * Moves one side's weapon icons through their stages: laid in a row, put out of the window, flown
 * in, flown out and dropped into a tank. Fill makes the cells that the other methods work on, and
 * each cell remembers its resting place, from which the ways in and out are measured. Tweens run
 * on by themselves, so the steps are timed by fixed delays that have to match the flight
 * durations.
 */
#include "WeaponRow.h"

#include "AimCircle.h"
#include "AudioManager.h"
#include "ContentManager.h"
#include "EffectManager.h"
#include "GUIManager.h"
#include "IBattleCamera.h"
#include "Scheduler.h"
#include "Tank.h"
#include "TweenPosition.h"
#include "VibrationManager.h"

COMPONENT(WeaponRow);

static constexpr float FLIGHT_DURATION = 0.25f;

void WeaponRow::Describe(Fields& fields) { FIELDS(weaponCellTemplate, interval, wayOut, nameLabel, nameTween); }

void WeaponRow::Fill(const WeaponBar& weapons) {
    for (size_t i = 0; i < weapons.size(); ++i) {
        if (const GUIWeapon* const weapon = ContentManager::Instance()->GetWeaponByType(weapons[i]->type)) {
            Sprite* const sprite = Clone(&*weaponCellTemplate, &GetTransform());
            sprite->SetSprite(weapon->weaponIconName);
            // Counted by the weapon's index, not by the number of cells. If weapon 1 of three is
            // unknown, weapon 2 still lies at 2 × 132 = 264, though it is cell 1.
            const Vector3 place{interval * static_cast<float>(i), 0, 0};
            sprite->GetTransform().SetLocalPosition(place);
            cells.push_back({sprite, weapon->weaponName, place});
        }
    }
}

void WeaponRow::ScatterImmediately() {
    for (const Cell& cell : cells) {
        cell.sprite->GetTransform().SetLocalPosition(cell.place + Vector3(0, wayOut, 0));
    }
}

void WeaponRow::FlyIn(size_t number) {
    if (number < cells.size()) {
        AudioManager::Instance()->PlayAudioWithKey("WEAPON_FLY_IN");
        TweenPosition::SetPosition(cells[number].sprite->Owner(), cells[number].place, FLIGHT_DURATION);
        // The delay equals the flight's duration, so Land runs on arrival. It doesn't check the
        // number again; the test above covers it.
        Scheduler::CallMethodWithDelay(
            this, [this, number] { Land(number); }, FLIGHT_DURATION);
    }
}

void WeaponRow::Land(size_t number) {
    constexpr float EFFECT_DURATION = 1;
    const Cell& cell = cells[number];
    EffectManager::Instance()->PlayEffectWith(EffectType::SelectWeapon, &cell.sprite->GetTransform(), EFFECT_DURATION,
                                              true);
    VibrationManager::PlayVibration(VibrationType::ImpactHeavy);
    auto* const bounce = cell.sprite->Get<TweenScale>();
    bounce->SetBeginStateImmediately();
    bounce->SetEndState();
    nameLabel->text = cell.name;
    Transform& label = nameLabel->GetTransform();
    // Only x follows the weapon; the label keeps its own height and depth.
    label.SetLocalPosition({cell.place.x, label.LocalPosition().y, label.LocalPosition().z});
    nameTween->SetBeginStateImmediately();
    nameTween->SetEndState();
}

void WeaponRow::HideName() { nameTween->SetBeginState(); }

Routine WeaponRow::FlyOut() {
    constexpr float PAUSE = 0.1f;
    HideName();
    // Icons leave 0.1 s apart but fly for 0.25 s, so up to three are in the air at once.
    for (const Cell& cell : cells) {
        AudioManager::Instance()->PlayAudioWithKey("WEAPON_FLY_OUT");
        TweenPosition::SetPosition(cell.sprite->Owner(), cell.place + Vector3(0, wayOut, 0), FLIGHT_DURATION);
        co_await Seconds(PAUSE);
    }
}

static void Load(Tank& tank) {
    AudioManager::Instance()->PlayAudioWithKey("WEAPON_FLY_IN_TANK");
    VibrationManager::PlayVibration(VibrationType::ImpactMedium);
    tank.BounceTank();
}

// It stops over the barrel, and shrinks into the tank from there.
Routine WeaponRow::Enter(Ref<Sprite> icon, Ref<Tank> tank) {
    constexpr float UNTIL_STOP = 0.3f, INTO_TANK = 0.2f;
    // The battle and the GUI have cameras of their own. The screen point is what they share, so
    // the tank's position goes through it into this row's space.
    const Vector3 pixel = IBattleCamera::Current()->GetCamera().WorldToScreen(tank->Position());
    const Vector2 place = XY(GetTransform().ToLocal(GUIManager::Instance()->guiCamera->ScreenToWorld(pixel)));
    const AimCircle* const aim = tank->AimCircle();
    const Vector2 stop = place + (aim ? XY(aim->weaponStopTransform->Position() - aim->Position()) : Vector2(0.0f));
    SceneObject& flying = icon->Owner();
    flying.GetTransform().SetLocalPosition(WithZ(place + Vector2(0, wayOut)));
    TweenPosition::SetPosition(flying, WithZ(stop), UNTIL_STOP);
    co_await Seconds(UNTIL_STOP);
    TweenPosition::SetPosition(flying, WithZ(place), INTO_TANK);
    TweenScale::SetScale(flying, Vector3(0, 0, 1), INTO_TANK);
    co_await Seconds(INTO_TANK / 2);
    // The tank may have gone during the 0.4 s since Enter began.
    if (tank) {
        Load(*tank);
    }
}

Routine WeaponRow::FlyToTank(Ref<Tank> tank) {
    constexpr float PAUSE = 0.2f;
    for (const Cell& cell : cells) {
        // Asked again before each icon, since the tank or the camera may vanish in the pause, and
        // Enter uses both without a check at its start.
        if (!tank || !IBattleCamera::Current()) {
            co_return;
        }
        // Not awaited: an icon needs 0.5 s to get in, but the next one sets out after 0.2 s.
        StartRoutine(Enter(cell.sprite, tank));
        co_await Seconds(PAUSE);
    }
}
