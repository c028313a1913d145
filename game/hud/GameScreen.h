#pragma once

#include "BattleScreen.h"
#include "BonusType.h"
#include "GUIPopup.h"
#include "Sticks.h"

class EmojiPanel;
class HealthBars;
class TankNavigationArrow;
class TweenScale;
class WeaponsBar;

// The classic screen of a battle: one stick drives, one aims, and a button fires. The sources: GameScreen (what it
// shows), GameScreenControls.
class GameScreen : public BattleScreen {
public:
    void Describe(Fields& fields);

    static inline Event<> OnMenuButtonPressed;

    // The sticks. Sizes are designers' pixels, doubled on a retina screen; the reach of a stick is half of its area.
    float widthMovementArea = 125, heightMovementArea = 120;
    float widthTargetArea = 250, heightTargetArea = 240;
    float minStretchMove = 20;
    float lagControlTime = 0.1f;
    float aimKnobReach = 40;                  // the finger may go farther than the ring, the knob not
    Ref<Sprite> controlTankSpriteHorizontal;  // the knobs
    Ref<Sprite> controlWeaponSpriteHorizontal;
    Ref<Sprite> controlWeaponSpriteHorizontalBackground;
    std::vector<Ref<SceneObject>> controlTankSprites, controlTankBackgroundSprites;  // while pressed, and at rest
    std::vector<Ref<SceneObject>> controlWeaponSprites, controlWeaponBackdroundSprites;

    // The fire button.
    Ref<SpriteUIItem> fireButton;
    Ref<GUILayoutCell> fireButtonCell;
    std::vector<Ref<SceneObject>> fireSprites, fireDisabledSprites;  // ready, and while the tank drives
    Ref<SceneObject> fireSpriteDisabled;                             // in place of the button in the tutorial
    Ref<TweenScale> fireTweenScale;                                  // when it comes back

    // The weapon button and its list.
    Ref<SpriteUIItem> weaponSelectButton;
    Ref<SceneObject> weaponSelectNotification;  // a new weapon came in a crate
    Ref<WeaponsBar> weaponsBar;

    // What comes and goes with the player's turn.
    std::vector<Ref<GUILayoutCell>> allHudElementsHorizontal;
    Ref<GUIControl> fadeControl;
    Ref<GUIControl> fuelControl;

    // The match.
    Ref<GUILayoutCell> hudRootCell;  // not in tournaments
    Ref<HealthBars> healthBars;
    Ref<SpriteTextMesh> leftPlayerNick, rightPlayerNick;
    Ref<Sprite> leftIconSprite, rightIconSprite;  // the levels of the tanks
    Ref<SpriteTextMesh> timerText;
    Ref<Sprite> turnMarker;  // whose turn it is, from the aim to the hit
    Ref<SpriteTextMesh> turnText;
    Ref<TweenScale> turnTweenScale;  // when it passes on
    Ref<TankNavigationArrow> tankNavigationArrowTemplate;
    Ref<SceneObject> menuRoot;
    Ref<EmojiPanel> emojiPanel;
    Ref<SkeletonAnimation> controlTankTutorialAnimation, controlWeaponTutorialAnimation, weaponChooseTutorialAnimation;

    const std::vector<Ref<WeaponSlot>>& WeaponSlots() override;
    Transform* ControlWeaponStickTransform() override;
    Transform* ControlTankStickTransform() override;
    Transform* FireButtonTransform() override;
    Transform* WeaponChooseTransform() override;
    Transform* FuelTransform() override;
    SkeletonAnimation* ControlTankTutorialAnimation() override { return controlTankTutorialAnimation; }
    SkeletonAnimation* ControlWeaponTutorialAnimation() override { return controlWeaponTutorialAnimation; }
    SkeletonAnimation* WeaponChooseTutorialAnimation() override { return weaponChooseTutorialAnimation; }
    void SetIsNeedShowWeaponsBar(bool isNeeded) override;
    void InitializeWeaponSlots(const WeaponBar& weapons) override;
    void UpdateFuelProgresBarVolume(Tank* tank, bool isScaleBar) override;
    void SetWeaponName(const std::string&) override {}  // only the icon has room
    void InitHUDWithNicknames(const std::string& leftName, const std::string& rightName) override;
    void EnableFireButtons(bool isEnable) override;
    void EnableDisabledFireButtons(bool isEnable) override;
    void EnableMenuButtons(bool isEnable) override;
    void DeactiveHudOnFire() override;
    void CustomUpdate() override;

protected:
    void Awake() override;
    void OnEnable() override;
    void Start() override;
    void OnDisable() override;

    TouchType TouchTypeAt(Vector2 place) override;
    void Drive(Vector2 finger) override;
    void Aim(Vector2 drag) override;
    void BeginTouch() override;
    void EndTouch() override;
    bool IsListOpen() const override;
    void ShowHudState(HudElementsState state) override;
    void ChangeLevelState(LevelState newState, LevelState previousState) override;

private:
    void FireButton_OnClick();
    void TankEngine_OnMovingStateChanged(Tank* tank, MovingState state);
    void WeaponSelectButton_OnClick();
    void WeaponSlot_OnWeaponSlotClick(WeaponType type);
    void BonusBox_OnBonusReceived(const std::string& driverId, const WeaponBar& weapons, BonusType bonusType);
    void MenuButton_OnClick();
    void Level_OnTimerChanged(float seconds);
    void Level_OnTankCreate(Tank* tank);
    void Level_OnTankDeathEvent(Tank* tank);
    void LevelManager_OnRestartLevel();
    void TankNavigationArrow_OnTankNavigationArrowPressed(Tank* tank);
    void GUIPopup_OnShow(GUIPopup* popup) { SetMusicMuffled(*popup, true); }
    void GUIPopup_OnHideActivePopup(GUIPopup* popup) { SetMusicMuffled(*popup, false); }

    void MeasureSticks();
    void SetTankStickPressed(bool isPressed);
    void SetAimStickPressed(bool isPressed);
    void ApplyAim(const AimStick::Step& step);
    void ApplyAimOf(Tank& tank);
    void PrepareTurn();
    void ShowTurn(bool isSecondTeam);
    void SetOtherButtonsTouchable(bool isTouchable);

    void ShareArrows();
    void SetMusicMuffled(const GUIPopup& popup, bool isMuffled);

    float tankStickReach = 0;
    Vector2 tankStickPlace{0.0f};
    AimStick aimStick;
    bool isFireButtonActive = true;
    bool isHudShown = false;
    std::vector<Ref<TankNavigationArrow>> tankNavigationArrows;
};
