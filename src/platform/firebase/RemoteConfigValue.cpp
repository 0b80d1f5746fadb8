/*
 * Turns the text of a remote value into a truth value or a number, and throws FormatError for text
 * that doesn't fit.
 */
#include "platform/firebase/RemoteConfigValue.h"

#include "engine/base/Errors.h"
#include "engine/values/Text.h"

namespace Platform {

namespace Text = Engine::Text;

namespace {

template <class T>
T ParseNumber(const std::string& text) {
  const auto number = Text::TryParse<T>(text);
  if (number && text.find(',') == text.npos) return *number;  // 0,5 is no 5
  throw Engine::FormatError("The remote value \"" + text + "\" is no number.");
}

}  // namespace

bool RemoteConfigValue::BooleanValue() const {
  // The word is trimmed and its case ignored, so " Yes " is true. A missing value has empty text
  // and so is false without a look at its source.
  const auto isOneOf = [word = Text::Trim(text)](auto... words) {
    return (Text::EqualsIgnoreCase(word, words) || ...);
  };
  if (isOneOf("1", "true", "t", "yes", "y", "on")) return true;
  if (isOneOf("", "0", "false", "f", "no", "n", "off")) return false;
  throw Engine::FormatError("The remote value \"" + text + "\" is neither true nor false.");
}

std::int64_t RemoteConfigValue::LongValue() const {
  // A missing value must not reach the parser, which throws for what is no number.
  return source == Source::None ? 0 : ParseNumber<std::int64_t>(text);
}

double RemoteConfigValue::DoubleValue() const {
  return source == Source::None ? 0 : ParseNumber<double>(text);
}

}  // namespace Platform
