#pragma once

#include <deque>

#include "GUIScreen.h"
#include "GUISwitchScreen.h"
#include "SingletonComponent.h"

// Makes the screens from their templates when they are entered, and destroys them when they are left. One full screen
// exists at a time; beside it there may be the versus screen and one layered screen in front of it.
//
// Changes come one after another: what is asked for during a change waits for its end.
class GUIScreenManager : public SingletonComponent<GUIScreenManager> {
public:
    using Callback = GUIControl::Callback;

    void Describe(Fields& fields);

    std::vector<Ref<GUIScreen>> screens;                 // the templates, one of each type
    std::vector<ScreenType> screensWithSwitchAnimation;  // entered and left behind the curtain
    std::vector<ScreenType> screensClearingHistory;      // there is no way back from them
    Ref<GUISwitchScreen> switchScreen;

    GUIScreen* ActiveScreen() const { return activeScreen; }
    GUIScreen* VersusScreen() const { return versusScreen; }
    GUIScreen* LayeredScreen() const { return layeredScreen; }
    GUIScreen* GetScreenByType(ScreenType type) const;  // its template
    // From now on this template is the one of its type.
    void Register(GUIScreen& screen) { screenByType[screen.type] = &screen; }

    // The callbacks come when the change is over. Without a template for the new screen, the old one stays.
    void ShowNextScreen(ScreenType type, Callback onFinished = {}, bool disableSwitchAnimation = false);
    void ShowPreviousScreen(Callback onFinished = {}, bool disableSwitchAnimation = false);
    void ShowVersusScreen(Callback onFinished = {});
    void HideVersusScreen(Callback onFinished = {});
    void ShowOverlayerScreen(ScreenType type);
    void HideLayeredScreen(bool isOpenAnimationNeeded);

    // Longer changes are put together from these steps.
    void Change(Routine steps);
    Routine CloseCurtain();
    Routine OpenCurtain();
    Routine GoTo(ScreenType type, bool disableSwitchAnimation);
    Routine EnterVersusScreen();
    Routine LeaveVersusScreen();
    Routine LeaveLayeredScreen(bool isOpenAnimationNeeded);

protected:
    void Awake() override;

private:
    void GameManager_OnGameLoaded();
    Routine MakeChanges();

    bool HasTemplate(ScreenType type) const;
    GUIScreen* InstantiateScreen(ScreenType type, float zOffset);
    Routine LeaveActiveScreen(bool hasCurtain);
    Routine EnterScreen(ScreenType type, bool hasCurtain);
    static Routine Present(Ref<GUIScreen> screen);
    Routine GoBack(bool disableSwitchAnimation);
    Routine EnterLayeredScreen(ScreenType type);

    std::map<ScreenType, Ref<GUIScreen>> screenByType;
    std::vector<ScreenType> historyScreens;  // the active one comes last
    Ref<GUIScreen> activeScreen;
    Ref<GUIScreen> versusScreen;
    Ref<GUIScreen> layeredScreen;
    std::deque<Routine> changes;
    bool isChanging = false;
};
