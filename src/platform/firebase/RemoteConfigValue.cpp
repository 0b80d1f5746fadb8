#include "platform/firebase/RemoteConfigValue.h"

#include <algorithm>
#include <array>
#include <cctype>
#include <charconv>

#include "engine/base/Errors.h"

namespace Platform {

namespace {

template <class T>
T ParseNumber(const std::string& text) {
  T number{};
  auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
  if (error != std::errc() || end != text.data() + text.size()) {
    throw Engine::FormatError("The remote value \"" + text + "\" is no number.");
  }
  return number;
}

template <std::size_t count>
bool IsOneOf(const std::string& text, const std::array<const char*, count>& words) {
  return std::find(words.begin(), words.end(), text) != words.end();
}

}  // namespace

bool RemoteConfigValue::BooleanValue() const {
  std::string word = text;
  std::transform(word.begin(), word.end(), word.begin(), [](unsigned char c) { return std::tolower(c); });
  if (IsOneOf<6>(word, {"1", "true", "t", "yes", "y", "on"})) return true;
  if (IsOneOf<7>(word, {"", "0", "false", "f", "no", "n", "off"})) return false;
  throw Engine::FormatError("The remote value \"" + text + "\" is neither true nor false.");
}

std::int64_t RemoteConfigValue::LongValue() const {
  return source == Source::None ? 0 : ParseNumber<std::int64_t>(text);
}

double RemoteConfigValue::DoubleValue() const {
  return source == Source::None ? 0 : ParseNumber<double>(text);
}

}  // namespace Platform
