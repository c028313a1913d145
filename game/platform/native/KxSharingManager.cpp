/*
 * Opens the phone's sheet and routes its three possible answers to the game's events and function.
 * The text is converted to UTF-16 first, while the link goes as it is.
 */
#include "KxSharingManager.h"

#include <iconv.h>

#include "KxAndroidJavaCallback.h"
#include "KxAndroidJavaSingletone.h"

using Phone = KxAndroidJavaSingletone<KxSharingManager>;

// The library takes texts for the sheet as bytes of UTF-16, the higher one first.
static std::string ToUtf16(std::string text) {
    // Two bytes for each byte of UTF-8 are always enough: a letter of one byte needs two, a sign
    // of four bytes needs four.
    std::string bytes(text.size() * 2, '\0');
    char *from = text.data(), *to = bytes.data();
    size_t fromSize = text.size(), toSize = bytes.size();
    const iconv_t converter = iconv_open("UTF-16BE", "UTF-8");
    iconv(converter, &from, &fromSize, &to, &toSize);
    iconv_close(converter);
    // iconv lowers toSize by what it wrote. For "é" 2 of 4 bytes remain unused and are cut off.
    bytes.resize(bytes.size() - toSize);
    return bytes;
}

void KxSharingManager::Initialize() { Phone::CallStatic("KxSharingManagerInit"); }

void KxSharingManager::ShareAll(const std::string& text, const std::string& link) {
    // The string must be declared, as the callback checks the kinds of its values, but listeners
    // get just 0.
    const auto complete = [](const std::string&) { OnShareComplete(0); };
    const auto open = [](bool isSuccessful) {
        if (OnSeriveOpened) {
            OnSeriveOpened(isSuccessful);
        }
    };
    const auto dismiss = [](const std::string&) { OnShareDismiss(0); };
    // The 0 sends completion and dismissal through the scheduler; open has no delay and may run
    // inside the library's call.
    Phone::CallStatic("KxSharingManagerShare", KxAndroidJavaCallback::ProxyCallback(complete, 0),
                      KxAndroidJavaCallback::ProxyCallback(open), KxAndroidJavaCallback::ProxyCallback(dismiss, 0),
                      ToUtf16(text), link);
}
