/*
 * Shows short texts as banners and praise as skeleton animations. For a text, StartFeedback picks
 * the words, StartCustomFeedback resets the tweens and sets colours and times, and Show lets the
 * banner grow, for a fuel warning only after Blink. Once it has grown, a delayed Leave starts the
 * tweens of position and colour. The combo banner has its own tweens for scale and position but
 * shares the one for colour. The skeleton animations run apart from all this and share only
 * viewGeneralDuration.
 */
#include "PositiveFeedback.h"

#include "LocalisationManager.h"
#include "SkeletonAnimation.h"
#include "SlicedSprite.h"
#include "SpriteTextMesh.h"
#include "TweenColor.h"
#include "TweenPosition.h"
#include "TweenScale.h"

COMPONENT(PositiveFeedback);

void PositiveFeedback::Describe(Fields& fields) {
    FIELDS(feedbackLabel, tweenScale, tweenPosition, tweenColor, comboSceneObject, comboLabel, comboSliceSprite,
           tweenScaleCombo, tweenPositionCombo, generalBeginColor, generalEndColor, noFuelBeginColor, noFuelEndColor,
           startGeneralDuration, viewGeneralDuration, endGeneralDuration, startNoFuelDuration, viewNoFuelDuration,
           endNoFuelDuration, animations);
}

// Not in Start: a banner may begin in the call that creates this.
void PositiveFeedback::Awake() {
    comboSceneObject->SetActive(false);
    tweenScale->Owner().SetActive(false);
    // The combo label and its plate keep their own colours and take only the alpha of the shared
    // tween, so both fade with it.
    tweenColor->OnColorChanged = [this] {
        for (ITweenColor* part : {static_cast<ITweenColor*>(comboLabel), static_cast<ITweenColor*>(comboSliceSprite)}) {
            part->SetColor(part->GetColor().WithAlpha(tweenColor->CurrentColor().a));
        }
    };
    ShowOnly(PositiveFeedbackType::None);
}

// The choice follows currentType, so this and PositionTween act on the banner that was started
// last.
Tweener& PositiveFeedback::ScaleTween() const {
    return currentType == PositiveFeedbackType::Combo ? *tweenScaleCombo : *tweenScale;
}

Tweener& PositiveFeedback::PositionTween() const {
    return currentType == PositiveFeedbackType::Combo ? *tweenPositionCombo : *tweenPosition;
}

void PositiveFeedback::StartFeedback(PositiveFeedbackType type, int comboNumber) {
    constexpr int FIRST_TWO_DIGITS = 10;
    std::string text;
    switch (type) {
        case PositiveFeedbackType::HitDamage:
            text = LocalisationManager::Instance()->GetTextByKey("ui.game.feedback.hitdamage");
            break;
        case PositiveFeedbackType::NoFuel:
            text = LocalisationManager::Instance()->GetTextByKey("ui.game.feedback.nofuel");
            break;
        case PositiveFeedbackType::Combo:
            text = "X" + std::to_string(comboNumber);
            comboSceneObject->SetActive(true);
            // The plate is widened for a second digit: X9 gets 90, X10 gets 120.
            comboSliceSprite->size.x = comboNumber < FIRST_TWO_DIGITS ? 90.0f : 120.0f;
            break;
        default:
            break;
    }
    StartCustomFeedback(type, text, true);
}

void PositiveFeedback::StartCustomFeedback(PositiveFeedbackType type, const std::string& text, bool isAutoHide) {
    const bool isCombo = type == PositiveFeedbackType::Combo;
    const bool isNoFuel = type == PositiveFeedbackType::NoFuel;
    // A new text may interrupt an old one. The old one's delayed Leave would send the new text
    // away too early, and its Blink would switch the banner on and off.
    Scheduler::UnscheduleTask(hideTask);
    StopAllRoutines();
    // Must come before the resets below: from here on ScaleTween and PositionTween return the
    // tweens of the new kind.
    currentType = type;
    comboSceneObject->SetActive(isCombo);
    tweenScale->Owner().SetActive(!isCombo);
    tweenColor->beginColor = isNoFuel ? noFuelBeginColor : generalBeginColor;
    tweenColor->endColor = isNoFuel ? noFuelEndColor : generalEndColor;
    // All three are reset and stay off for now. Show enables the scale, and only Leave enables
    // position and colour.
    for (Tweener* tween : {&ScaleTween(), &PositionTween(), static_cast<Tweener*>(tweenColor.Get())}) {
        tween->ResetTween();
        tween->SetEnabled(false);
    }

    // Kept in a field because it is read later, when the growing has ended. With the default
    // values a general text grows for 0.5 seconds, stands for 0.5 and leaves in 0.5.
    viewDuration = isNoFuel ? viewNoFuelDuration : viewGeneralDuration;
    ScaleTween().duration = isNoFuel ? startNoFuelDuration : startGeneralDuration;
    PositionTween().duration = tweenColor->duration = isNoFuel ? endNoFuelDuration : endGeneralDuration;
    (isCombo ? comboLabel : feedbackLabel)->text = text;

    isFeedbackActive = true;
    if (isNoFuel) {
        StartRoutine(Blink());
    } else {
        Show(isAutoHide);
    }
}

