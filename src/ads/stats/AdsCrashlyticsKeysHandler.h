#pragma once

#include "ads/units/AAdUnit.h"

namespace Ads {

// Tells crash reports which network last loaded each full-screen kind, and last showed each banner.
class AdsCrashlyticsKeysHandler final : public Engine::Mortal {
 public:
  explicit AdsCrashlyticsKeysHandler(CoreMediator mediator);

 private:
  void SetKey(AdvertisementType type, const std::string& adapterClassName);

  CoreMediator _mediator;
};

}  // namespace Ads
