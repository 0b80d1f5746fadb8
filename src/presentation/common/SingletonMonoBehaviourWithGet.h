#pragma once

#include "engine/base/Run.h"
#include "engine/objects/Component.h"
#include "engine/objects/Ref.h"
#include "engine/objects/Scenes.h"

namespace Presentation {

// A component of which one instance is expected in the loaded scenes: DataManager::Get().
template <class T>
class SingletonMonoBehaviourWithGet : public Engine::Component {
 public:
  using Component::Get;
  // Absent when no active one is loaded; the next call looks again.
  static Engine::Ref<T> Get() {
    if (!*_instance) *_instance = Engine::Scenes::Find<T>();
    return *_instance;
  }

 private:
  static inline Engine::RunLocal<Engine::Ref<T>> _instance;
};

}  // namespace Presentation
