/*
 * Finds the item under each finger once a frame and drives its press. Update() sorts the cameras
 * first, because RaycastForUIItem() relies on their order, and then works either with many
 * fingers, on pressedUIItems and prevPressedUIItemList, or with one, on pressedUIItem. New presses
 * of both kinds go through MeantBy(). Listeners run in the middle of these loops and may disable
 * items, which comes back here as Forget(); that is why places are emptied or taken out before an
 * item is released.
 */
#include "SpriteUIManager.h"

#include "CustomDebug.h"
#include "ITouchGate.h"
#include "Screen.h"
#include "Time.h"
#include "TouchArea.h"

COMPONENT(SpriteUIManager);

static constexpr int MOUSE_FINGER = 0;

// Plain pointers that own nothing: a camera has to leave through UnregisterCamera() before it
// goes, as SpriteUICamera does in OnDisable().
static std::vector<SpriteUICamera*> allCameras;

static bool IsOver(const SpriteUITouch& touch) {
    return touch.phase == Touch::Phase::Ended || touch.phase == Touch::Phase::Canceled;
}

static bool IsWithinReach(const Component& area) {
    const auto isOpen = [](const ITouchGate* gate) { return gate->IsOpenToTouches(); };
    for (const Transform* place = &area.GetTransform(); place; place = place->Parent()) {
        // One closed gate anywhere up to the root is enough. An object without gates lets the
        // finger through, as all_of is true for an empty list.
        if (!std::ranges::all_of(place->Owner().GetAll<ITouchGate>(), isOpen)) {
            return false;
        }
    }
    return true;
}

void SpriteUIManager::Describe(Fields& fields) { FIELDS(inputEnabled, useMultiTouch, areHoverEventsTracked); }

void SpriteUIManager::Awake() {
    SingletonComponent::Awake();
    if (InstanceIfExist() != this) {
        CustomDebug::Log("{}: there is a SpriteUIManager already, this one goes", Owner().name);
        Destroy(this);
        return;
    }
    Owner().SurviveSceneChange();
    // A copy, because a touch by another finger than MOUSE_FINGER switches the tracking off later
    // without changing the setting.
    checkForHovers = areHoverEventsTracked;
}

void SpriteUIManager::RegisterCamera(SpriteUICamera& camera) { allCameras.push_back(&camera); }

void SpriteUIManager::UnregisterCamera(SpriteUICamera& camera) { std::erase(allCameras, &camera); }

bool SpriteUIManager::IsEnabledInputTouches() const {
    return inputEnabled && !lockedForTransition && !lockedForPopupAnimations && !lockedForPlayAnimation;
}

void SpriteUIManager::ReleaseTransitionLock() {
    // The locks for popups and for play animations stay as they are.
    lockedForTransition = false;
    SetInputEnabled(true);
}

float SpriteUIManager::SwipeThreshold() {
    // In a window of 1080 by 1920 this is 1080 * 0.05 = 54 pixels.
    return static_cast<float>(std::min(Screen::Width(), Screen::Height())) * SWIPE_THRESHOLD_PERCENT;
}

float SpriteUIManager::DeltaTime() {
    return Time::Scale() < 0.001f ? std::min(Time::UnscaledDelta(), 1 / 30.0f) : Time::UnscaledDelta();
}

void SpriteUIManager::Update() {
    // Comes before the check, so a listener that sets a lock stops the touches of this very frame.
    OnInputUpdate();
    if (!IsEnabledInputTouches()) {
        return;
    }
    SortCameras();
    useMultiTouch ? CheckMultiTouches() : CheckSingleTouch();
    if (const float clicks = Input::WheelMovement(); clicks != 0) {
        OnScrollWheelChange(clicks);
    }
}

void SpriteUIManager::SortCameras() {
    sortedCameras = allCameras;
    // Stable, so that cameras of equal depth keep the order in which they registered.
    std::ranges::stable_sort(sortedCameras, [](const SpriteUICamera* a, const SpriteUICamera* b) {
        return a->HostCamera()->depth > b->HostCamera()->depth;
    });
}

Camera* SpriteUIManager::GetUICameraForControl(const SceneObject& object) {
    // Goes by the order of registration, not by depth: the first camera that fits wins.
    for (const SpriteUICamera* const camera : allCameras) {
        if (camera->FilteredMask().Has(object.layer)) {
            return camera->HostCamera();
        }
    }
    CustomDebug::LogError("Unable to find UI camera for {}", object.name);
    return nullptr;
}

SpriteUIItem* SpriteUIManager::RaycastForUIItem(Vector2 screenPosition) const {
    for (const SpriteUICamera* const camera : sortedCameras) {
        const Vector2 point = XY(camera->HostCamera()->ScreenToWorld(WithZ(screenPosition)));
        if (const TouchArea* const area = TouchArea::FindAt(point, camera->FilteredMask())) {
            // The first area that is hit decides. Without an item, or behind a closed gate, it
            // still covers what lies under it for the cameras further down the list.
            return IsWithinReach(*area) ? area->Get<SpriteUIItem>() : nullptr;
        }
    }
    return nullptr;
}

