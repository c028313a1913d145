#pragma once

#include <string>

// Tokens and the like, in a file that only the user can read, beside the preferences.
class Secrets {
public:
    static std::string Get(const std::string& name);
    static bool Set(const std::string& name, const std::string& secret);
    static void Delete(const std::string& name);
    // The player's own. A dot in a name, as in "Maps.key", marks a secret that came with the program: it stays.
    static void DeleteAll();
};
