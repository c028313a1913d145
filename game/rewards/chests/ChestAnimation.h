#pragma once

#include "ChestsType.h"
#include "EffectForEvent.h"
#include "RouletteReward.h"
#include "SkeletonAnimation.h"

// A chest of one kind. To open, a copy of it flies in front of the darkened screen and bursts; the wheel of prizes
// takes over from there.
class ChestAnimation : public Component {
public:
    using Callback = std::function<void()>;

    void Describe(Fields& fields);

    // A copy of the chest of that kind.
    static ChestAnimation* Create(ChestsType type, Transform* parent);

    static inline Event<ChestsType> OnChestEnd;  // the player has what one of the shop held

    RouletteChestType rouletteType = RouletteChestType::Free;
    Ref<SkeletonAnimation> freeChestAnimation;
    float chestAnimationMovingDelay = 0.35f;  // seconds
    std::string openingSound;
    EffectType openEffect = EffectType::None;
    Ref<Transform> effectTransform;               // where one shines until its lid is up; may be missing
    std::vector<EffectForEvent> effectsForEvent;  // of its skeleton

    ChestsType ChestType = ChestsType::None;

    void PlayChestAppearAnimation();
    // One from the player's stock, or a present. Calls back when the player has everything. False while another one
    // opens.
    bool PlayChestAnimation(bool isFromStock, const Callback& onFinished = {});
    // Calls back when the lid is up, for whoever has decided what it holds. The chest itself stays away. Without a
    // place, the copy flies to that beside the wheel.
    void Open(Callback onLidUp, Transform* place = nullptr);

protected:
    void OnEnable() override;

private:
    void FreeChestAnimation_OnEnd(TrackEntry& entry);
    void FreeChestAnimation_OnNotice(TrackEntry& entry, const std::string& notice);
    void FlyFrom(const ChestAnimation& chest);
    void FinishOpening();

    static inline Ref<ChestAnimation> openingCopy;
    Callback onLidUp;  // of a copy
    Ref<SceneObject> shine;
};
