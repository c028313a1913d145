/*
 * Plays the large tank's animations and ties sounds, effects and vibration to them. An Init method
 * has to set cachedTankType first, since ShowTank, Choose and the check for sound rely on it. Play
 * puts an animation on track 0: its start may be heard, its end lines up a random idle, and its
 * completion switches the animation off unless isNeedIdle is set. A tank thus rests in two
 * separate ways, by a disabled animation or by speed 0, and whoever wakes it must undo the right
 * one.
 */
#include "GarageTank.h"

#include "ArrayExtention.h"
#include "AudioManager.h"
#include "ContentManager.h"
#include "EffectManager.h"
#include "GUIPopupManager.h"
#include "GameManager.h"
#include "LevelManager.h"
#include "MenuEvents.h"
#include "PoolManager.h"
#include "ProposalBase.h"
#include "SceneObjectExtension.h"
#include "TankType.h"
#include "TweenPosition.h"
#include "VibrationManager.h"

COMPONENT(GarageTank);

static const std::string IN = "in";
static const std::string OUT = "out";
static const std::string ATTACK = "attack";
static const std::string CHOOSE = "choose";
static const std::string IDLE = "idle";
static const std::vector<std::string> IDLES{IDLE, "idle_look", "gesture"};

static constexpr float TIME_AT_EDGE = 0.3f;  // seconds after which a tank that drives in comes into the picture

void GarageTank::Effect::Describe(Fields& fields) { FIELDS(types, place, seconds); }

void GarageTank::Describe(Fields& fields) { FIELDS(tankAnimation, audioKeys, effectsForEvent, idleEffects, lockColor); }

// Null when the type has no template. CreateInPopup passes that on, so callers of both have to
// check.
GarageTank* GarageTank::Create(TankType type, Transform* parent) {
    const auto* const original =
        Resources::Load<SceneObject>(fmt::format("templates/garage/tanks/{}", EnumToText(type)));
    return original ? Clone(original->Get<GarageTank>(), parent) : nullptr;
}

GarageTank* GarageTank::CreateInPopup(TankType type, Transform* parent) {
    GarageTank* const tank = Create(type, parent);
    if (tank) {
        tank->SetAnimationLayer(parent->Owner().layer);
        tank->InitTankOnGetWeaponPopup(type, true);
    }
    return tank;
}

void GarageTank::OnEnable() {
    Listen(tankAnimation->OnStart, &GarageTank::TankAnimation_OnStart);
    Listen(tankAnimation->OnEnd, &GarageTank::TankAnimation_OnEnd);
    Listen(tankAnimation->OnComplete, &GarageTank::TankAnimation_OnComplete);
    Listen(tankAnimation->OnNotice, &GarageTank::TankAnimation_OnNotice);
    Listen(GUIPopup::OnShow, &GarageTank::GUIPopup_OnShow);
    Listen(GameManager::OnGameStateChanged, &GarageTank::GameManager_OnGameStateChanged);
    Listen(MenuEvents::TankColliderClick, &GarageTank::MainMenuScreen_TankColliderClick);
    Listen(ProposalBase::OnProposalOpen, &GarageTank::ProposalBase_OnProposalOpen);
    Listen(MenuEvents::OnOpenChest, &GarageTank::ResultScreen_OnOpenChest);
    Listen(MenuEvents::OnChestShopShowing, &GarageTank::ChestShopScreen_OnChestShopShowing);
}

void GarageTank::InitTank(TankType type, bool isSelectedTank) {
    cachedTankType = type;
    if (isSelectedTank) {
        isNeedIdle = true;
        Play(IN, false);
    } else {
        Wait();
    }
    // The current tank idles even if another one is selected, which undoes Wait. If the player may
    // not play it, isNeedIdle is cleared instead, and the animation stops when it completes.
    if (type == LevelManager::Instance()->CurrentTankType()) {
        EnableIdleAnimation(type);
    }
}

void GarageTank::InitTankOnGetWeaponPopup(TankType type, bool isSelectedTank) {
    cachedTankType = type;
    if (isSelectedTank) {
        StartAnimationGetWeapon();
    } else {
        Wait();
    }
}

