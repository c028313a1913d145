/*
 * Decides for each state of the menu whether a panel is there, and moves its content in or out.
 * The screen calls Prepare once and ChangeState after that, and subclasses fill in the hooks.
 */
#include "MainMenuPanel.h"

#include "MainMenuScreen.h"

COMPONENT(MainMenuPanel);

static constexpr float SHOW_DELAY = 0.1f;  // seconds in which the last panel goes

void MainMenuPanel::Describe(Fields& fields) { FIELDS(states, isThereInAllOthers, control); }

// The flag inverts the list: with states {SelectTank} and the flag set, SelectTank gives false and
// any other state true.
bool MainMenuPanel::IsThereIn(MainMenuState state) const { return Contains(states, state) != isThereInAllOthers; }

MainMenuScreen& MainMenuPanel::Menu() const { return *GetInParents<MainMenuScreen>(); }
MainMenuSelection& MainMenuPanel::Selection() const { return Menu().selection; }

void MainMenuPanel::Prepare() {
    Begin();
    if (control) {
        control->HideImmediately();
    }
}

void MainMenuPanel::ChangeState(MainMenuState state) {
    if (IsThereIn(state)) {
        // A panel that stays from one state to the next isn't carried in again, but Enter still
        // runs so that it can refresh itself.
        if (control && !control->IsShown()) {
            control->Show([this] { Control_OnShown(); }, false, SHOW_DELAY);
        }
        Enter(state);
    } else {
        Leave(state);
        if (control) {
            control->Hide();
        }
    }
}

// A panel that was hidden meanwhile has settled, too.
void MainMenuPanel::Control_OnShown() {
    if (control->IsShown()) {
        Shown();
    }
}
