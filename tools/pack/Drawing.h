#pragma once

#include <filesystem>
#include <memory>
#include <string>
#include <vector>

#include "Picture.h"
#include "SvgOutline.h"

// An SVG file whose groups can be drawn one by one. Places and sizes are in its own units, y downwards.
// An empty id stands for everything in the file.
class Drawing {
public:
    // Throws std::runtime_error when the file is missing or broken.
    explicit Drawing(const std::filesystem::path& file);

    const SvgOutline& Outline() const { return outline; }
    // The ids that fit a pattern (* and ?), in drawing order; of nested ones only the outermost.
    std::vector<std::string> Find(const std::string& pattern) const;

    // The smallest area that holds what is drawn, rounded outwards.
    Rect AreaOf(const std::string& id) const;
    // With `repeatsEvery` above 0, what reaches beyond one side of the area comes in again at the other.
    Picture Draw(const std::string& id, const Rect& area, float pixelsPerUnit, float repeatsEvery = 0) const;

private:
    std::string text;
    SvgOutline outline;
    std::shared_ptr<struct _RsvgHandle> handle;
};
