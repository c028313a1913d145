/*
 * Finds templates and emoji by putting the name of a type behind a folder. Tanks and weapons go
 * through Find, which falls back to a substitute, while HasWeapon and the emoji look only for the
 * type's own.
 */
#include "CharacterManager.h"

#include "CustomDebug.h"
#include "Resources.h"
#include "TankType.h"
#include "WeaponType.h"

COMPONENT(CharacterManager);

static const std::string TANKS = "templates/tanks/";
static const std::string WEAPONS = "templates/weapons/";

template <class E>
static const SceneObject* Load(const std::string& folder, E type) {
    return Resources::Load<SceneObject>(folder + std::string(EnumToText(type)));
}

// The second call has the substitute as its type, so it ends there, with null if even that has no
// template.
template <class E>
static const SceneObject* Find(const std::string& folder, E type, E substitute) {
    const SceneObject* const known = Load(folder, type);
    if (known || type == substitute) {
        return known;
    }
    CustomDebug::LogWarning("There is no template {}{}", folder, EnumToText(type));
    return Find(folder, substitute, substitute);
}

const SceneObject* CharacterManager::TankByType(TankType type) const { return Find(TANKS, type, TankType::Abrams); }

const SceneObject* CharacterManager::WeaponByType(WeaponType type) const {
    return Find(WEAPONS, type, WeaponType::BigShot);
}

SkeletonDataAsset* CharacterManager::EmojiByTankType(TankType type) const {
    return Resources::Load<SkeletonDataAsset>(fmt::format("skeletons/emoji/{}", EnumToText(type)));
}

// Asks Load, as Find would return the big shot and make every weapon seem to have a template.
bool CharacterManager::HasWeapon(WeaponType type) const { return Load(WEAPONS, type) != nullptr; }
