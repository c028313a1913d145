/*
 * Fills a card from a weapon and the player's progress, and marks it when it is chosen. Init can
 * be called again for another weapon, since it replaces the texts, stars, bar and idle effect.
 */
#include "WeaponCard.h"

#include "ArrayExtention.h"
#include "EffectManager.h"
#include "PoolManager.h"
#include "ProgressManager.h"
#include "SpriteRow.h"

COMPONENT(WeaponCard);

void WeaponCard::Describe(Fields& fields) {
    FIELDS(weaponIcon, weaponNameLabel, weaponStars, starColorLocked, starColorUnlocked, progressBarSprite, cardsLabel,
           fxTransform, idleEffects, chosenSprite, shineSprite);
}

// The chosen one stands in front of the others.
void WeaponCard::ChooseCard(bool isNeedToChoose) {
    constexpr float NEARER = -5;
    for (SceneObject* const mark : {chosenSprite.Get(), shineSprite.Get()}) {
        if (mark) {
            mark->SetActive(isNeedToChoose);
        }
    }
    // Sets x and y to 0 too, so a card has to stand at its parent's origin.
    GetTransform().SetLocalPosition({0, 0, isNeedToChoose ? NEARER : 0});
    if (isNeedToChoose) {
        // Unchoosing raises no event, so a listener can unchoose other cards without setting off a
        // loop.
        OnCardClick(*this);
    }
}

void WeaponCard::Init(const GUIWeapon& weapon) {
    const ProgressManager& player = *ProgressManager::Instance();
    const int level = player.GetWeaponLevel(weapon.type);
    // A weapon that isn't opened shows no lit star, whatever its level.
    const int stars = Contains(player.OpenedWeapons(), weapon.type) ? level : 0;
    weaponIcon->SetSprite(weapon.weaponIconName);
    weaponNameLabel->text = weapon.weaponName;
    LightFirst(stars, weaponStars, starColorUnlocked, starColorLocked);
    const int cards = player.GetWeaponCardsCount(weapon.type);
    const int needed = weapon.UpgradeInfoByLevel(level + 1).EnoughCardCount;
    progressBarSprite->SetFillAmount(cards, needed);
    cardsLabel->text = weapon.IsMaxLevel() ? "ui.label.maxlevel" : fmt::format("{}/{}", cards, needed);

    // The old effect goes back before the next is fetched; otherwise effects would pile up with
    // each Init. A priority without an entry gets none.
    ObjectPoolHelper::ReturnToPool(fxIdle);
    const auto effect = idleEffects.find(weapon.priority);
    fxIdle = effect == idleEffects.end()
                 ? nullptr
                 : EffectManager::Instance()->PlayEffectWith(effect->second, fxTransform, false);
}
