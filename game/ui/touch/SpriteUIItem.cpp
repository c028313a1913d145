/*
 * Turns what SpriteUIManager reports about a finger into events, and hands it up the chain of
 * parentUIItem. A press starts with Press(), follows the finger through UpdateTouch() and
 * CurrentOverUIItem(), and finishes with Release(). Exit() ends it early, and since a click needs
 * isPressed, none follows then.
 */
#include "SpriteUIItem.h"

#include "AudioManager.h"
#include "SpriteUIManager.h"

COMPONENT(SpriteUIItem);

void SpriteUIItem::Describe(Fields& fields) {
    FIELDS(soundType, isChildOfAnotherUIItem, registerPressFromChildren, isHoverEnabled, isOverTouchDisabled,
           sendMessageTarget, SendMessageOnDownMethodName, SendMessageOnUpMethodName, SendMessageOnClickMethodName,
           SendMessageOnReleaseMethodName);
}

void SpriteUIItem::Awake() {
    if (isChildOfAnotherUIItem) {
        UpdateParent();
    }
}

void SpriteUIItem::Start() {
    SpriteUIManager::Instance();
    if (isChildOfAnotherUIItem && !parentUIItem) {
        // A second try, for an object that had no item above it yet in Awake().
        UpdateParent();
    }
}

// Else it would stay pressed for good: no finger releases what isn't there.
void SpriteUIItem::OnDisable() {
    if (SpriteUIManager* const manager = SpriteUIManager::InstanceIfExist()) {
        manager->Forget(*this);
    }
    // Ends a press that was passed on from an item below, which the manager holds under that
    // item's name. After Forget() has ended the press this does nothing.
    Exit();
}

void SpriteUIItem::Tell(const Event<>& event, const Event<SpriteUIItem*>& eventWithItem, const std::string& message) {
    event();
    eventWithItem(this);
    SendMessage(message);
}

void SpriteUIItem::SendMessage(const std::string& name) {
    if (sendMessageTarget && !name.empty() && !sendMessageTarget->Call(name)) {
        Log::Error("{}: \"{}\" has no function {}", Owner().name, sendMessageTarget->name, name);
    }
}

void SpriteUIItem::TellClick() {
    OnClick();
    OnStaticClick(soundType);
    if (AudioManager* const audio = AudioManager::InstanceIfExist()) {
        audio->PlayClick(soundType);
    }
    OnClickUIItem(this);
    SendMessage(SendMessageOnClickMethodName);
}

void SpriteUIItem::SimulateClick() {
    // Leaves isPressed and the items above alone, and works on a disabled item, too.
    Tell(OnDown, OnDownUIItem, SendMessageOnDownMethodName);
    Tell(OnUp, OnUpUIItem, SendMessageOnUpMethodName);
    TellClick();
    Tell(OnRelease, OnReleaseUIItem, SendMessageOnReleaseMethodName);
}

bool SpriteUIItem::Press(const SpriteUITouch& newTouch, const SpriteUIItem* child) {
    if (isPressed) {
        return false;
    }
    touch = newTouch;
    // An item that doesn't answer itself still keeps the touch, passes the press on and returns
    // true, so the manager goes on following the finger for those above.
    if (IsEnabled() && (registerPressFromChildren || !child)) {
        isPressed = true;
        Tell(OnDown, OnDownUIItem, SendMessageOnDownMethodName);
    }
    if (parentUIItem) {
        parentUIItem->Press(newTouch, this);
    }
    return true;
}

void SpriteUIItem::UpdateTouch(const SpriteUITouch& newTouch) {
    touch = newTouch;
    if (parentUIItem) {
        parentUIItem->UpdateTouch(newTouch);
    }
}

void SpriteUIItem::Release() {
    if (isPressed) {
        // Clears isPressed before the click is told. Listeners get up, click, release in this
        // order; after an early Exit() only the release is left.
        Exit();
        TellClick();
    }
    Tell(OnRelease, OnReleaseUIItem, SendMessageOnReleaseMethodName);
    if (parentUIItem) {
        parentUIItem->Release();
    }
}

void SpriteUIItem::Exit() {
    if (isPressed) {
        isPressed = false;
        Tell(OnUp, OnUpUIItem, SendMessageOnUpMethodName);
    }
}

void SpriteUIItem::CurrentOverUIItem(const SpriteUIItem* overUIItem) {
    if (overUIItem == this) {
        return;
    }
    if (isPressed) {
        // The finger is still inside, so the items above keep their presses as well.
        if (isOverTouchDisabled || CheckIsUIItemChildOfMe(overUIItem)) {
            return;
        }
        Exit();
    }
    if (parentUIItem) {
        // When the finger slides from a button to the cell around it, the button has given up its
        // press by now, and the cell finds itself under the finger and keeps its own.
        parentUIItem->CurrentOverUIItem(overUIItem);
    }
}

bool SpriteUIItem::HoverOver(const SpriteUIItem* former) {
    if (!isHoverOver) {
        Tell(OnHoverOver, OnHoverOverUIItem);
        isHoverOver = true;
    }
    const bool wasOver = former == this;
    // The call stands first in the ||, else wasOver would cut it short and the items above would
    // hear nothing.
    return parentUIItem && parentUIItem->isHoverEnabled ? parentUIItem->HoverOver(former) || wasOver : wasOver;
}

void SpriteUIItem::HoverOut(const SpriteUIItem* next) {
    if (isHoverOver) {
        Tell(OnHoverOut, OnHoverOutUIItem);
        isHoverOver = false;
    }
    // Stops at the first item above that is the next one or contains it: the pointer hasn't left
    // that.
    if (parentUIItem && parentUIItem->isHoverEnabled && next != parentUIItem &&
        !parentUIItem->CheckIsUIItemChildOfMe(next)) {
        parentUIItem->HoverOut(next);
    }
}

SpriteUIItem* SpriteUIItem::GetParentUIItem() const {
    const Transform* const parent = GetTransform().Parent();
    return parent ? parent->GetInParents<SpriteUIItem>() : nullptr;
}

bool SpriteUIItem::CheckIsUIItemChildOfMe(const SpriteUIItem* item) const {
    // Starts above the item, so no item is its own child. It follows the links that were set, not
    // the tree of objects.
    for (item = item ? item->parentUIItem.Get() : nullptr; item; item = item->parentUIItem) {
        if (item == this) {
            return true;
        }
    }
    return false;
}
