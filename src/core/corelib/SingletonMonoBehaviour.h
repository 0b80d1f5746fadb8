#pragma once

#include "core/corelib/SingletonEngineObjectHelper.h"

namespace Corvanto::Core {

// A component that exists once for the run: found when one is loaded, otherwise made on the object
// "Singletons".
//   class Sessions : public SingletonMonoBehaviour<Sessions> { ... };
// An override of OnCreate or OnDestroy calls the one here first.
template <class T>
class SingletonMonoBehaviour : public Engine::Component {
 public:
  static Engine::Ref<T> Instance() { return SingletonEngineObjectHelper<T>::Instance(); }
  static Engine::Ref<T> GetInstance() { return Instance(); }

  void OnCreate() override {
    if (T* self = dynamic_cast<T*>(this)) {
      SingletonEngineObjectHelper<T>::Awake(*self);
      return;
    }
    const std::string name = QuillonCore::Utilities::FullTypeName<T>();
    Engine::Log::Error(
        "[SingletonMonoBehaviour] Developer error  - SingletonMonoBehaviour template argument type should be "
        "its own "
        "type! Make sure you have " +
        name + " : SingletonMonoBehaviour<" + name + ">");
  }
  void OnDestroy() override { SingletonEngineObjectHelper<T>::OnDestroy(*this); }
};

}  // namespace Corvanto::Core
