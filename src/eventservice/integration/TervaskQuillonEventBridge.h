#pragma once

#include "eventservice/integration/EngagementClock.h"
#include "eventservice/integration/ITervaskAdapter.h"
#include "framework/EventManager.h"

namespace EventService {

// Repeats what happens on the framework's hub as general messages. It listens for the rest of the run.
class TervaskQuillonEventBridge {
 public:
  TervaskQuillonEventBridge(TervaskBus& mediator, Quillon::EventManager& eventManager);
  TervaskQuillonEventBridge(const TervaskQuillonEventBridge&) = delete;

 private:
  using Text = const std::string&;

  void OnProductPurchased(const Quillon::Purchase& purchase);
  void OnAttributionEventSent(Text network, Text campaign);
  void OnGameRoundStarted(Text mode);
  void OnGameRoundFinished(Text mode, int score);
  void OnAdPaidEvent(Quillon::QZAdType adType, std::int64_t micros, Text currency, Text adapterName,
                     Text adUnit);

  TervaskBus& _mediator;
  EngagementClock _engagement;
};

}  // namespace EventService
