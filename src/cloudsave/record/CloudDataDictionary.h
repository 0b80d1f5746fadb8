#pragma once

#include <cstdint>
#include <string>
#include <variant>

#include "cloudsave/record/IVersionable.h"
#include "engine/base/OrderedMap.h"

namespace Brisoka::CloudData {

// Records never change once they are in a dictionary, so that its copies can share them.
using SharedRecord = std::shared_ptr<const IVersionable>;
using CloudValue = std::variant<std::monostate, std::int64_t, std::string, ObsoleteVersionable, SharedRecord>;

// The name of a record's or a marker's class; a number or a text as it is; empty for null.
std::string TextOf(const CloudValue& value);

// Absent when the value is something else.
template <class T>
std::shared_ptr<const T> RecordIn(const CloudValue& value) {
  const auto* record = std::get_if<SharedRecord>(&value);
  return record ? std::dynamic_pointer_cast<const T>(*record) : nullptr;
}

// All that is kept in the cloud: the time of the last change, and a key for each version of the record.
class CloudDataDictionary : public Engine::OrderedMap<std::string, CloudValue> {
 public:
  static constexpr const char* LAST_MODIFIED_KEY = "last_modified";

  using OrderedMap::OrderedMap;

  std::int64_t LastModified() const;  // a UTC time in its binary form; 0 without one
  void SetLastModified(std::int64_t stamp) { (*this)[LAST_MODIFIED_KEY] = stamp; }
  void StampWithNow();

  bool HoldsValue(const std::string& key) const;  // anything but null
  // The value; nullptr for a missing key, a null and a marker.
  const CloudValue* DoesKeyExistAndHasValidData(const std::string& key) const;
};

}  // namespace Brisoka::CloudData
