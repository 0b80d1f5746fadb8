#pragma once

#include "core/singletons/SingletonComponent.h"
#include "engine/objects/ObjectTemplate.h"
#include "engine/objects/Ref.h"

namespace QuillonCore::Utilities::Singletons {

// A component of a scene of which the first to wake is the instance; the objects of later ones are destroyed.
// An override of OnCreate or OnDestroy calls the one here first.
template <class T>
class SingletonMonoBehaviour : public SingletonComponent<T> {
 public:
  bool DontDestroyOnSceneLoad = false;

  // Absent until one has woken; it never searches or makes one.
  static Engine::Ref<T> Instance() { return Slot(); }

  void OnCreate() override {
    if (Slot()) {
      Engine::Destroy(&this->Object());
      return;
    }
    Slot() = static_cast<T*>(this);
    if (DontDestroyOnSceneLoad) {
      this->Object().SetParent(nullptr);
      Engine::KeepAcrossScenes(this->Object());
    }
    this->OnAwake();
  }

 private:
  using SingletonComponent<T>::Slot;
};

}  // namespace QuillonCore::Utilities::Singletons
