/*
 * Turns the data of a text into the characters, scale and bounds it is shown with. The constructor
 * reads and localises the text, shortens and groups its numbers, and then measures it against its
 * box. Depending on the break mode a text that is too wide gets line breaks, loses its end or is
 * scaled down. The steps build on each other: each measurement needs the characters as the step
 * before left them.
 */
#include "FormattedText.h"

#include "LocalisationManager.h"
#include "SpriteTextGeomGen.h"
#include "Utf8.h"

namespace {

SpriteColoredText Read(const SpriteTextMeshData& data) {
    if (data.isPlain) {
        // Appended as it is, so tags and marks in a plain text stay visible and nothing is looked
        // up.
        SpriteColoredText plain;
        plain.Append(CharactersOf(data.text));
        return plain;
    }
    return SpriteColoredText(LocalisationManager::LocalizedStringOrSource(data.text), data.colorS);
}

// Numbers stay in one piece when lines are broken.
void GroupDigits(SpriteColoredText& text) {
    int digits = 0;
    // Backwards, so that an insertion doesn't shift the characters still to come: 1234567 gets its
    // first space before the 5, then one before the 2.
    for (int i = text.Length() - 1; i >= 0; --i) {
        if (text[i] < U'0' || text[i] > U'9') {
            digits = 0;
        } else if (digits == 3) {
            text.Insert(i + 1, std::u32string(1, SpriteFont::NO_BREAK_SPACE));
            digits = 1;
        } else {
            ++digits;
        }
    }
}

void CutOff(SpriteColoredText& text, const SpriteTextGeomGen& measure, float maxLength) {
    text.Append(U"...");
    // Starts at the last character before the dots. When even the dots are too wide, they remain
    // alone.
    for (int i = text.Length() - 4; i >= 0 && measure.GetMeshDimensionsForString(text).x > maxLength; --i) {
        text.Remove(i, 1);
    }
}

// The range also holds Japanese kana, Korean syllables and full-width forms.
bool IsChinese(char32_t c) { return c >= 0x3000 && c < 0x10000; }

// Where the text may go on in another line: after a space, and between Chinese characters that aren't bound together.
int NextBreak(const SpriteColoredText& text, int from) {
    static constexpr std::u32string_view NOT_AT_START = U"，。、；：？！）》」』】…·%,.!?:;)",
                                         NOT_AT_END = U"（《「『【(";
    for (int i = from; i + 1 < text.Length(); ++i) {
        const char32_t left = text[i], right = text[i + 1];
        const bool isBound = NOT_AT_START.find(right) != std::u32string_view::npos ||
                             NOT_AT_END.find(left) != std::u32string_view::npos || right == U' ' || right == U'\n';
        if (left == U' ' || ((IsChinese(left) || IsChinese(right)) && !isBound)) {
            return i + 1;
        }
    }
    return text.Length();
}

// Takes one unbreakable piece after the other into the line. If "aa bb cc" has room for "aa bb "
// only, the space before "cc" becomes the line break. Between Chinese characters there is no space
// to replace, so a break is inserted.
void BreakLines(SpriteColoredText& text, const SpriteTextGeomGen& measure, float maxLength) {
    int lineStart = 0, lineEnd = 0;
    while (lineEnd < text.Length()) {
        const int next = NextBreak(text, lineEnd);
        const bool isFirst = lineEnd == lineStart;
        const bool fits = measure.GetMeshDimensionsForString(text, lineStart, next - lineStart).x <= maxLength;
        // The first piece of a line is taken even when it is too wide; otherwise the loop would
        // never get past it.
        if (fits || isFirst) {
            lineEnd = next;
        }
        if (!fits && lineEnd < text.Length()) {
            if (text[lineEnd - 1] == U' ') {
                text[lineEnd - 1] = U'\n';
            } else {
                text.Insert(lineEnd++, U"\n");
            }
            lineStart = lineEnd;
        }
    }
}

// What brings a length into its room, or makes it fill that. No limit without either.
float FactorFor(float room, float length) {
    // Infinity loses in every std::min against a real factor, so a box without a limit on one side
    // needs no case of its own.
    return room > 0 && length > 0 ? room / length : std::numeric_limits<float>::infinity();
}

// Breaks or cuts off a text that is wider than its box, or tells how much smaller it has to be.
float FitWidth(SpriteColoredText& text, const SpriteTextMeshData& data, const SpriteTextGeomGen& measure, float width) {
    const float factor = FactorFor(data.maxTextLength, width);
    if (factor >= 1) {
        return 1;
    }
    switch (data.breakMode) {
        case LineBreakMode::ScaleDown:
            return factor;
        case LineBreakMode::LineBreak:
            BreakLines(text, measure, data.maxTextLength);
            return 1;
        case LineBreakMode::ThreeDots:
            CutOff(text, measure, data.maxTextLength);
            return 1;
        default:
            return 1;
    }
}

}  // namespace

FormattedText::FormattedText(const SpriteTextMeshData& data) : text(Read(data)) {
    // Shortening comes before grouping, which would put spaces between the digits.
    if (data.useShortNumbers) {
        text.ApplyShortNumber();
    }
    if (!data.disableNumberGrouping && !data.isPlain) {
        GroupDigits(text);
    }
    const SpriteTextGeomGen measure(data);
    // Heights are negative, factors need positive lengths.
    const Vector2 natural = glm::abs(measure.GetMeshDimensionsForString(text));
    const float widthFactor = FitWidth(text, data, measure, natural.x);
    const float height = std::abs(measure.GetMeshDimensionsForString(text).y);  // perhaps of more lines than before
    lineBreakScale = std::min(widthFactor, FactorFor(data.maxTextHeight, height));
    // Here the text may also grow: a natural size of 100 by 20 in a box of 200 by 50 gives min(2,
    // 2.5) = 2. Without any limit the factor is infinite and becomes 1.
    if (data.shouldScaleInCellSize) {
        const float filling =
            std::min(FactorFor(data.maxTextLength, natural.x), FactorFor(data.maxTextHeight, natural.y));
        lineBreakScale = std::isfinite(filling) ? filling : 1;
    }
    // Only after the lines are broken, as BreakLines may break at an ordinary space.
    text.Replace(SpriteFont::NO_BREAK_SPACE, U' ');
    bounds = SpriteTextGeomGen(data, lineBreakScale).GetBounds(text);
}
