#pragma once

#include "core/utilities/TypeNames.h"
#include "engine/base/Application.h"
#include "engine/base/Run.h"
#include "engine/objects/Component.h"
#include "engine/objects/ObjectTemplate.h"
#include "engine/objects/Ref.h"
#include "engine/objects/Scenes.h"

namespace QuillonCore::Utilities::Singletons {

// A component that exists once, is found or made when somebody first asks for it, and survives scene loads:
//   class Vibration : public PersistentSingletonMonoBehaviour<Vibration> { ... };
// An override of OnCreate or OnDestroy calls the one here first.
template <class T>
class PersistentSingletonMonoBehaviour : public Engine::Component {
 public:
  // Absent when the application is ending and there was none.
  static Engine::Ref<T> Instance() {
    if (!*_instance && !Engine::Application::Current().IsQuitting()) {
      T* found = Engine::Scenes::Find<T>();
      if (!found) {
        found = &Engine::SceneObject::Make(FullTypeName<T>()).template Add<T>();
      }
      if (!*_instance) {  // not found by its own creation
        *_instance = found;
        Engine::KeepAcrossScenes(found->Object());
        found->OnAwake();
      }
    }
    return *_instance;
  }
  // Without search or making.
  static Engine::Ref<T> UnsafeInstance() { return *_instance; }
  static void Create() { Instance(); }

  virtual void OnAwake() {}        // at the first use of Instance, not when the component wakes
  virtual void OnDestruction() {}  // of the instance only

  void OnCreate() override {
    if (*_instance && _instance->Get() != this) {
      Engine::Destroy(&Object());
    }
  }
  void OnDestroy() override {
    if (_instance->Get() != this) {
      return;
    }
    Engine::Finally clear([] { *_instance = nullptr; });
    OnDestruction();
  }

 private:
  static inline Engine::RunLocal<Engine::Ref<T>> _instance;
};

}  // namespace QuillonCore::Utilities::Singletons
