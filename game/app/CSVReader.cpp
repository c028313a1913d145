/*
 * Cuts a table's text into rows, drops the commented ones, and splits each row that is left into
 * fields by looking at its commas and the character before them.
 */
#include "CSVReader.h"

static constexpr std::string_view COMMENT_KEY = "[@comment]";

void CSVReader::Replace(std::string& text, std::string_view part, std::string_view replacement) {
    // Goes on behind the inserted text, so a replacement that contains the part isn't replaced
    // again.
    for (size_t at = text.find(part); at != std::string::npos; at = text.find(part, at + replacement.size())) {
        text.replace(at, part.size(), replacement);
    }
}

std::vector<std::string> CSVReader::SplitCsvGridByRows(std::string_view text) {
    std::vector<std::string> rows;
    while (!text.empty()) {
        const std::string_view row = text.substr(0, text.find('\n'));
        if (row.find(COMMENT_KEY) == std::string_view::npos) {
            rows.emplace_back(row);
        }
        // The last row may have no line break after it; the limit keeps the cut within the text.
        text.remove_prefix(std::min(row.size() + 1, text.size()));
    }
    return rows;
}

std::vector<std::string> CSVReader::SplitCsvLine(std::string_view row) {
    std::string line(row);
    Replace(line, "\"\"", "\"");
    std::vector<std::string> fields;
    size_t start = 0;
    for (size_t i = 0; i < line.size(); ++i) {
        const bool isLast = i + 1 == line.size();
        // A comma right after a quote doesn't split: a,b","c gives a and b","c, and the loop below
        // turns the second into b,c.
        const bool isSeparator = line[i] == ',' && (i == 0 || line[i - 1] != '"');
        if (isLast || isSeparator) {
            fields.push_back(line.substr(start, isLast ? std::string::npos : i - start));
            start = i + 1;
        }
    }
    for (std::string& field : fields) {
        Replace(field, "\",\"", ",");
    }
    return fields;
}

std::vector<std::vector<std::string>> CSVReader::SplitCsvGrid(std::string_view text) {
    std::vector<std::vector<std::string>> grid;
    for (const std::string& row : SplitCsvGridByRows(text)) {
        grid.push_back(SplitCsvLine(row));
    }
    return grid;
}
