#pragma once

#include <filesystem>
#include <memory>
#include <type_traits>

#include "core/utilities/TypeNames.h"
#include "engine/base/Run.h"
#include "engine/storage/Records.h"

// Include this in source files only.

namespace Corvanto::Core {

class IResourceScriptableObjectSingletonLoaded {
 public:
  virtual ~IResourceScriptableObjectSingletonLoaded() = default;
  virtual void OnLoaded() = 0;
};

// A designer record of which the game uses one: the one that is called after its type, else the first.
// Nothing is made when there is none; the next use looks again.
template <class T>
class ResourceScriptableObjectSingleton {
 public:
  static std::shared_ptr<T> Instance() {
    if (!*_instance) {
      *_instance = GetOrCreateInstance();
    }
    return *_instance;
  }

  static std::shared_ptr<T> GetOrCreateInstance() {
    const std::shared_ptr<T> found = Find();
    if constexpr (std::is_base_of_v<IResourceScriptableObjectSingletonLoaded, T>) {
      if (found) {
        found->OnLoaded();
      }
    }
    return found;
  }

 private:
  static std::shared_ptr<T> Find() {
    const auto records = Engine::Records::All<T>();
    for (const auto& record : records) {
      const std::filesystem::path path = Engine::Records::PathOf(record.get());
      if (path.stem() == QuillonCore::Utilities::ShortTypeName<T>()) {
        return record;
      }
    }
    return records.empty() ? nullptr : records.front();
  }

  static inline Engine::RunLocal<std::shared_ptr<T>> _instance;
};

}  // namespace Corvanto::Core
