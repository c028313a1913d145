/*
 * Turns touches on the background into movement of the content, one step for each input update.
 * Down notes where finger and content stand, DraggedOffset leads the content after the finger, and
 * Up decides whether it coasts or snaps to an item. OverUpdate then looks at isDown, isSnap and
 * isInProgress in that order, so a finger holds up a running snap, and a snap goes before
 * coasting. Each move goes through SetContentOffsetValue, which tells the listeners.
 */
#include "SpriteUIScrollView.h"

#include "SpriteUIManager.h"
#include "TouchArea.h"

COMPONENT(SpriteUIScrollView);

namespace {

constexpr float DRAG_THRESHOLD = 0.02f;  // units after which the content follows the finger...
constexpr float FOLLOWING = 0.5f;        // ... by this share of the way in each frame
constexpr float END_VELOCITY = 1;
constexpr float END_OF_RETURN = 5;

float DecayRate(bool isInside) { return isInside ? 5.0f : 30.0f; }

// At 60 frames a second a rate of 5 leaves 11/12 of the velocity after a frame, and a rate of 30
// leaves half. The cap at 1 keeps a long frame from turning the direction round.
float Decay(float velocity, float rate) { return velocity * (1 - std::min(SpriteUIManager::DeltaTime() * rate, 1.0f)); }

float DecayToRest(float velocity, float rate) {
    const float rest = Decay(velocity, rate);
    // Multiplying alone would only come near zero, and the movement would hardly end.
    return std::abs(rest) < END_VELOCITY ? 0.0f : rest;
}

}  // namespace

void SpriteUIScrollView::Describe(Fields& fields) {
    FIELDS(contentContainer, backgroundBtn, scrollDirection, contentLength, isInverse, isMapScroll, speedCoof,
           leftLimitFactor, rightLimitFactor, momentum, limitedMaxVelocity, maxVelocity, scrollSpeed, smoothTime, snap,
           snapFirstLast, pageSize);
}

void SpriteUIScrollView::OnEnable() {
    if (backgroundBtn) {
        Listen(backgroundBtn->OnDownUIItem, &SpriteUIScrollView::Down);
        Listen(backgroundBtn->OnUpUIItem, &SpriteUIScrollView::Up);
    }
    Listen(SpriteUIManager::Instance()->OnInputUpdate, &SpriteUIScrollView::OverUpdate);
}

void SpriteUIScrollView::OnDisable() {
    isDown = isInProgress = false;
    swipeVelocity = snapToLimitsVelocity = 0;
}

void SpriteUIScrollView::SetBackgroundBtnEnabled(bool value) {
    if (backgroundBtn) {
        backgroundBtn->SetEnabled(value);
        backgroundBtn->Get<TouchArea>()->SetEnabled(value);
    }
}

float SpriteUIScrollView::ContentOffsetValue() const {
    // The offset has its sign turned in an inverse view, here and in SetContentOffsetValue, so the
    // limits and all the motion below needn't know about it.
    const float place = contentContainer->LocalPosition()[Axis()];
    return isInverse ? -place : place;
}

void SpriteUIScrollView::SetContentOffsetValue(float value) {
    Vector3 place = contentContainer->LocalPosition();
    place[Axis()] = isInverse ? -value : value;
    contentContainer->SetLocalPosition(place);
    OnContentPositionChange();
}

SpriteUIScrollView::Limits SpriteUIScrollView::ContentLimits() const {
    return scrollDirection == ScrollDirection::Horizontal ? Limits{-contentLength, 0} : Limits{0, contentLength};
}

float SpriteUIScrollView::SwipeThreshold() const { return SpriteUIManager::SwipeThreshold(); }

float SpriteUIScrollView::TouchPlace(const SpriteUIItem& item) const {
    const Camera* const camera = SpriteUIManager::GetUICameraForControl(Owner());
    const Vector3 point = camera ? camera->ScreenToWorld(WithZ(item.LastTouch().position)) : Vector3(0.0f);
    // Measured in the view and not in the content, whose own movement would otherwise change the
    // place under a resting finger.
    return GetTransform().ToLocal(point)[AxisZ()];
}

Transform* SpriteUIScrollView::GetChildForSnap(float destination) const {
    Transform* nearest = nullptr;
    const auto distance = [&](const Transform* child) {
        return std::abs(child->LocalPosition()[AxisZ()] - destination);
    };
    for (Transform* child : contentContainer->Children()) {
        // Of two items equally near, the earlier child wins. Without an active child the result is
        // null.
        if (child->Owner().IsActive() && (!nearest || distance(child) < distance(nearest))) {
            nearest = child;
        }
    }
    return nearest;
}

