#pragma once

#include "engine/base/Run.h"
#include "engine/objects/Component.h"
#include "engine/objects/Ref.h"

namespace QuillonCore::Utilities::Singletons {

// The slot for the one instance of a component, which is free again when that instance is destroyed. How a
// component gets into it is up to the derived kind.
template <class T>
class SingletonComponent : public Engine::Component {
 public:
  virtual void OnAwake() {}        // when it has become the instance
  virtual void OnDestruction() {}  // of the instance only

  void OnDestroy() override {
    if (_instance->Get() != this) {
      return;
    }
    Engine::Finally clear([] { *_instance = nullptr; });
    OnDestruction();
  }

 protected:
  static Engine::Ref<T>& Slot() { return *_instance; }

 private:
  static inline Engine::RunLocal<Engine::Ref<T>> _instance;
};

}  // namespace QuillonCore::Utilities::Singletons
