#pragma once

#include "GUIWeaponUpgradeInfo.h"
#include "MainMenuPanel.h"

// The weapons of the tank in the garage, and the level of the tank itself: what can be upgraded, and for how much.
class UpgradeTankPanel : public MainMenuPanel {
public:
    void Describe(Fields& fields);

    std::vector<Ref<GUIWeaponUpgradeInfo>> weaponUpgradeInfos;
    Ref<UpgradeProgress> tankProgress;
    Ref<SpriteUIItem> tankCollider;  // over the tank, which stands elsewhere than in other states

protected:
    void OnEnable() override;
    void Enter(MainMenuState state) override;
    void Shown() override;

private:
    void InitUpgradeTankPlace();
    void UpgradeProgress_OnUpgrade();
    void ProgressManager_CoinsUpdate(bool) { InitUpgradeTankPlace(); }
    void TankCollider_OnDown() { MenuEvents::TankColliderClick(); }
};
