#pragma once

#include <boost/describe/members.hpp>
#include <charconv>
#include <cmath>
#include <limits>
#include <memory>
#include <optional>
#include <span>
#include <string>
#include <typeinfo>
#include <vector>

#include "engine/base/EnumName.h"
#include "engine/base/Math.h"
#include "engine/storage/JsonValue.h"
#include "engine/values/DateTime.h"

// Costly to compile: a header that only describes its types does with engine/base/Describe.h.

namespace Engine {

struct JsonStyle {
  bool indented = false;
  bool enumNames = false;  // enumerations by name instead of number; both can be read
};

// How one type looks as JSON. The forms below cover numbers, texts, enumerations, optional values, pointers,
// lists, maps and described structs; give a type that needs another look its own:
//   template <>
//   struct JsonForm<Version> {
//     static JsonValue Write(const Version& version, const JsonStyle&) { return version.Text(); }
//     static void Read(const JsonValue& from, Version& to) { to = Version::Parse(from.AsText()); }
//   };
// Errors thrown by Read get the place in the text added. Null never reaches Read: the value stays as it was,
// unless the form has `static constexpr bool readsNull = true`.
template <class T>
struct JsonForm;

// Between values and JSON. What is missing in the text keeps its default; what doesn't fit throws JsonError.
class Json {
 public:
  template <class T>
  static std::string Write(const T& value, JsonStyle style = {}) {
    return ToValue(value, style).ToText(style.indented);
  }
  template <class T>
  static T Read(std::string_view text) {
    return FromValue<T>(JsonValue::Parse(text));
  }

  template <class T>
  static JsonValue ToValue(const T& value, const JsonStyle& style = {}) {
    return JsonForm<T>::Write(value, style);
  }
  template <class T>
  static T FromValue(const JsonValue& from) {
    T value{};
    Fill(value, from);
    return value;
  }
  // Changes only what `from` speaks of.
  template <class T>
  static void Fill(T& value, const JsonValue& from) {
    if constexpr (requires { JsonForm<T>::readsNull; }) {
      JsonForm<T>::Read(from, value);
    } else if (!from.IsNull()) {
      JsonForm<T>::Read(from, value);
    }
  }

  // Reads one part of a value; errors tell where it stands: ".name" or "[2]". Faults that are collected cost
  // this part alone.
  template <class Reading>
  static void Within(std::string_view step, Reading reading) {
    const std::size_t earlier = Faults::Count();
    try {
      reading();
    } catch (const Error&) {
      Faults::NoteOrRethrow(step);
    }
    Faults::PlaceInside(step, earlier);
  }

  // A type's name without its namespace.
  static std::string TypeName(const std::type_info& type);

  struct Field {
    std::string name;
    JsonValue (*write)(const void* record, const JsonStyle& style);
    void (*read)(const JsonValue& from, void* record);
  };
  static JsonValue WriteFields(std::span<const Field> fields, const void* record, const JsonStyle& style);
  static void ReadFields(std::span<const Field> fields, const JsonValue& from, void* record);

  // While it lives (on this thread), what doesn't fit is left out and noted here instead of thrown, and so
  // are members that no field takes. With `onlyUnknown` it notes these alone.
  class Faults {
   public:
    explicit Faults(bool onlyUnknown = false);
    ~Faults();
    std::vector<JsonError> found;

    // Of the innermost one that lives; 0 when there is none.
    static std::size_t Count();
    // The first that came after so many is thrown, and the others are forgotten.
    static void RefuseSince(std::size_t earlier);

   private:
    friend Json;
    static void NoteOrRethrow(std::string_view step);
    static void PlaceInside(std::string_view step, std::size_t earlier);

    Faults* _outer;
    bool _onlyUnknown;
  };
};

// --- described structs, members of bases first, each in declared order ---

// One with a method `Check` is asked as soon as it has been read: what it throws refuses the text, and
// nothing changes. One with `static constexpr bool refusesFaults = true` would be worth something else if a
// part of it were left out, and so is left out whole.
template <class T>
struct JsonForm {
  static_assert(boost::describe::has_describe_members<T>::value,
                "Describe the type with BOOST_DESCRIBE_STRUCT or give it a JsonForm.");

  static JsonValue Write(const T& value, const JsonStyle& style) {
    return Json::WriteFields(Fields(), &value, style);
  }
  static void Read(const JsonValue& from, T& to) {
    if constexpr (
        requires { to.Check(); } || requires { T::refusesFaults; }) {
      const std::size_t earlier = Json::Faults::Count();
      T read = to;
      Json::ReadFields(Fields(), from, &read);
      if constexpr (requires { T::refusesFaults; }) Json::Faults::RefuseSince(earlier);
      if constexpr (requires { to.Check(); }) read.Check();
      to = std::move(read);
    } else {
      Json::ReadFields(Fields(), from, &to);
    }
  }

