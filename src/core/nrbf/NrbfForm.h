#pragma once

#include <boost/describe/members.hpp>
#include <boost/mp11/algorithm.hpp>
#include <span>

#include "core/nrbf/Nrbf.h"
#include "engine/base/OrderedMap.h"

// Include this in source files only.
namespace Nrbf {

// How a type stands in a stream. The forms below cover numbers, texts, lists, maps from texts, and described
// structs with a `static TypeName StoredAs()`. A value of another type is an InvalidCastError.
template <class T>
struct Form;

[[noreturn]] void RefuseValue(const Value& found, const std::string& expected);
const Object& RequireObject(const Value& value, const TypeName& name);
const Value& MemberOf(const Object& object, std::string_view name);  // null when there is none
// A member that `known` lacks is passed over when it is a number or a text; no foreign object is let in.
void RefuseForeignMembers(const Object& object, const Class& known);

// The system's list, and its map from texts or a class derived from that.
TypeName ListOf(const TypeName& item);
Value WriteList(const TypeName& itemName, const Type& item, std::vector<Value> values);
std::span<const Value> ReadList(const Value& list);
TypeName MapOf(const TypeName& item);
using Pairs = std::vector<std::pair<std::string, Value>>;
Value WriteMap(TypeName name, const TypeName& itemName, const Type& item, Pairs pairs);
Pairs ReadMap(const Object& map);
const Object& RequireSystemMap(const Value& value);

// --- plain values ---

template <class T, Kind kind, Primitive primitive = Primitive::Int32>
struct PlainForm {
  static Type Declared() { return {.kind = kind, .primitive = primitive}; }
  static Value Write(const T& value) { return {value}; }
  static T Read(const Value& value) {
    if (const T* held = value.If<T>()) return *held;
    RefuseValue(value, Form<T>::Name().name);
  }
};

template <>
struct Form<bool> : PlainForm<bool, Kind::Primitive, Primitive::Boolean> {
  static TypeName Name() { return {"System.Boolean", {}}; }
};
template <>
struct Form<std::int32_t> : PlainForm<std::int32_t, Kind::Primitive, Primitive::Int32> {
  static TypeName Name() { return {"System.Int32", {}}; }
};
template <>
struct Form<std::int64_t> : PlainForm<std::int64_t, Kind::Primitive, Primitive::Int64> {
  static TypeName Name() { return {"System.Int64", {}}; }
};
template <>
struct Form<float> : PlainForm<float, Kind::Primitive, Primitive::Single> {
  static TypeName Name() { return {"System.Single", {}}; }
};
template <>
struct Form<std::string> : PlainForm<std::string, Kind::String> {
  static TypeName Name() { return {"System.String", {}}; }
};

// --- lists and maps ---

template <class T>
struct Form<std::vector<T>> {
  static TypeName Name() { return ListOf(Form<T>::Name()); }
  static Type Declared() { return Type::Of(Name()); }
  static Value Write(const std::vector<T>& list) {
    std::vector<Value> values;
    for (const T& item : list)
      values.push_back(Form<T>::Write(item));
    return WriteList(Form<T>::Name(), Form<T>::Declared(), std::move(values));
  }
  static std::vector<T> Read(const Value& value) {
    std::vector<T> list;
    for (const Value& item : ReadList(value))
      list.push_back(Form<T>::Read(item));
    return list;
  }
};

template <class T>
struct Form<Engine::OrderedMap<std::string, T>> {
  using Map = Engine::OrderedMap<std::string, T>;

  static TypeName Name() { return MapOf(Form<T>::Name()); }
  static Type Declared() { return Type::Of(Name()); }
  static Value Write(const Map& map) {
    Pairs pairs;
    for (const auto& [key, item] : map)
      pairs.emplace_back(key, Form<T>::Write(item));
    return WriteMap(Name(), Form<T>::Name(), Form<T>::Declared(), std::move(pairs));
  }
  static Map Read(const Value& value) {
    Map map;
    for (const auto& [key, item] : ReadMap(RequireSystemMap(value)))
      map[key] = Form<T>::Read(item);
    return map;
  }
};

// --- described structs: a missing member keeps its default, unless it is such a struct itself ---

template <class T>
struct Form {
  static TypeName Name() { return StoredNameOf<T>(); }
  static Type Declared() { return Type::Of(Name()); }

  static Value Write(const T& record) {
    Object object{Layout(), {}};
    EachMember([&]<class Field>(const char*, Field T::*field) {
      object.values.push_back(Form<Field>::Write(record.*field));
    });
    return {std::move(object)};
  }

  static T Read(const Value& value) {
    const Object& object = RequireObject(value, Layout()->name);
    RefuseForeignMembers(object, *Layout());
    T record;
    EachMember([&]<class Field>(const char* name, Field T::*field) {
      const Value& member = MemberOf(object, name);
      if (!member.IsNull() || boost::describe::has_describe_members<Field>::value) {
        record.*field = Form<Field>::Read(member);
      }
    });
    return record;
  }

 private:
  template <class Visit>
  static void EachMember(Visit visit) {
    boost::mp11::mp_for_each<boost::describe::describe_members<T, boost::describe::mod_public>>(
        [&](auto member) { visit(member.name, member.pointer); });
  }

  static const std::shared_ptr<const Class>& Layout() {
    static const std::shared_ptr<const Class> layout = [] {
      auto made = std::make_shared<Class>(Class{.name = Name()});
      EachMember([&]<class Field>(const char* name, Field T::*) {
        made->members.push_back({name, Form<Field>::Declared()});
      });
      return made;
    }();
    return layout;
  }
};

}  // namespace Nrbf