void GarageTank::StartAnimationGetWeapon() {
    isNeedIdle = true;
    tankAnimation->SetEnabled(true);
    Play(IN);
}

void GarageTank::ShowTank() {
    SceneObject& model = tankAnimation->Owner();
    // Read before the model is switched on, or the tank would seem to have been there all along.
    const bool wasAway = !model.IsActive();
    model.SetActive(true);
    // SlideOut leaves the tank aside, so the slide is set back to its start and stopped.
    if (auto* const slide = Get<TweenPosition>()) {
        slide->SetBeginStateImmediately();
        slide->SetEnabled(false);
    }
    SetIsTankAnimationStopped(false);
    EnableIdleAnimation(cachedTankType);
    tankAnimation->SetEnabled(true);
    // Must follow EnableIdleAnimation, which clears the flag for a tank that isn't available.
    isNeedIdle = true;  // also when it is still to be bought
    if (wasAway) {
        Play(IN);
        if (TrackEntry* const entry = tankAnimation->Current(0)) {
            entry->time = TIME_AT_EDGE;
        }
    } else if (tankAnimation->AnimationName() != IN) {
        // Only for a tank that was in view already; a drive still under way isn't cut short.
        Play(RandomObject(IDLES));
    }
}

void GarageTank::HideTank() {
    isNeedIdle = false;
    StopIdleEffects();
    StopAudio();
    tankAnimation->Owner().SetActive(false);
}

void GarageTank::SlideOut(bool isLeft) {
    constexpr float DISTANCE = 2000, DURATION = 0.4f;
    // Starts from the middle, wherever an earlier slide ended; to the left it goes to x = -2000.
    GetTransform().SetLocalPosition(Vector3(0.0f));
    TweenPosition::SetPosition(Owner(), {isLeft ? -DISTANCE : DISTANCE, 0, 0}, DURATION)->SetOnFinishedDelegate([this] {
        HideTank();
    });
}

void GarageTank::GrayTank(bool isEnable) {
    tankAnimation->Get<SkeletonRenderer>()->color = isEnable ? Color() : lockColor;
    // Speed 0 also makes MayBeHeard say no, so a gray tank starts no sounds.
    SetIsTankAnimationStopped(!isEnable);
}

void GarageTank::Battle() {
    SetIsTankAnimationStopped(false);
    Play(OUT, false);
}

void GarageTank::Attack() {
    if (tankAnimation->AnimationName() != ATTACK) {
        Play(ATTACK);
    }
}

void GarageTank::Choose(bool isChoose) {
    EnableIdleAnimation(cachedTankType);
    tankAnimation->SetEnabled(true);
    isNeedIdle = true;
    // Has to come before Play: at speed 0 the animation would begin unheard and stand still.
    GrayTank(true);
    Play(CHOOSE);
    EffectManager::Instance()->PlayEffectWith(isChoose ? EffectType::TankChoose : EffectType::TankBuy,
                                              &tankAnimation->GetTransform(), 1, true);
}

void GarageTank::PlayBuyEffect() {
    EffectManager::Instance()->PlayEffectWith(EffectType::TankBuy, &tankAnimation->GetTransform(), false);
}

void GarageTank::EnableIdleAnimation(TankType tankType) {
    isNeedIdle = tankType == cachedTankType && ContentManager::Instance()->IsAvailableTankForPlay(tankType);
    // The running animation isn't cut here: it plays to its end, where TankAnimation_OnComplete
    // switches it off.
    if (!isNeedIdle) {
        StopIdleEffects();
        return;
    }
    tankAnimation->SetEnabled(true);
    // Repeated calls are common, from ShowTank and Choose among others, and must not pile up a
    // second set of effects.
    if (tankEffects.empty()) {
        for (const auto& [name, effect] : idleEffects) {
            for (const EffectType type : effect.types) {
                tankEffects.emplace_back(EffectManager::Instance()->PlayEffectWith(type, effect.place, false));
            }
        }
    }
}

void GarageTank::StopIdleEffects() {
    // The list is emptied before the loop, so that each effect goes back to the pool just once.
    for (SceneObject* const effect : std::exchange(tankEffects, {})) {
        ObjectPoolHelper::ReturnToPool(effect);
    }
}