 private:
  template <class Member>
  static Json::Field FieldOf(Member) {
    std::string name = Member::name;
    if (name.ends_with('_')) {
      name.pop_back();  // `default_` stands for the word that C++ keeps for itself
    }
    return {name,
            [](const void* record, const JsonStyle& style) {
              return Json::ToValue(static_cast<const T*>(record)->*Member::pointer, style);
            },
            [](const JsonValue& from, void* record) {
              Json::Fill(static_cast<T*>(record)->*Member::pointer, from);
            }};
  }
  template <class... Members>
  static std::vector<Json::Field> FieldsOf(boost::mp11::mp_list<Members...>) {
    return {FieldOf(Members())...};
  }
  static std::span<const Json::Field> Fields() {
    using namespace boost::describe;
    static const std::vector<Json::Field> fields = FieldsOf(
        boost::mp11::mp_rename<describe_members<T, mod_any_access | mod_inherited>, boost::mp11::mp_list>());
    return fields;
  }
};

// --- plain values ---

template <>
struct JsonForm<JsonValue> {
  static constexpr bool readsNull = true;
  static JsonValue Write(const JsonValue& value, const JsonStyle&) { return value; }
  static void Read(const JsonValue& from, JsonValue& to) { to = from; }
};

template <>
struct JsonForm<bool> {
  static JsonValue Write(bool value, const JsonStyle&) { return value; }
  static void Read(const JsonValue& from, bool& to) { to = from.AsBool(); }
};

template <>
struct JsonForm<std::string> {
  static JsonValue Write(const std::string& value, const JsonStyle&) { return value; }
  static void Read(const JsonValue& from, std::string& to) { to = from.AsText(); }
};

template <std::integral T>
struct JsonForm<T> {
  static JsonValue Write(T value, const JsonStyle&) { return value; }
  static void Read(const JsonValue& from, T& to) {
    auto value = [&] {
      if constexpr (std::is_signed_v<T>) {
        return from.AsInteger();
      } else {
        return from.AsUnsigned();
      }
    }();
    if (!std::in_range<T>(value)) {
      throw JsonError("the number " + std::to_string(value) + " is out of range");
    }
    to = static_cast<T>(value);
  }
};

template <std::floating_point T>
struct JsonForm<T> {
  static JsonValue Write(T value, const JsonStyle&) { return value; }
  static void Read(const JsonValue& from, T& to) {
    double value = from.Is<std::string>() ? FromName(from) : from.AsDouble();
    if (std::isfinite(value) && !std::isfinite(static_cast<T>(value))) {
      throw JsonError("the number " + from.ToText() + " is out of range");
    }
    to = static_cast<T>(value);
  }

 private:
  static double FromName(const JsonValue& from) {
    const std::string& name = from.AsText();
    constexpr double infinity = std::numeric_limits<double>::infinity();
    return name == "NaN"         ? std::numeric_limits<double>::quiet_NaN()
           : name == "Infinity"  ? infinity
           : name == "-Infinity" ? -infinity
                                 : from.AsDouble();
  }
};

template <class T>
  requires std::is_enum_v<T>
struct JsonForm<T> {
  using Number = std::underlying_type_t<T>;

