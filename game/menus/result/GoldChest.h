#pragma once

#include "GUIControl.h"
#include "ProposalChestOfCoins.h"
#include "SpriteProgressBar.h"
#include "SpriteTextMesh.h"
#include "SpriteUIItem.h"
#include "TweenScale.h"

// The chest that the player's coins fill from battle to battle. Once they are enough, it is for sale.
class GoldChest : public GUIControl {
public:
    void Describe(Fields& fields);

    Ref<ProposalChestOfCoins> chest;
    Ref<Sprite> goldchestSprite;          // where that one comes from
    Ref<TweenScale> goldchestTweenScale;  // its jump, once it is for sale
    Ref<SpriteTextMesh> headerText;
    Ref<SceneObject> progressBarCell;  // while coins are missing
    Ref<SpriteProgressBar> progressBar;
    Ref<SpriteTextMesh> progressLabel;
    Ref<SpriteUIItem> button;  // in its place as soon as they are there
    Ref<SpriteTextMesh> buttonText;
    Ref<SceneObject> coinIcon;
    float goldchestBarDecreaseSpeed = 1;  // how often a second the bar could fill

protected:
    void OnEnable() override;
    void BeginShow(Callback onFinished, bool immediately, float delay) override;

private:
    void ProgressManager_CoinsUpdate(bool isIncreased);
    void InitializeGoldchest();
    void ShowAvailable(bool isAvailable);
    void ShowCoins(int32_t coins);
    Routine GoldchestBarRoutine();
    float Filling() const;
};
