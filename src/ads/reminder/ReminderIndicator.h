#pragma once

#include "engine/objects/Component.h"
#include "engine/objects/Ref.h"

namespace Ads::Reminder {

// Shows a dot while the reminder wants the player's attention. Not on the dot's own object: that sleeps.
class ReminderIndicator : public Engine::Component {
 public:
  Engine::Ref<Engine::SceneObject> dot;

  void OnEnable() override;
  void OnDisable() override;

 protected:
  virtual void SetVisibility(bool isVisible);

 private:
  void HandleIndicatorVisibility();
  void EnableIndicator() { SetVisibility(true); }
};

}  // namespace Ads::Reminder
