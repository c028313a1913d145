#pragma once

#include "Input.h"
#include "SceneObject.h"
#include "UISoundType.h"

using SpriteUITouch = Touch;

// Whatever can be pressed: buttons, cells, switches, and what keeps touches from what is behind it. Its object needs
// a TouchArea, too. Items may pass their presses on to the item above them, so that a cell and a button in it both
// answer.
class SpriteUIItem : public Component {
public:
    void Describe(Fields& fields);

    UISoundType soundType = UISoundType::Button;
    bool isChildOfAnotherUIItem = false;     // passes its presses on to the nearest item above
    bool registerPressFromChildren = false;  // answers to those that are passed on to it
    bool isHoverEnabled = false;
    bool isOverTouchDisabled = false;  // stays pressed when the finger leaves it

    // For the few places where data names a function: called on all components of the target.
    Ref<SceneObject> sendMessageTarget;
    std::string SendMessageOnDownMethodName;
    std::string SendMessageOnUpMethodName;
    std::string SendMessageOnClickMethodName;
    std::string SendMessageOnReleaseMethodName;

    static inline Event<UISoundType> OnStaticClick;  // any item

    Event<> OnDown;
    Event<> OnUp;       // lifted, or the finger has left it
    Event<> OnClick;    // lifted while it was still pressed
    Event<> OnRelease;  // lifted, wherever that was
    Event<> OnHoverOver;
    Event<> OnHoverOut;
    Event<SpriteUIItem*> OnDownUIItem;
    Event<SpriteUIItem*> OnUpUIItem;
    Event<SpriteUIItem*> OnClickUIItem;
    Event<SpriteUIItem*> OnReleaseUIItem;
    Event<SpriteUIItem*> OnHoverOverUIItem;
    Event<SpriteUIItem*> OnHoverOutUIItem;

    bool IsPressed() const { return isPressed; }
    // The one that pressed it, where it is now.
    const SpriteUITouch& LastTouch() const { return touch; }
    // Down, up and click at once, as if a finger had tapped it.
    void SimulateClick();

    SpriteUIItem* ParentUIItem() const { return parentUIItem; }
    SpriteUIItem* GetParentUIItem() const;
    void UpdateParent() { parentUIItem = GetParentUIItem(); }
    void ManuallySetParent(SpriteUIItem* item) { parentUIItem = item; }
    void RemoveParent() { parentUIItem = nullptr; }
    bool CheckIsUIItemChildOfMe(const SpriteUIItem* item) const;

    // What the manager tells it. False when it is pressed already.
    bool Press(const SpriteUITouch& newTouch, const SpriteUIItem* child = nullptr);
    void UpdateTouch(const SpriteUITouch& newTouch);
    void Release();
    // The finger that pressed it is over that item now, or over none.
    void CurrentOverUIItem(const SpriteUIItem* overUIItem);
    // The end of a press without a click.
    void Exit();
    // True when the former item is this one.
    bool HoverOver(const SpriteUIItem* former);
    void HoverOut(const SpriteUIItem* next);

protected:
    void Awake() override;
    void Start() override;
    void OnDisable() override;

private:
    void Tell(const Event<>& event, const Event<SpriteUIItem*>& eventWithItem, const std::string& message = {});
    void TellClick();
    void SendMessage(const std::string& name);

    bool isPressed = false;
    bool isHoverOver = false;
    SpriteUITouch touch;
    Ref<SpriteUIItem> parentUIItem;
};
