/*
 * Adds up the damage of each tank over a round and shows the sums as rows. Every hit with an owner
 * goes into that tank's entry; HandleRoundDamageInfo then takes the entries, fills the rows and
 * has the panel hide after a delay. Rows are hidden by a scale of zero, on enabling and whenever a
 * targeting state is left.
 */
#include "SharingDamageInfo.h"

#include "Level.h"
#include "Mine.h"
#include "Scheduler.h"
#include "Tank.h"
#include "WeaponGeneral.h"
#include "WeaponOnTerrainInfo.h"

COMPONENT(SharingDamageInfo);

void SharingDamageInfo::Describe(Fields& fields) {
    FIELDS(tweensControl, playersDamageInfoCells, names, damagePoints, icons, delayWhenInfoVisible);
}

void SharingDamageInfo::OnEnable() {
    Listen(Level::OnApplyHit, &SharingDamageInfo::Level_OnApplyHit);
    Listen(IBattle::OnLevelStateChanged, &SharingDamageInfo::Level_OnLevelStateChanged);
    HideRows();
}

void SharingDamageInfo::HideRows() {
    for (const Ref<SceneObject>& row : playersDamageInfoCells) {
        row->GetTransform().SetLocalScale(Vector3(0.0f));
    }
}

void SharingDamageInfo::Level_OnLevelStateChanged(LevelState, LevelState previousState) {
    if (IsTargetingState(previousState)) {
        HideRows();
    }
}

void SharingDamageInfo::Level_OnApplyHit(const AchivementInfo& hit) {
    Tank* const owner = hit.damageInfo.ownerTank;
    // A hit without an owner tank has no row to go to and is dropped.
    if (!owner) {
        return;
    }
    auto entry = std::ranges::find(playersRoundInfoDamage, owner,
                                   [](const PlayersDamageInfo& known) { return known.tank.Get(); });
    if (entry == playersRoundInfoDamage.end()) {
        // The icon is picked at a tank's first hit and stays, even if later hits come from another
        // weapon.
        std::string icon;
        if (hit.weapon) {
            icon = hit.weapon->IconSpriteName();
        } else if (hit.terrainWeaponInfo) {
            icon = hit.terrainWeaponInfo->iconSpriteName;
        } else if (hit.mine) {
            icon = hit.mine->IconSpriteName;
        }
        entry = playersRoundInfoDamage.insert(playersRoundInfoDamage.begin(), {owner, icon});
    }
    entry->damages += static_cast<float>(hit.damageHealthPoints);
}

void SharingDamageInfo::HandleRoundDamageInfo() {
    // Moving the list out leaves it empty, so the next round counts from zero and a second call
    // shows nothing.
    const std::vector<PlayersDamageInfo> damage = std::exchange(playersRoundInfoDamage, {});
    if (damage.empty()) {
        return;
    }
    // Tanks beyond the last row are left out: those whose first hit came earliest, as new entries
    // go in front.
    for (size_t i = 0; i < std::min(damage.size(), names.size()); ++i) {
        // A tank that is gone by now keeps its row and its sum, with an empty name.
        names[i]->text = damage[i].tank ? damage[i].tank->Nickname() : "";
        icons[i]->SetSprite(damage[i].weaponIconName);
        damagePoints[i]->text = fmt::format("{:.7g}", damage[i].damages);
        playersDamageInfoCells[i]->GetTransform().SetLocalScale(Vector3(1.0f));
    }
    tweensControl->Show([this] {
        Scheduler::CallMethodWithDelay(
            this, [this] { tweensControl->Hide(); }, delayWhenInfoVisible);
    });
}
