#include "ResultChest.h"

#include "AudioManager.h"
#include "EffectManager.h"
#include "GUIManager.h"
#include "MenuEvents.h"
#include "PoolManager.h"
#include "Scheduler.h"
#include "TweenPosition.h"
#include "TweenScale.h"
#include "VibrationManager.h"

COMPONENT(ResultChest);

static const std::string JUMP = "idle_jump";

void ResultChest::Describe(Fields& fields) {
    GUIControl::Describe(fields);
    FIELDS(chestAnimation, leftSparks, rightSparks, freeChestJumpDelay, chestAnimationMovingDelay);
}

void ResultChest::OnEnable() {
    Listen(chestAnimation->OnNotice, &ResultChest::ChestAnimation_OnNotice);
    Listen(chestAnimation->OnEnd, &ResultChest::ChestAnimation_OnEnd);
}

void ResultChest::BeginShow(Callback onFinished, bool immediately, float delay) {
    GUIControl::BeginShow(std::move(onFinished), immediately, delay);
    Jump();
    if (!fxChestEffect) {
        fxChestEffect = EffectManager::Instance()->PlayEffectWith(EffectType::ChestRegularIdle, &GetTransform(), false);
    }
}

// Below the root of the interface it outlives the screen.
void ResultChest::OnDestroy() {
    if (chestAnimation) {
        Destroy(&chestAnimation->Owner());
    }
}

void ResultChest::Jump() {
    if (!isOpening) {
        chestAnimation->SetAnimation(0, JUMP, false);
    }
}

void ResultChest::ChestAnimation_OnEnd(TrackEntry& entry) {
    if (entry.animation->name == JUMP) {
        Scheduler::CallMethodWithDelay(this, &ResultChest::Jump, freeChestJumpDelay);
    }
}

void ResultChest::Open(Callback callback) {
    isOpening = true;
    onLidUp = std::move(callback);
    ObjectPoolHelper::ReturnToPool(fxChestEffect);

    SceneObject& chest = chestAnimation->Owner();
    chest.GetTransform().SetParent(GUIManager::ChestTransform());
    TweenPosition::SetPosition(chest, Vector3(0), chestAnimationMovingDelay);
    TweenScale::SetScale(chest, Vector3(1), chestAnimationMovingDelay);
    chestAnimation->SetAnimation(0, "appear", false);
    chestAnimation->AddAnimation(0, "opening", false);
    AudioManager::Instance()->PlaySingleAudioWithKey("GOLD_CHEST");
    GUIManager::ShowBackScreen();
    MenuEvents::OnOpenChest(true);
}

void ResultChest::ChestAnimation_OnNotice(TrackEntry&, const std::string& notice) {
    constexpr float SPARKS_DURATION = 2;
    if (notice == "Open") {
        StartRoutine(LiftLid());
    } else {
        const bool isLeft = notice == "Locker_left";
        EffectManager::Instance()->PlayEffectWith(isLeft ? EffectType::ChestSparksLeft : EffectType::ChestSparksRight,
                                                  isLeft ? leftSparks : rightSparks, SPARKS_DURATION, true);
        VibrationManager::PlayVibration(VibrationType::ImpactLight);
    }
}

Routine ResultChest::LiftLid() {
    constexpr float SHINE_DURATION = 2;
    constexpr float UNTIL_LID_IS_UP = 0.46f;
    constexpr float UNTIL_OTHERS_HAVE_TAKEN_OVER = 1.04f;
    VibrationManager::PlayVibration(VibrationType::ImpactHeavy);
    EffectManager::Instance()->PlayEffectWith(EffectType::ChestOpenSilver, GUIManager::ChestTransform(), SHINE_DURATION,
                                              true);
    co_await Seconds(UNTIL_LID_IS_UP);
    chestAnimation->Owner().SetActive(false);
    onLidUp();
    co_await Seconds(UNTIL_OTHERS_HAVE_TAKEN_OVER);
    EndOpening();
}

void ResultChest::EndOpening() {
    if (std::exchange(isOpening, false) && GUIManager::InstanceIfExist()) {
        GUIManager::HideBackScreen();
        MenuEvents::OnOpenChest(false);
    }
}
