/*
 * Turns requests for screens into coroutines and runs them one after another from a queue. A
 * request wraps its steps together with its callback; the steps close the curtain, destroy the old
 * screen, clone the new one from its template and open the curtain again. The curtain and the
 * screens report the end of their movements by callback, which the routines await by looking once
 * per frame. The listed templates can be found once the game has loaded.
 */
#include "GUIScreenManager.h"

#include "GameManager.h"
#include "SpriteCollectionsManager.h"

COMPONENT(GUIScreenManager);

// A smaller z is nearer: the versus screen at 0 stands in front of the active one at 1, and a
// layered one at -25 in front of both.
static constexpr float ACTIVE_SCREEN_Z = 1;
static constexpr float LAYERED_SCREEN_Z = -25;
// In the next frame: by then the next screen stands, and what it shows as well needn't be read again.
static constexpr float UNLOAD_DELAY = 0.01f;

void GUIScreenManager::Describe(Fields& fields) {
    FIELDS(screens, screensWithSwitchAnimation, screensClearingHistory, switchScreen);
}

void GUIScreenManager::Awake() {
    SingletonComponent::Awake();
    ListenWhileAlive(GameManager::OnGameLoaded, &GUIScreenManager::GameManager_OnGameLoaded);
}

void GUIScreenManager::GameManager_OnGameLoaded() {
    // The list is left empty, so a second call would add nothing. What is in the map already
    // stays: a template registered earlier wins over a listed one, and of two listed ones the
    // first wins.
    for (const Ref<GUIScreen>& screen : std::exchange(screens, {})) {
        if (screen && !screenByType.emplace(screen->type, screen).second) {
            Log::Error("There are two screens of the type {}: {} is left out", EnumToText(screen->type),
                       screen->Owner().name);
        }
    }
}

GUIScreen* GUIScreenManager::GetScreenByType(ScreenType type) const {
    const auto found = screenByType.find(type);
    return found == screenByType.end() ? nullptr : found->second.Get();
}

// While a change runs, the loop in MakeChanges picks up the new one by itself. A second routine
// beside it would let two changes work on the same screens at once.
void GUIScreenManager::Change(Routine steps) {
    changes.push_back(std::move(steps));
    if (!isChanging) {
        StartRoutine(MakeChanges());
    }
}

Routine GUIScreenManager::MakeChanges() {
    isChanging = true;
    while (!changes.empty()) {
        // Taken out of the queue before it is awaited, since a callback during the change may
        // append further ones.
        Routine steps = std::move(changes.front());
        changes.pop_front();
        co_await std::move(steps);
    }
    isChanging = false;
}

// Until the part that was told to move calls back, or can't any more.
static Routine Move(Ref<Component> part, std::function<void(GUIControl::Callback)> move) {
    // Shared, because the part may still hold the callback after this routine has given up
    // waiting. If the callback comes at once, no frame is waited for.
    const auto isDone = std::make_shared<bool>(false);
    move([isDone] { *isDone = true; });
    while (!*isDone && part && part->IsActiveAndEnabled()) {
        co_await NextFrame();
    }
}

Routine GUIScreenManager::CloseCurtain() {
    if (switchScreen) {
        const bool isNothingToHide = !activeScreen;  // when the game begins
        co_await Move(switchScreen, [&](Callback done) { switchScreen->Close(done, isNothingToHide); });
    }
}

Routine GUIScreenManager::OpenCurtain() {
    if (switchScreen) {
        co_await Move(switchScreen, [&](Callback done) { switchScreen->Open(done); });
    }
}

static Routine Show(Ref<GUIScreen> screen) {
    co_await Move(screen, [&](GUIControl::Callback done) { screen->Show(done); });
}

static Routine Hide(Ref<GUIScreen> screen) {
    co_await Move(screen, [&](GUIControl::Callback done) { screen->Hide(done); });
}

bool GUIScreenManager::HasTemplate(ScreenType type) const {
    if (!GetScreenByType(type)) {
        Log::Error("There is no screen of the type {}", EnumToText(type));
        return false;
    }
    return true;
}

GUIScreen* GUIScreenManager::InstantiateScreen(ScreenType type, float zOffset) {
    GUIScreen* const screen = Clone(GetScreenByType(type), &GetTransform());
    screen->GetTransform().SetLocalPosition({0, 0, zOffset});
    screen->GetTransform().SetLocalScale(Vector3(1));
    return screen;
}

// At once, so that the next screen never meets it.
static void Remove(const Ref<GUIScreen>& screen) {
    // The caller's reference isn't reset here. Later checks such as the one for `layeredScreen`
    // rely on a reference to a destroyed screen testing as empty.
    if (screen) {
        DestroyNow(&screen->Owner());
        World::Current().System<SpriteCollectionsManager>().UnloadGeneralSpriteCollections(UNLOAD_DELAY);
    }
}

