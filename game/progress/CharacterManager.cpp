#include "CharacterManager.h"

#include "CustomDebug.h"
#include "Resources.h"

COMPONENT(CharacterManager);

template <class E>
static const SceneObject* Find(const std::string& folder, E type, E substitute) {
    const SceneObject* const known = Resources::Load<SceneObject>(folder + std::string(EnumToText(type)));
    if (known || type == substitute) {
        return known;
    }
    CustomDebug::LogWarning("There is no template {}{}", folder, EnumToText(type));
    return Find(folder, substitute, substitute);
}

const SceneObject* CharacterManager::TankByType(TankType type) const {
    return Find("templates/tanks/", type, TankType::Abrams);
}

const SceneObject* CharacterManager::WeaponByType(WeaponType type) const {
    return Find("templates/weapons/", type, WeaponType::BigShot);
}
