#pragma once

#include "ads/AdVisibilityBan.h"
#include "engine/objects/Component.h"

namespace Screens {

// Banners lie above everything. While its object is in sight this keeps away the medium rectangle, unless the
// popup stands above one of its own, and the footer if the popup reaches down to it. Every popup of the kit
// has one on its container.
class PopupAdBans final : public Engine::Component {
 public:
  void OnEnable() override { Refresh(); }
  void LateUpdate() override { Refresh(); }
  void OnDisable() override;

 private:
  void Refresh() const;
  bool ReachesTheFooter() const;

  const Ads::AdVisibilityBan _ban{"Popup on screen"};
};

}  // namespace Screens
