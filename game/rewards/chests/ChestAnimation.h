#pragma once

#include "ChestsType.h"
#include "EffectForEvent.h"
#include "RouletteReward.h"
#include "SkeletonAnimation.h"

// A chest of one kind. To open, a copy of it flies in front of the darkened screen and bursts; the wheel of prizes
// takes over from there.
class ChestAnimation : public Component {
public:
    void Describe(Fields& fields);

    // A copy of the chest of that kind.
    static ChestAnimation* Create(ChestsType type, Transform* parent);

    static inline Event<ChestsType> OnChestEnd;  // the player has what it held

    RouletteChestType rouletteType = RouletteChestType::Free;
    Ref<SkeletonAnimation> freeChestAnimation;
    float chestAnimationMovingDelay = 0.35f;  // seconds
    std::string openingSound;
    EffectType openEffect = EffectType::None;
    std::vector<EffectForEvent> effectsForEvent;  // of its skeleton

    ChestsType ChestType = ChestsType::None;

    void PlayChestAppearAnimation();
    // One from the player's stock, or a present. False while another one opens.
    bool PlayChestAnimation(bool isFromStock);

protected:
    void OnEnable() override;

private:
    void FreeChestAnimation_OnNotice(TrackEntry& entry, const std::string& notice);
    void FlyFrom(ChestAnimation& chest);
    void ShowPrizes();
    void FinishOpening();

    static inline Ref<ChestAnimation> openingCopy;
    Ref<ChestAnimation> original;  // of a copy
};
