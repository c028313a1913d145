#pragma once

#include "GUIPopup.h"
#include "SingletonComponent.h"

// Makes all popups once, when the game has loaded, and shows one at a time: the active one. An additional one may be
// open in front of it.
class GUIPopupManager : public SingletonComponent<GUIPopupManager> {
public:
    static constexpr float NETWORK_POPUP_OFFSET = -300;  // nearer than all others

    void Describe(Fields& fields);

    std::vector<Ref<GUIPopup>> popups;  // the templates, one of each type

    // None while the next one waits for the last one to hide.
    GUIPopup* ActivePopup() const { return active.open; }
    GUIPopup* AdditionalPopup() const { return additional.open; }
    GUIPopup* ReturnPopupWithId(PopupType type) const;
    template <class T>
    T* ReturnPopupWithId(PopupType type) const {
        return dynamic_cast<T*>(ReturnPopupWithId(type));
    }

    // An open popup hides first; of several that wait for that, the last one is shown. The result is the popup that
    // was asked for, so that it can be filled at once; none when there is none of that type.
    GUIPopup* ShowPopup(PopupType type) { return Show(active, type); }
    GUIPopup* ShowAdditionalPopup(PopupType type) { return Show(additional, type); }
    void ClearPopups();

protected:
    void Awake() override;

private:
    struct Place {
        Ref<GUIPopup> open;
        Ref<GUIPopup> hiding;
        Ref<GUIPopup> next;  // once that has gone
    };

    void GameManager_OnGameLoaded();
    void GUIPopup_OnHide(GUIPopup* popup);
    void CreatePopup(const GUIPopup& original);
    GUIPopup* Show(Place& place, PopupType type);
    static void SetNext(Place& place, GUIPopup* popup);
    static void ShowNext(Place& place);

    std::map<PopupType, Ref<GUIPopup>> popupByType;
    Place active;
    Place additional;
};