Routine GUIScreenManager::GoTo(ScreenType type, bool disableSwitchAnimation) {
    // Checked before the old screen is touched, since InstantiateScreen clones the template
    // without a check of its own.
    if (!HasTemplate(type)) {
        co_return;
    }
    // The screen to be entered decides about the curtain, not the one that is left. Callers that
    // move the curtain themselves pass true.
    const bool hasCurtain = !disableSwitchAnimation && std::ranges::count(screensWithSwitchAnimation, type);
    co_await LeaveActiveScreen(hasCurtain);
    co_await EnterScreen(type, hasCurtain);
}

Routine GUIScreenManager::LeaveActiveScreen(bool hasCurtain) {
    if (activeScreen) {
        activeScreen->CloseAnimationStart();
    }
    if (hasCurtain) {
        co_await CloseCurtain();
    }
    Remove(layeredScreen);  // it stands in front of that one only
    // Asked again, as the screen may have gone while the curtain was closing.
    if (activeScreen) {
        activeScreen->CloseAnimationEnd();
        co_await Hide(activeScreen);
        Remove(activeScreen);
    }
}

Routine GUIScreenManager::EnterScreen(ScreenType type, bool hasCurtain) {
    // After A and B, entering a clearing screen C leaves just C in the history, so that GoBack
    // finds nothing to return to.
    if (std::ranges::count(screensClearingHistory, type)) {
        historyScreens.clear();
    }
    historyScreens.push_back(type);
    activeScreen = InstantiateScreen(type, ACTIVE_SCREEN_Z);
    activeScreen->OpenAnimationStart();
    if (hasCurtain) {
        co_await OpenCurtain();
    }
    co_await Present(activeScreen);
}

Routine GUIScreenManager::Present(Ref<GUIScreen> screen) {
    if (screen) {
        co_await Show(screen);
    }
    // It may have gone while it was being shown; one that is still there is now marked as open.
    if (screen) {
        screen->OpenAnimationEnd();
    }
}

Routine GUIScreenManager::GoBack(bool disableSwitchAnimation) {
    if (historyScreens.size() < 2 || !HasTemplate(historyScreens.rbegin()[1])) {
        co_return;
    }
    const ScreenType former = historyScreens.rbegin()[1];
    // Both the active screen and the former one are dropped, because EnterScreen appends the
    // former one again: A, B, C becomes A, and then A, B.
    historyScreens.resize(historyScreens.size() - 2);
    co_await GoTo(former, disableSwitchAnimation);
}

// This screen isn't part of the history, and GoTo doesn't remove it: it stays until
// LeaveVersusScreen. If it stands already, it is shown again instead of being made twice.
Routine GUIScreenManager::EnterVersusScreen() {
    if (!versusScreen && HasTemplate(ScreenType::Versus)) {
        versusScreen = InstantiateScreen(ScreenType::Versus, 0);
    }
    if (versusScreen) {
        co_await Show(versusScreen);
    }
}

Routine GUIScreenManager::LeaveVersusScreen() {
    if (versusScreen) {
        co_await Hide(versusScreen);
        Remove(versusScreen);
    }
}

Routine GUIScreenManager::EnterLayeredScreen(ScreenType type) {
    // A request while a layered screen stands is dropped. The active screen stays alive behind the
    // new one and isn't told to close.
    if (layeredScreen || !HasTemplate(type)) {
        co_return;
    }
    co_await CloseCurtain();
    layeredScreen = InstantiateScreen(type, LAYERED_SCREEN_Z);
    co_await OpenCurtain();
    co_await Present(layeredScreen);
}

Routine GUIScreenManager::LeaveLayeredScreen(bool isOpenAnimationNeeded) {
    if (!layeredScreen) {
        co_return;
    }
    if (isOpenAnimationNeeded) {
        co_await CloseCurtain();
    }
    Remove(layeredScreen);
    if (isOpenAnimationNeeded) {
        co_await OpenCurtain();
        // The active screen was not closed meanwhile, so just the start of its opening is
        // repeated.
        if (activeScreen) {
            activeScreen->OpenAnimationStart();
        }
    }
}

// The callback also comes when the steps ended early, for example for lack of a template. It still
// belongs to the running change, so what it asks for goes to the end of the queue.
static Routine Then(Routine steps, GUIControl::Callback onFinished) {
    co_await std::move(steps);
    if (onFinished) {
        onFinished();
    }
}

void GUIScreenManager::ShowNextScreen(ScreenType type, Callback onFinished, bool disableSwitchAnimation) {
    Change(Then(GoTo(type, disableSwitchAnimation), std::move(onFinished)));
}

void GUIScreenManager::ShowPreviousScreen(Callback onFinished, bool disableSwitchAnimation) {
    Change(Then(GoBack(disableSwitchAnimation), std::move(onFinished)));
}

void GUIScreenManager::ShowVersusScreen(Callback onFinished) {
    Change(Then(EnterVersusScreen(), std::move(onFinished)));
}

void GUIScreenManager::HideVersusScreen(Callback onFinished) {
    Change(Then(LeaveVersusScreen(), std::move(onFinished)));
}

void GUIScreenManager::ShowOverlayerScreen(ScreenType type) { Change(EnterLayeredScreen(type)); }

void GUIScreenManager::HideLayeredScreen(bool isOpenAnimationNeeded) {
    Change(LeaveLayeredScreen(isOpenAnimationNeeded));
}
