/*
 * Draws parts of an SVG file with librsvg and cairo. The constructor reads the text once and feeds
 * it to both the outline, which knows the groups and their nesting, and the librsvg handle, which
 * measures and renders. Usually an id from Find goes to AreaOf, and the area to Draw. Both use the
 * same viewport, so their coordinates agree. Failures are thrown as std::runtime_error.
 */
#include "Drawing.h"

#include <fnmatch.h>
#include <librsvg/rsvg.h>

#include <algorithm>
#include <cmath>
#include <stdexcept>

#include "Files.h"

namespace {

std::string Text(const std::filesystem::path& file) {
    const auto text = ReadFile(file);
    if (!text) {
        throw std::runtime_error("can't be read");
    }
    return *text;
}

void Check(bool isDone, GError* error) {
    if (!isDone) {
        // Copied first, since clearing the error frees its message.
        const std::string message = error ? error->message : "can't be drawn";
        g_clear_error(&error);
        throw std::runtime_error(message);
    }
}

// librsvg wants "#id", or null for the whole drawing. The result points into the buffer, which has
// to outlive the call that uses it.
const char* Fragment(const std::string& id, std::string& buffer) {
    buffer = "#" + id;
    return id.empty() ? nullptr : buffer.c_str();
}

// One unit of the drawing is one unit of the viewport.
RsvgRectangle Viewport(RsvgHandle* handle) {
    gboolean hasWidth, hasHeight, hasViewBox;
    RsvgLength width, height;
    RsvgRectangle viewBox{};
    rsvg_handle_get_intrinsic_dimensions(handle, &hasWidth, &width, &hasHeight, &height, &hasViewBox, &viewBox);
    return hasViewBox ? viewBox : RsvgRectangle{0, 0, width.length, height.length};
}

}  // namespace

Drawing::Drawing(const std::filesystem::path& file) : text(Text(file)), outline(text) {
    GError* error = nullptr;
    // A shared_ptr calls its deleter even for a null pointer set this way, hence the test.
    handle.reset(rsvg_handle_new_from_data(reinterpret_cast<const guint8*>(text.data()), text.size(), &error),
                 [](RsvgHandle* handle) {
                     if (handle) {
                         g_object_unref(handle);
                     }
                 });
    Check(handle != nullptr, error);
}

std::vector<std::string> Drawing::Find(const std::string& pattern) const {
    const auto fits = [&](const std::string& id) { return fnmatch(pattern.c_str(), id.c_str(), 0) == 0; };
    std::vector<std::string> result;
    for (const SvgOutline::Group& group : outline.groups) {
        // With the pattern "tank*", a group tank_gun inside tank is left out, as it is drawn with
        // its parent.
        if (fits(group.id) && std::none_of(group.ancestors.begin(), group.ancestors.end(), fits)) {
            result.push_back(group.id);
        }
    }
    return result;
}

Rect Drawing::AreaOf(const std::string& id) const {
    const RsvgRectangle viewport = Viewport(handle.get());
    RsvgRectangle ink, logical;
    GError* error = nullptr;
    std::string fragment;
    Check(rsvg_handle_get_geometry_for_layer(handle.get(), Fragment(id, fragment), &viewport, &ink, &logical, &error),
          error);
    const float left = std::floor(ink.x), top = std::floor(ink.y);
    // Ink from 1.3 with a width of 4.2 ends at 5.5, so the area goes from 1 to 6 and is 5 wide.
    // The cast to float drops tiny excesses that would otherwise cost another unit.
    return {left, top, std::ceil(static_cast<float>(ink.x + ink.width)) - left,
            std::ceil(static_cast<float>(ink.y + ink.height)) - top};
}

Picture Drawing::Draw(const std::string& id, const Rect& area, float pixelsPerUnit, float repeatsEvery) const {
    Picture picture(std::ceil(area.width * pixelsPerUnit), std::ceil(area.height * pixelsPerUnit));
    if (picture.IsEmpty()) {
        return picture;
    }
    // Cairo draws straight into the picture's memory, four bytes a pixel with premultiplied alpha
    // and no gap between rows.
    cairo_surface_t* surface =
        cairo_image_surface_create_for_data(reinterpret_cast<uint8_t*>(picture.Pixels()), CAIRO_FORMAT_ARGB32,
                                            picture.Width(), picture.Height(), picture.Width() * 4);
    cairo_t* context = cairo_create(surface);
    // The later call applies first to the coordinates: at 2 pixels per unit and an area from x =
    // 10, the point 13 lands on pixel 6.
    cairo_scale(context, pixelsPerUnit, pixelsPerUnit);
    cairo_translate(context, -area.x, -area.y);

    const RsvgRectangle viewport = Viewport(handle.get());
    std::string fragment;
    GError* error = nullptr;
    bool isDrawn = true;
    // The shifted copies come first, so the drawing itself lies on top. If it repeats every 100
    // units, a shape from 95 to 105 also appears from -5 to 5. After a failure nothing more is
    // rendered, which keeps the first error.
    for (const int turn : {-1, 1, 0}) {
        if (turn == 0 || repeatsEvery > 0) {
            cairo_save(context);
            cairo_translate(context, turn * repeatsEvery, 0);
            isDrawn =
                isDrawn && rsvg_handle_render_layer(handle.get(), context, Fragment(id, fragment), &viewport, &error);
            cairo_restore(context);
        }
    }
    // Released before the check, which may throw, and before the caller reads the pixels.
    cairo_destroy(context);
    cairo_surface_destroy(surface);
    Check(isDrawn, error);
    return picture;
}
