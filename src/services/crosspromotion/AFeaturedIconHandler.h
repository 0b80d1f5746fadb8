#pragma once

#include "engine/objects/Ref.h"
#include "engine/ui/Picture.h"
#include "services/crosspromotion/CrossPromoAnalyticsHelper.h"
#include "services/crosspromotion/CrossPromoAssetDatabase.h"

namespace Quillon::CrossPromotion {

// Shows the icon of the next promoted game each time it is refreshed.
class AFeaturedIconHandler : public Engine::Component, public ICrossPromoMediaResolver {
 public:
  Engine::Ref<Engine::Picture> image;
  SharedEntry CurrentEntry;

  void OnStart() override { RefreshIcon(); }
  void RefreshIcon();
};

class SettingsFeaturedIconHandler final : public AFeaturedIconHandler {
 public:
  CrossPromoMediaTypes CrossPromoMedia() const override { return CrossPromoMediaTypes::SettingsButtonIcon; }
};

}  // namespace Quillon::CrossPromotion
