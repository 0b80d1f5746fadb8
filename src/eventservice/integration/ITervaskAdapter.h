/*
 * Declares what an adapter can handle: a general set of messages and a special one. Each set is an
 * interface with one pure virtual method per message type and a static Handlers tuple of pointers
 * to the same methods, so generic code that knows only the interface type can go through them. A
 * concrete adapter derives from ITervaskAdapter, by which it is owned, and from one of the two
 * sets.
 */
#pragma once

#include <tuple>

#include "eventservice/integration/TervaskGeneralMessages.h"
#include "eventservice/integration/TervaskSpecialMessages.h"

namespace EventService {

using TervaskBus = QuillonCore::Mediator<ITervaskEvent>;

// Turns the messages of the bus into the records of one library. Making one starts the client and the first
// session; there is one at most, and it stays for the run.
class ITervaskAdapter {
 public:
  // Virtual because the owner holds a unique_ptr to this base and deletes the concrete adapter
  // through it.
  virtual ~ITervaskAdapter() = default;
};

class ITervaskGeneralAdapter {
 public:
  virtual ~ITervaskGeneralAdapter() = default;
  virtual void HandleClientInitExtended(const TervaskGeneralClientInitExtended& message) = 0;
  virtual void HandleInAppPurchase(const TervaskGeneralInAppPurchase& message) = 0;
  virtual void HandleRewardedVideo(const TervaskGeneralRewardedVideo& message) = 0;
  virtual void HandleInterstitial(const TervaskGeneralInterstitial& message) = 0;
  virtual void HandleAttribution(const TervaskGeneralAttribution& message) = 0;
  virtual void HandleAdRevenue(const TervaskGeneralAdRevenue& message) = 0;
  virtual void HandleMatchStart(const TervaskGeneralMatchStart& message) = 0;
  virtual void HandleMatchEnd(const TervaskGeneralMatchEnd& message) = 0;

  // A new Handle method has to be added here as well: the compiler does not notice one that is
  // left out. The methods are virtual, so a call through these pointers lands in the adapter's
  // override.
  static auto Handlers() {
    using Self = ITervaskGeneralAdapter;
    return std::tuple(&Self::HandleClientInitExtended, &Self::HandleInAppPurchase, &Self::HandleRewardedVideo,
                      &Self::HandleInterstitial, &Self::HandleAttribution, &Self::HandleAdRevenue,
                      &Self::HandleMatchStart, &Self::HandleMatchEnd);
  }
};

// Shares the init and attribution messages with the general set and has its own types for the
// rest. It takes challenges, but no interstitials.
class ITervaskSpecialAdapter {
 public:
  virtual ~ITervaskSpecialAdapter() = default;
  virtual void HandleClientInitExtended(const TervaskGeneralClientInitExtended& message) = 0;
  virtual void HandleInAppPurchase(const TervaskSpecialInAppPurchase& message) = 0;
  virtual void HandleRewardedVideo(const TervaskSpecialRewardedVideo& message) = 0;
  virtual void HandleAttribution(const TervaskGeneralAttribution& message) = 0;
  virtual void HandleAdRevenue(const TervaskSpecialAdRevenue& message) = 0;
  virtual void HandleMatchStart(const TervaskSpecialMatchStart& message) = 0;
  virtual void HandleMatchEnd(const TervaskSpecialMatchEnd& message) = 0;
  virtual void HandleChallengeStart(const TervaskSpecialChallengeStart& message) = 0;
  virtual void HandleChallengeEnd(const TervaskSpecialChallengeEnd& message) = 0;

  static auto Handlers() {
    using Self = ITervaskSpecialAdapter;
    return std::tuple(&Self::HandleClientInitExtended, &Self::HandleInAppPurchase, &Self::HandleRewardedVideo,
                      &Self::HandleAttribution, &Self::HandleAdRevenue, &Self::HandleMatchStart,
                      &Self::HandleMatchEnd, &Self::HandleChallengeStart, &Self::HandleChallengeEnd);
  }
};

}  // namespace EventService
