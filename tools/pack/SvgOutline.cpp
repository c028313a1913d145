/*
 * Reads from the text of an SVG where its groups and marks lie, without drawing it. GLib's parser
 * calls Enter at each opening tag, which pushes a level with the transform and the group that hold
 * inside the element, and each closing tag pops one. Groups gather in the order of the file, with
 * places already in coordinates of the whole drawing. Levels refer to them by index, since
 * pointers would break when the vector grows.
 */
#include "SvgOutline.h"

#include <cairo.h>
#include <glib.h>

#include <algorithm>
#include <cstdlib>
#include <cstring>
#include <stdexcept>

namespace {

// The value of a transform attribute, such as "translate(175 300) rotate(4)".
cairo_matrix_t ReadTransform(const char* text) {
    cairo_matrix_t result;
    cairo_matrix_init_identity(&result);
    while (const char* bracket = std::strchr(text, '(')) {
        const std::string kind(text + std::strspn(text, " ,\t\n"), bracket);
        // Numbers that aren't given stay 0, which suits "translate" with x only and "rotate"
        // without a point.
        double n[6] = {};
        int count = 0;
        for (text = bracket + 1; *text && *text != ')';) {
            char* end;
            const double number = std::strtod(text, &end);
            if (end == text) {
                // strtod stays where it is when it finds no number, so without this step the loop
                // would never end.
                ++text;  // a comma
            } else if (text = end; count < 6) {
                n[count++] = number;
            }
        }
        // Steps over the closing bracket, but not over the end of a text that lacks one.
        text += *text == ')';

        cairo_matrix_t step;
        cairo_matrix_init_identity(&step);
        if (kind == "translate") {
            cairo_matrix_init_translate(&step, n[0], n[1]);
        } else if (kind == "scale") {
            // A single number scales both axes.
            cairo_matrix_init_scale(&step, n[0], count > 1 ? n[1] : n[0]);
        } else if (kind == "rotate") {
            // Turns around the point (n[1], n[2]) by moving it to the zero point and back.
            cairo_matrix_translate(&step, n[1], n[2]);
            cairo_matrix_rotate(&step, n[0] * DEGREES_TO_RADIANS);
            cairo_matrix_translate(&step, -n[1], -n[2]);
        } else if (kind == "matrix") {
            cairo_matrix_init(&step, n[0], n[1], n[2], n[3], n[4], n[5]);
        }
        // Cairo applies the first factor first, so the step written last acts first, as SVG wants
        // it: "translate(10 0) scale(2)" takes (1, 0) to (2, 0) and then to (12, 0).
        cairo_matrix_multiply(&result, &step, &result);
    }
    return result;
}

// The lowest level stands for the document itself and is never popped, so there is always a level
// to inherit from.
struct Reader {
    struct Level {
        cairo_matrix_t transform;
        int group = -1;  // the innermost one with an id
    };
    std::vector<SvgOutline::Group>& groups;
    std::vector<Level> levels;

    void Enter(const std::string& element, const char** names, const char** values) {
        const auto attribute = [&](const char* name) -> const char* {
            for (int i = 0; names[i]; ++i) {
                if (!std::strcmp(names[i], name)) {
                    return values[i];
                }
            }
            return nullptr;
        };
        // Starts as a copy of the parent's level, so an element without transform or id passes
        // both on unchanged.
        Level level = levels.back();
        if (const char* transform = attribute("transform")) {
            const cairo_matrix_t own = ReadTransform(transform);
            // The element's own transform acts first, then those of its ancestors.
            cairo_matrix_multiply(&level.transform, &own, &level.transform);
        }
        if (const char* id = attribute("id")) {
            if (element == "g") {
                const Vector2 origin = Place(level, 0, 0);
                // Right and down are where steps of one unit lead; subtracting the origin takes
                // the shift out. Moved to (10, 0) and scaled by 2, a group has right (2, 0) and
                // down (0, 2).
                SvgOutline::Group group{id, {}, origin, Place(level, 1, 0) - origin, Place(level, 0, 1) - origin, {}};
                if (level.group >= 0) {
                    // The parent's list plus the parent itself: ancestors run from the outermost
                    // to the nearest.
                    group.ancestors = groups[level.group].ancestors;
                    group.ancestors.push_back(groups[level.group].id);
                }
                // Read before the push, when the size is still the index that the new group will
                // get.
                level.group = static_cast<int>(groups.size());
                groups.push_back(group);
            } else if (element == "circle" && level.group >= 0) {
                const auto number = [&](const char* name) {
                    const char* value = attribute(name);
                    return value ? std::strtod(value, nullptr) : 0.0;
                };
                // A circle with an id marks its centre for the innermost group with an id. Of
                // equal ids in one group the last counts.
                groups[level.group].marks[id] = Place(level, number("cx"), number("cy"));
            }
        }
        // Needed for every element, whether it has an id or not, because every closing tag takes a
        // level away.
        levels.push_back(level);
    }

    static Vector2 Place(const Level& level, double x, double y) {
        cairo_matrix_transform_point(&level.transform, &x, &y);
        return {x, y};
    }
};

}  // namespace

SvgOutline::SvgOutline(const std::string& text) {
    Reader reader{groups, {{}}};
    // Has to be set before parsing starts, since all transforms build on this one.
    cairo_matrix_init_identity(&reader.levels.back().transform);

    GMarkupParser parser{};
    parser.start_element = [](GMarkupParseContext*, const char* element, const char** names, const char** values,
                              void* reader, GError**) { static_cast<Reader*>(reader)->Enter(element, names, values); };
    parser.end_element = [](GMarkupParseContext*, const char*, void* reader, GError**) {
        static_cast<Reader*>(reader)->levels.pop_back();
    };
    GMarkupParseContext* context = g_markup_parse_context_new(&parser, G_MARKUP_TREAT_CDATA_AS_TEXT, &reader, nullptr);
    GError* error = nullptr;
    // The second call notices a text that stops too early, for instance with an element still
    // open. It runs only after the first has succeeded, so at most one of them sets the error.
    const bool isRead = g_markup_parse_context_parse(context, text.data(), text.size(), &error) &&
                        g_markup_parse_context_end_parse(context, &error);
    g_markup_parse_context_free(context);
    if (!isRead) {
        // Copied before the error is freed, as the text belongs to it.
        const std::string message = error->message;
        g_error_free(error);
        throw std::runtime_error(message);
    }
}

const SvgOutline::Group* SvgOutline::Find(const std::string& id) const {
    const auto found = std::find_if(groups.begin(), groups.end(), [&](const Group& group) { return group.id == id; });
    // The first group in the file wins when an id occurs twice. The pointer leads into the
    // outline's own list, so it lasts no longer than the outline.
    return found == groups.end() ? nullptr : &*found;
}
