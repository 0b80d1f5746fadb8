#pragma once

#include "ads/units/FooterUnit.h"
#include "ads/units/InterstitialUnit.h"
#include "ads/units/MrecUnit.h"
#include "ads/units/RewardedUnit.h"

namespace Ads {

struct FactoryUnitData {
  std::function<std::shared_ptr<IBannerUnit>(const FooterUnit::CtorData&)> FooterUnitFunc;
  std::function<std::shared_ptr<IMrecUnit>(const MrecUnit::CtorData&)> MrecUnitFunc;
  std::function<std::shared_ptr<IInterstitialUnit>(const InterstitialUnit::CtorData&)> InterstitialUnitFunc;
  std::function<std::shared_ptr<IRewardedUnit>(const RewardedUnit::CtorData&)> RewardedUnitFunc;
};

// How a back-end makes its clients.
struct FactoryClientData {
  template <class Contract>
  using Creation =
      std::function<std::shared_ptr<Contract>(const std::string& adUnit, const std::string& amazonId)>;
  template <class Contract>
  using FastCreation = std::function<std::shared_ptr<Contract>(const std::string& adUnit)>;

  Creation<IBannerAdClient> FooterClientFunc;
  Creation<IMrecAdClient> MrecClientFunc;
  Creation<IFullscreenAdClient> InterstitialClientFunc;
  FastCreation<IFullscreenAdClient> FastInterstitialClientFunc;
  Creation<IRewardedAdClient> RewardedClientFunc;
  FastCreation<IRewardedAdClient> FastRewardedClientFunc;
};

// The unit that a slot should hold. Banners ignore the last three, the others the refresh time.
struct FactoryRequest {
  const IAdMediationUnit* Existing = nullptr;
  bool IsAllowed = false;
  std::string UnitId, AmazonId;
  CoreMediator Mediator;
  float RefreshTimeInSeconds = 0, TryAgainTimeInSeconds = 0;
  std::string FastUnitId;
  Engine::Callback<> FullScreenAdsClosedAction;
  bool ShouldSendMetricsEvent = false;
};

// The first that fits decides. "Empty" is the slot's placeholder, "null" a slot without any unit.
enum class FactoryCase {
  NotAllowedWhenNonEmpty,
  NotAllowedWhenEmpty,
  EmptyUnitIdWhenNonEmpty,
  EmptyUnitIdWhenEmpty,
  ShouldBeNonEmptyWhenNonEmptyAndUnitIdChanged,
  ShouldBeNonEmptyWhenNonEmptyAndNonNull,
  ShouldBeNonEmptyWhenEmptyOrNull,
};
BOOST_DESCRIBE_ENUM(FactoryCase, NotAllowedWhenNonEmpty, NotAllowedWhenEmpty, EmptyUnitIdWhenNonEmpty,
                    EmptyUnitIdWhenEmpty, ShouldBeNonEmptyWhenNonEmptyAndUnitIdChanged,
                    ShouldBeNonEmptyWhenNonEmptyAndNonNull, ShouldBeNonEmptyWhenEmptyOrNull)

// Decides whether a slot keeps its unit, gets the placeholder or gets a new real one.
class AdsFactory {
 public:
  explicit AdsFactory(FactoryUnitData unitData) : _unitData(std::move(unitData)) {}

  AdsFactory& AppendClientData(FactoryClientData clientData);
  static FactoryCase CaseOf(const FactoryRequest& request);

  // True: the slot takes `newUnit`, also when that is none because nothing can make it.
  bool ShouldCreateNewFooter(const FactoryRequest& request, std::shared_ptr<IBannerUnit>& newUnit) const;
  bool ShouldCreateNewMrec(const FactoryRequest& request, std::shared_ptr<IMrecUnit>& newUnit) const;
  bool ShouldCreateNewInterstitial(const FactoryRequest& request,
                                   std::shared_ptr<IInterstitialUnit>& newUnit) const;
  bool ShouldCreateNewRewarded(const FactoryRequest& request, std::shared_ptr<IRewardedUnit>& newUnit) const;

 private:
  FactoryUnitData _unitData;
  FactoryClientData _clientData;
};

}  // namespace Ads
