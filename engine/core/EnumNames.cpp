#include "EnumNames.h"

// Compilers write "... VALUES = {Metal::None, (Metal)1, Metal::Gold}; ..." or "... VALUES = <Metal::None, ...>]".
std::vector<EnumName> ParseEnumNames(std::string_view text, int first) {
    constexpr std::string_view START = "VALUES = ";
    text.remove_prefix(text.find(START) + START.size() + 1);
    text = text.substr(0, std::min(text.find("};"), text.rfind(">]")));

    std::vector<EnumName> names;
    for (int value = first; !text.empty(); ++value) {
        const size_t end = std::min(text.find(", "), text.size());
        const std::string_view item = text.substr(0, end);
        const std::string_view name = item.substr(item.rfind(':') + 1);
        // A number without a name is written as a cast.
        if (name.find(')') == std::string_view::npos) {
            names.push_back({value, name});
        }
        text.remove_prefix(std::min(end + 2, text.size()));
    }
    return names;
}
