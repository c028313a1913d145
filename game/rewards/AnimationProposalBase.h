#pragma once

#include "EffectType.h"
#include "GUIControl.h"
#include "GameState.h"
#include "ProposalBase.h"
#include "SkeletonAnimation.h"
#include "TweenTransform.h"

// An offer whose chest opens on the spot: it flies before the darkened screen, bursts, and hands over to the wheel of
// prizes. Then it is back in its place.
class AnimationProposalBase : public ProposalBase {
public:
    static constexpr const char* CHEST_ANIMATION_IDLE_NAME = "idle";
    static constexpr const char* CHEST_ANIMATION_OPEN_NAME = "opening";
    static constexpr const char* CHEST_ANIMATION_APPEAR_NAME = "appear";
    static constexpr const char* CHEST_EVENT_OPEN_NAME = "Open";
    static constexpr const char* CHEST_EVENT_LEFT_SPARK_NAME = "Locker_left";
    static constexpr const char* CHEST_EVENT_RIGHT_SPARK_NAME = "Locker_right";

    void Describe(Fields& fields);

    static inline Event<> OnChestOpened;  // one that holds prizes begins to open
    static inline Event<> ChestOpeningFinished;
    // The wheel lies above. It decides at the first touch, so that nothing is lost when the game ends before it turns;
    // then it shows the prize, and calls back when that is in the player's hands.
    using Callback = GUIControl::Callback;
    static inline std::function<void(ProposalType)> decidePrize = [](ProposalType) {};
    static inline std::function<void(Callback)> showPrize = [](const Callback& onFinished) { onFinished(); };

    Ref<SkeletonAnimation> chestAnimation;
    Ref<Transform> chestFxTransform;
    Ref<Transform> leftChestSparksFxTransform, rightChestSparksFxTransform;
    Ref<TweenTransform> chestTween;
    Ref<GUIControl> chestControl;       // carries the chest by that tween
    Ref<Transform> chestRootTransform;  // its place in the offer
    Ref<SceneObject> backEffectsTemplate;
    float delayForGoToRoulette = 0.46f;  // seconds after the lid has burst
    GameState returnGameState = GameState::Menu;

    void OpenProposal() override;
    virtual void SetStartParameters();

protected:
    void OnEnable() override;
    void Start() override;
    void OnDisable() override { FinishOpening(); }

private:
    void ChestAnimation_OnNotice(TrackEntry& entry, const std::string& notice);
    void PlaySparks(EffectType effect, Transform* place);
    void Burst();
    void GoToRoulette();
    void FinishRoulette();
    void FinishOpening();

    Ref<SceneObject> fxChest;
    bool isOpening = false;  // before the darkened screen
};
