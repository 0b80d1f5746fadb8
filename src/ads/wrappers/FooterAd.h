/*
 * Names the footer for the log, ties it to banner bans and makes Initialize public.
 */
#pragma once

#include "ads/wrappers/ABannerAd.h"

namespace Ads {

class FooterAd final : public ABannerAd {
 public:
  FooterAd() : ABannerAd("footer") {}

  QZAdType AdType() const override { return QZAdType::Banner; }
  using ABannerAd::Initialize;
};

}  // namespace Ads
