#pragma once

#include "Camera.h"
#include "CurveLibrary.h"
#include "GUIBackScreen.h"
#include "GUICenterScreenAnimation.h"
#include "GUIPopupManager.h"
#include "GUIScreenManager.h"
#include "GUIShadeScreen.h"
#include "ScreenDimensions.h"

// The root of the interface, and how the rest of the game reaches it. Everything below it is measured in reference
// pixels from the middle of the window; in the world, a unit is a pixel of the window.
class GUIManager : public SingletonComponent<GUIManager>, public CurveLibrary {
public:
    using Callback = GUIControl::Callback;

    void Describe(Fields& fields);

    Ref<Camera> guiCamera;
    Ref<GUIShadeScreen> shadeScreen;
    Ref<GUIBackScreen> backScreen;
    Ref<GUICenterScreenAnimation> centerScreenAnimation;

    static GUIScreen* ActiveScreen() { return GUIScreenManager::Instance()->ActiveScreen(); }
    static GUIPopup* ActivePopup() { return GUIPopupManager::Instance()->ActivePopup(); }
    static PopupType AcivePopupType();
    static GUIPopup* ShowPopup(PopupType type) { return GUIPopupManager::Instance()->ShowPopup(type); }
    // None when the popup of that type is of another class.
    template <class T>
    static T* ShowPopup(PopupType type) {
        return dynamic_cast<T*>(ShowPopup(type));
    }
    static GUIPopup* ShowAdditionalPopup(PopupType type) {
        return GUIPopupManager::Instance()->ShowAdditionalPopup(type);
    }
    static void ClearPopups() { GUIPopupManager::Instance()->ClearPopups(); }

    // The curtain, behind which everything may change.
    static void CloseAnimation(const Callback& onFinished = {}, bool immediately = false);
    static void OpenAnimation(const Callback& onFinished = {}, bool immediately = false);

    static void ShadeShow(const Callback& onFinished = {}, bool immediately = false);
    static void ShadeHide(const Callback& onFinished = {}, bool immediately = false);
    static Transform* ChestTransform();
    static void ShowBackScreen();
    static void HideBackScreen();

    static void PlayNotEnoughCardsAnimation();
    static void PlayNotEnoughTanksAnimationX4();
    static void PlayNotEnoughTanksAnimationX6();

    // Reference pixels to one pixel of the window.
    static float GuiScale() { return ScreenDimensions::GuiScale(); }
    static bool IsIphoneX() { return false; }
    // A window of 4 to 3. Nothing asks for it yet: all layouts fit any window.
    static bool IsIpad();

    // Whoever begins or ends a transition says so. Both leave the touches free: see SpriteUIManager.
    static void InputEnable(Object* sender);
    static void InputDisable(Object* sender) { InputEnable(sender); }
    static void InputEnableAfterDelay(float realSeconds, Object* sender);

protected:
    void Awake() override;
    void OnEnable() override;

private:
    void FitToWindow();
};
