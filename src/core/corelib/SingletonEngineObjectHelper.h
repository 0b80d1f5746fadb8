#pragma once

#include "core/corelib/EngineThreadDispatcher.h"
#include "core/corelib/SingletonGameObject.h"
#include "core/utilities/TypeNames.h"
#include "engine/base/Log.h"
#include "engine/base/Run.h"
#include "engine/objects/ObjectTemplate.h"
#include "engine/objects/Ref.h"
#include "engine/objects/Scenes.h"

namespace Corvanto::Core {

// The registration behind SingletonMonoBehaviour<T>. Once its object was destroyed it stays closed for the
// rest of the run.
template <class T>
class SingletonEngineObjectHelper {
 public:
  // From any thread; others than the main thread wait for a missing one.
  static Engine::Ref<T> Instance() {
    if (_state->wasDestroyed) {
      Engine::Log::Warning("[SingletonEngineObject] Instance '" + TypeName() +
                           "' already destroyed on application quit. Won't create again - returning null.");
      return nullptr;
    }
    if (!_state->instance) {
      EngineThreadDispatcher::InvokeAndWait(Engine::Callback<>(&LookUp));
    }
    return _state->instance;
  }

  static void Awake(T& object) {
    auto& instance = _state->instance;
    if (!instance) {
      Register(object);
    } else if (instance != &object) {
      ReportDuplicate();
      Engine::Destroy(&object);
    }
  }
  static void OnDestroy(const Engine::Component& object) {
    if (_state->instance.Get() == &object) {
      _state->wasDestroyed = true;
    }
  }
  static bool WasDestroyed() { return _state->wasDestroyed; }

 private:
  struct State {
    Engine::Ref<T> instance;
    bool wasDestroyed = false;
  };

  static void LookUp() {
    if (_state->instance) {
      return;
    }
    std::vector<T*> loaded = Engine::Scenes::FindAll<T>(true);
    if (loaded.size() > 1) {
      ReportDuplicate();
    }
    for (std::size_t i = 1; i < loaded.size(); ++i) {
      Engine::Destroy(loaded[i]);
    }
    Register(loaded.empty() ? SingletonGameObject::gameObject().Add<T>() : *loaded.front());
  }
  static void Register(T& object) {
    _state->instance = object;
    Engine::KeepAcrossScenes(object.Object());
  }
  static void ReportDuplicate() {
    Engine::Log::Error(
        "[SingletonEngineObject] Something went really wrong  - there should never be more than 1 " +
        TypeName() + " singleton!");
  }
  static std::string TypeName() { return QuillonCore::Utilities::FullTypeName<T>(); }

  static inline Engine::RunLocal<State> _state;
};

}  // namespace Corvanto::Core
