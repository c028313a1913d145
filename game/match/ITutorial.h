#pragma once

enum class WeaponType;

// A lesson that lets the player do only what it is about: the battle screen asks it before it obeys a finger.
class ITutorial {
public:
    virtual ~ITutorial() = default;

    // None in battles that teach nothing.
    static ITutorial* Current() { return current; }

    virtual bool IsDisableWeaponControl() const = 0;  // no aim
    virtual bool IsDisableTankControl() const = 0;    // no drive
    virtual bool IsDisableFire() const = 0;
    // The one to choose from the list; None while any will do.
    virtual WeaponType WantedWeapon() const = 0;
    // The list of weapons opens; one of it was chosen.
    virtual void WeaponSelectOpen() = 0;
    virtual void WeaponChoosen(WeaponType weaponType) = 0;

protected:
    static void SetCurrent(ITutorial* tutorial) { current = tutorial; }

private:
    static inline ITutorial* current = nullptr;
};
