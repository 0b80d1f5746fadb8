#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/Math.h"

namespace Engine {

// A stretch of text with one look.
struct TextSpan {
  std::string text;
  bool bold = false, italic = false, underlined = false;
  std::optional<Color> color;
  float size = 0;       // 0: the label's own
  float sizeShare = 1;  // of that size
  std::string link;
  std::string sprite;  // an inline picture instead of text
  bool operator==(const TextSpan&) const = default;
};

// Reads <b>, <i>, <u>, <color=#rrggbb>, <size=40>, <size=50%>, <sprite=name>, <link=id> and <br>. Other marks
// stay in the text. Line breaks become '\n' at the end of a span.
std::vector<TextSpan> ParseMarkup(std::string_view text);

// How the letters of a text are shown, whatever they are.
enum class LetterCase { AsWritten, Lower, Upper, SmallCapitals };
std::vector<TextSpan> InCase(std::vector<TextSpan> spans, LetterCase letters);

std::optional<Color> ParseColor(std::string_view text);

}  // namespace Engine
