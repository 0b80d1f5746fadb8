#pragma once

#include <cstdint>
#include <string>
#include <string_view>

#include "engine/base/Math.h"

namespace QuillonCore::Utilities {

// Colours as text and as packed numbers, red first unless stated: RRGGBBAA. Also the palette of debug texts.
class ColorUtilities {
 public:
  using Color = Engine::Color;

  static constexpr Color HexToColor(std::uint32_t val) {
    constexpr float unit = 0.003921569f;
    return {(val >> 24) * unit, (val >> 16 & 255) * unit, (val >> 8 & 255) * unit, (val & 255) * unit};
  }
  static constexpr Color IntToColor(int val) { return HexToColor(static_cast<std::uint32_t>(val)); }
  static int ColorToInt(Color c);            // for channels from 0 to 1
  static std::uint32_t ToUint(Color color);  // AARRGGBB, cut instead of rounded

  static std::string Encode(Color c) { return EncodeColor24(c); }
  static std::string EncodeColor24(Color c);  // RRGGBB
  static std::string Encode32(Color c) { return EncodeColor32(c); }
  static std::string EncodeColor32(Color c);
  static std::string EncodeAlpha(float a);

  // From hexadecimal digits; OutOfRangeError when the text is too short.
  static float ParseAlpha(std::string_view text, int index);  // the two digits behind `index`
  static Color ParseColor(std::string_view text, int offset) { return ParseColor24(text, offset); }
  static Color ParseColor24(std::string_view text, int offset);
  static Color ParseColor32(std::string_view text, int offset);
  static Color SetAlpha(Color color, float a) { return color.WithAlpha(Engine::Clamp01(a)); }

  static const Color White, Yellow, Green, Red, Cyan, Gray, Blue, Magenta;
  static const Color YellowDark, GreenDark, RedDark, CyanDark;

  // The text in a colour tag.
  static std::string ToWhite(std::string_view text);
  static std::string ToYellow(std::string_view text);
  static std::string ToGreen(std::string_view text);
  static std::string ToRed(std::string_view text);
  static std::string ToCyan(std::string_view text);
  static std::string ToGray(std::string_view text);
  static std::string ToBlue(std::string_view text);
  static std::string ToMagenta(std::string_view text);
  static std::string ToYellowDark(std::string_view text);
  static std::string ToGreenDark(std::string_view text);
  static std::string ToRedDark(std::string_view text);
  static std::string ToCyanDark(std::string_view text);
};

inline constexpr Engine::Color ColorUtilities::White = HexToColor(0xFFFFFFFF);
inline constexpr Engine::Color ColorUtilities::Yellow = HexToColor(0xFFFF62FF);
inline constexpr Engine::Color ColorUtilities::Green = HexToColor(0x61FF72FF);
inline constexpr Engine::Color ColorUtilities::Red = HexToColor(0xFF7862FF);
inline constexpr Engine::Color ColorUtilities::Cyan = HexToColor(0x6CFFFDFF);
inline constexpr Engine::Color ColorUtilities::Gray = HexToColor(0xC3C3C3FF);
inline constexpr Engine::Color ColorUtilities::Blue = HexToColor(0x5698FFFF);
inline constexpr Engine::Color ColorUtilities::Magenta = HexToColor(0x00FF00FF);  // green, as it always was
inline constexpr Engine::Color ColorUtilities::YellowDark = HexToColor(0x7B7200FF);
inline constexpr Engine::Color ColorUtilities::GreenDark = HexToColor(0x00961AFF);
inline constexpr Engine::Color ColorUtilities::RedDark = HexToColor(0xBA0801FF);
inline constexpr Engine::Color ColorUtilities::CyanDark = HexToColor(0x008B91FF);

}  // namespace QuillonCore::Utilities
