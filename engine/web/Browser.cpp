#include "Browser.h"

#include <SDL_misc.h>

#include "Log.h"

bool OpenInBrowser(const std::string& address) {
    if (!address.starts_with("https://") && !address.starts_with("http://")) {
        Log::Warning("The address \"{}\" is no page of the web", address);
        return false;
    }
    return SDL_OpenURL(address.c_str()) == 0;
}
