#pragma once

#include <map>
#include <optional>
#include <string>

#include "Color.h"

// The characters of a text, and from which of them on another colour holds. In the source, colours are written as tags,
//
//     <color=rgb(255;197;49)>gold</color>, <color=hex(FF;C5;31)>, <color=flt(1;0.77;0.19)>
//
// or as marks with one or two hexadecimal digits for red, green, blue and alpha: ^cF00F and ^CFF0000FF are red, ^g and
// ^G have a second colour for the lower end of the letters. ^0 to ^9 choose the pattern of the letters, ^^ is one ^.
class SpriteColoredText {
public:
    struct ColorCommand {
        Color32 topColor;
        Color32 bottomColor;
        std::optional<int> textureGradient = {};  // the pattern; without one that of the whole text
    };

    SpriteColoredText() = default;
    // The default colour holds from the beginning of a text with tags, and where they end.
    explicit SpriteColoredText(const std::string& source, const Color& defaultColor = {});

    int Length() const { return static_cast<int>(text.size()); }
    char32_t& operator[](int index) { return text[static_cast<size_t>(index)]; }
    char32_t operator[](int index) const { return text[static_cast<size_t>(index)]; }
    std::string ToString() const;

    void Insert(int index, std::u32string_view characters);
    void Remove(int start, int count);
    void Append(std::u32string_view characters) { text += characters; }
    void Replace(char32_t old, char32_t replacement);
    // 1.5k instead of 1500.
    void ApplyShortNumber();
    // Of a part of the characters.
    void SetColor(int start, int count, const Color32& color);

    // None where the colour stays as it is.
    const ColorCommand* CommandAt(int index) const;

private:
    void ReadCharacters(std::u32string_view source);
    void MoveCommandsBy(int start, int offset);

    std::u32string text;
    std::map<int, ColorCommand> commands;
};
