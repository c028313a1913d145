#pragma once

#include <map>

#include "EffectType.h"
#include "GUIWeapon.h"
#include "Sprite.h"
#include "SpriteProgressBar.h"
#include "SpriteTextMesh.h"

// Presents a weapon, and how far the player got with it. What is rare shines.
class WeaponCard : public Component {
public:
    void Describe(Fields& fields);

    Ref<Sprite> weaponIcon;
    Ref<SpriteTextMesh> weaponNameLabel;
    std::vector<Ref<Sprite>> weaponStars;
    Color starColorLocked;
    Color starColorUnlocked;
    Ref<SpriteProgressBar> progressBarSprite;
    Ref<SpriteTextMesh> cardsLabel;  // how many there are of those that the next level takes
    Ref<Transform> fxTransform;
    std::map<WeaponPriority, EffectType> idleEffects;
    Ref<SceneObject> chosenSprite, shineSprite;  // its frame and its shine while it is chosen; may be missing

    static inline Event<WeaponCard&> OnCardClick;  // one was chosen

    void Init(const GUIWeapon& weapon);
    void ChooseCard(bool isNeedToChoose);

private:
    Ref<SceneObject> fxIdle;
};
