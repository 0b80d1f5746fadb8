#include "platform/ads/LocalBidding.h"

#include <fmt/format.h>

#include "engine/base/Run.h"

namespace Platform {

AmazonBidding& AmazonBidding::Current() {
  return LocalBidding::Instance();
}

LocalBidding& LocalBidding::Instance() {
  static Engine::RunLocal<LocalBidding> instance;
  return *instance;
}

LocalBidding::LocalBidding() : StandIn("Bidding") {
  // The base has already read the profile's value; only without one does failing become the
  // default.
  if (!Setting("fails")) fails = true;
}

Engine::Task<std::string> LocalBidding::Bid(BidRequest request) {
  co_await AnswerOnline(fmt::format("Bid {} {}x{}", request.slotId, request.width, request.height));
  co_return "local bid for " + request.slotId;
}

}  // namespace Platform
