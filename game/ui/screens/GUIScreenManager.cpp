#include "GUIScreenManager.h"

#include "GameManager.h"
#include "UnusedCollections.h"

COMPONENT(GUIScreenManager);

static constexpr float ACTIVE_SCREEN_Z = 1;
static constexpr float LAYERED_SCREEN_Z = -25;

void GUIScreenManager::Describe(Fields& fields) {
    FIELDS(screens, screensWithSwitchAnimation, screensClearingHistory, switchScreen);
}

void GUIScreenManager::Awake() {
    SingletonComponent::Awake();
    ListenWhileAlive(GameManager::OnGameLoaded, &GUIScreenManager::GameManager_OnGameLoaded);
}

void GUIScreenManager::GameManager_OnGameLoaded() {
    for (const Ref<GUIScreen>& screen : std::exchange(screens, {})) {
        if (screen && !screenByType.emplace(screen->type, screen).second) {
            Log::Error("There are two screens of the type {}: {} is left out", EnumToText(screen->type),
                       screen->Owner().name);
        }
    }
}

template <class Key, class T>
static T* FindIn(const std::map<Key, Ref<T>>& map, Key key) {
    const auto found = map.find(key);
    return found == map.end() ? nullptr : found->second.Get();
}

GUIScreen* GUIScreenManager::FindScreen(ScreenType type) const { return FindIn(lastScreens, type); }

GUIScreen* GUIScreenManager::GetScreenByType(ScreenType type) const { return FindIn(screenByType, type); }

void GUIScreenManager::Change(Routine steps) {
    changes.push_back(std::move(steps));
    if (!isChanging) {
        StartRoutine(MakeChanges());
    }
}

Routine GUIScreenManager::MakeChanges() {
    isChanging = true;
    while (!changes.empty()) {
        Routine steps = std::move(changes.front());
        changes.pop_front();
        co_await std::move(steps);
    }
    isChanging = false;
}

// Until somebody has called back, or can't any more.
static Routine WaitFor(std::shared_ptr<bool> hasCalledBack, Ref<Component> caller) {
    while (!*hasCalledBack && caller && caller->IsActiveAndEnabled()) {
        co_await NextFrame();
    }
}

static Routine Animate(Ref<GUIControl> control, void (GUIControl::*animate)(GUIControl::Callback, bool, float)) {
    const auto isDone = std::make_shared<bool>(false);
    (*control.*animate)([isDone] { *isDone = true; }, false, 0);
    co_await WaitFor(isDone, control);
}

Routine GUIScreenManager::CloseCurtain() {
    if (switchScreen) {
        const auto isClosed = std::make_shared<bool>(false);
        const bool isNothingToHide = !activeScreen;  // when the game begins
        switchScreen->Close([isClosed] { *isClosed = true; }, isNothingToHide);
        co_await WaitFor(isClosed, switchScreen);
    }
}

Routine GUIScreenManager::OpenCurtain() {
    if (switchScreen) {
        const auto isOpen = std::make_shared<bool>(false);
        switchScreen->Open([isOpen] { *isOpen = true; });
        co_await WaitFor(isOpen, switchScreen);
    }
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
    if (screen) {
        DestroyNow(&screen->Owner());
        World::Current().System<UnusedCollections>().UnloadSoon();
    }
}

Routine GUIScreenManager::GoTo(ScreenType type, bool disableSwitchAnimation) {
    if (!HasTemplate(type)) {
        co_return;
    }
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
    if (activeScreen) {
        activeScreen->CloseAnimationEnd();
        co_await Animate(activeScreen, &GUIControl::Hide);
        Remove(activeScreen);
    }
}

Routine GUIScreenManager::EnterScreen(ScreenType type, bool hasCurtain) {
    if (std::ranges::count(screensClearingHistory, type)) {
        historyScreens.clear();
    }
    historyScreens.push_back(type);
    activeScreen = InstantiateScreen(type, ACTIVE_SCREEN_Z);
    lastScreens[type] = activeScreen;
    activeScreen->OpenAnimationStart();
    if (hasCurtain) {
        co_await OpenCurtain();
    }
    co_await Present(activeScreen);
}

Routine GUIScreenManager::Present(Ref<GUIScreen> screen) {
    if (screen) {
        co_await Animate(screen, &GUIControl::Show);
    }
    if (screen) {
        screen->OpenAnimationEnd();
    }
}

Routine GUIScreenManager::GoBack(bool disableSwitchAnimation) {
    if (historyScreens.size() < 2 || !HasTemplate(historyScreens.rbegin()[1])) {
        co_return;
    }
    const ScreenType former = historyScreens.rbegin()[1];
    historyScreens.resize(historyScreens.size() - 2);
    co_await GoTo(former, disableSwitchAnimation);
}

Routine GUIScreenManager::EnterVersusScreen() {
    if (!versusScreen && HasTemplate(ScreenType::Versus)) {
        versusScreen = InstantiateScreen(ScreenType::Versus, 0);
    }
    if (versusScreen) {
        co_await Animate(versusScreen, &GUIControl::Show);
    }
}

Routine GUIScreenManager::LeaveVersusScreen() {
    if (versusScreen) {
        co_await Animate(versusScreen, &GUIControl::Hide);
        Remove(versusScreen);
    }
}

Routine GUIScreenManager::EnterLayeredScreen(ScreenType type) {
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
        if (activeScreen) {
            activeScreen->OpenAnimationStart();
        }
    }
}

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
