/*
 * Answers questions about the values in a dictionary: what to call one in a log, when the data
 * last changed, and whether a key holds something usable. Null and the obsolete marker are told
 * apart, since a marker counts as a held value but not as valid data.
 */
#include "cloudsave/record/CloudDataDictionary.h"

#include "core/utilities/TypeNames.h"
#include "engine/values/DateTime.h"

namespace Brisoka::CloudData {

std::string TextOf(const CloudValue& value) {
  if (const auto* number = std::get_if<std::int64_t>(&value)) return std::to_string(*number);
  if (const auto* text = std::get_if<std::string>(&value)) return *text;
  if (std::holds_alternative<ObsoleteVersionable>(value)) return "ObsoleteVersionable";
  // The temporary shared pointer ends with this line, but the value still owns the record, so the
  // raw pointer stays good.
  const IVersionable* record = RecordIn<IVersionable>(value).get();
  return record ? QuillonCore::Utilities::ShortTypeName(typeid(*record)) : "";
}

std::int64_t CloudDataDictionary::LastModified() const {
  // Find gives nullptr for a missing key, and get_if accepts that, so a missing stamp and one of
  // another type both end as 0.
  const auto* stamp = std::get_if<std::int64_t>(Find(LAST_MODIFIED_KEY));
  return stamp ? *stamp : 0;
}

void CloudDataDictionary::StampWithNow() {
  SetLastModified(Engine::DateTime::UtcNow().ToBinary());
}

bool CloudDataDictionary::HoldsValue(const std::string& key) const {
  const CloudValue* value = Find(key);
  return value && !std::holds_alternative<std::monostate>(*value);
}

const CloudValue* CloudDataDictionary::DoesKeyExistAndHasValidData(const std::string& key) const {
  // The order matters: at is reached only once HoldsValue has found the key.
  return HoldsValue(key) && !std::holds_alternative<ObsoleteVersionable>(at(key)) ? Find(key) : nullptr;
}

}  // namespace Brisoka::CloudData
