#pragma once

#include <string>
#include <unordered_map>

// Knows where the assets lie that content names by an identifier, so that they may move. The table is
// content/guids.txt: 32 characters, then the path, in each line. There is none as long as all are named by their paths.
class GUIDMapper {
public:
    // Empty for an unknown identifier.
    static std::string GUIDToAssetPath(const std::string& guid);
    static int GetMappingCount();

    static std::unordered_map<std::string, std::string> ParseContent(const std::string& content);
};
