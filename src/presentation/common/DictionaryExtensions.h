#pragma once

#include <memory>

namespace LoomwickCommon::Extensions {

// LATER(cloud): ObjectSerialization (SerializeToByteArray, Deserialize<T>) belongs beside this, as two calls
// into the binary form of the cloud record.
class DictionaryExtensions {
 public:
  // For a map of shared values, whose plain copy would go on sharing them. A value with a Clone() is asked
  // for its copy.
  template <class Map>
  static Map CloneDictionaryCloningValues(Map original) {
    for (auto& [key, value] : original) {
      if (!value) continue;
      if constexpr (requires { value->Clone(); }) {
        value = value->Clone();
      } else {
        value = std::make_shared<typename Map::mapped_type::element_type>(*value);
      }
    }
    return original;
  }
};

}  // namespace LoomwickCommon::Extensions
