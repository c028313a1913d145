/*
 * Offers static calls that pass on to the managers of screens and popups and to the parts set in
 * the fields here. Both forms of Tell let a scene leave parts out. The object also keeps its own
 * scale and the camera's size in step with the window, on Awake and at size changes.
 */
#include "GUIManager.h"

#include "PopupType.h"
#include "Screen.h"
#include "SpriteUIManager.h"

COMPONENT(GUIManager);

void GUIManager::Describe(Fields& fields) {
    CurveLibrary::Describe(fields);
    FIELDS(guiCamera, shadeScreen, backScreen, centerScreenAnimation);
}

void GUIManager::Awake() {
    SingletonComponent::Awake();
    FitToWindow();
}

void GUIManager::OnEnable() { Listen(Screen::OnSizeChanged, &GUIManager::FitToWindow); }

void GUIManager::FitToWindow() {
    // GuiScale counts reference pixels per window pixel, so its inverse is needed: at 2 reference
    // pixels per window pixel the interface is scaled by 0.5.
    const float scale = 1 / GuiScale();
    GetTransform().SetLocalScale({scale, scale, 1});
    if (guiCamera) {
        // The orthographic size is half of the visible height. A window 1242 pixels high gives
        // 621, which makes one world unit one pixel.
        guiCamera->orthographicSize = static_cast<float>(Screen::Height()) / 2;
    }
}

PopupType GUIManager::AcivePopupType() {
    const GUIPopup* const popup = ActivePopup();
    return popup ? popup->typePopup : PopupType::None;
}

// Parts of the interface that a scene goes without do nothing, at once.
template <class Part>
static void Tell(Part* part, void (Part::*what)(const GUIManager::Callback&, bool),
                 const GUIManager::Callback& onFinished, bool immediately) {
    if (part) {
        (part->*what)(onFinished, immediately);
    } else if (onFinished) {
        onFinished();
    }
}

void GUIManager::CloseAnimation(const Callback& onFinished, bool immediately) {
    // The curtain belongs to GUIScreenManager, while the shade and the back screen are fields of
    // this class.
    Tell(GUIScreenManager::Instance()->switchScreen.Get(), &GUISwitchScreen::Close, onFinished, immediately);
}

void GUIManager::OpenAnimation(const Callback& onFinished, bool immediately) {
    Tell(GUIScreenManager::Instance()->switchScreen.Get(), &GUISwitchScreen::Open, onFinished, immediately);
}

void GUIManager::ShadeShow(const Callback& onFinished, bool immediately) {
    Tell(Instance()->shadeScreen.Get(), &GUIShadeScreen::Show, onFinished, immediately);
}

void GUIManager::ShadeHide(const Callback& onFinished, bool immediately) {
    Tell(Instance()->shadeScreen.Get(), &GUIShadeScreen::Hide, onFinished, immediately);
}

Transform* GUIManager::ChestTransform() {
    const GUIShadeScreen* const shade = Instance()->shadeScreen;
    return shade ? shade->chestTransform.Get() : nullptr;
}

// For calls that take no callback: a missing part is simply skipped.
template <class Part>
static void Tell(Part* part, void (Part::*what)()) {
    if (part) {
        (part->*what)();
    }
}

void GUIManager::ShowBackScreen() { Tell(Instance()->backScreen.Get(), &GUIBackScreen::ShowBackScreen); }

void GUIManager::HideBackScreen() { Tell(Instance()->backScreen.Get(), &GUIBackScreen::HideBackScreen); }

void GUIManager::PlayNotEnoughCardsAnimation() {
    Tell(Instance()->centerScreenAnimation.Get(), &GUICenterScreenAnimation::PlayNotEnoughAnimation);
}

void GUIManager::PlayNotEnoughTanksAnimationX4() {
    Tell(Instance()->centerScreenAnimation.Get(), &GUICenterScreenAnimation::PlayNotTanksAnimationX4);
}

void GUIManager::PlayNotEnoughTanksAnimationX6() {
    Tell(Instance()->centerScreenAnimation.Get(), &GUICenterScreenAnimation::PlayNotTanksAnimationX6);
}

bool GUIManager::IsIpad() {
    // The lower bound of 1 keeps a window without width from causing a division by zero.
    const float aspect = static_cast<float>(Screen::Height()) / static_cast<float>(std::max(Screen::Width(), 1));
    // Both orientations count: 1536 x 2048 gives 4/3 and 2048 x 1536 gives 0.75. A single pixel
    // more in height already falls outside the tolerance.
    return std::abs(aspect - 4 / 3.0f) < 1e-6f || std::abs(aspect - 0.75f) < 1e-6f;
}

void GUIManager::InputEnable(Object* sender) {
    // Without a sender the lock stays as it is.
    if (sender) {
        SpriteUIManager::Instance()->ReleaseTransitionLock();
    }
}

static Routine EnableLater(float realSeconds, Ref<Object> sender) {
    co_await RealSeconds(realSeconds);
    GUIManager::InputEnable(sender);
}

void GUIManager::InputEnableAfterDelay(float realSeconds, Object* sender) {
    // The routine is started on the manager, so the sender can be any Object and needn't be a
    // component.
    Instance()->StartRoutine(EnableLater(realSeconds, sender));
}
