/*
 * Parses JSON text into a tree of values, hands the values out with checks of their kind, and
 * writes the tree back as text. Parse lets the nlohmann parser drive a Builder, whose callbacks
 * hang each value into the innermost open list or object. The As... methods throw a JsonError when
 * the kind doesn't fit, and callers put the place in front of it step by step with Inside. Reading
 * and writing share one nesting limit, so what Parse accepts is not too deep for ToText.
 */
#include "engine/storage/JsonValue.h"

#include <fmt/format.h>

#include <algorithm>
#include <array>
#include <charconv>
#include <cmath>
#include <nlohmann/json.hpp>

#include "engine/storage/Files.h"

namespace Engine {
namespace {

// Drops the dot that a step such as ".items" begins with, so that a message says "items[2]" and
// not ".items[2]".
std::string Place(const std::string& path) {
  return path.starts_with('.') ? path.substr(1) : path;
}

const char* KindOf(const JsonValue& value) {
  return value.IsNull()                ? "null"
         : value.Is<bool>()            ? "a truth value"
         : value.IsNumber()            ? "a number"
         : value.Is<std::string>()     ? "a text"
         : value.Is<JsonValue::List>() ? "a list"
                                       : "an object";
}

// Builds the value while the parser walks through the text.
class Builder : public nlohmann::json_sax<nlohmann::json> {
 public:
  JsonValue root;

  bool null() override { return Add(nullptr); }
  bool boolean(bool value) override { return Add(value); }
  bool number_integer(number_integer_t value) override { return Add(value); }
  bool number_unsigned(number_unsigned_t value) override { return Add(value); }
  bool number_float(number_float_t value, const string_t&) override { return Add(value); }
  bool string(string_t& value) override { return Add(std::move(value)); }
  bool binary(binary_t&) override { return false; }
  bool start_object(std::size_t) override { return Open(JsonValue::Object()); }
  bool start_array(std::size_t) override { return Open(JsonValue::List()); }
  bool end_object() override { return Close(); }
  bool end_array() override { return Close(); }
  // Creates the member at once and remembers where it is; the next value the parser reports, plain
  // or nested, is stored there.
  bool key(string_t& name) override {
    _open.back().member = &(*_open.back().value)[name];
    return true;
  }
  // Leaves by throwing instead of returning false, which is why Parse needs no look at the
  // parser's result.
  bool parse_error(std::size_t position, const std::string&,
                   const nlohmann::json::exception& error) override {
    std::string reason = error.what();
    // "[json.exception.parse_error.101] parse error at line 1, column 5: syntax error ..."
    if (auto text = reason.find("] "); text != std::string::npos) {
      reason.erase(0, text + 2);
    }
    reason.resize(std::min(reason.find("; last read"), reason.size()));  // it may be a secret
    throw JsonError(reason.empty() ? fmt::format("parse error at byte {}", position) : reason);
  }

 private:
  // One list or object that is still open. `member` is the place for the value of the last key,
  // and stays null in a list.
  struct Level {
    JsonValue* value;
    JsonValue* member = nullptr;
  };

  // Returns where the value now lives, so that Open can go on filling it. The pointers in _open
  // stay good although lists may move their items when they grow: a list gets no new item while
  // one of its items is still open.
  JsonValue* Put(JsonValue value) {
    if (_open.empty()) {
      root = std::move(value);
      return &root;
    }
    Level& level = _open.back();
    if (level.member) {
      *level.member = std::move(value);
      return level.member;
    }
    return &level.value->AsList().emplace_back(std::move(value));
  }
  bool Add(JsonValue value) {
    Put(std::move(value));
    return true;
  }
  bool Open(JsonValue value) {
    // Checked before the push: with a limit of 3, "[[[1]]]" passes with sizes 0, 1 and 2, and a
    // fourth bracket is refused. This also bounds the recursion in Write.
    if (_open.size() >= JsonValue::DeepestNesting) {
      throw JsonError(fmt::format("nested deeper than {} levels", JsonValue::DeepestNesting));
    }
    _open.push_back({Put(std::move(value))});
    return true;
  }
  bool Close() {
    _open.pop_back();
    return true;
  }

