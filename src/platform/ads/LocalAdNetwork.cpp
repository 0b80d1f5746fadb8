/*
 * Serves numbered test creatives or fails, by a behaviour kept for each format. The constructor
 * gives every format an entry, which BehaviourOf relies on.
 */
#include "platform/ads/LocalAdNetwork.h"

#include "engine/base/EnumName.h"
#include "engine/base/Run.h"
#include "engine/flow/Waits.h"
#include "engine/storage/Json.h"
#include "platform/popups/AlertPanel.h"

namespace Platform {

using Engine::EnumName;

static constexpr AdFormat AllAdFormats[] = {AdFormat::Banner, AdFormat::MediumRectangle,
                                            AdFormat::Interstitial, AdFormat::Rewarded};

LocalAdNetwork& LocalAdNetwork::Instance() {
  static Engine::RunLocal<LocalAdNetwork> instance;
  return *instance;
}

LocalAdNetwork::LocalAdNetwork() : StandIn("AdNetwork") {
  // The base has already read the profile's own value, which must not be overwritten.
  if (!Setting("seconds")) seconds = 1;
  for (const AdFormat format : AllAdFormats) {
    const Engine::JsonValue* given = Setting(EnumName(format));
    // The format's own setting wins: with {"behaviour": "NoFill", "Rewarded": "Serves"} the other
    // three formats have no fill.
    if (!given) given = Setting("behaviour");
    Set(format, given ? Engine::Json::FromValue<AdBehaviour>(*given) : AdBehaviour::Serves);
  }
}

AdBehaviour LocalAdNetwork::BehaviourOf(AdFormat format) const {
  return _behaviours.at(format);
}

Engine::Task<TestCreative> LocalAdNetwork::Serve(AdFormat format, std::string adUnitId) {
  co_await AnswerOnline("Load " + adUnitId);
  // The behaviour is read anew after each wait, so a request that hung fails if the change was to
  // NoFill.
  co_await Engine::Until([this, format] { return BehaviourOf(format) != AdBehaviour::Hangs; });
  if (BehaviourOf(format) == AdBehaviour::NoFill) throw NoFillError();
  if (BehaviourOf(format) == AdBehaviour::FailsToLoad) throw Engine::IoError("The advertisement is damaged.");
  // Only served ones count, so failures leave no gaps in the numbers.
  co_return TestCreative::Numbered(_served++, format);
}

std::int64_t LocalAdNetwork::PriceInMicros(AdFormat format) {
  // In the order of AdFormat, whose values are the indexes: Rewarded is 3 and gives 25'000 micros,
  // which is 0.025.
  constexpr std::int64_t prices[] = {400, 1'500, 12'000, 25'000};
  return prices[static_cast<int>(format)];
}

void LocalAdNetwork::ShowReport(const std::string& title) const {
  std::string report = std::string("Network: ") + Name + "\nServed: " + std::to_string(_served);
  for (const auto& [format, behaviour] : _behaviours)
    report += "\n" + EnumName(format) + ": " + EnumName(behaviour);
  AlertPanel::Show({.title = title, .message = report, .positive = "OK"}, nullptr);
}

}  // namespace Platform
