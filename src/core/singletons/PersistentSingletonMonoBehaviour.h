#pragma once

#include "core/singletons/SingletonComponent.h"
#include "core/utilities/TypeNames.h"
#include "engine/base/Application.h"
#include "engine/objects/ObjectTemplate.h"
#include "engine/objects/Ref.h"
#include "engine/objects/Scenes.h"

namespace QuillonCore::Utilities::Singletons {

// A component that exists once, is found or made when somebody first asks for it, and survives scene loads:
//   class Vibration : public PersistentSingletonMonoBehaviour<Vibration> { ... };
// OnAwake runs at the first use of Instance, not when the component wakes. An override of OnCreate or
// OnDestroy calls the one here first.
template <class T>
class PersistentSingletonMonoBehaviour : public SingletonComponent<T> {
 public:
  // Absent when the application is ending and there was none.
  static Engine::Ref<T> Instance() {
    if (!Slot() && !Engine::Application::Current().IsQuitting()) {
      T* found = Engine::Scenes::Find<T>();
      if (!found) {
        found = &Engine::SceneObject::Make(FullTypeName<T>()).template Add<T>();
      }
      if (!Slot()) {  // not found by its own creation
        Slot() = found;
        Engine::KeepAcrossScenes(found->Object());
        found->OnAwake();
      }
    }
    return Slot();
  }
  // Without search or making.
  static Engine::Ref<T> UnsafeInstance() { return Slot(); }
  static void Create() { Instance(); }

  void OnCreate() override {
    if (Slot() && Slot().Get() != this) {
      Engine::Destroy(&this->Object());
    }
  }

 private:
  using SingletonComponent<T>::Slot;
};

}  // namespace QuillonCore::Utilities::Singletons
