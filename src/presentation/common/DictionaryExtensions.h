#pragma once

#include <memory>

namespace LoomwickCommon::Extensions {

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
