/*
 * Lets an animation make the retry button usable at the right moment; the button has to be set
 * before that.
 */
#pragma once

#include "engine/objects/Component.h"
#include "engine/objects/Ref.h"
#include "engine/ui/Button.h"

namespace Presentation {

class RetryButtonAnimationEventListener final : public Engine::Component {
 public:
  Engine::Ref<Engine::Button> m_RetryButton;

  void EnableRetryButton();  // called by the animation
};

}  // namespace Presentation
