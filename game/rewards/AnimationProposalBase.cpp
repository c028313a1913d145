/*
 * Runs the opening of an offer's chest, from its idle pose to the prize and back. OpenProposal
 * darkens the screen, blocks input, queues the animations and has the prize decided at once. The
 * notices of the skeleton then drive the rest: sparks, and the burst, which schedules both the
 * wheel and the end of the opening. When the prize has been shown, FinishRoulette puts the chest
 * back. A type that is missing from the table of openings plays its animation too, but gets no
 * prize and no wheel.
 */
#include "AnimationProposalBase.h"

#include "AudioManager.h"
#include "EffectManager.h"
#include "GUIManager.h"
#include "GameManager.h"
#include "ProgressManager.h"
#include "ProposalManager.h"
#include "Scheduler.h"

COMPONENT(AnimationProposalBase);

namespace {

constexpr float EFFECT_DURATION = 2;
constexpr float FINISH_DELAY = 1.5f;
constexpr Vector3 OPEN_PLACE{0, 0, -100};

// How the chests that hold prizes burst.
struct Opening {
    ProposalType type;
    EffectType effect;
};
constexpr Opening OPENINGS[] = {
    {ProposalType::TimerChest, EffectType::ChestOpenSilver},
    {ProposalType::VideoChest, EffectType::ChestOpenSilver},
    {ProposalType::DailyChest, EffectType::ChestOpenGold},
    {ProposalType::ChestOfCoins, EffectType::ChestOpenGold},
};

const Opening* OpeningOf(ProposalType type) {
    const auto* const found = std::ranges::find(OPENINGS, type, &Opening::type);
    // Null marks a type whose chest holds no prizes; OpenProposal and Burst both branch on it.
    return found == std::end(OPENINGS) ? nullptr : found;
}

}  // namespace

void AnimationProposalBase::Describe(Fields& fields) {
    ProposalBase::Describe(fields);
    FIELDS(chestAnimation, chestFxTransform, leftChestSparksFxTransform, rightChestSparksFxTransform, chestTween,
           chestControl, chestRootTransform, backEffectsTemplate, delayForGoToRoulette, returnGameState);
}

void AnimationProposalBase::OnEnable() {
    if (chestAnimation) {
        Listen(chestAnimation->OnNotice, &AnimationProposalBase::ChestAnimation_OnNotice);
    }
}

void AnimationProposalBase::Start() {
    ProposalBase::Start();
    // At this first call fxChest doesn't exist yet, which is why SetStartParameters checks for it;
    // later calls switch it on again after an opening has hidden it.
    SetStartParameters();
    fxChest = Clone(backEffectsTemplate, chestFxTransform);
}

void AnimationProposalBase::SetStartParameters() {
    // The state is reset before the check for a chest, so offers without one clear it too.
    ProposalManager::Instance()->CurrentState = ProposalState::None;
    if (!chestAnimation) {
        return;
    }
    chestAnimation->SetAnimation(0, CHEST_ANIMATION_IDLE_NAME, true);
    chestAnimation->GetTransform().SetLocalPosition(Vector3(0));
    chestTween->beginTransform = chestRootTransform;
    chestTween->endTransform = GUIManager::ChestTransform();
    chestControl->HideImmediately();
    if (fxChest) {
        fxChest->SetActive(true);
    }
}

void AnimationProposalBase::OpenProposal() {
    ProposalBase::OpenProposal();
    if (!chestAnimation) {
        return;
    }
    ProposalManager::Instance()->CurrentState = ProposalState::Open;
    const Opening* const opening = OpeningOf(type);
    if (fxChest) {
        fxChest->SetActive(false);
    }
    // From here on FinishOpening has something to undo: the dark screen and the blocked input.
    isOpening = true;
    GUIManager::ShowBackScreen();
    GUIManager::InputDisable(this);
    chestAnimation->GetTransform().SetLocalPosition(OPEN_PLACE);
    chestControl->Show();
    chestAnimation->SetAnimation(0, CHEST_ANIMATION_APPEAR_NAME, false);
    // Queued behind the first animation on the same track, so the chest opens when it has
    // appeared.
    chestAnimation->AddAnimation(0, CHEST_ANIMATION_OPEN_NAME, false);
    if (opening) {
        // Stays alive to the end of the block, around the prize decision and the change of the
        // video chest's flag.
        const CustomPrefs::Together together;
        OnChestOpened();
        decidePrize(type);
        if (type == ProposalType::TimerChest || type == ProposalType::VideoChest) {
            // The free chest leaves one for a video behind.
            ProgressManager::Instance()->SetIsNeedShowVideoChest(type == ProposalType::TimerChest);
        }
        AudioManager::Instance()->PlaySingleAudioWithKey("BLUE_CHEST");
    }
}

// Notices with other names are ignored. Without the open notice neither the wheel nor the
// scheduled end would follow.
void AnimationProposalBase::ChestAnimation_OnNotice(TrackEntry&, const std::string& notice) {
    if (notice == CHEST_EVENT_LEFT_SPARK_NAME) {
        PlaySparks(EffectType::ChestSparksLeft, leftChestSparksFxTransform);
    } else if (notice == CHEST_EVENT_RIGHT_SPARK_NAME) {
        PlaySparks(EffectType::ChestSparksRight, rightChestSparksFxTransform);
    } else if (notice == CHEST_EVENT_OPEN_NAME) {
        Burst();
    }
}

void AnimationProposalBase::PlaySparks(EffectType effect, Transform* place) {
    EffectManager::Instance()->PlayEffectWith(effect, place, EFFECT_DURATION, true);
    VibrationManager::PlayVibration(VibrationType::ImpactLight);
}

void AnimationProposalBase::Burst() {
    if (const Opening* const opening = OpeningOf(type)) {
        SceneObject* const effect = EffectManager::Instance()->PlayEffectWith(
            opening->effect, GUIManager::ChestTransform(), EFFECT_DURATION, true);
        if (effect && chestFxTransform) {
            // The effect hangs on the GUI's chest transform, but has to burst where the chest's
            // own effects are.
            effect->GetTransform().SetPosition(chestFxTransform->Position());
        }
        // With the default delay the wheel is called after 0.46 seconds, while the dark screen
        // stays until 1.5 seconds after the burst.
        Scheduler::CallMethodWithDelay(this, &AnimationProposalBase::GoToRoulette, delayForGoToRoulette);
    }
    VibrationManager::PlayVibration(VibrationType::ImpactHeavy);
    Scheduler::CallMethodWithDelay(this, &AnimationProposalBase::FinishOpening, FINISH_DELAY);
}

void AnimationProposalBase::GoToRoulette() {
    chestAnimation->Owner().SetActive(false);
    // The prize may take longer than this offer lives, so the callback holds a Ref and does
    // nothing once the offer is gone.
    showPrize([self = Ref(this)] {
        if (self) {
            self->FinishRoulette();
        }
    });
}

void AnimationProposalBase::FinishRoulette() {
    // GoToRoulette switched the chest off; it is active again before its idle animation is set.
    chestAnimation->Owner().SetActive(true);
    SetStartParameters();
    if (type == ProposalType::DailyChest) {
        GameManager::Instance()->SetCurrentGameState(returnGameState);
    }
}

void AnimationProposalBase::FinishOpening() {
    // Both the scheduled call and OnDisable come here. The exchange lets the first one through and
    // turns the second away, so the event, the screen and the input are handled once for each
    // opening, even if the offer is disabled halfway.
    if (!std::exchange(isOpening, false)) {
        return;
    }
    ChestOpeningFinished();
    GUIManager::HideBackScreen();
    GUIManager::InputEnable(this);
}
