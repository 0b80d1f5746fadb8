#pragma once

#include "engine/base/Run.h"

namespace QuillonCore::Utilities::Singletons {

// A plain object that is made at its first use.
template <class T>
class Singleton {
 public:
  static T& Instance() { return *_instance; }

 protected:
  Singleton() = default;

 private:
  static inline Engine::RunLocal<T> _instance;
};

}  // namespace QuillonCore::Utilities::Singletons
