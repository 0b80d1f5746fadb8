/*
 * Decodes a stream of binary records into one tree of values. ReadStream works in two passes:
 * ReadEntry files each object, array or text in _entries under its id, with nested ones kept as
 * ids, and Assemble then builds the tree from the root id. Libraries and classes are remembered as
 * they pass, because later records name them by id alone. Both passes draw on the same allowance
 * in _room, so sizes claimed by the stream and copies made in the second pass are limited
 * together. A fault throws a FormatError, and no partial tree is returned.
 */
#include <cstring>
#include <map>

#include "core/nrbf/Nrbf.h"
#include "core/nrbf/RecordType.h"
#include "engine/base/Errors.h"

namespace Nrbf {
namespace {

[[noreturn]] void RefuseStream(const std::string& why) {
  throw Engine::FormatError("The binary record can't be read: " + why + ".");
}

// Records may refer to later ones, so they are first listed by id and then put together.
class Reader {
 public:
  // The bytes and the binder are not copied, so both have to outlive the reader.
  Reader(Engine::ByteView bytes, const Binder& binder) : _rest(bytes), _binder(binder) {}

  Value ReadStream() {
    if (_rest.size() > LargestStream) RefuseStream("it is too large");
    const Id root = ReadHeader();
    // NextRecord has already dealt with libraries, and ReadBody refuses records that can't stand
    // alone, such as a null. Bytes after the end record are not looked at.
    for (RecordType record; (record = NextRecord()) != RecordType::End;)
      ReadEntry(record, 0);
    return Assemble(root, 0);
  }

 private:
  using Id = std::int32_t;
  using Slot = std::variant<Value, Id>;
  // A slot holds either a finished value, which is a number or null, or the id of an entry to be
  // looked up in the second pass.
  struct Entry {
    Value shell;  // a text, or an object or array without its values
    std::vector<Slot> slots;
  };

  // --- bytes ---

  std::span<const std::uint8_t> Take(std::size_t count) {
    // Checked first, because taking more than a span holds is undefined behaviour.
    if (count > _rest.size()) RefuseStream("it ends too early");
    const auto taken = _rest.first(count);
    _rest = _rest.subspan(count);
    return taken;
  }

  template <class T>
  T Next() {
    T value;
    // Copied byte by byte, since a number may start at an address that does not suit its type.
    std::memcpy(&value, Take(sizeof value).data(), sizeof value);
    return value;
  }

  std::size_t NextCount() {
    const auto count = Next<std::int32_t>();
    if (count < 0) RefuseStream("a count is negative");
    return static_cast<std::size_t>(count);
  }

  // Its length comes first, seven bits a byte.
  std::string NextText() {
    std::uint64_t length = 0;
    // The low seven bits come first, and a set high bit means that another byte follows. The bytes
    // 0xAC 0x02 give 44 + (2 << 7) = 300. At most five bytes are read.
    for (int shift = 0; shift < 35; shift += 7) {
      const auto part = Next<std::uint8_t>();
      length |= std::uint64_t{part & 0x7fu} << shift;
      if (part < 0x80) return Engine::ToText(Take(length));
    }
    RefuseStream("the length of a text does not end");
  }

  // Before anything is made of a size that the stream names.
  void Spend(std::size_t bytes) {
    // Compared before subtracting, because _room is unsigned and would wrap round to a huge
    // allowance. What is spent is never given back.
    if (bytes > _room) RefuseStream("it holds too much");
    _room -= bytes;
  }

  // --- types ---

  Id ReadHeader() {
    if (Next<RecordType>() != RecordType::Header) RefuseStream("it has no header");
    const auto root = Next<Id>();
    Next<Id>();  // of the headers of a remote call
    if (Next<std::int32_t>() != 1 || Next<std::int32_t>() != 0) RefuseStream("its version is not 1.0");
    return root;
  }

  // A library may be named in front of any record.
  RecordType NextRecord() {
    for (;;) {
      const auto record = Next<RecordType>();
      if (record != RecordType::Library) return record;
      const auto id = Next<Id>();
      std::string name = NextText();
      // An empty name is refused because an empty library marks a system type elsewhere.
      if (name.empty() || !_libraries.emplace(id, std::move(name)).second)
        RefuseStream("a library is faulty");
    }
  }

