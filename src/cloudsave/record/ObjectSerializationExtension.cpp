/*
 * Converts a dictionary to and from its binary form, with base64 on top for stores that keep text.
 * The Form specialization maps each value to its binary counterpart and hands records to their
 * StoredRecordType. While reading, the binder first translates the class names of an earlier
 * release, so that ReadItem has only the current names to compare.
 */
#include "cloudsave/record/ObjectSerializationExtension.h"

#include "cloudsave/record/StoredRecordType.h"
#include "engine/data/Encoding.h"
#include "presentation/common/ObjectSerialization.h"

// It has to stand ahead of the calls below that serialize a dictionary, because a template must be
// specialized before its first use.
template <>
struct Nrbf::Form<Brisoka::CloudData::CloudDataDictionary> {
  using Dictionary = Brisoka::CloudData::CloudDataDictionary;
  using CloudValue = Brisoka::CloudData::CloudValue;
  using Marker = Brisoka::CloudData::ObsoleteVersionable;
  using RecordType = Brisoka::CloudData::StoredRecordType;

  static Value Write(const Dictionary& dictionary) {
    Pairs pairs;
    for (const auto& [key, value] : dictionary)
      pairs.emplace_back(key, WriteItem(value));
    return WriteMap(Brisoka::CloudData::StoredDictionaryName(), {"System.Object", {}}, Type(),
                    std::move(pairs));
  }

  static Dictionary Read(const Value& value) {
    Dictionary dictionary;
    // RequireObject checks the class name of the outer object before its entries are read.
    for (const auto& [key, item] : ReadMap(RequireObject(value, Brisoka::CloudData::StoredDictionaryName())))
      dictionary[key] = ReadItem(item);
    return dictionary;
  }

 private:
  static Value WriteItem(const CloudValue& value) {
    if (const auto* number = std::get_if<std::int64_t>(&value)) return {*number};
    if (const auto* text = std::get_if<std::string>(&value)) return {*text};
    if (std::holds_alternative<Marker>(value)) {
      // A marker is an object with a class name and no members; the name alone says what it is.
      return {
          Object{std::make_shared<const Class>(Class{.name = Brisoka::CloudData::StoredMarkerName()}), {}}};
    }
    const auto record = Brisoka::CloudData::RecordIn<Brisoka::CloudData::IVersionable>(value);
    // Of throws for a record class that is not in the table, so such a record can't be saved. An
    // empty pointer is written as null.
    return record ? RecordType::Of(*record).toBinary(*record) : Value();
  }

  static CloudValue ReadItem(const Value& value) {
    if (value.IsNull()) return {};
    if (const auto* number = value.If<std::int64_t>()) return *number;
    if (const auto* text = value.If<std::string>()) return *text;
    if (const auto* object = value.If<Object>()) {
      if (object->type->name == Brisoka::CloudData::StoredMarkerName()) return Marker();
      for (const RecordType& type : RecordType::All()) {
        // The whole name must match, library included, whereas the JSON reader compares the class
        // name alone.
        if (object->type->name == type.name) return type.fromBinary(value);
      }
      // This test has to follow the search, since a known record may be in the same library. What
      // is left with the game's library is a class this release lacks, and its own error type lets
      // callers tell that from damaged data. The name comes from the stored bytes, so its length
      // is limited for the message.
      if (object->type->name.library == Brisoka::CloudData::GameLibrary)
        throw Brisoka::CloudData::NewerRecordError(object->type->name.name.substr(0, 200));
    }
    RefuseValue(value, "a record of this game");
  }
};

namespace Brisoka::CloudData {
namespace {

using LoomwickCommon::Extensions::ObjectSerialization;

// An earlier release had the dictionary and its marker in the game's own library.
struct MigratedCloudDataDictionaryBinder {
  static std::optional<Nrbf::TypeName> BindToType(const std::string& assemblyName,
                                                  const std::string& typeName) {
    // Names from other libraries get no replacement, and neither do the game's own records, which
    // ReadItem looks up under the name they were stored with.
    if (assemblyName != GameLibrary) return std::nullopt;
    if (typeName == "Quillon.Modules.DataCloud2.CloudDataDictionary") return StoredDictionaryName();
    if (typeName == "Quillon.Modules.DataCloud2.Versioning.ObsoleteVersionable") return StoredMarkerName();
    return std::nullopt;
  }
};

}  // namespace

Engine::Bytes ObjectSerializationExtension::SerializeToByteArray(const CloudDataDictionary& dictionary) {
  return ObjectSerialization::SerializeToByteArray(&dictionary);
}

std::optional<CloudDataDictionary> ObjectSerializationExtension::Deserialize(Engine::ByteView bytes) {
  return ObjectSerialization::Deserialize<CloudDataDictionary>(bytes,
                                                               MigratedCloudDataDictionaryBinder::BindToType);
}

std::string ObjectSerializationExtension::SerializeToBase64(const CloudDataDictionary& dictionary) {
  return Engine::ToBase64(SerializeToByteArray(dictionary));
}

CloudDataDictionary ObjectSerializationExtension::DeserializeBase64(std::string_view text) {
  // Empty text gives no bytes, for which Deserialize returns none, and that becomes an empty
  // dictionary. Damaged bytes still raise their error.
  return Deserialize(Engine::FromBase64(text)).value_or(CloudDataDictionary());
}

}  // namespace Brisoka::CloudData
