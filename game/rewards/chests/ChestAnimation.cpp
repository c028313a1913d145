/*
 * Opens a chest by means of a copy of itself. PlayChestAnimation has the contents decided, then
 * Open clones the chest, hides the original's skeleton and lets the copy fly from the original's
 * position. The copy's skeleton notices do the rest: at "Open" it schedules the callback that
 * brings up the wheel, and its own end. One static reference to the copy is shared by all chests,
 * so PlayChestAnimation refuses while any of them is opening.
 */
#include "ChestAnimation.h"

#include "AudioManager.h"
#include "GUIManager.h"
#include "MenuEvents.h"
#include "PoolManager.h"
#include "Resources.h"
#include "RouletteManager.h"
#include "Scheduler.h"
#include "TweenPosition.h"
#include "TweenScale.h"
#include "VibrationManager.h"

COMPONENT(ChestAnimation);

static constexpr float LID_DELAY = 0.46f;  // seconds after the burst
static constexpr float EFFECT_SECONDS = 2;

void ChestAnimation::Describe(Fields& fields) {
    FIELDS(rouletteType, freeChestAnimation, chestAnimationMovingDelay, openingSound, openEffect, effectTransform,
           effectsForEvent);
}

ChestAnimation* ChestAnimation::Create(ChestsType type, Transform* parent) {
    const auto* const original = Resources::Load<SceneObject>(fmt::format("templates/chests/{}", EnumToText(type)));
    // A missing template gives null, which goes back to the caller.
    ChestAnimation* const chest = original ? Clone(original->Get<ChestAnimation>(), parent) : nullptr;
    if (chest) {
        chest->ChestType = type;
    }
    return chest;
}

void ChestAnimation::OnEnable() {
    Listen(freeChestAnimation->OnEnd, &ChestAnimation::FreeChestAnimation_OnEnd);
    Listen(freeChestAnimation->OnNotice, &ChestAnimation::FreeChestAnimation_OnNotice);
}

void ChestAnimation::PlayChestAppearAnimation() {
    freeChestAnimation->SetAnimation(0, "idle_jump", false);
    freeChestAnimation->AddAnimation(0, "idle", true);
}

// What it holds is decided first: from now on nothing can be lost. Its shop may be gone by the time the player has
// everything.
bool ChestAnimation::PlayChestAnimation(bool isFromStock, const Callback& onFinished) {
    // The copy is checked first, so that a refused opening decides nothing. For a chest that isn't
    // from the stock, None is passed as the type.
    if (openingCopy ||
        !RouletteManager::Instance()->DecideChest(rouletteType, isFromStock ? ChestType : ChestsType::None)) {
        return false;
    }
    // The chest may be destroyed before the player is done, so its type is captured by value and
    // the chest itself as a Ref.
    Open([chest = Ref(this), type = ChestType, onFinished] {
        RouletteManager::Instance()->ShowChest([=] {
            if (chest) {
                chest->freeChestAnimation->Owner().SetActive(true);
            }
            OnChestEnd(type);
            if (onFinished) {
                onFinished();
            }
        });
    });
    return true;
}

void ChestAnimation::Open(Callback callback, Transform* place) {
    openingCopy = Clone(this, place ? place : GUIManager::ChestTransform());
    // The callback belongs to the copy, since it is the copy that receives the notices of the
    // opening.
    openingCopy->onLidUp = std::move(callback);
    openingCopy->FlyFrom(*this);
    freeChestAnimation->Owner().SetActive(false);
    GUIManager::ShowBackScreen();
    MenuEvents::OnOpenChest(true);
}

void ChestAnimation::FlyFrom(const ChestAnimation& chest) {
    Transform& transform = GetTransform();
    transform.SetPosition(chest.Position());
    // Makes the copy start at the size of the original under its new parent: a scale of 2 under a
    // parent of 4 becomes 0.5. The tweens then bring it to the parent's origin and to scale 1.
    transform.SetLocalScale(chest.GetTransform().Scale() / transform.Parent()->Scale());
    TweenPosition::SetPosition(Owner(), Vector3(0.0f), chestAnimationMovingDelay);
    TweenScale::SetScale(Owner(), Vector3(1), chestAnimationMovingDelay);
    freeChestAnimation->Owner().SetActive(true);  // the chest itself may be away already
    freeChestAnimation->SetAnimation(0, "appear", false);
    freeChestAnimation->AddAnimation(0, "opening", false);
    AudioManager::Instance()->PlaySingleAudioWithKey(openingSound);
}

void ChestAnimation::FreeChestAnimation_OnEnd(TrackEntry& entry) {
    if (entry.animation->name == "appear" && effectTransform) {
        // This effect gets no duration; it is kept in shine until FinishOpening returns it to the
        // pool.
        shine = EffectManager::Instance()->PlayEffectWith(EffectType::ChestCrystalShineIdle, effectTransform, false);
    }
}

void ChestAnimation::FreeChestAnimation_OnNotice(TrackEntry& entry, const std::string& notice) {
    // Each notice may have effects of its own and gives a light vibration; "Open" adds the heavy
    // one.
    EffectForEvent::Play(effectsForEvent, notice, EFFECT_SECONDS);
    VibrationManager::PlayVibration(VibrationType::ImpactLight);
    if (notice == "Open") {
        VibrationManager::PlayVibration(VibrationType::ImpactHeavy);
        EffectManager::Instance()->PlayEffectWith(openEffect, GetTransform().Parent(), EFFECT_SECONDS, true);
        Scheduler::CallMethodWithDelay(this, onLidUp, LID_DELAY);
        // The copy lasts for the rest of the animation: with a duration of 2 seconds and the
        // notice at 0.8, another 1.2.
        Scheduler::CallMethodWithDelay(this, &ChestAnimation::FinishOpening, entry.animation->duration - entry.time);
    }
}

void ChestAnimation::FinishOpening() {
    GUIManager::HideBackScreen();
    MenuEvents::OnOpenChest(false);
    // Goes back before the copy is destroyed, as the reference to it is a field of the copy.
    ObjectPoolHelper::ReturnToPool(shine);
    Destroy(&Owner());
}
