/*
 * Checks on each update whether a footer banner may show, and lays the safe area out anew only
 * when the answer changes.
 */
#include "play/hud/BannerRoom.h"

#include "ads/Ads.h"
#include "presentation/common/SafeArea.h"

namespace Play {

void BannerRoom::Update() {
  const auto ads = Ads::Ads::UnsafeInstance();
  const bool mayShow = ads && ads->HasFooter() && ads->IsFooterAllowed();
  auto& area = Need<Presentation::SafeArea>();
  if (std::exchange(area.compensateForFooter, mayShow) == mayShow) return;
  Need<Engine::Rectangle>().Put(Engine::Place::Fill());
  area.CompensateForNotches();
}

}  // namespace Play
