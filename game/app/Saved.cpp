/*
 * Keeps a list of whole numbers as one preference text joined with semicolons; an empty list is
 * written as empty text and gives no entries when read.
 */
#include "Saved.h"

#include <sstream>

std::vector<int32_t> Saved::ReadList(const std::string& key) {
    std::vector<int32_t> list;
    std::istringstream text(CustomPrefs::GetString(key));
    for (std::string number; std::getline(text, number, ';');) {
        list.push_back(static_cast<int32_t>(std::strtol(number.c_str(), nullptr, 10)));
    }
    return list;
}

void Saved::WriteList(const std::string& key, const std::vector<int32_t>& list) {
    CustomPrefs::SetString(key, fmt::format("{}", fmt::join(list, ";")));
}
