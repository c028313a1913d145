#pragma once

#include "ArrayExtention.h"
#include "GUIControl.h"
#include "MainMenuSelection.h"
#include "MenuEvents.h"

class MainMenuScreen;

// A part of the main menu that is there in some of its states. It stands anywhere below the screen, which finds it by
// itself and tells it of each change. Its own object stays active: the control switches its content on and off.
class MainMenuPanel : public Component {
public:
    void Describe(Fields& fields);

    std::vector<MainMenuState> states;
    bool isThereInAllOthers = false;  // instead of those
    Ref<GUIControl> control;          // carries it in and out

    // The player has something to do there.
    virtual bool IsMadeFor(MainMenuState state) const { return !isThereInAllOthers && Contains(states, state); }
    virtual bool IsThereIn(MainMenuState state) const;

    // What the screen calls: once before its first state, then for each.
    void Prepare();
    void ChangeState(MainMenuState state);

protected:
    virtual void Begin() {}  // once, before the first state
    // Its content is there, but out of sight, unless that state is entered once more.
    virtual void Enter(MainMenuState /*state*/) {}
    virtual void Shown() {}                        // it has arrived
    virtual void Leave(MainMenuState /*next*/) {}  // before it hides, and in each state without it

    MainMenuScreen& Menu() const;
    MainMenuSelection& Selection() const;

private:
    void Control_OnShown();
};
