/*
 * Relays the clicks on a prompt's two buttons as events, leaving it to the listener to interpret
 * the answer and close the prompt.
 */
#pragma once

#include "engine/base/Callback.h"
#include "engine/objects/Component.h"
#include "engine/ui/Button.h"

namespace Ads {

class EditorAttPopupView final : public Engine::Component {
 public:
  Engine::Ref<Engine::Button> allowTrackingButton, denyTrackButton;
  Engine::CallbackList<> OnAllowTracking, OnDenyTracking;

  // Both buttons must be assigned by now.
  void OnStart() override {
    allowTrackingButton->onClick.Add(this, [this] { OnAllowTracking(); });
    denyTrackButton->onClick.Add(this, [this] { OnDenyTracking(); });
  }
};

}  // namespace Ads
