#pragma once

#include <memory>

#include "core/utilities/TypeNames.h"
#include "engine/base/Log.h"
#include "engine/storage/Records.h"

// Include this in source files only.

namespace Corvanto::Core {

// A designer record that exists once. It is never made; nullptr when there is none.
template <class T>
class SingletonScriptableObject {
 public:
  static std::shared_ptr<T> Instance() {
    const auto records = Engine::Records::All<T>();
    if (records.size() > 1) {
      Engine::Log::Error(
          "[SingletonEngineObject] Something went really wrong  - there should never be more than 1 " +
          QuillonCore::Utilities::FullTypeName<T>() + " singleton!");
    }
    return records.empty() ? nullptr : records.front();
  }
  static std::shared_ptr<T> GetInstance() { return Instance(); }
};

}  // namespace Corvanto::Core
