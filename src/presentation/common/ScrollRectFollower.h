/*
 * Couples a second scroll view to a first one. Following is on from the start and can be stopped
 * and resumed at any time.
 */
#pragma once

#include "engine/objects/Component.h"
#include "engine/objects/Ref.h"
#include "engine/ui/ScrollView.h"

namespace Presentation {

// Scrolls one view together with another.
class ScrollRectFollower final : public Engine::Component {
 public:
  // Both must be set while following, as LateUpdate doesn't check them.
  Engine::Ref<Engine::ScrollView> primaryScrollRect, secondaryScrollRect;

  void StartFollowing() { _following = true; }
  void StopFollow() { _following = false; }
  void LateUpdate() override;

 private:
  bool _following = true;
};

}  // namespace Presentation
