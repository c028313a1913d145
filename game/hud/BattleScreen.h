#pragma once

#include "BonusType.h"
#include "GUILayoutCell.h"
#include "GUIScreen.h"
#include "HudRules.h"
#include "SpriteProgressBar.h"
#include "SpriteTextMesh.h"
#include "SpriteUIItem.h"
#include "Sticks.h"

class CameraController;
class EmojiPanel;
class HudEffect;
class Level;
class SharingDamageInfo;
class WeaponsBar;

// What all screens of a battle share, whatever their controls are like: who gets the fingers that no button takes, how
// they drive, aim and move the camera, which controls show when, the clock, the fuel, the weapons, and the places for
// what others put on the screen. The sources: BattleScreen (what it shows), BattleScreenControls.
//
// Places on the screen are measured like everything on it: in reference pixels from its middle.
class BattleScreen : public GUIScreen, public IGameScreen {
public:
    void Describe(Fields& fields);

    std::vector<Ref<SpriteUIItem>> backgroundButtons;  // behind everything
    std::vector<Ref<SpriteUIItem>> menuButtons;
    Ref<SceneObject> parentForTankUI;
    Ref<SharingDamageInfo> sharingDamageInfo;
    Ref<HudEffect> hudEffect;
    Ref<GUILayoutCell> controlWeaponStickCell, controlTankStickCell, weaponChooseCell, damageLayoutCell;
    std::vector<EmojiPositionInfo> emojiPositionInfoLeft, emojiPositionInfoRight;
    Ref<EmojiPanel> emojiPanel;

    // The sticks; a screen may do without the one that drives. Sizes are designers' pixels, doubled on a retina screen;
    // the reach of a stick is half of its area.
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

    // Not where a lifted finger fires.
    Ref<SpriteUIItem> fireButton;
    Ref<GUILayoutCell> fireButtonCell;

    // The weapon button and its list.
    Ref<SpriteUIItem> weaponSelectButton;
    Ref<Sprite> weaponIconSpriteHorizontal;
    Ref<SceneObject> weaponSelectNotification;  // a new weapon came in a crate
    Ref<WeaponsBar> weaponsBar;

    // What comes and goes with the player's turn.
    std::vector<Ref<GUILayoutCell>> allHudElementsHorizontal;         // while the tank is seen
    std::vector<Ref<GUILayoutCell>> movingHideElementsHorizontal;     // ... and stands
    std::vector<Ref<GUILayoutCell>> weaponSelectCellHorizontal;       // while it stands, seen or not
    std::vector<Ref<GUILayoutCell>> tankLocationLayoutersHorizontal;  // while it is out of view
    Ref<GUIControl> fadeControl;

    std::vector<Ref<SceneObject>> timerLayouters;
    std::vector<Ref<SpriteProgressBar>> timerProgressBars;
    std::vector<Ref<SpriteTextMesh>> timerCounters;
    Ref<GUIControl> fuelControl;
    std::vector<Ref<SpriteProgressBar>> fuelProgressBars;

    // Hands that show a lesson.
    Ref<SkeletonAnimation> controlTankTutorialAnimation, controlWeaponTutorialAnimation, weaponChooseTutorialAnimation;

    SceneObject* ParentForTankUI() override { return parentForTankUI; }
    void HandleRoundDamageInfo() override;
    GUILayoutCell* ControlWeaponStickCell() override { return controlWeaponStickCell; }
    GUILayoutCell* ControlTankStickCell() override { return controlTankStickCell; }
    GUILayoutCell* WeaponChooseCell() override { return weaponChooseCell; }
    const std::vector<Ref<WeaponSlot>>& WeaponSlots() override;
    Transform* ControlWeaponStickTransform() override { return PlaceFor(controlWeaponSpriteHorizontalBackground); }
    Transform* ControlTankStickTransform() override {
        return controlTankSpriteHorizontal ? controlTankSpriteHorizontal->GetTransform().Parent() : nullptr;
    }
    Transform* FireButtonTransform() override { return PlaceFor(fireButton); }
    Transform* WeaponChooseTransform() override { return PlaceFor(weaponSelectButton); }
    Transform* FuelTransform() override { return PlaceFor(fuelControl); }
    Transform* CachedTransform() override { return &GetTransform(); }
    bool IsPlayerTankVisible() const { return isPlayerTankVisible; }
    void SetIsPlayerTankVisible(bool isVisible) override { isPlayerTankVisible = isVisible; }
    void SetIsNeedShowWeaponsBar(bool isNeeded) override;
    GUILayoutCell* DamageLayoutCell() override { return damageLayoutCell; }
    SkeletonAnimation* ControlTankTutorialAnimation() override { return controlTankTutorialAnimation; }
    SkeletonAnimation* ControlWeaponTutorialAnimation() override { return controlWeaponTutorialAnimation; }
    SkeletonAnimation* WeaponChooseTutorialAnimation() override { return weaponChooseTutorialAnimation; }
    EmojiPositionInfo& GetPositionForEmoji(bool isFromLeft) override;
    void UpdateFuelProgresBarVolume(Tank* tank, bool isScaleBar) override;
    void SetTimerActive(bool isActive) override;
    void SetTimerFillAmount(float fillAmount, int currentTime) override;
    void ChangeWeaponOn(Tank* tank, WeaponType weaponType, int weaponLevel) override;
    void InitializeWeaponSlots(const WeaponBar& weapons) override;
    void SetWeaponIcon(const std::string& iconName) override;
    void SetActiveHudUpperCornerEffect(UpperCornerEffectType type, bool isActive) override;
    void SetActiveHudEffectWithType(WeaponOnTerrainType type, bool isActive) override;
    void SetActiveHudHillEffectWithType(WeaponOnTerrainType type, bool isActive) override;
    void SetActiveHudMoveControlEffectWithType(WeaponOnTerrainType type, bool isActive) override;
    void EnableFireButtons(bool isEnable) override;
    void EnableMenuButtons(bool isEnable) override;
    void DeactiveHudOnFire() override;
    void CustomUpdate() override;

protected:
    void Awake() override;
    void OnEnable() override;
    void Start() override;
    void OnDestroy() override;

