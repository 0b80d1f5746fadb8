#pragma once

#include "ads/AdVisibilityBanManager.h"
#include "engine/base/Application.h"
#include "engine/objects/Component.h"

namespace Screens {

// Keeps the medium rectangle away while its object is active. For the container of a popup that may open over
// the results, where the rectangle would cover its buttons.
class MrecBan final : public Engine::Component {
 public:
  void OnEnable() override { Ads::AdVisibilityBanManager::AddBan(Quillon::QZAdType::MediumRect, _ban); }
  void OnDisable() override {
    if (Engine::Application::Current().IsQuitting()) return;
    Ads::AdVisibilityBanManager::RemoveBan(Quillon::QZAdType::MediumRect, _ban);
  }

 private:
  const Ads::AdVisibilityBan _ban{"Popup on screen"};
};

}  // namespace Screens
