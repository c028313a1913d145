#pragma once

#include "GUILayoutCell.h"
#include "GUIScreen.h"
#include "HudRules.h"
#include "SpriteProgressBar.h"
#include "SpriteTextMesh.h"
#include "SpriteUIItem.h"
#include "TankEngine.h"

class CameraController;
class HudEffect;
class Level;
class SharingDamageInfo;

// What all screens of a battle share, whatever their controls are like: who gets the fingers that no button takes, the
// camera under them, when which controls show, the clock, the fuel, and the places for what others put on the screen.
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
    Ref<Sprite> weaponIconSpriteHorizontal;
    std::vector<Ref<SceneObject>> timerLayouters;
    std::vector<Ref<SpriteProgressBar>> timerProgressBars;
    std::vector<Ref<SpriteTextMesh>> timerCounters;
    std::vector<Ref<SpriteProgressBar>> fuelProgressBars;
    std::vector<EmojiPositionInfo> emojiPositionInfoLeft, emojiPositionInfoRight;

    SceneObject* ParentForTankUI() override { return parentForTankUI; }
    void HandleRoundDamageInfo() override;
    GUILayoutCell* ControlWeaponStickCell() override { return controlWeaponStickCell; }
    GUILayoutCell* ControlTankStickCell() override { return controlTankStickCell; }
    GUILayoutCell* WeaponChooseCell() override { return weaponChooseCell; }
    GUILayoutCell* DamageLayoutCell() override { return damageLayoutCell; }
    Transform* CachedTransform() override { return &GetTransform(); }
    bool IsPlayerTankVisible() const { return isPlayerTankVisible; }
    void SetIsPlayerTankVisible(bool isVisible) override { isPlayerTankVisible = isVisible; }
    EmojiPositionInfo& GetPositionForEmoji(bool isFromLeft) override;
    void UpdateFuelProgresBarVolume(Tank* tank, bool isScaleBar) override;
    void SetTimerActive(bool isActive) override;
    void SetTimerFillAmount(float fillAmount, int currentTime) override;
    void ChangeWeaponOn(Tank* tank, WeaponType weaponType, int weaponLevel) override;
    void SetWeaponIcon(const std::string& iconName) override;
    void SetActiveHudUpperCornerEffect(UpperCornerEffectType type, bool isActive) override;
    void SetActiveHudEffectWithType(WeaponOnTerrainType type, bool isActive) override;
    void SetActiveHudHillEffectWithType(WeaponOnTerrainType type, bool isActive) override;
    void SetActiveHudMoveControlEffectWithType(WeaponOnTerrainType type, bool isActive) override;
    void EnableMenuButtons(bool isEnable) override;
    void DeactiveHudOnFire() override;
    void CustomUpdate() override;

protected:
    void Awake() override;
    void OnEnable() override;
    void OnDestroy() override;

    // What a finger is for that comes down there, when the player may drive and aim now. Tap: for the camera.
    virtual TouchType TouchTypeAt(Vector2 place) = 0;
    virtual void Drive(Vector2 finger) = 0;
    virtual void Aim(Vector2 drag) = 0;  // from where the finger came down
    virtual void BeginTouch() {}
    virtual void EndTouch() {}
    virtual bool IsListOpen() const { return false; }
    virtual void ShowHudState(HudElementsState state) = 0;
    virtual void ChangeLevelState(LevelState newState, LevelState previousState) = 0;

    static Level* CurrentLevel();
    static Tank* CurrentTank();
    static Tank* PlayerTank();
    static bool IsPlayersTurn();
    // Online, others drive their tanks, and each only until it is ready.
    static bool CanControl(const Tank* tank);
    // A lesson is about something else.
    static bool IsRefused(TouchType type);
    static void SetShown(const Component* part, bool isShown);

    Vector2 PlaceOf(const Component& part) const;
    // In the direction that the stick says, if the match lets it.
    void DriveTank(MovingState direction);
    void ChangeHudState(HudElementsState state);

    TouchType touchType = TouchType::None;
    bool areControlsBoundToView = true;  // they go while the camera doesn't show the tank
    bool isControlsDisable = true;       // from the preparation, or the end of the player's time, until the next turn

private:
    void Background_OnDown(SpriteUIItem* background);
    void Background_OnUp();
    void Level_OnLevelStateChanged(LevelState newState, LevelState previousState);
    void SpriteUIManager_OnAnyPress();
    void SpriteUIManager_OnScrollWheelChange(float clicks);

    Vector2 OnScreen(Vector2 pixel) const;
    bool IsBackgroundAt(Vector2 pixel) const;
    // Where they are now, in pixels.
    std::vector<Vector2> FreeFingers() const;
    void MoveCamera();
    HudSituation Situation() const;
    void CheckHudState();

    HudElementsState currentHudElementsState = HudElementsState::None;
    Ref<SpriteUIItem> pressedBackground;  // knows the finger that drives, aims or swipes
    std::vector<int> freeFingers;         // came down on no button
    Vector2 beginPixel{0.0f};
    Vector2 previousSwipePixel{0.0f};
    float previousFingerDistance = 0;  // in pixels; 0 before there are two fingers
    bool isPlayerTankVisible = true;
};