  static JsonValue Write(T value, const JsonStyle& style) {
    if (style.enumNames) {
      std::string name = EnumName(value);
      if (EnumFromName<T>(name)) {
        return name;
      }
    }
    return static_cast<Number>(value);
  }
  static void Read(const JsonValue& from, T& to) {
    if (from.Is<std::string>()) {
      auto value = EnumFromName<T>(from.AsText());
      if (!value) {
        throw JsonError("no " + Json::TypeName(typeid(T)) + " is called \"" + from.AsText() + "\"");
      }
      to = *value;
    } else {
      Number number{};
      JsonForm<Number>::Read(from, number);
      to = static_cast<T>(number);
    }
  }
};

// ISO 8601 with up to seven decimals; the offset tells UTC, local and unspecified times apart.
template <>
struct JsonForm<DateTime> {
  static JsonValue Write(const DateTime& value, const JsonStyle&) {
    return value.ToString("yyyy-MM-dd'T'HH:mm:ss.FFFFFFFK", Culture::Invariant());
  }
  static void Read(const JsonValue& from, DateTime& to) {
    to = DateTime::Parse(from.AsText(), Culture::Invariant());
  }
};

// --- what may be absent ---

template <class T>
struct JsonForm<std::optional<T>> {
  static constexpr bool readsNull = true;
  static JsonValue Write(const std::optional<T>& value, const JsonStyle& style) {
    return value ? Json::ToValue(*value, style) : JsonValue();
  }
  static void Read(const JsonValue& from, std::optional<T>& to) {
    to = from.IsNull() ? std::nullopt : std::optional<T>(Json::FromValue<T>(from));
  }
};

template <class T>
struct JsonForm<std::shared_ptr<T>> {
  static constexpr bool readsNull = true;
  static JsonValue Write(const std::shared_ptr<T>& value, const JsonStyle& style) {
    return value ? Json::ToValue<std::remove_const_t<T>>(*value, style) : JsonValue();
  }
  static void Read(const JsonValue& from, std::shared_ptr<T>& to) {
    to = from.IsNull() ? nullptr : std::make_shared<T>(Json::FromValue<std::remove_const_t<T>>(from));
  }
};

// --- lists and maps ---

template <class T>
concept JsonMap = requires(T map, typename T::key_type key) {
  typename T::mapped_type;
  map[key];
};
template <class T>
concept JsonList = !JsonMap<T> && requires(T list, typename T::value_type item) {
  list.insert(list.end(), std::move(item));
};

// A list in the text replaces the one that was there.
template <JsonList T>
struct JsonForm<T> {
  using Item = typename T::value_type;

  static JsonValue Write(const T& list, const JsonStyle& style) {
    JsonValue::List items;
    items.reserve(list.size());
    for (const Item& item : list) {
      items.push_back(Json::ToValue<Item>(item, style));
    }
    return items;
  }
  static void Read(const JsonValue& from, T& to) {
    T list;
    std::size_t index = 0;
    for (const JsonValue& item : from.AsList()) {
      Json::Within("[" + std::to_string(index++) + "]",
                   [&] { list.insert(list.end(), Json::FromValue<Item>(item)); });
    }
    to = std::move(list);
  }
};

// With texts as keys an object, otherwise a list of {"Key": ..., "Value": ...}. Either can be read.
template <JsonMap T>
struct JsonForm<T> {
  using Key = typename T::key_type;
  using Value = typename T::mapped_type;

  static JsonValue Write(const T& map, const JsonStyle& style) {
    if constexpr (std::is_same_v<Key, std::string>) {
      JsonValue::Object object;
      for (const auto& [key, value] : map) {
        object[key] = Json::ToValue<Value>(value, style);
      }
      return object;
    } else {
      JsonValue::List pairs;
      for (const auto& [key, value] : map) {
        JsonValue& pair = pairs.emplace_back();
        pair["Key"] = Json::ToValue<Key>(key, style);
        pair["Value"] = Json::ToValue<Value>(value, style);
      }
      return pairs;
    }
  }

  static void Read(const JsonValue& from, T& to) {
    T map;
    if (from.Is<JsonValue::List>()) {
      std::size_t index = 0;
      for (const JsonValue& pair : from.AsList()) {
        Json::Within("[" + std::to_string(index++) + "]", [&] { ReadPair(pair, map); });
      }
    } else {
      for (const auto& [name, value] : from.AsObject()) {
        Json::Within("." + name, [&] { map[KeyFrom(name)] = Json::FromValue<Value>(value); });
      }
    }
    to = std::move(map);
  }

 private:
  static void ReadPair(const JsonValue& pair, T& map) {
    pair.AsObject();
    const JsonValue* key = pair.Find("Key");
    const JsonValue* value = pair.Find("Value");
    if (!key || key->IsNull()) {
      throw JsonError("the member \"Key\" is missing");
    }
    map[Json::FromValue<Key>(*key)] = value ? Json::FromValue<Value>(*value) : Value{};
  }
  static Key KeyFrom(const std::string& name) {
    if constexpr (std::is_arithmetic_v<Key> || std::is_enum_v<Key>) {
      std::int64_t number = 0;
      auto [end, error] = std::from_chars(name.data(), name.data() + name.size(), number);
      if (error == std::errc() && end == name.data() + name.size()) {
        return Json::FromValue<Key>(number);
      }
    }
    return Json::FromValue<Key>(name);
  }
};

BOOST_DESCRIBE_STRUCT(Vector2, (), (x, y))
BOOST_DESCRIBE_STRUCT(Color, (), (r, g, b, a))

}  // namespace Engine