void SpriteUIScrollView::Stop() { isDown = isInProgress = isSnap = false; }

void SpriteUIScrollView::Snap(Transform* item, float velocity) {
    snapItem = item;
    // Never below END_VELOCITY, since FollowSnap divides by it. It sets how long the snap takes,
    // not how far it goes: a start at 1 arrives with the first frame in which time passes, so a
    // small velocity in ScrollTo is a jump.
    startSnapVelocity = currentSnapVelocity = std::max(std::abs(velocity), END_VELOCITY);
    fromSnap = ContentOffsetValue();
    // An item at 300 rests at the view's origin when the offset is -300. Without an item the
    // content stays where it is.
    toSnap = item ? -item->LocalPosition()[AxisZ()] : fromSnap;
    swipeVelocity = snapToLimitsVelocity = 0;
    isDown = isInProgress = false;
    isSnap = true;
    // Comes last, so that a listener finds the new snap set up and can still stop or replace it.
    OnStartSnap(item);
}

void SpriteUIScrollView::ScrollTo(Transform& item, float velocity) { Snap(&item, velocity); }

void SpriteUIScrollView::Down(SpriteUIItem* item) {
    if (contentLength <= 0) {
        return;
    }
    startTouchPixel = item->LastTouch().position[AxisZ()];
    startTouchPlace = previousTouchPlace = cachedTouchPlace = TouchPlace(*item);
    beginContentOffset = downOffset = ContentOffsetValue();
    swipeVelocity = snapToLimitsVelocity = 0;
    isInProgress = resetChild = false;
    isDown = true;
}

float SpriteUIScrollView::DraggedOffset() {
    const float place = TouchPlace(*backgroundBtn);
    if (momentum) {
        // A frame without movement falls back on the place before, so that it doesn't wipe out the
        // swipe: places 10, 14, 14 give a velocity of 4 twice.
        swipeVelocity = place - (place == previousTouchPlace ? cachedTouchPlace : previousTouchPlace);
        if (limitedMaxVelocity) {
            swipeVelocity = std::clamp(swipeVelocity, -maxVelocity, maxVelocity);
        }
        if (place != previousTouchPlace) {
            cachedTouchPlace = std::exchange(previousTouchPlace, place);
        }
    }
    const float pixels = backgroundBtn->LastTouch().position[AxisZ()] - startTouchPixel;
    if (!resetChild && std::abs(pixels) > SwipeThreshold()) {
        SpriteUIManager::Instance()->OverrideClearAllChildrenPresses(backgroundBtn);
        resetChild = true;
    }
    const float drag = (place - startTouchPlace) * (isMapScroll ? speedCoof : 1.0f);
    const float current = ContentOffsetValue();
    if (!isInProgress) {
        if (std::abs(drag) > DRAG_THRESHOLD) {
            isInProgress = true;
            isSnap = false;              // a tap lets it come to its end
            // With the content at 100 and a drag of 6 at this moment, the start becomes 94 and the
            // goal stays 100. A drag of 20 later aims at 114, and the content goes to 107 in that
            // frame.
            beginContentOffset -= drag;  // the content doesn't jump
        } else {
            return current;
        }
    }
    return Lerp(current, drag + beginContentOffset, FOLLOWING);
}

void SpriteUIScrollView::OverUpdate() {
    if (isDown) {
        const Limits limits = ContentLimits();
        float offset = DraggedOffset();
        if (!isInProgress) {
            return;
        }
        if (!limits.Contain(offset)) {
            // Without velocity, Coast brings the content straight back once the finger is lifted.
            swipeVelocity = 0;
            // With a lower end of 0, an offset of -40 becomes -20 at a factor of 1 and -30 at a
            // factor of 2. A factor below 0.5 would throw it past the end, hence the min and max.
            offset = offset < limits.low
                         ? std::min(offset + (limits.low - offset) / 2 / leftLimitFactor, limits.low)
                         : std::max(offset - (offset - limits.high) / 2 / rightLimitFactor, limits.high);
        }
        SetContentOffsetValue(offset);
    } else if (isSnap) {
        FollowSnap();
    } else if (isInProgress) {
        Coast();
    }
}

