/*
 * Builds the record objects for lists and for maps keyed by text, and takes such objects apart
 * again. When writing, a class layout and its values are filled side by side, so the value at an
 * index belongs to the member at that index. When reading, members are looked up by name through
 * MemberOf, a missing one counts as null, and a value of the wrong shape ends in RefuseValue,
 * which throws. No state is kept between calls, but ReadList and MemberOf return views into the
 * record they are given, so that record has to outlive them.
 */
#include "core/nrbf/NrbfForm.h"

#include <algorithm>
#include <set>

#include "engine/base/Errors.h"

namespace Nrbf {
namespace {

// Argument names inside a generic name carry their library, so a type whose library is empty,
// which marks a system type, gets this one there.
constexpr const char* SystemLibrary =
    "mscorlib, Version=4.0.0.0, Culture=neutral, PublicKeyToken=b77a5c561934e089";

// The open bracket belongs to the prefix, so a search for List`1 does not accept a name that goes
// on, such as List`10.
std::string GenericStart(std::string_view name) {
  return "System.Collections.Generic." + std::string(name) + "[";
}

TypeName Generic(std::string_view name, std::initializer_list<TypeName> arguments) {
  std::string full = GenericStart(name);
  for (const TypeName& argument : arguments)
    full += "[" + argument.name + ", " + (argument.library.empty() ? SystemLibrary : argument.library) + "],";
  // The last argument leaves a comma behind, which becomes the closing bracket: one argument gives
  // "List`1[[System.Int32, mscorlib, ...]]".
  full.back() = ']';
  return {full, {}};
}

// Its arguments are not compared: they carry the system's version, and each item is checked by itself.
const Object& RequireGeneric(const Value& value, std::string_view name) {
  const auto* object = value.If<Object>();
  if (!object || !object->type->name.library.empty() ||
      !object->type->name.name.starts_with(GenericStart(name))) {
    RefuseValue(value, std::string(name));
  }
  return *object;
}

std::span<const Value> ItemsOf(const Value& value) {
  if (const auto* array = value.If<Array>()) return array->values;
  RefuseValue(value, "an array");
}

// Rows of numbers and of texts have kinds of their own; the others are named after their item with
// "[]" behind it, in the item's library.
Type ArrayOf(const TypeName& itemName, const Type& item) {
  if (item.kind == Kind::Primitive) return {.kind = Kind::PrimitiveArray, .primitive = item.primitive};
  if (item.kind == Kind::String) return {.kind = Kind::StringArray};
  return Type::Of({itemName.name + "[]", itemName.library});
}

Value MakeObject(Class type, std::vector<Value> values) {
  return {Object{std::make_shared<const Class>(std::move(type)), std::move(values)}};
}

// A reader makes a hash table of that size.
std::int32_t PrimeFrom(std::int32_t least) {
  std::int32_t number = std::max(least, 3);
  // After a hit the divisor is set to 1 so that the loop goes on with 2 for the next number. From
  // 8 it passes 9 and 10 and stops at 11, as 4 * 4 exceeds 11.
  for (std::int32_t divisor = 2; divisor * divisor <= number; ++divisor) {
    if (number % divisor == 0) ++number, divisor = 1;
  }
  return number;
}

}  // namespace

void RefuseValue(const Value& found, const std::string& expected) {
  const auto* object = found.If<Object>();
  // The name may come from a stream and be very long, so the message takes at most 200 characters
  // of it.
  const std::string what = object           ? object->type->name.name.substr(0, 200)
                           : found.IsNull() ? "nothing"
                                            : "another value";
  throw Engine::InvalidCastError("The binary record holds " + what + " in place of " + expected + ".");
}

const Object& RequireObject(const Value& value, const TypeName& name) {
  const auto* object = value.If<Object>();
  if (!object || object->type->name != name) RefuseValue(value, name.name);
  return *object;
}

// The shared static null lets a reference be returned even when no member has that name.
const Value& MemberOf(const Object& object, std::string_view name) {
  static const Value null;
  const auto& members = object.type->members;
  const auto found = std::ranges::find(members, name, &Member::name);
  return found == members.end() ? null : object.values.at(found - members.begin());
}

// Values and members are matched by index, so the object may not hold more values than its class
// has members.
void RefuseForeignMembers(const Object& object, const Class& known) {
  for (std::size_t i = 0; i < object.values.size(); ++i) {
    const Value& value = object.values[i];
    if (!value.If<Object>() && !value.If<Array>()) continue;
    if (std::ranges::count(known.members, object.type->members[i].name, &Member::name) == 0) {
      RefuseValue(value, "a member of " + known.name.name);
    }
  }
}

// --- lists ---

TypeName ListOf(const TypeName& item) {
  return Generic("List`1", {item});
}

Value WriteList(const TypeName& itemName, const Type& item, std::vector<Value> values) {
  const Type number = Form<std::int32_t>::Declared();
  // Counted before the values are moved into the array below. It also serves as _version.
  const Value size{static_cast<std::int32_t>(values.size())};
  return MakeObject(
      {ListOf(itemName), {{"_items", ArrayOf(itemName, item)}, {"_size", number}, {"_version", number}}},
      {Value{Array{item, std::move(values)}}, size, size});
}

// Its array may have room to spare.
std::span<const Value> ReadList(const Value& list) {
  const Object& object = RequireGeneric(list, "List`1");
  const auto items = ItemsOf(MemberOf(object, "_items"));
  const std::int32_t size = Form<std::int32_t>::Read(MemberOf(object, "_size"));
  // The size is checked for its sign first, and then compared without a signed-to-unsigned
  // conversion. With 4 items, a size of 3 yields the first three and 5 is refused.
  if (size < 0 || std::cmp_greater(size, items.size()))
    throw Engine::FormatError("A list is longer than its items.");
  return items.first(size);
}

// --- maps ---

TypeName MapOf(const TypeName& item) {
  return Generic("Dictionary`2", {Form<std::string>::Name(), item});
}

const Object& RequireSystemMap(const Value& value) {
  return RequireGeneric(value, "Dictionary`2");
}

Value WriteMap(TypeName name, const TypeName& itemName, const Type& item, Pairs pairs) {
  const TypeName text = Form<std::string>::Name(), comparer = Generic("GenericEqualityComparer`1", {text});
  const Type number = Form<std::int32_t>::Declared();
  const auto count = static_cast<std::int32_t>(pairs.size());
  Class type{std::move(name), {{"Version", number}, {"Comparer", Type::Of(comparer)}, {"HashSize", number}}};
  std::vector<Value> values{{count}, MakeObject({.name = comparer}, {}), {count > 0 ? PrimeFrom(count) : 0}};
  // An empty map has a HashSize of 0 and no KeyValuePairs member at all; ReadMap takes that
  // absence as empty.
  if (count == 0) return MakeObject(std::move(type), std::move(values));

  // One class object serves all entries. It is marked as a struct, so the writer puts each pair
  // inside the array instead of referring to it.
  const auto pair =
      std::make_shared<const Class>(Class{Generic("KeyValuePair`2", {text, itemName}),
                                          {{"key", Form<std::string>::Declared()}, {"value", item}},
                                          true});
  Array entries{Type::Of(pair->name), {}};
  for (auto& [key, value] : pairs)
    entries.values.push_back({Object{pair, {Value{key}, std::move(value)}}});
  // Member and value are appended together to keep both lists in step.
  type.members.push_back({"KeyValuePairs", ArrayOf(pair->name, entries.item)});
  values.push_back({std::move(entries)});
  return MakeObject(std::move(type), std::move(values));
}

Pairs ReadMap(const Object& map) {
  // Whichever of the system's comparers it names, keys are compared as they stand.
  const Value& comparer = MemberOf(map, "Comparer");
  // A comparer with a library or with fields of its own could stand for another way to match keys,
  // so it is refused; a missing one is accepted.
  if (const auto* given = comparer.If<Object>();
      given && (!given->type->name.library.empty() || !given->values.empty())) {
    RefuseValue(comparer, "a plain comparer");
  }
  const Value& entries = MemberOf(map, "KeyValuePairs");
  if (entries.IsNull()) return {};

  Pairs pairs;
  std::set<std::string> keys;
  for (const Value& entry : ItemsOf(entries)) {
    const Object& pair = RequireGeneric(entry, "KeyValuePair`2");
    std::string key = Form<std::string>::Read(MemberOf(pair, "key"));
    // Without this, a later entry would silently replace an earlier one when the pairs are put
    // into a map.
    if (!keys.insert(key).second) throw Engine::FormatError("A map has one key twice.");
    pairs.emplace_back(std::move(key), MemberOf(pair, "value"));
  }
  return pairs;
}

}  // namespace Nrbf