  // The caller has read the type's name already; the id of its library is what comes next in the
  // stream.
  TypeName InNextLibrary(std::string name) {
    const auto library = _libraries.find(Next<Id>());
    if (library == _libraries.end()) RefuseStream("a library is missing");
    // The library's name is copied into each type that uses it, so a long one is paid for each
    // time.
    Spend(library->second.size());
    // The binder may put another type name in place of the stored one. Without a binder, or
    // without an answer from it, the stored name stays.
    const auto bound = _binder ? _binder(library->second, name) : std::nullopt;
    return bound.value_or(TypeName{std::move(name), library->second});
  }

  // The kind has to be set beforehand. Kinds without details, such as String, read nothing here.
  void ReadDetails(Type& type) {
    if (type.kind > Kind::PrimitiveArray) RefuseStream("a kind of type is unknown");
    if (type.kind == Kind::Primitive || type.kind == Kind::PrimitiveArray) type.primitive = Next<Primitive>();
    if (type.kind == Kind::SystemClass) type.named = {NextText(), {}};
    if (type.kind == Kind::Class) type.named = InNextLibrary(NextText());
  }

  std::shared_ptr<const Class> ReadClass(Id id, bool hasLibrary) {
    auto type = std::make_shared<Class>();
    type->name.name = NextText();
    const std::size_t count = NextCount();
    // Paid before the resize, so a huge count fails here and not in the allocation.
    Spend(sizeof(Class) + count * sizeof(Member));
    type->members.resize(count);
    // The stream holds all names, then all kinds, then all details, so these three loops can't be
    // merged.
    for (Member& member : type->members)
      member.name = NextText();
    for (Member& member : type->members)
      member.type.kind = Next<Kind>();
    for (Member& member : type->members)
      ReadDetails(member.type);
    if (hasLibrary) type->name = InNextLibrary(type->name.name);
    // Filed before the object's values are read, so that an object nested in them can already use
    // this class.
    return _classes[id] = type;
  }

  std::shared_ptr<const Class> EarlierClass() {
    const auto found = _classes.find(Next<Id>());
    if (found == _classes.end()) RefuseStream("a class is missing");
    return found->second;
  }

  // --- values ---

  Value ReadPrimitive(Primitive primitive) {
    switch (primitive) {
      case Primitive::Boolean:
        return {Next<std::uint8_t>() != 0};
      case Primitive::Int32:
        return {Next<std::int32_t>()};
      case Primitive::Int64:
        return {Next<std::int64_t>()};
      case Primitive::Single:
        return {Next<float>()};
    }
    RefuseStream("a kind of number is not allowed");
  }

  // One value, or a run of nulls that has to fit into the `count` slots.
  void ReadSlots(std::vector<Slot>& slots, std::size_t count, const Type& type, int depth) {
    // A member or item declared as a number has no record byte in front; its bytes follow
    // directly.
    if (type.kind == Kind::Primitive) return slots.push_back(ReadPrimitive(type.primitive));

    std::size_t nulls = 1;
    switch (const RecordType record = NextRecord()) {
      case RecordType::PrimitiveTyped:
        return slots.push_back(ReadPrimitive(Next<Primitive>()));
      case RecordType::Reference:
        return slots.push_back(Next<Id>());
      case RecordType::NullMultiple256:
        nulls = Next<std::uint8_t>();
        break;
      case RecordType::NullMultiple:
        nulls = NextCount();
        break;
      case RecordType::Null:
        break;
      default:
        // The nested object is filed as an entry of its own, and the slot keeps only its id.
        return slots.push_back(ReadEntry(record, depth + 1));
    }
    // With 5 slots of which 2 are filled, a run of 3 fits and a run of 4 is refused. A run of zero
    // would fill nothing.
    if (nulls == 0 || nulls > count - slots.size()) RefuseStream("a run of nulls does not fit");
    // New slots hold a null value, because Value is the first alternative of Slot.
    slots.resize(slots.size() + nulls);
  }

  Entry ReadObject(std::shared_ptr<const Class> type, int depth) {
    const std::size_t count = type->members.size();
    Spend(count * sizeof(Slot));
    Entry entry{{Object{type, {}}}, {}};
    // A run of nulls may fill several members at once, so the next member's type is found by the
    // number of filled slots.
    while (entry.slots.size() < count)
      ReadSlots(entry.slots, count, type->members[entry.slots.size()].type, depth);
    return entry;
  }

