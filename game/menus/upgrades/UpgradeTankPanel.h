#pragma once

#include "GUIWeaponUpgradeInfo.h"
#include "MainMenuPanel.h"

// The weapons of the tank in the garage, and the level of the tank itself: what can be upgraded, and for how much.
class UpgradeTankPanel : public MainMenuPanel {
public:
    void Describe(Fields& fields);

    std::vector<Ref<GUIWeaponUpgradeInfo>> weaponUpgradeInfos;
    Ref<UpgradeProgress> tankProgress;

protected:
    void OnEnable() override;
    void Enter(MainMenuState state) override;
    void Shown() override;

private:
    void ChestShopScreen_OnChestShopShowing(bool isShowing);
    void OpenTankArsenalMenu(TankType tankType);
    void InitUpgradeTankPlace();
    void UpgradeProgress_OnUpgrade();
    void ProgressManager_CoinsUpdate(bool) { InitUpgradeTankPlace(); }
};
