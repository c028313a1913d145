#pragma once

#include <map>

#include "EffectType.h"
#include "GameState.h"
#include "SkeletonRenderer.h"

class GUIPopup;
enum class TankType;

// The large model of a tank outside of battles: in the garage, and in popups that celebrate. It drives in and out,
// fires when it is touched, and between that it idles in ways of its own.
class GarageTank : public Component {
public:
    struct Effect {
        void Describe(Fields& fields);

        std::vector<EffectType> types;
        Ref<Transform> place;
        float seconds = 5;  // until it goes back to the pool
    };

    void Describe(Fields& fields);

    Ref<SkeletonAnimation> tankAnimation;
    std::map<std::string, std::string> audioKeys;   // by animation
    std::map<std::string, Effect> effectsForEvent;  // by the notice of its skeleton
    std::map<std::string, Effect> idleEffects;      // by a name of their own; as long as it idles
    Color lockColor{0.35f, 0.31f, 0.44f};           // while it is gray

    // A copy of the type's own template.
    static GarageTank* Create(TankType type, Transform* parent);
    // The same in a popup, where it drives in at once.
    static GarageTank* CreateInPopup(TankType type, Transform* parent);

    // The selected one drives in, the others wait.
    void InitTank(TankType type, bool isSelectedTank);
    void InitTankOnGetWeaponPopup(TankType type, bool isSelectedTank);
    void StartAnimationGetWeapon();
    // Drives in, unless it is there already.
    void ShowTank();
    void HideTank();
    // Aside, and then it is hidden.
    void SlideOut(bool isLeft);
    // True lets it live again.
    void GrayTank(bool isEnable);
    void Battle();
    // Not again before the last shot is over.
    void Attack();
    // It was chosen, or bought.
    void Choose(bool isChoose);
    void PlayBuyEffect();
    // The tank of that type idles if the player may play it; all others come to rest.
    void EnableIdleAnimation(TankType type);
    void StopAnimation() { SetIsTankAnimationStopped(true); }
    void StopAudio();

    bool IsTankAnimationStopped() const { return tankAnimation->speed == 0; }
    void SetIsTankAnimationStopped(bool value) { tankAnimation->speed = value ? 0.0f : 1.0f; }
    void SetAnimationLayer(int layer);
    void SetAnimationOrder(int order);
    TankType CachedTankType() const { return cachedTankType; }

protected:
    void OnEnable() override;
    void OnDisable() override { StopAudio(); }

private:
    void TankAnimation_OnStart(TrackEntry& entry);
    void TankAnimation_OnEnd(TrackEntry& entry);
    void TankAnimation_OnComplete(TrackEntry& entry);
    void TankAnimation_OnNotice(TrackEntry& entry, const std::string& notice);
    void GUIPopup_OnShow(GUIPopup* /*popup*/) { StopAudio(); }
    void ProposalBase_OnProposalOpen() { StopAudio(); }
    void GameManager_OnGameStateChanged(GameState previous, GameState state);
    void MainMenuScreen_TankColliderClick();
    void ResultScreen_OnOpenChest(bool isOpen);
    void ChestShopScreen_OnChestShopShowing(bool isShowing);

    void Play(const std::string& animation, bool isHeard = true);
    void Wait();
    void StopIdleEffects();
    bool MayBeHeard() const;

    TankType cachedTankType{};
    bool isNeedIdle = false;  // goes on after what it does now
    bool isSilent = false;    // what begins now has no sound
    bool isOpenedResultChest = false;
    bool isChestShopShowing = false;
    std::string playedAudioKey;
    std::vector<Ref<SceneObject>> tankEffects;  // while it idles
};
