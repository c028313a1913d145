#pragma once

#include <filesystem>
#include <optional>
#include <string>
#include <string_view>

// None when the file can't be read.
std::optional<std::string> ReadFile(const std::filesystem::path& path);

// All or nothing: a crash or a power cut leaves the old contents or the new ones, never a part.
bool WriteFileSafely(const std::filesystem::path& path, std::string_view contents);