  Entry ReadArray(RecordType record, int depth) {
    const bool isGeneral = record == RecordType::BinaryArray;
    // The kind of array has to be 0 and the rank 1, in that order.
    if (isGeneral && (Next<std::uint8_t>() != 0 || Next<std::int32_t>() != 1)) {
      RefuseStream("an array is no plain row");
    }
    const std::size_t count = NextCount();
    Spend(count * sizeof(Slot));
    Type item;
    if (isGeneral) item.kind = Next<Kind>();
    if (record == RecordType::PrimitiveArray) item.kind = Kind::Primitive;
    if (record == RecordType::StringArray) item.kind = Kind::String;
    // Only a row of numbers, or a general row whose kind asks for it, has more to read here.
    ReadDetails(item);

    Entry entry{{Array{item, {}}}, {}};
    while (entry.slots.size() < count)
      ReadSlots(entry.slots, count, item, depth);
    return entry;
  }

  Entry ReadBody(RecordType record, Id id, int depth) {
    switch (record) {
      case RecordType::String:
        return {{NextText()}, {}};
      case RecordType::ClassWithId:
        return ReadObject(EarlierClass(), depth);
      case RecordType::SystemClassWithMembersAndTypes:
      case RecordType::ClassWithMembersAndTypes:
        return ReadObject(ReadClass(id, record == RecordType::ClassWithMembersAndTypes), depth);
      case RecordType::BinaryArray:
      case RecordType::PrimitiveArray:
      case RecordType::ObjectArray:
      case RecordType::StringArray:
        return ReadArray(record, depth);
      default:
        RefuseStream("the record type " + std::to_string(static_cast<int>(record)) + " is not allowed there");
    }
  }

  Id ReadEntry(RecordType record, int depth) {
    if (depth > DeepestNesting) RefuseStream("it is nested too deeply");
    Spend(sizeof(Entry));
    const auto id = Next<Id>();
    // The body is read first, so nested entries are filed before the one that holds them, and a
    // repeated id is noticed only after its body.
    if (!_entries.emplace(id, ReadBody(record, id, depth)).second) RefuseStream("two objects have one id");
    return id;
  }

  // What is referred to twice is copied, and paid for, twice; a circle ends at the limit of depth.
  Value Assemble(Id id, int depth) {
    if (depth > DeepestNesting) RefuseStream("it is nested too deeply");
    const auto found = _entries.find(id);
    if (found == _entries.end()) RefuseStream("an object is missing");
    const auto& [shell, slots] = found->second;
    // Paid before copying. In a chain of 20 arrays that each refer twice to the next, the copies
    // would add up to 2^20 - 1, over a million.
    Spend((slots.size() + 1) * sizeof(Value) + TextSizeOf(shell));

    std::vector<Value> values;
    for (const Slot& slot : slots) {
      const Id* other = std::get_if<Id>(&slot);
      values.push_back(other ? Assemble(*other, depth + 1) : std::get<Value>(slot));
    }
    if (const auto* object = shell.If<Object>()) return {Object{object->type, std::move(values)}};
    if (const auto* array = shell.If<Array>()) return {Array{array->item, std::move(values)}};
    return shell;
  }

  // Objects cost nothing here since they share their class, whereas an array carries its own copy
  // of the item's type names.
  static std::size_t TextSizeOf(const Value& shell) {
    if (const auto* text = shell.If<std::string>()) return text->size();
    const auto* array = shell.If<Array>();
    return array ? array->item.named.name.size() + array->item.named.library.size() : 0;
  }

  std::span<const std::uint8_t> _rest;
  const Binder& _binder;
  // What may still be spent, in bytes, by both passes.
  std::size_t _room = LargestTree;
  std::map<Id, std::string> _libraries;
  std::map<Id, std::shared_ptr<const Class>> _classes;  // by the object that brought it
  std::map<Id, Entry> _entries;
};

}  // namespace

Value Read(Engine::ByteView bytes, const Binder& binder) {
  return Reader(bytes, binder).ReadStream();
}

}  // namespace Nrbf
