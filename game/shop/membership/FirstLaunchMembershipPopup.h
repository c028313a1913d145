#pragma once

#include "DiamondMembershipPopup.h"
#include "PopupType.h"
#include "TweenPosition.h"
#include "TweenScale.h"
#include "VideoMesh.h"

// Offers the membership to who starts the game for the first time, after a film. It makes room when it has ended, or
// goes on beside the offer.
class FirstLaunchMembershipPopup : public DiamondMembershipPopup {
public:
    void Describe(Fields& fields);

    static constexpr PopupType FirstLaunchPopupType = PopupType::FirstLaunchDiamondMembership_C;  // of all kinds

    Ref<VideoMesh> videoMesh;
    Ref<TweenScale> tweenScale;  // takes the film away...
    // ... or these make room for both.
    Ref<TweenPosition> videoMeshTweenPosition;
    Ref<TweenPosition> mainPanelTweenPosition;
    float videoToHalfDelay = 3;          // seconds
    Ref<Transform> tankIdleSceneObject;  // where a tank plays in front of the offer

protected:
    void OnEnable() override;
    void Start() override;
    void BeginShow(Callback onFinished, bool immediately, float delay) override;
    void BeginHide(Callback onFinished, bool immediately, float delay) override;

private:
    bool StaysBeside() const { return videoMeshTweenPosition; }
    Routine VideoToHalf();
    void VideoMesh_OnVideoFinish();
    void GameManager_OnPersonalDataDeleted() { videoMesh->Owner().SetActive(false); }
};
