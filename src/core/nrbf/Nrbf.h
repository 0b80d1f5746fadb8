#pragma once

#include <cstdint>
#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <variant>
#include <vector>

#include "engine/data/Bytes.h"

// The binary object format MS-NRBF, between bytes and a tree of plain values. No name in a stream ever makes
// an object: NrbfForm.h fills the types that the caller asks for from the tree.
namespace Nrbf {

// Both have the format's own numbers. Of its primitives only these are read and written.
enum class Primitive : std::uint8_t { Boolean = 1, Int32 = 8, Int64 = 9, Single = 11 };
enum class Kind : std::uint8_t {
  Primitive,
  String,
  Object,
  SystemClass,
  Class,
  ObjectArray,
  StringArray,
  PrimitiveArray,
};

struct TypeName {
  std::string name;
  std::string library;  // empty: a class of the system

  bool operator==(const TypeName&) const = default;
};

// The stored name of a struct. Specialize it for one that can't be given that function.
template <class T>
TypeName StoredNameOf() {
  return T::StoredAs();
}

// What a member, or an array's item, is declared as.
struct Type {
  Kind kind = Kind::Object;
  Primitive primitive = Primitive::Int32;  // of a primitive, or of an array of them
  TypeName named;                          // of a class

  static Type Of(TypeName name) {
    const Kind kind = name.library.empty() ? Kind::SystemClass : Kind::Class;
    return {.kind = kind, .named = std::move(name)};
  }
  bool operator==(const Type&) const = default;
};

struct Member {
  std::string name;
  Type type;

  bool operator==(const Member&) const = default;
};

struct Class {
  TypeName name;
  std::vector<Member> members;
  bool isStruct = false;  // is written in place instead of referred to

  bool operator==(const Class&) const = default;
};

struct Value;

struct Object {
  std::shared_ptr<const Class> type;
  std::vector<Value> values;  // one a member
};

struct Array {
  Type item;
  std::vector<Value> values;
};

struct Value {
  std::variant<std::monostate, bool, std::int32_t, std::int64_t, float, std::string, Object, Array> held;

  bool IsNull() const { return held.index() == 0; }
  template <class T>
  const T* If() const {
    return std::get_if<T>(&held);
  }
};

inline constexpr std::size_t LargestStream = 3 << 20;
inline constexpr std::size_t LargestTree = 16 << 20;  // in memory: few bytes can stand for many values
inline constexpr int DeepestNesting = 32;

// Gives the present name of a class that was stored under another one.
using Binder = std::function<std::optional<TypeName>(const std::string& library, const std::string& name)>;

// For bytes from anywhere: what is broken, circular or beyond the limits above is a FormatError.
Value Read(Engine::ByteView bytes, const Binder& binder = {});
// The root is an object, an array or a text.
Engine::Bytes Write(const Value& root);

}  // namespace Nrbf
