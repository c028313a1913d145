/*
 * Clones one popup per type when the game has loaded and opens the clones on request. Each of the
 * two places, active and additional, has one open popup and at most one that waits as next. Show
 * queues a popup and hides the open one, whose callback then runs ShowNext. A place loses its open
 * popup as soon as the hide begins, so hiding remembers which one is still on its way out.
 */
#include "GUIPopupManager.h"

#include "GameManager.h"
#include "PopupType.h"

COMPONENT(GUIPopupManager);

void GUIPopupManager::Describe(Fields& fields) { FIELDS(popups); }

void GUIPopupManager::Awake() {
    SingletonComponent::Awake();
    ListenWhileAlive(GameManager::OnGameLoaded, &GUIPopupManager::GameManager_OnGameLoaded);
}

void GUIPopupManager::GameManager_OnGameLoaded() {
    for (const Ref<GUIPopup>& original : popups) {
        if (!original) {
            continue;
        }
        if (popupByType.contains(original->typePopup)) {
            Log::Error("There are two popups of the type {}: {} is left out", EnumToText(original->typePopup),
                       original->Owner().name);
            continue;
        }
        CreatePopup(*original);
    }
}

void GUIPopupManager::CreatePopup(const GUIPopup& original) {
    GUIPopup* const popup = Clone(&original, &GetTransform());
    const bool isInFront = popup->typePopup == PopupType::NoNetwork;
    popup->GetTransform().SetLocalPosition({0, 0, isInFront ? NETWORK_POPUP_OFFSET : 0});
    popup->GetTransform().SetLocalScale(Vector3(1));
    popup->Owner().SetActive(false);
    popup->OnHide.Subscribe(this, &GUIPopupManager::GUIPopup_OnHide);
    popupByType[popup->typePopup] = popup;
}

void GUIPopupManager::GUIPopup_OnHide(GUIPopup* popup) {
    for (Place* const place : {&active, &additional}) {
        if (place->open == popup) {
            place->open = nullptr;
        }
    }
}

GUIPopup* GUIPopupManager::ReturnPopupWithId(PopupType type) const {
    const auto found = popupByType.find(type);
    return found == popupByType.end() ? nullptr : found->second.Get();
}

// One that has waited in vain hides, too: it may have something to hand over.
void GUIPopupManager::SetNext(Place& place, GUIPopup* popup) {
    GUIPopup* const former = std::exchange(place.next, popup);
    // Asking again for the popup that already waits must not hide it.
    if (former && former != popup) {
        former->HideImmediately();
    }
}

GUIPopup* GUIPopupManager::Show(Place& place, PopupType type) {
    GUIPopup* const popup = ReturnPopupWithId(type);
    if (!popup) {
        Log::Error("There is no popup of the type {}", EnumToText(type));
        return nullptr;
    }
    // A popup that is open in either place stays there, even when it is asked for in the other.
    if (popup == active.open || popup == additional.open) {
        return popup;
    }
    // Must be read before SetNext overwrites next. While A hides and B waits, a request for C only
    // replaces B, and A's callback then opens C.
    const bool isWaiting = place.next && place.hiding && place.hiding->IsActiveAndEnabled();
    SetNext(place, popup);
    if (isWaiting) {
        return popup;
    }
    if (place.open) {
        // Kept before Hide is called, because OnHide clears place.open during that call.
        place.hiding = place.open;
        place.open->Hide([&place] { ShowNext(place); });
    } else {
        ShowNext(place);
    }
    return popup;
}

void GUIPopupManager::ShowNext(Place& place) {
    if (place.next) {
        // Moved to open before Show, so that listeners to OnShow already find it there.
        place.open = std::exchange(place.next, nullptr);
        place.open->Show();
    }
}

void GUIPopupManager::ClearPopups() {
    for (Place* const place : {&active, &additional}) {
        // The waiting popup goes first; otherwise the callback of a hide that is still running
        // would open it.
        SetNext(*place, nullptr);
        if (place->open) {
            place->open->Hide();
        }
    }
}
