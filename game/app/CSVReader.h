#pragma once

#include <string>
#include <string_view>
#include <vector>

// Designers' tables, in a dialect of their own: one row a line, commas between the fields, rows with "[@comment]" left
// out. A comma inside a field stands between double quotes (","); a comma at the end of a row belongs to its last
// field.
class CSVReader {
public:
    static std::vector<std::string> SplitCsvGridByRows(std::string_view text);
    static std::vector<std::string> SplitCsvLine(std::string_view row);
    // Rows of fields; what a short row lacks is absent.
    static std::vector<std::vector<std::string>> SplitCsvGrid(std::string_view text);

    static void Replace(std::string& text, std::string_view part, std::string_view replacement);
};
