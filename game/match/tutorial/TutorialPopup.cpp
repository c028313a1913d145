/*
 * Plays one of two looping hand animations and reports through OnTutorialClose when the popup has
 * finished hiding.
 */
#include "TutorialPopup.h"

#include "SkeletonAnimation.h"

COMPONENT(TutorialPopup);

void TutorialPopup::Describe(Fields& fields) {
    GUIPopup::Describe(fields);
    FIELDS(moveAnimation, shootAnimation);
}

void TutorialPopup::EnableMoveTutorial() { Play(*moveAnimation, *shootAnimation); }

void TutorialPopup::EnableShootTutorial() { Play(*shootAnimation, *moveAnimation); }

void TutorialPopup::Play(SkeletonAnimation& shown, SkeletonAnimation& hidden) {
    hidden.Owner().SetActive(false);
    shown.Owner().SetActive(true);
    shown.ClearTracks();
    shown.SetAnimation(0, "tutorial_power", true);
}

void TutorialPopup::BeginHide(Callback onFinished, bool immediately, float delay) {
    GUIPopup::BeginHide(
        [onFinished] {
            // The caller's callback may be empty. It runs before the event, so its work is done
            // when a listener enters the next step.
            if (onFinished) {
                onFinished();
            }
            OnTutorialClose();
        },
        immediately, delay);
}
