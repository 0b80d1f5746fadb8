#pragma once

#include <span>
#include <typeinfo>

#include "cloudsave/record/CloudDataDictionary.h"
#include "core/nrbf/Nrbf.h"

namespace Engine {
class JsonValue;
}

namespace Brisoka::CloudData {

// The libraries that stored classes are said to be in. Every saved record has these names: they stay.
inline constexpr const char* GameLibrary = "TrayAway, Version=0.0.0.0, Culture=neutral, PublicKeyToken=null";
inline constexpr const char* CloudSaveLibrary =
    "com.brisoka.userdatacloudsave, Version=0.0.0.0, Culture=neutral, PublicKeyToken=null";

inline Nrbf::TypeName StoredDictionaryName() {
  return {"Brisoka.CloudData.CloudDataDictionary", CloudSaveLibrary};
}
inline Nrbf::TypeName StoredMarkerName() {
  return {"Brisoka.CloudData.Versioning.ObsoleteVersionable", CloudSaveLibrary};
}

// One class of record in both stored forms. Reading throws for one that is not whole and sound.
struct StoredRecordType {
  const std::type_info* type;
  Nrbf::TypeName name;
  Nrbf::Value (*toBinary)(const IVersionable& record);
  SharedRecord (*fromBinary)(const Nrbf::Value& value);
  Engine::JsonValue (*toJson)(const IVersionable& record);
  SharedRecord (*fromJson)(const Engine::JsonValue& value);

  // The game defines this, beside its records. No other class is ever read.
  static std::span<const StoredRecordType> All();

  static const StoredRecordType& Of(const IVersionable& record) {
    for (const StoredRecordType& one : All()) {
      if (*one.type == typeid(record)) return one;
    }
    throw Engine::ArgumentError("This class of record is not among those that can be stored.");
  }
};

}  // namespace Brisoka::CloudData
