#pragma once

#include "SpriteUIItem.h"

enum class ScrollDirection { Horizontal, Vertical, ByZ };

// Moves its content along one axis under the finger. A swipe coasts to its end, or to the nearest item; beyond its ends
// the content gives way less and less, and comes back.
//
// The offset is where the content stands: 0 to contentLength, or -contentLength to 0 in a horizontal view.
class SpriteUIScrollView : public Component {
public:
    void Describe(Fields& fields);

    Ref<Transform> contentContainer;
    Ref<SpriteUIItem> backgroundBtn;  // catches the finger; items in the view pass their presses on to it
    ScrollDirection scrollDirection = ScrollDirection::Vertical;
    float contentLength = 1;
    bool isInverse = false;
    bool isMapScroll = false;
    float speedCoof = 0;        // of the finger, in a map
    float leftLimitFactor = 1;  // how hard the content can be pulled over its lower and its upper end
    float rightLimitFactor = 1;
    bool momentum = true;
    bool limitedMaxVelocity = false;
    float maxVelocity = 50;
    float scrollSpeed = 40;
    float smoothTime = 0.1f;     // seconds back to an end
    bool snap = false;           // comes to rest at an item
    bool snapFirstLast = false;  // also when the swipe goes beyond an end
    int pageSize = -1;           // the farthest that one swipe goes; no limit below 1

    Event<> OnContentPositionChange;
    Event<Transform*> OnStartSnap;
    Event<Transform*> OnFinishedSnap;  // none after a tap

    float ContentOffsetValue() const;
    void SetContentOffsetValue(float value);
    void ResetContentPosition() { SetContentOffsetValue(0); }
    void ScrollTo(Transform& item, float velocity);
    void Stop();
    bool IsInProgress() const { return isInProgress; }
    // Whether a finger can move it.
    bool BackgroundBtnEnabled() const { return backgroundBtn && backgroundBtn->IsEnabled(); }
    void SetBackgroundBtnEnabled(bool value);

protected:
    void OnEnable() override;
    void OnDisable() override;

    // Pixels that a finger may shake without swiping.
    virtual float SwipeThreshold() const;

private:
    struct Limits {
        float low, high;
        bool Contain(float value) const { return value >= low && value <= high; }
    };

    void Down(SpriteUIItem* item);
    void Up(SpriteUIItem* item);
    void OverUpdate();

    int Axis() const { return static_cast<int>(scrollDirection); }
    // Of fingers and items: what scrolls in depth follows a finger that goes up and down.
    int AxisZ() const { return scrollDirection == ScrollDirection::ByZ ? 1 : Axis(); }
    Limits ContentLimits() const;
    // The active item nearest to a place.
    Transform* GetChildForSnap(float destination) const;
    float TouchPlace(const SpriteUIItem& item) const;
    float DestinationOf(float velocity) const;
    float DraggedOffset();
    void Snap(Transform* item, float velocity);
    void FollowSnap();
    void Coast();
    void ReturnToLimit(float limit);

    bool isDown = false;
    bool isInProgress = false;  // dragged, coasting or coming back
    bool isSnap = false;
    bool resetChild = false;       // the items inside have given up their presses
    float startTouchPixel = 0;     // of the window
    float startTouchPlace = 0;     // of the view
    float previousTouchPlace = 0;  // the last two different ones
    float cachedTouchPlace = 0;
    float beginContentOffset = 0;
    float downOffset = 0;
    float swipeVelocity = 0;  // units a frame
    float snapToLimitsVelocity = 0;
    float fromSnap = 0, toSnap = 0;
    float startSnapVelocity = 0, currentSnapVelocity = 0;
    Ref<Transform> snapItem;
};
