#include "Browser.h"

#include <SDL_misc.h>

#include "Log.h"

bool OpenInBrowser(const std::string& address) {
    if (!address.starts_with("https://") && !address.starts_with("http://")) {
        // What follows a question mark may be a token.
        Log::Warning("The address \"{}\" is no page of the web", address.substr(0, address.find('?')));
        return false;
    }
    return SDL_OpenURL(address.c_str()) == 0;
}