    // What a finger is for that comes down there, when the player may drive and aim now. Tap: for the camera.
    virtual TouchType TouchTypeAt(Vector2 place);
    virtual void Drive(Vector2 finger);
    virtual void BeginTouch();
    virtual void EndTouch();
    virtual void ShowAim(const AimStick::Step& step);
    virtual void MenuButton_OnClick() = 0;
    virtual void FireButton_OnClick() { Fire(); }
    virtual void BonusBox_OnBonusReceived(const std::string& driverId, const WeaponBar& weapons, BonusType bonusType);

    static Level* CurrentLevel();
    static Tank* PlayerTank();
    static bool IsPlayersTurn();
    // Whether the player's tank obeys: in its turn, until it is ready to shoot.
    virtual bool CanControl() const;
    // A lesson is about something else.
    static bool IsRefused(TouchType type);
    static Transform* PlaceFor(const Component* part) { return part ? &part->GetTransform() : nullptr; }

    Vector2 PlaceOf(const Component& part) const;
    Vector2 OnScreen(Vector2 pixel) const;
    // Where they are now, in pixels: those that came down on no button.
    std::vector<Vector2> FreeFingers() const;
    // If the match lets it.
    void DriveTank(MovingState direction);
    static void StopTank();
    void ApplyAim(const AimStick::Step& step);
    void Fire();

    TouchType touchType = TouchType::None;
    Ref<SpriteUIItem> pressedBackground;  // knows the finger that drives, aims or swipes
    Vector2 beginPixel{0.0f};
    AimStick aimStick;
    float controlMultiplier = 1;         // -1: the aim goes against the finger
    bool areControlsBoundToView = true;  // they go while the camera doesn't show the tank
    bool isControlsDisable = true;       // from the preparation, or the end of the player's time, until the next turn

private:
    void Background_OnDown(SpriteUIItem* background);
    void Background_OnUp();
    void Level_OnLevelStateChanged(LevelState newState, LevelState previousState);
    void Level_OnTimerChanged(float seconds);
    void LevelManager_OnRestartLevel();
    void SpriteUIManager_OnAnyPress();
    void SpriteUIManager_OnScrollWheelChange(float clicks);
    void WeaponSelectButton_OnClick();
    void WeaponSlot_OnWeaponSlotClick(WeaponType type);

    bool IsBackgroundAt(Vector2 pixel) const;
    void MoveCamera();
    static void SetStickPressed(bool isPressed, const std::vector<Ref<SceneObject>>& pressedLook,
                                const std::vector<Ref<SceneObject>>& idleLook);
    void SetTankStickPressed(bool isPressed);
    void SetAimStickPressed(bool isPressed);
    void PrepareTurn();
    HudSituation Situation() const;
    void CheckHudState();
    void ChangeHudState(HudElementsState state);
    void ShowHudState(HudElementsState state);

    HudElementsState currentHudElementsState = HudElementsState::None;
    bool isHudShown = false;
    std::vector<int> freeFingers;
    Vector2 previousSwipePixel{0.0f};
    float previousFingerDistance = 0;  // in pixels; 0 before there are two fingers
    Vector2 tankStickPlace{0.0f};
    bool isPlayerTankVisible = true;
};
