#pragma once

#include "engine/base/Run.h"
#include "engine/objects/Component.h"
#include "engine/objects/ObjectTemplate.h"
#include "engine/objects/Ref.h"

namespace QuillonCore::Utilities::Singletons {

// A component of a scene of which the first to wake is the instance; the objects of later ones are destroyed.
// An override of OnCreate or OnDestroy calls the one here first.
template <class T>
class SingletonMonoBehaviour : public Engine::Component {
 public:
  bool DontDestroyOnSceneLoad = false;

  // Absent until one has woken; it never searches or makes one.
  static Engine::Ref<T> Instance() { return *_instance; }

  virtual void OnAwake() {}        // of the instance only
  virtual void OnDestruction() {}  // of the instance only

  void OnCreate() override {
    if (*_instance) {
      Engine::Destroy(&Object());
      return;
    }
    *_instance = static_cast<T*>(this);
    if (DontDestroyOnSceneLoad) {
      Object().SetParent(nullptr);
      Engine::KeepAcrossScenes(Object());
    }
    OnAwake();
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
