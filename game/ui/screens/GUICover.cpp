/*
 * Shows and hides one control and tracks its progress in two flags. Uncover clears them only when
 * the hide has finished, so a Cover in between can turn the control back.
 */
#include "GUICover.h"

#include "SpriteUIManager.h"

void GUICover::StartOpen() {
    if (control) {
        control->Owner().SetActive(true);
        control->HideImmediately();
    }
}

void GUICover::Cover(const Callback& onFinished, bool immediately) {
    // A cover that is just opening may be closed again. One that already covers, or is about to,
    // is only shown anew by an immediate call.
    if ((!isCovering || isUncovering || immediately) && control) {
        isCovering = true;
        isUncovering = false;
        SpriteUIManager::Instance()->ReleaseTransitionLock();
        control->Show(onFinished, immediately);
    } else if (onFinished) {
        onFinished();
    }
}

void GUICover::Uncover(const Callback& onFinished, bool immediately) {
    const auto finish = [this, onFinished] {
        // Else it was covered again meanwhile.
        if (std::exchange(isUncovering, false)) {
            isCovering = false;
        }
        if (onFinished) {
            onFinished();
        }
    };
    if ((isCovering || immediately) && control) {
        isUncovering = true;
        SpriteUIManager::Instance()->ReleaseTransitionLock();
        control->Hide(finish, immediately);
    } else {
        finish();
    }
}
