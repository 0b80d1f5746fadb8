/*
 * Encodes a tree of values as a stream of binary records. WriteStream queues the root, writes the
 * header, and then works through the queue; WriteEntry writes one object, array or text, and
 * WriteValue queues the objects and arrays it meets, so the queue grows while it is drained.
 * Classes and libraries are written out at their first use and named by id afterwards. Ids for
 * objects, texts and libraries come from the one counter _lastId. The queue and the class list
 * hold pointers into the tree, which must stay alive and unchanged until the end.
 */
#include <algorithm>
#include <cstring>
#include <deque>
#include <map>

#include "core/nrbf/Nrbf.h"
#include "core/nrbf/RecordType.h"
#include "engine/base/Errors.h"

namespace Nrbf {
namespace {

// Texts and structs stand where they are used; objects and arrays are referred to and follow in that order.
class Writer {
 public:
  Engine::Bytes WriteStream(const Value& root) {
    // Queued before the header is written, because the header names the root's id.
    const Id rootId = Enqueue(root);
    Put(RecordType::Header, rootId, Id{-1}, std::int32_t{1}, std::int32_t{0});
    // The front is removed only after its entry is written; entries added at the back meanwhile do
    // not move it.
    for (; !_waiting.empty(); _waiting.pop_front())
      WriteEntry(_waiting.front().first, *_waiting.front().second);
    Put(RecordType::End);
    // The reader refuses streams above this same limit.
    if (_bytes.size() > LargestStream) throw Engine::ArgumentError("The binary record would be too large.");
    return std::move(_bytes);
  }

 private:
  using Id = std::int32_t;

  // Each argument is written with the size of its own type, so a changed argument type changes the
  // layout of the stream.
  template <class... T>
  void Put(T... values) {
    (Append(&values, sizeof values), ...);
  }

  void Append(const void* data, std::size_t size) {
    _bytes.resize(_bytes.size() + size);
    std::memcpy(_bytes.data() + _bytes.size() - size, data, size);
  }

  void PutCount(std::size_t count) { Put(static_cast<std::int32_t>(count)); }

  void PutText(const std::string& text) {
    std::size_t length = text.size();
    // The cast keeps the low eight bits. 300 becomes 0xAC and then 0x02, which NextText turns back
    // into 300.
    for (; length >= 0x80; length >>= 7)
      Put(static_cast<std::uint8_t>(length | 0x80));
    Put(static_cast<std::uint8_t>(length));
    Append(text.data(), text.size());
  }

  // Equal values are not recognised: one that occurs twice in the tree gets two ids and is written
  // twice.
  Id Enqueue(const Value& value) { return _waiting.emplace_back(++_lastId, &value).first; }

  // --- types ---

  void Introduce(const std::string& library) {
    // Has to run between records, never inside one, since a library is a record itself.
    if (library.empty() || _libraries.contains(library)) return;
    Put(RecordType::Library, _libraries[library] = ++_lastId);
    PutText(library);
  }

  void PutDetails(const Type& type) {
    if (type.kind == Kind::Primitive || type.kind == Kind::PrimitiveArray) Put(type.primitive);
    if (type.kind == Kind::SystemClass || type.kind == Kind::Class) PutText(type.named.name);
    // Throws if the library was not introduced before the record was begun.
    if (type.kind == Kind::Class) Put(_libraries.at(type.named.library));
  }

  // In full the first time, later by the id of that first object.
  void WriteClass(Id id, const Class& type) {
    // Classes are compared by content, so separately made but equal layouts are written only once.
    const auto known = std::ranges::find_if(_classes, [&](const auto& one) { return *one.first == type; });
    if (known != _classes.end()) return Put(RecordType::ClassWithId, id, known->second);
    _classes.emplace_back(&type, id);

    const std::string& library = type.name.library;
    Introduce(library);
    // The libraries of the members go out before the class record starts, because its details can
    // only refer to them by id.
    for (const Member& member : type.members)
      Introduce(member.type.named.library);
    Put(library.empty() ? RecordType::SystemClassWithMembersAndTypes : RecordType::ClassWithMembersAndTypes,
        id);
    PutText(type.name.name);
    PutCount(type.members.size());
    for (const Member& member : type.members)
      PutText(member.name);
    for (const Member& member : type.members)
      Put(member.type.kind);
    for (const Member& member : type.members)
      PutDetails(member.type);
    if (!library.empty()) Put(_libraries.at(library));
  }

  // --- values ---

  template <class T>
  bool TryWritePrimitive(const Value& value, Primitive primitive, const Type& declared) {
    const T* number = value.If<T>();
    if (!number) return false;
    // Where the declared type is a number, the reader knows what to expect and no tag is written;
    // elsewhere the tag tells it which number follows.
    if (declared.kind != Kind::Primitive) Put(RecordType::PrimitiveTyped, primitive);
    Put(*number);
    return true;
  }

  void WriteValue(const Value& value, const Type& declared) {
    if (value.IsNull()) return Put(RecordType::Null);
    if (TryWritePrimitive<bool>(value, Primitive::Boolean, declared) ||
        TryWritePrimitive<std::int32_t>(value, Primitive::Int32, declared) ||
        TryWritePrimitive<std::int64_t>(value, Primitive::Int64, declared) ||
        TryWritePrimitive<float>(value, Primitive::Single, declared)) {
      return;
    }
    if (value.If<std::string>()) return WriteEntry(++_lastId, value);
    const auto* object = value.If<Object>();
    // A struct is written on the spot, with a negative id that can't meet one of the positive ids.
    if (object && object->type->isStruct) return WriteEntry(-++_lastId, value);  // nothing refers to it
    // Only the id goes here; the body follows when the queue reaches it.
    Put(RecordType::Reference, Enqueue(value));
  }

  void WriteArrayHead(Id id, const Array& array) {
    const Kind kind = array.item.kind;
    if (kind == Kind::Primitive || kind == Kind::String) {
      Put(kind == Kind::String ? RecordType::StringArray : RecordType::PrimitiveArray, id);
      PutCount(array.values.size());
    } else {
      // Comes before the record byte, as the item's details below name this library by id.
      Introduce(array.item.named.library);
      Put(RecordType::BinaryArray, id, std::uint8_t{0}, std::int32_t{1});  // a plain row, of rank 1
      PutCount(array.values.size());
      Put(kind);
    }
    PutDetails(array.item);
  }

  void WriteEntry(Id id, const Value& value) {
    if (const auto* text = value.If<std::string>()) {
      Put(RecordType::String, id);
      PutText(*text);
    } else if (const auto* object = value.If<Object>()) {
      WriteClass(id, *object->type);
      // Runs over the members of the class, so an object with too few values makes at() throw.
      for (std::size_t i = 0; i < object->type->members.size(); ++i)
        WriteValue(object->values.at(i), object->type->members[i].type);
    } else if (const auto* array = value.If<Array>()) {
      WriteArrayHead(id, *array);
      for (const Value& item : array->values)
        WriteValue(item, array->item);
    } else {
      // Reached when the root is null or a number, as those have no record of their own to stand
      // as an entry.
      throw Engine::ArgumentError("A binary record holds an object, an array or a text.");
    }
  }

  Engine::Bytes _bytes;
  Id _lastId = 0;
  std::deque<std::pair<Id, const Value*>> _waiting;
  std::map<std::string, Id> _libraries;
  // Each class with the id of the object that introduced it.
  std::vector<std::pair<const Class*, Id>> _classes;
};

}  // namespace

Engine::Bytes Write(const Value& root) {
  return Writer().WriteStream(root);
}

}  // namespace Nrbf
