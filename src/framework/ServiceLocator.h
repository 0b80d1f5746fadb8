#pragma once

#include "engine/base/Run.h"
#include "engine/objects/Ref.h"

namespace Quillon {

// The one implementation of a service interface; absent until the start-up has set it. The last one wins.
template <class T>
class ServiceLocator {
 public:
  static Engine::Ref<T> Instance() { return *_instance; }
  static void SetInstance(Engine::Ref<T> instance) { *_instance = instance; }

 private:
  static inline Engine::RunLocal<Engine::Ref<T>> _instance;
};

}  // namespace Quillon