void SpriteUIScrollView::Up(SpriteUIItem* item) {
    if (!std::exchange(isDown, false) || !contentContainer) {  // it is gone at the end of the game
        return;
    }
    // Set even after a tap, so that Coast runs and brings back content that was held beyond an
    // end.
    isInProgress = true;
    if (std::abs(item->LastTouch().position[AxisZ()] - startTouchPixel) <= SwipeThreshold()) {
        snapItem = GetChildForSnap(0);
        OnFinishedSnap(nullptr);
        return;
    }
    if (!snap) {
        return;
    }
    const Limits limits = ContentLimits();
    const float destination = DestinationOf(swipeVelocity);
    Transform* const goal = GetChildForSnap(-destination);
    if (limits.Contain(destination)) {
        Snap(goal, swipeVelocity);
    } else if (snapFirstLast) {
        // How far the swipe would overshoot serves as the velocity: a destination of 620 with an
        // upper end of 500 starts the snap at 120.
        Snap(goal, destination < limits.low ? limits.low - destination : destination - limits.high);
    } else {
        // The content coasts on to its end here, and ReturnToLimit reports this item on arrival.
        snapItem = goal;
        OnStartSnap(goal);
    }
}

// Where the content would come to rest by itself.
float SpriteUIScrollView::DestinationOf(float velocity) const {
    const Limits limits = ContentLimits();
    const float delta = SpriteUIManager::DeltaTime();
    const auto page = static_cast<float>(pageSize);
    float place = ContentOffsetValue();
    // Plays Coast ahead with the length of the current frame. At 60 frames a second, a velocity of
    // 10 and a scrollSpeed of 40 lead about 72 units on. With a delta of 0 the velocity would
    // never fall, and the loop wouldn't end.
    while (delta > 0 && std::abs(velocity) >= END_VELOCITY) {
        const bool isInside = limits.Contain(place);
        if (pageSize > 0 && (!isInside || std::abs(place - downOffset) > page)) {
            // With a pageSize of 300 and a touch that began at 300, a swipe that gets to 610 is
            // cut to 600.
            return std::clamp(place, downOffset - page, downOffset + page);
        }
        place += delta * velocity * scrollSpeed;
        velocity = Decay(velocity, DecayRate(isInside));
    }
    return place;
}

void SpriteUIScrollView::FollowSnap() {
    currentSnapVelocity = DecayToRest(currentSnapVelocity, DecayRate(true));
    SetContentOffsetValue(Lerp(toSnap, fromSnap, currentSnapVelocity / startSnapVelocity));
    if (currentSnapVelocity == 0) {
        // Cleared before the event, so that a listener can start another scroll from it.
        isInProgress = isSnap = false;
        OnFinishedSnap(snapItem);
    }
}

void SpriteUIScrollView::Coast() {
    const Limits limits = ContentLimits();
    const float offset = ContentOffsetValue();
    const bool isInside = limits.Contain(offset);
    if (!isInside && swipeVelocity == 0) {
        ReturnToLimit(offset < limits.low ? limits.low : limits.high);
        return;
    }
    SetContentOffsetValue(offset + swipeVelocity * SpriteUIManager::DeltaTime() * scrollSpeed);
    swipeVelocity = DecayToRest(swipeVelocity, DecayRate(isInside));
    // Stays on beyond an end even without velocity, so that the next frame begins the way back.
    isInProgress = swipeVelocity != 0 || !limits.Contain(ContentOffsetValue());
}

// A damped spring that never swings over.
void SpriteUIScrollView::ReturnToLimit(float limit) {
    const float delta = SpriteUIManager::DeltaTime();
    // With a smoothTime of 0.1 the frequency is 20. Content resting 30 units away is 28.7 away
    // after a frame of 1/60 second, as the spring first has to gather speed. The lower bound
    // avoids a division by zero.
    const float frequency = 2 / std::max(smoothTime, 1e-4f);
    const float fading = std::exp(-frequency * delta);
    const float away = ContentOffsetValue() - limit;
    const float pull = (snapToLimitsVelocity + frequency * away) * delta;
    snapToLimitsVelocity = (snapToLimitsVelocity - frequency * pull) * fading;
    // While time stands still the velocity may be 0 before the way back has begun, which mustn't
    // count as arrival.
    if (delta > 0 && std::abs(snapToLimitsVelocity) < END_OF_RETURN) {
        snapToLimitsVelocity = 0;
        isInProgress = false;
        SetContentOffsetValue(limit);
        if (snap && !snapFirstLast) {
            OnFinishedSnap(snapItem);
        }
        return;
    }
    SetContentOffsetValue(limit + (away + pull) * fading);
}