void GarageTank::SetAnimationLayer(int layer) {
    SetLayerRecursively(tankAnimation->Owner(), layer);
    // This also sets the order back to 0, so SetAnimationOrder has to be called afterwards.
    SetAnimationOrder(0);
}

void GarageTank::SetAnimationOrder(int order) { tankAnimation->Get<SkeletonRenderer>()->sortingOrder = order; }

// It is told to have begun inside of this call.
void GarageTank::Play(const std::string& animation, bool isHeard) {
    isSilent = !isHeard;
    tankAnimation->SetAnimation(0, animation, false);
    // Set back at once, so that idles lined up later can be heard even after a silent start.
    isSilent = false;
}

// Stands still in the first moment of some idle animation.
void GarageTank::Wait() {
    isNeedIdle = false;
    Play(RandomObject(IDLES), false);
    // The pose is applied by hand because the animation is disabled right after and won't do it
    // itself.
    tankAnimation->UpdatePose();
    tankAnimation->SetEnabled(false);
}

void GarageTank::TankAnimation_OnStart(TrackEntry& entry) {
    const auto sound = audioKeys.find(entry.animation->name);
    if (sound != audioKeys.end() && !isSilent && MayBeHeard()) {
        // Remembered so that StopAudio ends this sound and no other.
        playedAudioKey = sound->second;
        AudioManager::Instance()->PlayAudioWithKey(playedAudioKey);
    }
}

void GarageTank::TankAnimation_OnEnd(TrackEntry&) {
    StopAudio();
    // Keeps the track supplied: one idle follows another until isNeedIdle is cleared.
    tankAnimation->AddAnimation(0, RandomObject(IDLES), false);
}

void GarageTank::TankAnimation_OnComplete(TrackEntry&) {
    if (!isNeedIdle) {
        tankAnimation->SetEnabled(false);
    }
}

void GarageTank::TankAnimation_OnNotice(TrackEntry&, const std::string& notice) {
    if (const auto found = effectsForEvent.find(notice); found != effectsForEvent.end()) {
        const Effect& effect = found->second;
        for (const EffectType type : effect.types) {
            EffectManager::Instance()->PlayEffectWith(type, effect.place, effect.seconds, true);
        }
    }
    // Independent of the map above: a shot vibrates even if no effect is set for it.
    if (notice == "Fire") {
        VibrationManager::PlayVibration(VibrationType::ImpactHeavy);
    }
}

// Only the one in view, and not while something else has the player's ear.
bool GarageTank::MayBeHeard() const {
    const GameState state = GameManager::Instance()->CurrentGameState();
    // A tank shown in a popup is silent too, as long as a popup is active.
    return !IsTankAnimationStopped() && !GUIPopupManager::Instance()->ActivePopup() &&
           cachedTankType == LevelManager::Instance()->GarageSelectedTankType &&
           (state == GameState::Menu || state == GameState::Result) && !isOpenedResultChest && !isChestShopShowing;
}

void GarageTank::StopAudio() {
    // Taking the key out makes a second call do nothing. OnDisable comes here as well, perhaps
    // when AudioManager is already gone, hence InstanceIfExist.
    const std::string key = std::exchange(playedAudioKey, {});
    if (AudioManager* const audio = key.empty() ? nullptr : AudioManager::InstanceIfExist()) {
        audio->StopAudioWithKey(key);
    }
}

void GarageTank::GameManager_OnGameStateChanged(GameState previous, GameState state) {
    if (previous == GameState::Result) {
        Play(IDLE);
    } else if (state == GameState::ChestShop) {
        StopAudio();
    }
}

void GarageTank::MainMenuScreen_TankColliderClick() {
    // A resting tank has its animation disabled, and Attack doesn't enable it, so only an idling
    // one answers the touch.
    if (isNeedIdle) {
        Attack();
    }
}

void GarageTank::ResultScreen_OnOpenChest(bool isOpen) {
    // MayBeHeard reads this flag at the next start of an animation; a sound that was cut isn't
    // taken up again.
    isOpenedResultChest = isOpen;
    StopAudio();
}

void GarageTank::ChestShopScreen_OnChestShopShowing(bool isShowing) {
    isChestShopShowing = isShowing;
    if (isShowing) {
        StopAudio();
    }
}