  std::vector<Level> _open;
};

void WriteText(std::string& out, const std::string& value) {
  auto isPlain = [](unsigned char c) { return c >= 0x20 && c < 0x7f && c != '"' && c != '\\'; };
  // Printable ASCII without quotes or backslashes needs no escapes and is copied as it is. The
  // rest goes through nlohmann, which escapes what it must and leaves valid UTF-8 readable.
  if (std::all_of(value.begin(), value.end(), isPlain)) {
    out.append(1, '"').append(value).append(1, '"');
  } else {
    // Bytes that are no UTF-8 become U+FFFD: a text that nobody can read back would lose everything.
    out += nlohmann::json(value).dump(-1, ' ', false, nlohmann::json::error_handler_t::replace);
  }
}

// Gives the shortest digits that read back as the same number of that type. The result points into
// `buffer`, which must outlive it; 32 characters hold the longest double, which takes 24.
template <class Number>
std::string_view Digits(std::array<char, 32>& buffer, Number value) {
  return {buffer.data(), std::to_chars(buffer.data(), buffer.data() + buffer.size(), value).ptr};
}

// JSON has no such numbers, so they are written as texts; the mapper reads them back.
void WriteNumber(std::string& out, double value) {
  if (!std::isfinite(value)) {
    out += std::isnan(value) ? "\"NaN\"" : value > 0 ? "\"Infinity\"" : "\"-Infinity\"";
    return;
  }
  std::array<char, 32> buffer;
  std::string_view digits = Digits(buffer, value);
  out += digits;
  // Keeps a floating-point number recognisable as one: 3.0 has the digits "3" and becomes "3.0",
  // while "1e+20" stays as it is.
  if (digits.find_first_of(".e") == std::string_view::npos) {
    out += ".0";
  }
}

}  // namespace

JsonError::JsonError(std::string reason, std::string path)
    : FormatError(path.empty() ? reason : Place(path) + ": " + reason),
      _path(Place(path)),
      _reason(std::move(reason)) {}

// Makes a new error whose place is one step longer at the front; this one stays unchanged. Within
// calls it from the inside out: "name" inside "[2]" gives "[2].name", and that inside ".items"
// gives "items[2].name".
JsonError JsonError::Inside(std::string_view step) const {
  std::string path(step);
  // An index follows its list without a dot, as in "items[2]".
  if (!_path.empty() && _path.front() != '[') {
    path += '.';
  }
  return JsonError(_reason, path + _path);
}

// Stores the double that has the float's own shortest digits: 0.1f is kept as 0.1, where a plain
// conversion would be written as 0.10000000149011612. The plain conversion remains for a value
// that doesn't survive the way back, such as NaN, which equals nothing.
JsonValue::JsonValue(float value) {
  std::array<char, 32> buffer;
  std::string_view digits = Digits(buffer, value);
  double shortest = 0;
  std::from_chars(digits.data(), digits.data() + digits.size(), shortest);
  _value = static_cast<float>(shortest) == value ? shortest : static_cast<double>(value);
}

// A JsonError knows only the place within the text, so it becomes an IoError that names the file
// too. Errors from ReadAll pass through unchanged.
JsonValue JsonValue::ReadFile(const std::string& path) {
  const std::string text = Files::ReadAll(path);
  try {
    return Parse(text);
  } catch (const JsonError& error) {
    throw IoError("Could not read " + path + ": " + error.what());
  }
}

JsonValue JsonValue::Parse(std::string_view text) {
  Builder builder;
  nlohmann::json::sax_parse(text.begin(), text.end(), &builder);
  return std::move(builder.root);
}

std::string JsonValue::ToText(bool indented) const {
  std::string text;
  Write(text, indented, 0);
  return text;
}

// `depth` counts the lists and objects around this value, 0 for the outermost. Items are indented
// one level further, the closing bracket at the value's own level.
void JsonValue::Write(std::string& text, bool indented, int depth) const {
  if (depth > DeepestNesting) {
    throw JsonError(fmt::format("nested deeper than {} levels", DeepestNesting));
  }
  auto newLine = [&](int level) {
    if (indented) {
      text.append(1, '\n').append(2 * level, ' ');
    }
  };
  auto writeAll = [&](const auto& items, const char* brackets, auto writeItem) {
    text += brackets[0];
    bool first = true;
    for (const auto& item : items) {
      if (!std::exchange(first, false)) {
        text += ',';
      }
      newLine(depth + 1);
      writeItem(item);
    }
    // Empty lists and objects stay on one line, as "[]" and "{}".
    if (!items.empty()) {
      newLine(depth);
    }
    text += brackets[1];
  };

  if (IsNull()) {
    text += "null";
  } else if (auto* truth = std::get_if<bool>(&_value)) {
    text += *truth ? "true" : "false";
  } else if (auto* integer = std::get_if<std::int64_t>(&_value)) {
    text += fmt::to_string(*integer);
  } else if (auto* large = std::get_if<std::uint64_t>(&_value)) {
    text += fmt::to_string(*large);
  } else if (auto* number = std::get_if<double>(&_value)) {
    WriteNumber(text, *number);
  } else if (auto* string = std::get_if<std::string>(&_value)) {
    WriteText(text, *string);
  } else if (auto* list = std::get_if<List>(&_value)) {
    writeAll(*list, "[]", [&](const JsonValue& item) { item.Write(text, indented, depth + 1); });
  } else {
    writeAll(std::get<Object>(_value), "{}", [&](const auto& member) {
      WriteText(text, member.first);
      text += indented ? ": " : ":";
      member.second.Write(text, indented, depth + 1);
    });
  }
}

// Returns the stored alternative itself and converts nothing; the number methods below do their
// conversions before they come here.
template <class T>
const T& JsonValue::As(const char* expected) const {
  if (auto* value = std::get_if<T>(&_value)) {
    return *value;
  }
  throw JsonError(fmt::format("expected {}, found {}", expected, KindOf(*this)));
}

bool JsonValue::AsBool() const {
  return As<bool>("a truth value");
}
const std::string& JsonValue::AsText() const {
  return As<std::string>("a text");
}
const JsonValue::List& JsonValue::AsList() const {
  return As<List>("a list");
}
const JsonValue::Object& JsonValue::AsObject() const {
  return As<Object>("an object");
}
JsonValue::List& JsonValue::AsList() {
  // The const_cast takes back only the const that As adds, since this overload runs on a value
  // that isn't const.
  return const_cast<List&>(As<List>("a list"));
}
JsonValue::Object& JsonValue::AsObject() {
  return const_cast<Object&>(As<Object>("an object"));
}

std::int64_t JsonValue::AsInteger() const {
  // Refuses whatever is held as unsigned without looking at its size; AsUnsigned therefore takes
  // that case before it calls this.
  if (Is<std::uint64_t>()) {
    throw JsonError("the number is too large");
  }
  if (auto* number = std::get_if<double>(&_value)) {
    // Accepts 3.0 as 3 and refuses 2.5. NaN fails the first test, because it equals nothing, and
    // the infinities fail the second. The bound is 2 to the 53rd, up to which a double holds each
    // whole number exactly.
    if (std::trunc(*number) != *number || std::abs(*number) > 9007199254740992.0) {
      throw JsonError("expected a whole number, found " + ToText());
    }
    return static_cast<std::int64_t>(*number);
  }
  return As<std::int64_t>("a whole number");
}

std::uint64_t JsonValue::AsUnsigned() const {
  if (auto* large = std::get_if<std::uint64_t>(&_value)) {
    return *large;
  }
  std::int64_t value = AsInteger();
  if (value < 0) {
    throw JsonError("the number must not be negative");
  }
  return static_cast<std::uint64_t>(value);
}

// Takes any of the three number forms; whole numbers beyond 2 to the 53rd may be rounded.
double JsonValue::AsDouble() const {
  if (auto* integer = std::get_if<std::int64_t>(&_value)) {
    return static_cast<double>(*integer);
  }
  if (auto* large = std::get_if<std::uint64_t>(&_value)) {
    return static_cast<double>(*large);
  }
  return As<double>("a number");
}

// Answers null both for a missing member and for a value that is no object, so a caller who must
// tell these apart calls AsObject first.
const JsonValue* JsonValue::Find(const std::string& name) const {
  auto* object = std::get_if<Object>(&_value);
  return object ? object->Find(name) : nullptr;
}

// Turns null into an empty object, so a new value can be filled by name straight away; any other
// kind that is no object throws and keeps its content.
JsonValue& JsonValue::operator[](const std::string& name) {
  if (IsNull()) {
    _value = Object();
  }
  return AsObject()[name];
}

}  // namespace Engine
