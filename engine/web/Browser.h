#pragma once

#include <string>

// Shows a page outside of the game. Only addresses of the web are opened, whoever sent them; false for all others.
bool OpenInBrowser(const std::string& address);
