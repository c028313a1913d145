#pragma once

#include "BattleScreen.h"

// What the battle screens without an aim stick share: the player pulls on the tank as on a slingshot, and the button in
// the corner leads straight out of the battle. What is otherwise the aim stick lies over the tank.
class SlingScreen : public BattleScreen {
public:
    void Describe(Fields& fields);

    Ref<Sprite> aimBand;             // from the tank to the knob
    Ref<WeaponSlot> equippedWeapon;  // on the weapon button

    bool HasHealthBars() const override { return false; }
    void SetWeaponName(const std::string& name) override;
    void InitHUDWithNicknames(const std::string&, const std::string&) override {}  // names stand over the tanks
    void EnableDisabledFireButtons(bool) override {}

protected:
    void Awake() override;
    void LateUpdate() override;

    TouchType TouchTypeAt(Vector2 place) override;
    void ShowAim(const AimStick::Step& step) override;
    void MenuButton_OnClick() override;
    // Not online: there are no messages for this way to steer.
    bool CanControl() const override;

    // Of what the battle shows there.
    Vector2 PlaceInBattle(Vector3 position) const;
};
