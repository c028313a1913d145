/*
 * Adds a film to the membership popup, in one of two ways told apart by whether
 * videoMeshTweenPosition is set. Without it, the film is taken away when it ends; with it, the
 * film and the panel move to their places after a delay. When personal data has been deleted, the
 * film is switched off.
 */
#include "FirstLaunchMembershipPopup.h"

#include "EffectManager.h"
#include "GameManager.h"
#include "ProgressManager.h"

COMPONENT(FirstLaunchMembershipPopup);

void FirstLaunchMembershipPopup::Describe(Fields& fields) {
    DiamondMembershipPopup::Describe(fields);
    FIELDS(videoMesh, tweenScale, videoMeshTweenPosition, mainPanelTweenPosition, videoToHalfDelay,
           tankIdleSceneObject);
}

void FirstLaunchMembershipPopup::OnEnable() {
    DiamondMembershipPopup::OnEnable();
    Listen(videoMesh->OnVideoFinish, &FirstLaunchMembershipPopup::VideoMesh_OnVideoFinish);
    Listen(GameManager::OnPersonalDataDeleted, &FirstLaunchMembershipPopup::GameManager_OnPersonalDataDeleted);
    // Has to follow the OnEnable of the base, which initializes the popup with ThreeButtons.
    Initialize(DiamondMembershipPopupType::StartForFree);
}

void FirstLaunchMembershipPopup::Start() {
    if (tankIdleSceneObject) {
        EffectManager::Instance()->PlayEffectWith(EffectType::DiamondMembershipTankIdle, tankIdleSceneObject, false);
    }
}

void FirstLaunchMembershipPopup::BeginShow(Callback onFinished, bool immediately, float delay) {
    DiamondMembershipPopup::BeginShow(std::move(onFinished), immediately, delay);
    const bool hasVideo = !GameManager::Instance()->IsPersonalDataDeleted();
    videoMesh->Owner().SetActive(hasVideo);
    if (hasVideo) {
        videoMesh->StartVideo(StaysBeside());
    }
    if (StaysBeside()) {
        StartRoutine(VideoToHalf());
    } else {
        tweenScale->SetBeginStateImmediately();
    }
}

void FirstLaunchMembershipPopup::BeginHide(Callback onFinished, bool immediately, float delay) {
    // Recorded as soon as the popup begins to hide, not when it has gone.
    ProgressManager::Instance()->SetWasSuperVidororPopupClosed(true);
    tweenScale->SetEndState();
    DiamondMembershipPopup::BeginHide(std::move(onFinished), immediately, delay);
}

Routine FirstLaunchMembershipPopup::VideoToHalf() {
    // Both go back to their beginning before the wait, or a second show would start with them
    // already moved.
    for (TweenPosition* const tween : {videoMeshTweenPosition.Get(), mainPanelTweenPosition.Get()}) {
        tween->SetBeginStateImmediately();
    }
    co_await Seconds(videoToHalfDelay);
    videoMeshTweenPosition->SetEndState();
    mainPanelTweenPosition->SetEndState();
}

void FirstLaunchMembershipPopup::VideoMesh_OnVideoFinish() {
    // Switched off in the tween's callback, because doing it right away would cut the movement
    // short.
    tweenScale->SetEndState(0, [this] { videoMesh->Owner().SetActive(false); });
}
