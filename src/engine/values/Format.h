#pragma once

#include <concepts>
#include <cstdint>
#include <functional>
#include <initializer_list>
#include <memory>
#include <optional>
#include <span>
#include <string>
#include <string_view>
#include <type_traits>
#include <variant>
#include <vector>

#include "engine/values/Culture.h"

namespace Engine::Text {

// A value that waits for its format: a text, a character, a flag, any number, or whatever has a ToString. An
// absent optional gives an empty text. Enumerations are passed by name, so that nobody prints a bare number
// by mistake.
class Argument {
 public:
  Argument() = default;
  Argument(std::nullptr_t) {}
  Argument(std::string text) : _value(std::move(text)) {}
  Argument(std::string_view text) : _value(std::string(text)) {}
  Argument(const char* text) : _value(std::string(text ? text : "")) {}
  Argument(char character) : _value(std::string(1, character)) {}
  Argument(std::same_as<bool> auto flag) : _value(std::string(flag ? "True" : "False")) {}
  Argument(float number) : _value(number) {}
  Argument(double number) : _value(number) {}

  template <std::integral Whole>
    requires(!std::same_as<Whole, bool> && !std::same_as<Whole, char>)
  Argument(Whole number) {
    if constexpr (std::is_signed_v<Whole>) {
      _value = Signed{number, sizeof(Whole)};
    } else {
      _value = static_cast<std::uint64_t>(number);
    }
  }

  template <class T>
  Argument(const std::optional<T>& value) : Argument(value ? Argument(*value) : Argument()) {}

  // DateTime, TimeSpan, Decimal and other types that know formats.
  template <class T>
    requires requires(const T& value, std::string_view format, const Culture& culture) {
      { value.ToString(format, culture) } -> std::convertible_to<std::string>;
    }
  Argument(const T& value)
      : _value(Writer([value](std::string_view format, const Culture& culture) {
          return value.ToString(format, culture);
        })) {}
  template <class T>
    requires(
        requires(const T& value) {
          { value.ToString() } -> std::convertible_to<std::string>;
        } && !requires(const T& value, std::string_view format,
                       const Culture& culture) { value.ToString(format, culture); })
  Argument(const T& value) : _value(std::string(value.ToString())) {}

  std::string ToString(std::string_view format = {}, const Culture& culture = Culture::Current()) const;

 private:
  struct Signed {
    std::int64_t value;
    int bytes;
  };
  using Writer = std::function<std::string(std::string_view, const Culture&)>;
  std::variant<std::monostate, std::string, Signed, std::uint64_t, float, double, Writer> _value;
};

// Fills "{0}", "{1,5}" (width; negative: to the left), "{0:D2}" and so on; "{{" and "}}" are braces. The
// format and the number of arguments may come from data: what doesn't fit raises a FormatError.
std::string FormatList(std::string_view format, std::span<const Argument> arguments,
                       const Culture& culture = Culture::Current());

template <class... Values>
std::string Format(std::string_view format, const Values&... values) {
  return FormatList(format, std::initializer_list<Argument>{Argument(values)...});
}
// For texts that are stored or sent: Format(Culture::Invariant(), "{0:0.00}", price).
template <class... Values>
std::string Format(const Culture& culture, std::string_view format, const Values&... values) {
  return FormatList(format, std::initializer_list<Argument>{Argument(values)...}, culture);
}

// One value alone: Of(12, "D4"), Of(price, "N2", Culture::Of("de-DE")).
inline std::string Of(const Argument& value, std::string_view format = {},
                      const Culture& culture = Culture::Current()) {
  return value.ToString(format, culture);
}

}  // namespace Engine::Text
