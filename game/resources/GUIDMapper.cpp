/*
 * Translates identifiers into asset paths by a text table that is parsed on first use and then
 * kept. An unknown identifier gives an empty path and a warning.
 */
#include "GUIDMapper.h"

#include <sstream>

#include "Log.h"
#include "Resources.h"

constexpr size_t GUID_LENGTH = 32;

// Read when it is first asked, which takes less than a frame: no answer ever comes too early.
static const std::unordered_map<std::string, std::string>& Map() {
    static Ref<TextAsset> source;
    static std::unordered_map<std::string, std::string> guidMap;
    if (!source) {
        source = Resources::Load<TextAsset>("guids");
        // A missing table is parsed as empty text and yields no entries.
        guidMap = GUIDMapper::ParseContent(source ? source->text : "");
    }
    return guidMap;
}

std::string GUIDMapper::GUIDToAssetPath(const std::string& guid) {
    const auto found = Map().find(guid);
    if (found == Map().end()) {
        Log::Warning("No asset has the identifier \"{}\"", guid);
        return "";
    }
    return found->second;
}

int GUIDMapper::GetMappingCount() { return static_cast<int>(Map().size()); }

static std::string Trimmed(const std::string& text) {
    const size_t first = text.find_first_not_of(" \t\r");
    return first == std::string::npos ? "" : text.substr(first, text.find_last_not_of(" \t\r") - first + 1);
}

std::unordered_map<std::string, std::string> GUIDMapper::ParseContent(const std::string& content) {
    std::unordered_map<std::string, std::string> map;
    std::istringstream lines(content);
    for (std::string line; std::getline(lines, line);) {
        line = Trimmed(line);
        // The length test comes first, since substr throws for a start past the end. Blank lines
        // and identifiers without a path are skipped this way.
        const std::string path = line.size() > GUID_LENGTH ? Trimmed(line.substr(GUID_LENGTH)) : "";
        // emplace keeps the entry already there: of two lines with one identifier the first wins.
        if (!path.empty() && !map.emplace(line.substr(0, GUID_LENGTH), path).second) {
            Log::Warning("Two assets have the identifier {}", line.substr(0, GUID_LENGTH));
        }
    }
    return map;
}
