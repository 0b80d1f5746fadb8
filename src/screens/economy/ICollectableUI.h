#pragma once

namespace Engine {
class SceneObject;
}

namespace Screens {

// A view of collected tokens.
class ICollectableUI {
 public:
  virtual ~ICollectableUI() = default;
  virtual Engine::SceneObject& Transform() const = 0;
  virtual void OnShown() = 0;
  virtual void OnBeforeHide() = 0;
};

}  // namespace Screens
