#pragma once

#include "SingletonComponent.h"
#include "SkeletonDataAsset.h"

enum class TankType;
enum class WeaponType;

// The templates of battles: templates/tanks and templates/weapons hold one for each type, named after it.
class CharacterManager : public SingletonComponent<CharacterManager> {
public:
    // Without a template of their own, tanks are Abrams and weapons big shots.
    const SceneObject* TankByType(TankType type) const;
    const SceneObject* WeaponByType(WeaponType type) const;
    bool HasWeapon(WeaponType type) const;
    // The driver who makes a tank's faces: skeletons/emoji holds those that have one of their own. None for all others.
    SkeletonDataAsset* EmojiByTankType(TankType type) const;
};