// The second tap of a hasty finger means the same as the first one, not what has taken its place meanwhile. After a
// swipe, another item is there because the player wanted it.
SpriteUIItem* SpriteUIManager::MeantBy(const SpriteUITouch& press, SpriteUIItem* item) {
    constexpr float DOUBLE_TAP_TIME = 0.4f;  // seconds
    const auto isAtFirst = [&](Vector2 place) { return glm::distance(place, lastPressPlace) < SwipeThreshold(); };
    const bool isSecondTap = Time::RealNow() - lastPressTime < DOUBLE_TAP_TIME && isAtFirst(press.position) &&
                             (!lastPressedUIItem || isAtFirst(lastPressedUIItem->LastTouch().position));
    // Say a tap opens a popup over a button, and 0.2 s later a tap in the same place hits the
    // popup. The first place no longer leads to the button, so the press is dropped. Had the
    // second tap hit a neighbour while the button was still there, it would count.
    if (!item || (isSecondTap && item != lastPressedUIItem && RaycastForUIItem(lastPressPlace) != lastPressedUIItem)) {
        return nullptr;
    }
    // Only an accepted press is remembered. With taps at 0, 0.2 and 0.5 s on the popup above, the
    // second is dropped and the third counts, being 0.5 s after the first.
    lastPressedUIItem = item;
    lastPressPlace = press.position;
    lastPressTime = Time::RealNow();
    return item;
}

void SpriteUIManager::CheckMultiTouches() {
    const std::span touches(Input::Touches().data(), std::min(Input::Touches().size(), MAX_MULTI_TOUCH_COUNT));
    for (size_t i = 0; i < pressedUIItems.size(); ++i) {
        // The index is the place in this frame's touches, not the number of the finger. Places
        // without a touch are emptied.
        pressedUIItems[i] = i < touches.size() ? RaycastForUIItem(touches[i].position) : nullptr;
    }
    // Runs backwards, so that erasing moves only entries that were already seen. Forget() and
    // ClearTouches(), which listeners may call, empty places without removing them, so the index
    // stays right.
    for (size_t i = prevPressedUIItemList.size(); i-- > 0;) {
        SpriteUIItem* const item = prevPressedUIItemList[i];
        const bool isThere = item && item->IsActiveAndEnabled();
        if (isThere && UpdatePressedItem(*item, touches)) {
            continue;
        }
        // First, so that an item which its own click switches off still tells those above it.
        prevPressedUIItemList.erase(prevPressedUIItemList.begin() + static_cast<std::ptrdiff_t>(i));
        if (isThere) {
            // Another finger was faster when the item has gone, or is covered, since the frame began.
            item->CurrentOverUIItem(RaycastForUIItem(item->LastTouch().position));
            item->Release();
        }
    }
    bool hasPressBegun = false;
    for (size_t i = 0; i < touches.size(); ++i) {
        if (touches[i].phase != Touch::Phase::Began) {
            continue;
        }
        hasPressBegun = true;
        SpriteUIItem* const item = MeantBy(touches[i], pressedUIItems[i]);
        // The item may have been disabled by a release further up, after the raycast. It may also
        // be on the list already without being pressed, when its finger has slid off it and
        // another one presses it; it then follows the new finger and must not be listed twice.
        if (item && item->IsActiveAndEnabled() && item->Press(touches[i]) &&
            !std::ranges::count(prevPressedUIItemList, item, &Ref<SpriteUIItem>::Get)) {
            prevPressedUIItemList.emplace_back(item);
        }
    }
    if (hasPressBegun) {
        // Once a frame however many fingers came down, and also when they hit no item.
        OnAnyPress();
    }
}

// False once the finger has let it go.
bool SpriteUIManager::UpdatePressedItem(SpriteUIItem& item, std::span<const SpriteUITouch> touches) {
    const auto touch = std::ranges::find(touches, item.LastTouch().finger, &SpriteUITouch::finger);
    if (touch == touches.end()) {
        // Over no item the press ends without a click, unless isOverTouchDisabled keeps it.
        item.CurrentOverUIItem(nullptr);
        return false;
    }
    const SpriteUIItem* const under = pressedUIItems[static_cast<size_t>(touch - touches.begin())];
    if (!under || !under->IsActiveAndEnabled()) {
        // Off all items the press waits as it is, even if the finger was lifted there; once that
        // finger is missing from the touches, the branch above ends it.
        return true;
    }
    item.CurrentOverUIItem(under);
    item.UpdateTouch(*touch);
    return !IsOver(*touch);
}

