#include "core/utilities/ColorUtilities.h"

#include "core/utilities/MathUtilities.h"
#include "core/utilities/UiUtilities.h"
#include "engine/base/Errors.h"
#include "engine/values/Rounding.h"

namespace QuillonCore::Utilities {

namespace {

std::uint32_t ReadHex(std::string_view text, int offset, int digits) {
  if (offset < 0 || text.size() < static_cast<std::size_t>(offset) + digits) {
    throw Engine::OutOfRangeError("index");
  }
  std::uint32_t value = 0;
  for (char digit : text.substr(offset, digits)) {
    value = value * 16 + MathUtilities::HexToDecimal(digit);
  }
  return value;
}

std::uint32_t ToByte(float channel) {
  return static_cast<std::uint32_t>(Engine::RoundToWhole(channel * 255));
}

}  // namespace

int ColorUtilities::ColorToInt(Color c) {
  return static_cast<int>(ToByte(c.r) << 24 | ToByte(c.g) << 16 | ToByte(c.b) << 8 | ToByte(c.a));
}

std::uint32_t ColorUtilities::ToUint(Color color) {
  auto cut = [](float channel) { return static_cast<std::uint32_t>(Engine::ToWhole(channel * 255)) & 255; };
  return cut(color.a) << 24 | cut(color.r) << 16 | cut(color.g) << 8 | cut(color.b);
}

std::string ColorUtilities::EncodeColor24(Color c) {
  return MathUtilities::DecimalToHex24(ColorToInt(c) >> 8);
}

std::string ColorUtilities::EncodeColor32(Color c) {
  return MathUtilities::DecimalToHex32(ColorToInt(c));
}

std::string ColorUtilities::EncodeAlpha(float a) {
  return MathUtilities::DecimalToHex8(std::clamp(Engine::RoundToWhole(a * 255), 0, 255));
}

float ColorUtilities::ParseAlpha(std::string_view text, int index) {
  return Engine::Clamp01(ReadHex(text, index + 1, 2) / 255.f);
}

Engine::Color ColorUtilities::ParseColor24(std::string_view text, int offset) {
  return HexToColor(ReadHex(text, offset, 6) << 8).WithAlpha(1);
}

Engine::Color ColorUtilities::ParseColor32(std::string_view text, int offset) {
  return HexToColor(ReadHex(text, offset, 8));
}

std::string ColorUtilities::ToWhite(std::string_view text) {
  return UiUtilities::ColoredText(text, White);
}
std::string ColorUtilities::ToYellow(std::string_view text) {
  return UiUtilities::ColoredText(text, Yellow);
}
std::string ColorUtilities::ToGreen(std::string_view text) {
  return UiUtilities::ColoredText(text, Green);
}
std::string ColorUtilities::ToRed(std::string_view text) {
  return UiUtilities::ColoredText(text, Red);
}
std::string ColorUtilities::ToCyan(std::string_view text) {
  return UiUtilities::ColoredText(text, Cyan);
}
std::string ColorUtilities::ToGray(std::string_view text) {
  return UiUtilities::ColoredText(text, Gray);
}
std::string ColorUtilities::ToBlue(std::string_view text) {
  return UiUtilities::ColoredText(text, Blue);
}
std::string ColorUtilities::ToMagenta(std::string_view text) {
  return UiUtilities::ColoredText(text, Magenta);
}
std::string ColorUtilities::ToYellowDark(std::string_view text) {
  return UiUtilities::ColoredText(text, YellowDark);
}
std::string ColorUtilities::ToGreenDark(std::string_view text) {
  return UiUtilities::ColoredText(text, GreenDark);
}
std::string ColorUtilities::ToRedDark(std::string_view text) {
  return UiUtilities::ColoredText(text, RedDark);
}
std::string ColorUtilities::ToCyanDark(std::string_view text) {
  return UiUtilities::ColoredText(text, CyanDark);
}

}  // namespace QuillonCore::Utilities
