#pragma once

#include "engine/base/Run.h"

namespace Quillon {

// A designer record of which the first one that is loaded is the instance:
//   struct QuillonConfig : PreloadedAssetSingleton<QuillonConfig> { ... };
template <class T>
class PreloadedAssetSingleton {
 public:
  static const T* Instance() { return *_instance; }  // nullptr while none is loaded

  // Called by whoever loads the record, which then stays for the whole run.
  void OnEnable() {
    if (!*_instance) *_instance = static_cast<const T*>(this);
  }

 private:
  static inline Engine::RunLocal<const T*> _instance;
};

}  // namespace Quillon
