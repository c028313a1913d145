/*
 * Builds both paths from folder names that are set when the tests are compiled.
 */
#include "Folders.h"

std::filesystem::path ProjectFolder() { return PROJECT_FOLDER; }

std::filesystem::path BuiltContentFolder() { return BUILD_FOLDER "/content"; }
