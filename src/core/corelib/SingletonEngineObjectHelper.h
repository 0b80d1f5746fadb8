/*
 * Finds or makes the one registered T and hands it to callers on any thread. Instance returns the
 * registered object, or runs LookUp through the dispatcher and then reads again; a component that
 * comes up by itself enters through Awake. Both ways end in Register, and the mutex guards just
 * the reference. When the registered object is destroyed, OnDestroy closes the registration and
 * Instance returns null from then on.
 */
#pragma once

#include <atomic>
#include <mutex>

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
    if (auto instance = Registered()) {
      return instance;
    }
    EngineThreadDispatcher::InvokeAndWait(Engine::Callback<>(&LookUp));
    return Registered();
  }

  static void Awake(T& object) {
    const auto instance = Registered();
    if (!instance) {
      Register(object);
    } else if (instance != &object) {
      ReportDuplicate();
      Engine::Destroy(&object);
    }
  }
  static void OnDestroy(const Engine::Component& object) {
    // A duplicate that Awake destroyed doesn't match here, so its end leaves the registered one
    // usable.
    if (Registered() == &object) {
      _state->wasDestroyed = true;
    }
  }
  static bool WasDestroyed() { return _state->wasDestroyed; }

 private:
  struct State {
    std::mutex mutex;
    Engine::Ref<T> instance;
    std::atomic<bool> wasDestroyed = false;
  };

  static Engine::Ref<T> Registered() {
    // Held for the copy alone: std::mutex isn't recursive, so LookUp would deadlock if it kept the
    // lock across its calls.
    std::lock_guard lock(_state->mutex);
    return _state->instance;
  }

  static void LookUp() {
    // Another request may have registered one between the caller's check and this call.
    if (Registered()) {
      return;
    }
    std::vector<T*> loaded = Engine::Scenes::FindAll<T>(true);
    if (loaded.size() > 1) {
      ReportDuplicate();
    }
    // The first one found is kept: of three, those at 1 and 2 are destroyed.
    for (std::size_t i = 1; i < loaded.size(); ++i) {
      Engine::Destroy(loaded[i]);
    }
    Register(loaded.empty() ? SingletonGameObject::gameObject().Add<T>() : *loaded.front());
  }
  static void Register(T& object) {
    Engine::KeepAcrossScenes(object.Object());
    std::lock_guard lock(_state->mutex);
    _state->instance = object;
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
