#pragma once

#include <filesystem>

// Where tests and measurements find their files, from wherever they are started.
std::filesystem::path ProjectFolder();
std::filesystem::path BuiltContentFolder();  // with the packed assets; only there once the target "content" is built
