/*
 * Shows one weapon card of a box, first as a closed pack and then opened. InitAndShow dresses the
 * card and keeps it at scale zero until its delay is over, when ComeOut moves and grows it into
 * place. Open works once, whoever calls it.
 */
#include "ChestWeaponCard.h"

#include "EffectManager.h"
#include "Scheduler.h"
#include "TweenPosition.h"
#include "TweenScale.h"

COMPONENT(ChestWeaponCard);

static constexpr float TRAIL_SECONDS = 5;
static constexpr float OPEN_EFFECT_SECONDS = 2;

void ChestWeaponCard::Describe(Fields& fields) {
    FIELDS(cardButton, openControl, weaponIconSprite, weaponNameLabel, rareSprite, topPackSprite, shadowPackSprite,
           bottomPackSprite, showDuration);
}

void ChestWeaponCard::OnEnable() { Listen(cardButton->OnClick, &ChestWeaponCard::CardButton_OnClick); }

void ChestWeaponCard::InitAndShow(const GUIWeapon& weapon, const Vector3& endPosition, float delay, bool isAdditional) {
    const std::string pack = isAdditional ? "card_pack_ad_" : "card_pack_basic_";
    topPackSprite->SetSprite(pack + "top");
    shadowPackSprite->SetSprite(pack + "shadow");
    bottomPackSprite->SetSprite(pack + "bottom");
    weaponIconSprite->SetSprite(weapon.weaponIconName);
    weaponNameLabel->text = weapon.weaponName;
    rareSprite->Owner().SetActive(weapon.priority != WeaponPriority::None);
    // Epic has its own pad; any other priority but None shares the plain one.
    rareSprite->SetSprite(weapon.priority == WeaponPriority::Epic ? "pad_card_rare_2" : "pad_card_rare");
    GetTransform().SetLocalScale(Vector3(0));
    Scheduler::CallMethodWithDelay(
        this, [=, this] { ComeOut(endPosition); }, delay);
}

void ChestWeaponCard::ComeOut(const Vector3& endPosition) {
    // Moving and growing take the same showDuration, so the card reaches its place at full size.
    TweenPosition::SetPosition(Owner(), endPosition, showDuration);
    TweenScale::SetScale(Owner(), Vector3(1), showDuration);
    EffectManager::Instance()->PlayEffectWith(EffectType::ChestCardTrail, &weaponIconSprite->GetTransform(),
                                              TRAIL_SECONDS, true);
}

void ChestWeaponCard::Open() {
    // BoxPopup calls this for all its cards on a close press, so a card that is already open must
    // not play its effect again.
    if (!std::exchange(isOpened, true)) {
        cardButton->SetEnabled(false);
        openControl->Show();
        EffectManager::Instance()->PlayEffectWith(EffectType::ChestCardOpen, &shadowPackSprite->GetTransform(),
                                                  OPEN_EFFECT_SECONDS, true);
    }
}
