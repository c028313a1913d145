/*
 * Passes requests to static methods of the phone's Java class and brings visibility changes back
 * through one shared event. Popups go another way, through the replaceable showPopup function.
 */
#include "KxActivity.h"

#include "CustomDebug.h"
#include "KxAndroidJavaCallback.h"
#include "KxAndroidJavaSingletone.h"

using Phone = KxAndroidJavaSingletone<KxActivity>;

Event<bool>& KxActivity::OnChangeVisibleState() {
    // Checked before the caller can subscribe, so the first listener causes the registration;
    // asking again without subscribing registers once more.
    if (!changeVisibleState.HasSubscribers()) {
        Phone::CallStatic("KxActivitySetCallbackChangeVisibleState",
                          KxAndroidJavaCallback::ProxyCallback(InvokeOnChangeVisibleState));
    }
    return changeVisibleState;
}

void KxActivity::SetDebugEnable(bool value) { Phone::CallStatic("KxActivitySetDebugEnable", value); }

bool KxActivity::IsNeedUpdate() { return Phone::CallStatic<bool>("KxActivityIsNeedToUpdate"); }

void KxActivity::ShowPopup(const std::string& title, const std::string& message, bool isCancelable,
                           const Buttons& buttons, bool isBoldAcceptButton) {
    CustomDebug::Log("ShowPopup {}: {}", title, message);
    if (showPopup) {
        showPopup(title, message, isCancelable, buttons, isBoldAcceptButton);
    }
}
