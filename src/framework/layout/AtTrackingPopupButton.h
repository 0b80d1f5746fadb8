#pragma once

#include <string>

#include "engine/objects/Component.h"

namespace Quillon {

// Leads to the tracking permission, which Android doesn't have: it hides itself.
class AtTrackingPopupButton final : public Engine::Component {
 public:
  std::string alertTitle, alertMessage, buttonText;  // keys of texts

  void OnStart() override { Object().SetActive(false); }
};

}  // namespace Quillon
