#pragma once

#include "BattleScreen.h"

class HealthBars;
class TweenScale;

// The classic screen of a battle: one stick drives, one aims, and a button fires.
class GameScreen : public BattleScreen {
public:
    void Describe(Fields& fields);

    static inline Event<> OnMenuButtonPressed;

    // The fire button.
    std::vector<Ref<SceneObject>> fireSprites, fireDisabledSprites;  // ready, and while the tank drives
    Ref<SceneObject> fireSpriteDisabled;                             // in place of the button in the tutorial
    Ref<TweenScale> fireTweenScale;                                  // when it comes back

    // The match.
    Ref<GUILayoutCell> hudRootCell;  // not in tournaments
    Ref<HealthBars> healthBars;
    Ref<SpriteTextMesh> leftPlayerNick, rightPlayerNick;
    Ref<Sprite> leftIconSprite, rightIconSprite;  // the levels of the tanks
    Ref<SceneObject> menuRoot;

    bool HasHealthBars() const override { return true; }
    void SetWeaponName(const std::string&) override {}  // only the icon has room
    void InitHUDWithNicknames(const std::string& leftName, const std::string& rightName) override;
    void EnableFireButtons(bool isEnable) override;
    void EnableDisabledFireButtons(bool isEnable) override;
    void EnableMenuButtons(bool isEnable) override;
    void CustomUpdate() override;

protected:
    void Awake() override;
    void OnEnable() override;
    void Start() override;

    void BeginTouch() override;
    void EndTouch() override;
    void MenuButton_OnClick() override;
    void FireButton_OnClick() override;

private:
    void TankEngine_OnMovingStateChanged(Tank* tank, MovingState state);
    void SetOtherButtonsTouchable(bool isTouchable);

    bool isFireButtonActive = true;
};
