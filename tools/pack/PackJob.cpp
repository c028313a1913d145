/*
 * Finds the source files of a job, writes its textures and its table, and converts between the
 * values of a definition and plain numbers, vectors and colours. SavePage returns the entry for
 * each texture; packers collect these and hand them to SaveTable at the end.
 */
#include "PackJob.h"

#include <fnmatch.h>

#include <algorithm>
#include <cmath>
#include <cstdlib>

#include "Files.h"

std::vector<std::filesystem::path> PackJob::Files(const std::string& folder, const std::string& pattern) const {
    // A plain name is returned without a look at the disk, so a missing file shows up only when it
    // is opened, not as an empty list.
    if (pattern.find_first_of("*?") == std::string::npos) {
        return {content / folder / pattern};
    }
    std::vector<std::filesystem::path> result;
    // With an error code a missing folder yields an empty list instead of an exception.
    std::error_code ignored;
    for (const auto& entry : std::filesystem::recursive_directory_iterator(content / folder, ignored)) {
        // Without flags fnmatch lets a star match slashes: "*.svg" also fits "tanks/red.svg".
        const std::string path = entry.path().lexically_relative(content / folder).string();
        if (entry.is_regular_file() && fnmatch(pattern.c_str(), path.c_str(), 0) == 0) {
            result.push_back(entry.path());
        }
    }
    // The file system gives no fixed order; sorting makes each run pack alike.
    std::sort(result.begin(), result.end());
    return result;
}

Value PackJob::SavePage(const Picture& picture, const std::string& ending) {
    const std::filesystem::path file = output / (name + ending + ".picture");
    // The name may contain folders, which have to exist before the file is opened.
    std::filesystem::create_directories(file.parent_path());
    picture.Save(file);
    return Value::Members{{"texture", name + ending}, {"size", Value::List{picture.Width(), picture.Height()}}};
}

void PackJob::SaveTable(const Value& table) {
    // A failure here becomes a fault of the job, whereas one in SavePage is thrown.
    if (!WriteFileSafely(output / (name + ".json"), WriteJson(table))) {
        Fault("the table can't be written");
    }
}

// Three decimals, reckoned in double so that the digits stay short: 12.34567 becomes 12.346.
Value Rounded(float number) { return std::round(static_cast<double>(number) * 1000.0) / 1000.0; }

Value Rounded(Vector2 vector) { return Value::List{Rounded(vector.x), Rounded(vector.y)}; }

static float Part(const Value& value, size_t i) {
    const Value::List& list = value.AsList();
    // Missing parts count as 0: a list with only 5 in it becomes the vector (5, 0).
    return i < list.size() ? static_cast<float>(list[i].AsNumber()) : 0.0f;
}

Vector2 ToVector(const Value& value) { return {Part(value, 0), Part(value, 1)}; }

Rect ToRect(const Value& value) { return {Part(value, 0), Part(value, 1), Part(value, 2), Part(value, 3)}; }

uint32_t ToColor(const Value& value) {
    const std::string& text = value.AsText();
    // Skips the first character, the "#", and reads the rest as hexadecimal: "#FF8000" gives
    // 0xFF8000. No text gives 0, which is black.
    return text.empty() ? 0 : uint32_t(std::strtoul(text.c_str() + 1, nullptr, 16));
}
