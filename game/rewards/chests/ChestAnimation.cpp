#include "ChestAnimation.h"

#include "AnimationProposalBase.h"
#include "AudioManager.h"
#include "GUIManager.h"
#include "MenuEvents.h"
#include "Resources.h"
#include "RouletteManager.h"
#include "Scheduler.h"
#include "TweenPosition.h"
#include "TweenScale.h"
#include "VibrationManager.h"

COMPONENT(ChestAnimation);

static constexpr float PRIZES_DELAY = 0.46f;  // seconds after the burst
static constexpr float FINISH_DELAY = 1.5f;
static constexpr float EFFECT_SECONDS = 2;

void ChestAnimation::Describe(Fields& fields) {
    FIELDS(rouletteType, freeChestAnimation, chestAnimationMovingDelay, openingSound, openEffect, effectsForEvent);
}

ChestAnimation* ChestAnimation::Create(ChestsType type, Transform* parent) {
    const auto* const original = Resources::Load<SceneObject>(fmt::format("templates/chests/{}", EnumToText(type)));
    ChestAnimation* const chest = original ? Clone(original->Get<ChestAnimation>(), parent) : nullptr;
    if (chest) {
        chest->ChestType = type;
    }
    return chest;
}

void ChestAnimation::OnEnable() { Listen(freeChestAnimation->OnNotice, &ChestAnimation::FreeChestAnimation_OnNotice); }

void ChestAnimation::PlayChestAppearAnimation() {
    freeChestAnimation->SetAnimation(0, "idle_jump", false);
    freeChestAnimation->AddAnimation(0, "idle", true);
}

// What it holds is decided first: from now on nothing can be lost.
bool ChestAnimation::PlayChestAnimation(bool isFromStock) {
    if (openingCopy ||
        !RouletteManager::Instance()->DecideChest(rouletteType, isFromStock ? ChestType : ChestsType::None)) {
        return false;
    }
    openingCopy = Clone(this, GUIManager::ChestTransform());
    openingCopy->FlyFrom(*this);
    if (!isFromStock) {
        AnimationProposalBase::OnChestOpened();  // like those that open in the menu
    }
    return true;
}

void ChestAnimation::FlyFrom(ChestAnimation& chest) {
    original = &chest;
    ChestType = chest.ChestType;
    Transform& transform = GetTransform();
    transform.SetPosition(chest.Position());
    transform.SetLocalScale(chest.GetTransform().Scale() / transform.Parent()->Scale());
    TweenPosition::SetPosition(Owner(), Vector3(0.0f), chestAnimationMovingDelay);
    TweenScale::SetScale(Owner(), Vector3(1), chestAnimationMovingDelay);
    freeChestAnimation->SetAnimation(0, "appear", false);
    freeChestAnimation->AddAnimation(0, "opening", false);
    chest.freeChestAnimation->Owner().SetActive(false);

    AudioManager::Instance()->PlaySingleAudioWithKey(openingSound);
    GUIManager::ShowBackScreen();
    MenuEvents::OnOpenChest(true);
}

void ChestAnimation::FreeChestAnimation_OnNotice(TrackEntry&, const std::string& notice) {
    EffectForEvent::Play(effectsForEvent, notice, EFFECT_SECONDS);
    VibrationManager::PlayVibration(VibrationType::ImpactLight);
    if (notice == "Open") {
        VibrationManager::PlayVibration(VibrationType::ImpactHeavy);
        EffectManager::Instance()->PlayEffectWith(openEffect, GUIManager::ChestTransform(), EFFECT_SECONDS, true);
        Scheduler::CallMethodWithDelay(this, &ChestAnimation::ShowPrizes, PRIZES_DELAY);
        Scheduler::CallMethodWithDelay(this, &ChestAnimation::FinishOpening, FINISH_DELAY);
    }
}

// Its shop may be gone by the time the player has everything.
void ChestAnimation::ShowPrizes() {
    RouletteManager::Instance()->ShowChest([chest = original, type = ChestType] {
        if (chest) {
            chest->freeChestAnimation->Owner().SetActive(true);
        }
        OnChestEnd(type);
    });
}

void ChestAnimation::FinishOpening() {
    GUIManager::HideBackScreen();
    MenuEvents::OnOpenChest(false);
    Destroy(&Owner());
}
