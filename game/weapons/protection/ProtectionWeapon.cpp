/*
 * Does all its work at launch: the subclass hook runs before destruction is requested.
 */
#include "ProtectionWeapon.h"

void ProtectionWeapon::StartMovingAction() {
    WeaponGeneral::StartMovingAction();
    IsDisablePhysic = true;
    SetDefenseProtocolOnTank();
    SetIsNeedDestroy(true);
}