void SpriteUIManager::CheckSingleTouch() {
    const SpriteUITouch* result = nullptr;
    for (const SpriteUITouch& touch : Input::Touches()) {
        const bool isNew = touch.phase == Touch::Phase::Began;
        // The finger that holds the item counts only until a new one is found; among several new
        // ones the last wins.
        const bool isFormer = !result && pressedUIItem && touch.finger == pressingFinger;
        if (isNew || isFormer) {
            result = &touch;
        }
        // Once off it stays off, since only Awake() sets it again.
        checkForHovers = checkForHovers && touch.finger == MOUSE_FINGER;
    }
    if (!result) {
        // The finger has vanished, so its item is told that nothing is under it before the
        // release.
        ReleasePressedItem(nullptr);
    } else {
        SpriteUIItem* const hitUIItem = RaycastForUIItem(result->position);
        if (result->phase == Touch::Phase::Began) {
            PressSingleItem(MeantBy(*result, hitUIItem), *result);
        } else if (MayChange(pressedUIItem) && (hitUIItem || IsOver(*result))) {
            pressedUIItem->UpdateTouch(*result);
            IsOver(*result) ? ReleasePressedItem(hitUIItem) : pressedUIItem->CurrentOverUIItem(hitUIItem);
        }
    }
    if (checkForHovers) {
        CheckHovers(Input::Touches().empty() ? RaycastForUIItem(Input::MousePosition()) : nullptr);
    }
    if (result && result->phase == Touch::Phase::Began) {
        OnAnyPress();
    }
}

void SpriteUIManager::PressSingleItem(SpriteUIItem* item, const SpriteUITouch& touch) {
    if (pressedUIItem) {
        // A new finger on another item ends the old press first, so that the release below brings
        // no click, unless the old item keeps presses when left. On the same item the press simply
        // goes on.
        pressedUIItem->CurrentOverUIItem(item);
        if (pressedUIItem != item && MayChange(pressedUIItem)) {
            pressedUIItem->Release();
        }
    }
    if (MayChange(item)) {
        item->Press(touch);
    }
    // Kept even when a forced item prevented the press; MayChange() then holds back the later
    // calls for it.
    pressedUIItem = item;
    pressingFinger = touch.finger;
}

void SpriteUIManager::ReleasePressedItem(const SpriteUIItem* overUIItem) {
    if (MayChange(pressedUIItem)) {
        pressedUIItem->CurrentOverUIItem(overUIItem);
        // Listeners of the line above may have disabled the item, and Forget() has emptied the
        // place then. It is emptied before the release, so that a click listener finds no press in
        // progress.
        if (SpriteUIItem* const item = std::exchange(pressedUIItem, nullptr)) {
            item->Release();
        }
    }
}

void SpriteUIManager::CheckHovers(SpriteUIItem* hitUIItem) {
    if (hitUIItem && hitUIItem->isHoverEnabled) {
        // True means that the former item is this one or is reached above it, as when the pointer
        // goes from a cell to a button in it. The cell is still hovered then and must not be told
        // otherwise.
        if (!hitUIItem->HoverOver(overUIItem) && overUIItem) {
            overUIItem->HoverOut(hitUIItem);
        }
        overUIItem = hitUIItem;
    } else if (overUIItem) {
        // overUIItem keeps its value, so this is called again in later frames, but isHoverOver is
        // false by then and the item stays silent.
        overUIItem->HoverOut(nullptr);
    }
}

void SpriteUIManager::ClearTouches() {
    for (Ref<SpriteUIItem>& item : prevPressedUIItemList) {
        // The next check takes the empty place out.
        if (SpriteUIItem* const pressed = std::exchange(item, nullptr)) {
            pressed->Release();
        }
    }
    for (Ref<SpriteUIItem>& pressed : pressedUIItems) {
        for (SpriteUIItem* item = pressed; item; item = item->ParentUIItem()) {
            item->Exit();
        }
        pressed = nullptr;
    }
}

void SpriteUIManager::Forget(SpriteUIItem& item) {
    const auto pressed = std::ranges::find(prevPressedUIItemList, &item, &Ref<SpriteUIItem>::Get);
    const bool isHeld = pressed != prevPressedUIItemList.end();
    if (isHeld) {
        *pressed = nullptr;
    }
    if (isHeld || pressedUIItem == &item) {
        pressedUIItem = nullptr;
        // Exit() doesn't pass itself on, so the items above are visited here.
        for (SpriteUIItem* above = &item; above; above = above->ParentUIItem()) {
            above->Exit();
        }
    }
}

void SpriteUIManager::OverrideClearAllChildrenPresses(const SpriteUIItem* item) {
    const auto override = [&](SpriteUIItem* pressed) {
        if (item->CheckIsUIItemChildOfMe(pressed)) {
            // The press climbs from the item below and gives way at each step, until it meets this
            // item, which counts as under the finger and keeps its own.
            pressed->CurrentOverUIItem(item);
        }
    };
    override(pressedUIItem);
    for (const Ref<SpriteUIItem>& pressed : prevPressedUIItemList) {
        override(pressed);
    }
}

bool SpriteUIManager::ReplacePressedUIItem(SpriteUIItem* source, SpriteUIItem* target) {
    const auto replace = [&](Ref<SpriteUIItem>& pressed) {
        // An empty place would equal a source of null, so that is refused.
        if (!source || pressed != source) {
            return false;
        }
        source->Release();
        pressed = target;
        return true;
    };
    // any_of stops at the first match, so one place at most changes hands.
    return useMultiTouch ? std::ranges::any_of(pressedUIItems, replace) : replace(pressedUIItem);
}
