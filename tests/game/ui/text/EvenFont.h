/*
 * Builds a font in memory with round measures, so that tests can work out text sizes by hand. The
 * constructor lists glyphs for printable ASCII and a few Chinese characters, then has them read
 * into the fields of the base class.
 */
#pragma once

#include "SpriteFont.h"

// Every letter is 10 wide, and every line 20 high.
class EvenFont : public SpriteFont {
public:
    EvenFont() {
        Value::List list;
        std::u32string letters = U"你的坦克，好了";
        for (char32_t code = U' '; code <= U'~'; ++code) {
            letters += code;
        }
        for (const char32_t code : letters) {
            list.push_back(
                Value::Members{{"code", static_cast<int>(code)}, {"size", Value::List{8, 12}}, {"advance", 10}});
        }
        AssetReader reader;
        // A glyph is 8 x 12 but advances by 10. Only A before V is a kerning pair, so "AVA" is 3 *
        // 10 - 4 = 26 wide.
        FieldsOf<SpriteFont>().Read(this,
                                    Value::Members{{"size", 20},
                                                   {"lineHeight", 20},
                                                   {"ascent", 15},
                                                   {"glyphs", list},
                                                   {"pages", Value::List{Value::Members{{"texture", ""}}}},
                                                   {"kerning", Value::List{Value(Value::List{'A', 'V', -4})}}},
                                    reader);
    }
};
