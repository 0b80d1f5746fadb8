#pragma once

#include <memory>
#include <string>

#include "ads/clients/IAdClient.h"

// The AdMob back-end's clients. Each hands the unit's calls to a client of the bridge, and raises that one's
// events again on the main thread. Bids are the plug-in's business: the Amazon id is only reported.
namespace Ads::Admob {

struct FooterClient {
  static std::shared_ptr<IBannerAdClient> Create(const std::string& adUnitId, const std::string& amazonId);
};

struct MrecClient {
  static std::shared_ptr<IMrecAdClient> Create(const std::string& adUnitId, const std::string& amazonId);
};

struct InterstitialClient {
  static std::shared_ptr<IFullscreenAdClient> CreateNormal(const std::string& adUnitId,
                                                           const std::string& amazonId);
  static std::shared_ptr<IFullscreenAdClient> CreateFast(const std::string& adUnitId) {
    return CreateNormal(adUnitId, {});
  }
};

struct RewardedClient {
  static std::shared_ptr<IRewardedAdClient> CreateNormal(const std::string& adUnitId,
                                                         const std::string& amazonId);
  static std::shared_ptr<IRewardedAdClient> CreateFast(const std::string& adUnitId) {
    return CreateNormal(adUnitId, {});
  }
};

}  // namespace Ads::Admob
