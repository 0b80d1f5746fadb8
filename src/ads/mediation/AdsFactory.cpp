/*
 * Decides what a slot of a mediation holds and builds the unit when a new one is due. Each
 * ShouldCreateNew method passes its request to DecideSlot, which has CaseOf classify it and then
 * leaves the slot alone, hands out the shared placeholder or calls the matching function of
 * _unitData. That function receives data built from the request and from _clientData, so
 * AppendClientData has to run before a request that should yield a unit with a client. The factory
 * keeps no record of the units; the caller passes the present one in and stores the new one.
 */
#include "ads/mediation/AdsFactory.h"

#include "ads/units/EmptyUnits.h"
#include "engine/base/EnumName.h"
#include "framework/Debug.h"

namespace Ads {

namespace {

template <class Contract>
BannerCtorData<Contract> BannerDataFor(const FactoryRequest& request,
                                       const FactoryClientData::Creation<Contract>& create) {
  // The banner's client is made right here, while a fullscreen unit gets a function that makes
  // one. Without a creation function the unit is still built, with a null client.
  return {create ? create(request.UnitId, request.AmazonId) : nullptr, request.Mediator,
          request.RefreshTimeInSeconds, request.TryAgainTimeInSeconds};
}

template <class Contract>
FullscreenCtorData<Contract> FullscreenDataFor(const FactoryRequest& request,
                                               const FactoryClientData::Creation<Contract>& create,
                                               const FactoryClientData::FastCreation<Contract>& createFast) {
  FullscreenCtorData<Contract> data{.Mediator = request.Mediator,
                                    .TryAgainTimeInSeconds = request.TryAgainTimeInSeconds,
                                    .DefaultOnCloseAction = request.FullScreenAdsClosedAction,
                                    .ShouldSendMetricsEvent = request.ShouldSendMetricsEvent};
  // Captures copies, since the unit may call this after the request is gone.
  data.ClientCreator = [create, id = request.UnitId, amazonId = request.AmazonId] {
    return create ? create(id, amazonId) : nullptr;
  };
  // With no fast id FastClientCreator stays unset, which a unit can tell apart from a creator that
  // returns null.
  if (!request.FastUnitId.empty()) {
    data.FastClientCreator = [createFast, id = request.FastUnitId] {
      return createFast ? createFast(id) : nullptr;
    };
  }
  return data;
}

// makeData runs only in the branch that builds a real unit, so a kept slot or a placeholder never
// causes a banner client to be made.
template <class Empty, class Unit, class UnitCreator, class MakeData>
bool DecideSlot(const std::string& kind, const FactoryRequest& request, std::shared_ptr<Unit>& newUnit,
                const UnitCreator& create, MakeData makeData) {
  using enum FactoryCase;
  const FactoryCase found = AdsFactory::CaseOf(request);
  Quillon::Debug::Log("ShouldCreateNew" + kind + " resolved to " + Engine::EnumName(found));
  // Cleared in every case, so after a false result the caller must not copy newUnit into its slot.
  newUnit = nullptr;
  switch (found) {
    case NotAllowedWhenNonEmpty:
    case EmptyUnitIdWhenNonEmpty:
      newUnit = AEmptyUnit::Instance<Empty>();
      return true;
    case ShouldBeNonEmptyWhenNonEmptyAndUnitIdChanged:
    case ShouldBeNonEmptyWhenEmptyOrNull:
      if (create) newUnit = create(makeData());
      return true;
    default:
      return false;
  }
}

}  // namespace

AdsFactory& AdsFactory::AppendClientData(FactoryClientData clientData) {
  // Replaces all the client functions at once; those missing from the new data are lost, not kept
  // from an earlier call.
  _clientData = std::move(clientData);
  return *this;
}

FactoryCase AdsFactory::CaseOf(const FactoryRequest& request) {
  using enum FactoryCase;
  // The cast of a null Existing gives null, so a slot without any unit counts as non-empty here. A
  // forbidden slot thus starts as NotAllowedWhenNonEmpty and receives the placeholder; the next
  // such request finds that placeholder, gives NotAllowedWhenEmpty and changes nothing.
  const bool isEmpty = dynamic_cast<const AEmptyUnit*>(request.Existing);
  if (!request.IsAllowed) return isEmpty ? NotAllowedWhenEmpty : NotAllowedWhenNonEmpty;
  if (request.UnitId.empty()) return isEmpty ? EmptyUnitIdWhenEmpty : EmptyUnitIdWhenNonEmpty;
  if (isEmpty || !request.Existing) return ShouldBeNonEmptyWhenEmptyOrNull;
  // Only the unit id is compared. A request that differs just in its Amazon id, fast id or times
  // keeps the existing unit.
  return request.Existing->AdUnitId() == request.UnitId ? ShouldBeNonEmptyWhenNonEmptyAndNonNull
                                                        : ShouldBeNonEmptyWhenNonEmptyAndUnitIdChanged;
}

bool AdsFactory::ShouldCreateNewFooter(const FactoryRequest& request,
                                       std::shared_ptr<IBannerUnit>& newUnit) const {
  return DecideSlot<EmptyFooterUnit>("Footer", request, newUnit, _unitData.FooterUnitFunc,
                                     [&] { return BannerDataFor(request, _clientData.FooterClientFunc); });
}

bool AdsFactory::ShouldCreateNewMrec(const FactoryRequest& request,
                                     std::shared_ptr<IMrecUnit>& newUnit) const {
  return DecideSlot<EmptyMrecUnit>("Mrec", request, newUnit, _unitData.MrecUnitFunc,
                                   [&] { return BannerDataFor(request, _clientData.MrecClientFunc); });
}

bool AdsFactory::ShouldCreateNewInterstitial(const FactoryRequest& request,
                                             std::shared_ptr<IInterstitialUnit>& newUnit) const {
  return DecideSlot<EmptyInterstitialUnit>(
      "Interstitial", request, newUnit, _unitData.InterstitialUnitFunc, [&] {
        return FullscreenDataFor(request, _clientData.InterstitialClientFunc,
                                 _clientData.FastInterstitialClientFunc);
      });
}

bool AdsFactory::ShouldCreateNewRewarded(const FactoryRequest& request,
                                         std::shared_ptr<IRewardedUnit>& newUnit) const {
  return DecideSlot<EmptyRewardedUnit>("Rewarded", request, newUnit, _unitData.RewardedUnitFunc, [&] {
    return FullscreenDataFor(request, _clientData.RewardedClientFunc, _clientData.FastRewardedClientFunc);
  });
}

}  // namespace Ads
