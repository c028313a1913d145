#pragma once

#include <array>
#include <span>

#include "SingletonComponent.h"
#include "SpriteUICamera.h"
#include "SpriteUIItem.h"

// Finds the items under the player's fingers, and tells them what happens to them.
class SpriteUIManager : public SingletonComponent<SpriteUIManager> {
public:
    static constexpr size_t MAX_MULTI_TOUCH_COUNT = 5;
    static constexpr float SWIPE_THRESHOLD_PERCENT = 0.05f;  // of the shorter side of the window

    void Describe(Fields& fields);

    bool useMultiTouch = true;          // else only one finger counts
    bool areHoverEventsTracked = true;  // of the mouse, when only one finger counts

    // No touch reaches any item while one of these is set; a press in progress waits.
    bool lockedForTransition = false;
    bool lockedForPopupAnimations = false;
    bool lockedForPlayAnimation = false;

    Event<> OnAnyPress;
    Event<> OnInputUpdate;  // each frame, also while touches are locked
    Event<float> OnScrollWheelChange;

    bool InputEnabled() const { return inputEnabled; }
    // A request to switch it off leaves it on: transitions keep touches off by their touch blockers, and no popup that
    // never came to its end can leave the player with a dead screen.
    void SetInputEnabled(bool) { inputEnabled = true; }
    bool IsEnabledInputTouches() const;
    // What begins or ends a transition calls this: both give the touches free.
    void ReleaseTransitionLock();

    // When it is set and only one finger counts, no other item can be pressed.
    SpriteUIItem* GetForcedItem() const { return forcedUIItem; }
    void ForceUIItem(SpriteUIItem* item) { forcedUIItem = item; }
    void ResetForcedUIItem() { forcedUIItem = nullptr; }

    // Pixels that a finger must travel to swipe.
    static float SwipeThreshold();
    // Real seconds of this frame, but no more than a thirtieth while the game stands still.
    static float DeltaTime();

    // None, and a message, when no camera shows the object to the player's fingers.
    static Camera* GetUICameraForControl(const SceneObject& object);
    SpriteUIItem* RaycastForUIItem(Vector2 screenPosition) const;

    // Ends all presses.
    void ClearTouches();
    // An item that goes while a finger holds it lets go of the items above it, too.
    void Forget(SpriteUIItem& item);
    // The items below this one give up their presses: the finger means the whole.
    void OverrideClearAllChildrenPresses(const SpriteUIItem* item);
    // False when the source isn't under any finger.
    bool ReplacePressedUIItem(SpriteUIItem* source, SpriteUIItem* target);

    static void RegisterCamera(SpriteUICamera& camera);
    static void UnregisterCamera(SpriteUICamera& camera);

protected:
    void Awake() override;
    void Update() override;

private:
    void SortCameras();
    SpriteUIItem* MeantBy(const SpriteUITouch& press, SpriteUIItem* item);

    void CheckMultiTouches();
    bool UpdatePressedItem(SpriteUIItem& item, std::span<const SpriteUITouch> touches);

    void CheckSingleTouch();
    bool MayChange(const SpriteUIItem* item) const { return item && (!forcedUIItem || item == forcedUIItem); }
    void PressSingleItem(SpriteUIItem* item, const SpriteUITouch& touch);
    void ReleasePressedItem(const SpriteUIItem* overUIItem);
    void CheckHovers(SpriteUIItem* hitUIItem);

    bool inputEnabled = true;
    Ref<SpriteUIItem> forcedUIItem;
    std::vector<SpriteUICamera*> sortedCameras;  // the one that draws last comes first

    Ref<SpriteUIItem> lastPressedUIItem;
    Vector2 lastPressPlace{0.0f};
    float lastPressTime = -1;

    // With many fingers: what is under each of them, and what is pressed.
    std::array<Ref<SpriteUIItem>, MAX_MULTI_TOUCH_COUNT> pressedUIItems;
    std::vector<Ref<SpriteUIItem>> prevPressedUIItemList;

    // With one.
    Ref<SpriteUIItem> pressedUIItem;
    int pressingFinger = 0;
    Ref<SpriteUIItem> overUIItem;
    bool checkForHovers = true;
};