void PositiveFeedback::Show(bool isAutoHide) {
    // The time on view counts from the end of the growing. Without isAutoHide no Leave is booked,
    // and the text stays until StopFeedback or the next text.
    ScaleTween().SetOnFinishedDelegate([this, isAutoHide] {
        if (isAutoHide) {
            hideTask = Scheduler::CallMethodWithDelay(this, &PositiveFeedback::Leave, viewDuration);
        }
    });
    ScaleTween().SetEnabled(true);
}

// A warning doesn't grow: it flickers.
Routine PositiveFeedback::Blink() {
    constexpr float STEP = 0.05f;
    SceneObject& banner = ScaleTween().Owner();
    // Jumps to full size. The banner is then off, on and off for 0.05 seconds each, and stands
    // steady after about 0.15.
    ScaleTween().SetEndStateImmediately();
    for (const bool isShown : {false, true, false}) {
        banner.SetActive(isShown);
        co_await Seconds(STEP);
    }
    banner.SetActive(true);
    Show(true);
}

void PositiveFeedback::Leave() {
    PositionTween().SetEnabled(true);
    tweenColor->SetEnabled(true);
    // Cleared as the leaving begins, so that a StopFeedback during it doesn't reset the tweens and
    // start it over.
    isFeedbackActive = false;
}

// Lets the text leave early instead of cutting it off. The booked Leave is dropped first, or it
// would run a second time.
void PositiveFeedback::StopFeedback() {
    if (isFeedbackActive) {
        Scheduler::UnscheduleTask(hideTask);
        PositionTween().ResetTween();
        tweenColor->ResetTween();
        Leave();
    }
}

void PositiveFeedback::StartAnimationFeedback(PositiveFeedbackType type) {
    struct Names {
        const char* appear;
        const char* disappear;
    };
    static const std::map<PositiveFeedbackType, Names> NAMES = {
        {PositiveFeedbackType::Hit, {"hit", "disappear"}},
        {PositiveFeedbackType::CriticalHit, {"critical_hit", "critical_hit_disappear"}},
        {PositiveFeedbackType::PerfectShot, {"perfect_shot", "disappear"}},
        {PositiveFeedbackType::ToughNut, {"2", nullptr}},
        {PositiveFeedbackType::DoubleKill, {"doudle_kill", nullptr}},
        {PositiveFeedbackType::TripleKill, {"triple_kill", nullptr}},
    };
    constexpr float BEFORE_END = 0.3f;
    // Comes before the lookup, so a kind without an animation still hides the one shown before.
    ShowOnly(type);
    const auto names = NAMES.find(type);
    const auto shown = animations.find(type);
    if (names == NAMES.end() || shown == animations.end()) {
        return;
    }
    SkeletonAnimation& animation = *shown->second;
    animation.ClearTracks();
    animation.SetAnimation(0, names->second.appear, false);
    if (names->second.disappear) {
        // With a viewGeneralDuration of 0.5 the delay is 0.2 seconds, which leaves the last 0.3
        // for disappearing. Kinds without such a clip are simply hidden at the end.
        animation.AddAnimation(0, names->second.disappear, false, viewGeneralDuration - BEFORE_END);
    }
    // Whatever is shown by then goes with it.
    Scheduler::CallMethodWithDelay(
        this, [this] { ShowOnly(PositiveFeedbackType::None); }, viewGeneralDuration);
}

void PositiveFeedback::ShowOnly(PositiveFeedbackType type) {
    for (const auto& [other, animation] : animations) {
        animation->Owner().SetActive(other == type);
    }
}
