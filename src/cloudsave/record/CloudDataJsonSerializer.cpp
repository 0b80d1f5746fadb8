/*
 * Turns a dictionary into indented JSON and back, one member for each key. Numbers, texts and
 * nulls stand as they are; records and markers become objects that carry their class name, by
 * which reading finds the matching StoredRecordType. Text from earlier releases goes through
 * DeserializeLegacy, which renames the old namespace first and then takes the normal path.
 */
#include "cloudsave/record/CloudDataJsonSerializer.h"

#include "cloudsave/record/StoredRecordType.h"
#include "engine/storage/JsonValue.h"
#include "engine/values/Text.h"

namespace Brisoka::CloudData {
namespace {

using Engine::JsonValue;

constexpr const char* TypeMember = "$type";

std::string BeforeComma(const std::string& text) {
  // Without a comma, find gives npos and the whole text is returned. "A.B, Lib, Version=1" gives
  // "A.B".
  return text.substr(0, text.find(','));
}

JsonValue Annotated(const Nrbf::TypeName& type, const JsonValue::Object& members) {
  JsonValue json;
  // Only the short library name is written, without its version and the rest.
  json[TypeMember] = type.name + ", " + BeforeComma(type.library);
  for (const auto& [name, member] : members)
    json[name] = member;
  return json;
}

JsonValue JsonOfItem(const CloudValue& value) {
  if (const auto* number = std::get_if<std::int64_t>(&value)) return *number;
  if (const auto* text = std::get_if<std::string>(&value)) return *text;
  if (std::holds_alternative<ObsoleteVersionable>(value)) return Annotated(StoredMarkerName(), {});
  const auto record = RecordIn<IVersionable>(value);
  if (!record) return nullptr;
  const StoredRecordType& type = StoredRecordType::Of(*record);
  return Annotated(type.name, type.toJson(*record).AsObject());
}

// The library behind a class's name is not compared: it changed between releases.
CloudValue ItemOfJson(const JsonValue& json) {
  if (json.IsNull()) return {};
  if (json.IsInteger()) return json.AsInteger();
  if (json.Is<std::string>()) return json.AsText();

  // A number with a fraction, a boolean or an array is no form of item and has no class name to
  // look up here.
  const std::string name = BeforeComma(json.AsObject().at(TypeMember).AsText());
  if (name == StoredMarkerName().name) return ObsoleteVersionable();
  for (const StoredRecordType& type : StoredRecordType::All()) {
    if (name == type.name.name) return type.fromJson(json);
  }
  // An unknown class stops the whole read, so no dictionary comes back with a record silently left
  // out.
  throw Engine::JsonError("unknown type \"" + name + "\"");
}

}  // namespace

CloudDataDictionary ICloudDataSerializer::DeserializeLegacy(const std::string& dataString) const {
  // The replacement runs over the raw text before parsing, so it reaches the names of the marker
  // and the records alike.
  return Deserialize(Engine::Text::Replace(dataString, "Quillon.Modules.DataCloud2", "Brisoka.CloudData"));
}

CloudDataDictionary CloudDataJsonSerializer::Deserialize(const std::string& dataString) const {
  const JsonValue json = JsonValue::Parse(dataString);
  CloudDataDictionary dictionary;
  for (const auto& [key, item] : json.AsObject()) {
    // The class name of the dictionary itself is no data. Serialize writes none, but a text that
    // has one can still be read.
    if (key != TypeMember) dictionary[key] = ItemOfJson(item);
  }
  return dictionary;
}

std::string CloudDataJsonSerializer::Serialize(const CloudDataDictionary& dictionary) const {
  JsonValue::Object json;
  for (const auto& [key, value] : dictionary)
    json[key] = JsonOfItem(value);
  return JsonValue(std::move(json)).ToText(true);
}

}  // namespace Brisoka::CloudData
