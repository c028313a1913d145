#pragma once

#include <map>

#include "ChestsType.h"
#include "GUITank.h"
#include "GUIWeapon.h"
#include "Sprite.h"
#include "SpriteTextMesh.h"

enum class TankOfferItemType { None = 0, Gems = 1, Coins = 2, Tank = 3, Weapon = 4, Chest = 5 };

// A card with one part of a tank's bundle: what it is, and how many of it.
class TankOfferItem : public Component {
public:
    void Describe(Fields& fields);

    std::map<TankOfferItemType, Ref<SceneObject>> layouters;  // of which one is shown
    Ref<Sprite> tankSprite, weaponSprite;
    Ref<Transform> chestRoot;
    Ref<SpriteTextMesh> counterLabel;

    void InitTankLayouter(const GUITank& tank, int cards);
    void InitWeaponLayouter(const GUIWeapon& weapon, int cards);
    void InitChestLayouter(ChestsType chest, int count);
    void InitCoinsLayouter(int count) { Init(TankOfferItemType::Coins, std::to_string(count)); }
    void InitGemsLayouter(int count) { Init(TankOfferItemType::Gems, std::to_string(count)); }

private:
    void Init(TankOfferItemType type, const std::string& counter);
};
