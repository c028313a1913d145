/*
 * Shows a tank by its skeleton and switches it between idling, shooting and driving off. InitTank
 * picks the skeleton by type and side, and the other two methods then play animations on track 0.
 */
#include "GarageTank.h"

#include "AudioManager.h"
#include "Resources.h"

COMPONENT(GarageTank);

void GarageTank::Describe(Fields& fields) { FIELDS(tankAnimation, leaveTween); }

void GarageTank::InitTank(TankType tankType, bool isRival) {
    const std::string path = fmt::format("skeletons/{}/{}", isRival ? "rivals" : "tanks", EnumToText(tankType));
    // If the skeleton can't be loaded, the tank keeps its present look and animation.
    if (auto* const asset = Resources::Load<SkeletonDataAsset>(path)) {
        Ref(tankAnimation->Get<SkeletonRenderer>())->SetAsset(asset);
        tankAnimation->SetAnimation(0, "idle", true);
    }
}

// Not before the last shot is over.
void GarageTank::Attack() {
    const TrackEntry* const current = tankAnimation->Current(0);
    if (!current || current->animation->name != "shot") {
        tankAnimation->SetAnimation(0, "shot", false);
        // The looping idle waits behind the shot, so the tank comes to rest by itself, even when
        // it was moving before.
        tankAnimation->AddAnimation(0, "idle", true);
        AudioManager::Instance()->PlayAudioWithKey("WeaponShoot_CANNON_MEDIUM");
    }
}

void GarageTank::Battle() {
    tankAnimation->SetAnimation(0, "move", true);
    if (leaveTween) {
        leaveTween->Play(true);
    }
}
