#pragma once

#include <memory>

#include "ads/clients/IAdClient.h"
#include "ads/units/IAdUnits.h"
#include "analytics/core/AnalyticsNames.h"
#include "core/bus/Mediator.h"
#include "engine/objects/Ref.h"

namespace Ads {

using CoreMediator = Engine::Ref<QuillonCore::Mediator<QuillonCore::ICoreEvent>>;

// What all real units share: their client, and the way they tell log, analytics and framework what it does.
// A destroyed unit hears nothing more, since its callbacks end with its life.
class AAdUnit : public virtual IAdMediationUnit,
                public Engine::Mortal,
                public std::enable_shared_from_this<AAdUnit> {
 public:
  AdvertisementType AdType() const { return _type; }

  std::string AdUnitId() const override { return _client ? _client->AdUnitId() : ""; }
  std::string AmazonAdUnitId() const override { return _client ? _client->AmazonAdUnitId() : ""; }
  std::string CurrentMediationAdapterClassName() const override {
    return _client ? _client->MediationAdapterClassName() : "";
  }
  std::string PreviousMediationAdapterClassName() const override { return _previousAdapter; }
  void DestroyAdUnit() override;

 protected:
  using Event = Analytics::AdvertisementEvent;

  AAdUnit(std::string name, AdvertisementType type, CoreMediator mediator)
      : _name(std::move(name)), _type(type), _mediator(mediator) {}

  // In place of the one before, which is retired; only what that one has earned is still heard.
  void Adopt(std::shared_ptr<IAdClient> client);
  virtual void Listen(IAdClient& client);
  virtual void StopListening(IAdClient& client);
  virtual void Retire(std::shared_ptr<IAdClient> client) { client->Destroy(); }

  virtual void HandleOnAdLoaded(std::int64_t loadingTime, const std::string& creativeId) = 0;
  virtual void HandleOnAdFailedToLoad(const std::string& error, std::int64_t loadingTime, bool isNoFill) = 0;
  virtual void HandleOnAdOpening() = 0;
  virtual void HandleOnAdImpressionRecorded();

  void Log(const std::string& text) const;  // behind the unit's name
  void LogReceived() const;
  void LogNoFill(const std::string& error, float tryAgainSeconds) const;
  void Report(Event event, int loadingTime = -1, int loadAttempts = -1) const;
  void RaiseLoaded() const;
  void RaiseShown() const;
  static void RaiseCreative(const std::string& key, const std::string& creativeId);

  const std::string _name;
  const AdvertisementType _type;
  const CoreMediator _mediator;
  std::shared_ptr<IAdClient> _client;
  std::string _previousAdapter;

 private:
  void HandleOnAdClicked();
  void HandleOnPaidEvent(std::int64_t micros, const std::string& currency, const std::string& adapter,
                         const std::string& adUnitId);
};

}  // namespace Ads
