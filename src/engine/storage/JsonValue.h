#pragma once

#include <concepts>
#include <cstdint>
#include <string>
#include <string_view>
#include <variant>
#include <vector>

#include "engine/base/Errors.h"
#include "engine/base/OrderedMap.h"

namespace Engine {

// A JSON text that can't be read or doesn't fit; names the place inside it, as in "prizes[2].amount".
class JsonError : public FormatError {
 public:
  explicit JsonError(std::string reason, std::string path = {});
  // The same error, seen from one level further out: `step` is ".name" or "[2]".
  JsonError Inside(std::string_view step) const;

 private:
  std::string _path, _reason;
};

// Any JSON. Objects keep the order of their members, 64-bit integers are exact.
class JsonValue {
 public:
  using List = std::vector<JsonValue>;
  using Object = OrderedMap<std::string, JsonValue>;

  JsonValue() = default;
  JsonValue(std::nullptr_t) {}
  template <std::same_as<bool> Bool>
  JsonValue(Bool value) : _value(value) {}
  JsonValue(double value) : _value(value) {}
  JsonValue(float value);  // as the shortest decimal number that reads back as the same float
  template <std::integral Integer>
    requires(!std::same_as<Integer, bool>)
  JsonValue(Integer value) {
    if (std::in_range<std::int64_t>(value)) {
      _value = static_cast<std::int64_t>(value);
    } else {
      _value = static_cast<std::uint64_t>(value);
    }
  }
  JsonValue(std::string value) : _value(std::move(value)) {}
  JsonValue(std::string_view value) : _value(std::string(value)) {}
  JsonValue(const char* value) : _value(std::string(value)) {}
  JsonValue(List value) : _value(std::move(value)) {}
  JsonValue(Object value) : _value(std::move(value)) {}

  static constexpr int DeepestNesting = 128;

  // Throws JsonError with the place of the fault.
  static JsonValue Parse(std::string_view text);
  // Throws IoError with the file's path when it can't be read or holds no JSON.
  static JsonValue ReadFile(const std::string& path);
  // Compact without any white space, or indented by two blanks a level.
  std::string ToText(bool indented = false) const;

  template <class T>
  bool Is() const {
    return std::holds_alternative<T>(_value);
  }
  bool IsNull() const { return Is<std::monostate>(); }
  bool IsInteger() const { return Is<std::int64_t>() || Is<std::uint64_t>(); }
  bool IsNumber() const { return IsInteger() || Is<double>(); }

  // Each throws JsonError when something else is here. AsInteger also takes 5.0, AsDouble any number.
  bool AsBool() const;
  std::int64_t AsInteger() const;
  std::uint64_t AsUnsigned() const;
  double AsDouble() const;
  const std::string& AsText() const;
  const List& AsList() const;
  const Object& AsObject() const;
  List& AsList();
  Object& AsObject();

  // The member of an object; nullptr when there is none, or this is no object.
  const JsonValue* Find(const std::string& name) const;
  // Makes an object of null and adds the member when it is missing.
  JsonValue& operator[](const std::string& name);

  bool operator==(const JsonValue&) const = default;

 private:
  template <class T>
  const T& As(const char* expected) const;
  void Write(std::string& text, bool indented, int depth) const;

  std::variant<std::monostate, bool, std::int64_t, std::uint64_t, double, std::string, List, Object> _value;
};

}  // namespace Engine
