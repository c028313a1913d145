#pragma once

#include "WeaponGeneral.h"

// A post on the ground that stands as long as one of its weapons is left.
class WeaponPost : public Component {
public:
    std::vector<Ref<WeaponGeneral>> activeWeapons;
    void RemoveWeapon(const WeaponGeneral& weapon);

    template <class Post>
    static Post* SetUp(const Ref<Post>& original, const WeaponGeneral& weapon, int surfacePoint) {
        return static_cast<Post*>(SetUpPost(original.Get(), weapon, surfacePoint));
    }

private:
    static WeaponPost* SetUpPost(const WeaponPost* original, const WeaponGeneral& weapon, int surfacePoint);
};
