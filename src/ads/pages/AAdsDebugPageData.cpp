/*
 * Builds the status texts and the shared rows of the debug sections. CommonInfo first rules out a
 * missing module or mediation, then GetInfo fetches the section's unit and GetUnitInfo describes
 * it. The rows of AddStats and AddEventsIdsAndBans hold functions instead of finished texts, so
 * each looks up the module and the unit when it is run. Those lookups can come back empty, and
 * most helpers here therefore have a text for a missing unit.
 */
#include "ads/pages/AAdsDebugPageData.h"

#include "ads/revenue/FirebasePaidEventsAggregator.h"
#include "core/utilities/TypeNames.h"
#include "engine/base/EnumName.h"

namespace Ads::DebugPages {

static std::string ShortAdapterName(const std::string& adapter) {
  return adapter.empty() ? "N/A" : PaidEvents::FirebasePaidEventsAggregator::EnsureClassNameOnly(adapter);
}

// The order matters: GetInfo is reached only with both module and mediation present, which lets
// GetUnitInfo use CurrentAds() without a test.
std::string AAdsDebugPageData::CommonInfo() const {
  if (!CurrentAds()) return ColorUtilities::ToGray("STATUS: Ads module not instantiated");
  if (!CurrentMediation()) return ColorUtilities::ToGray("STATUS: Mediation not initialized");
  return GetInfo();
}

std::string AAdTypeDebugPageData::GetInfo() const {
  // The local shared pointer keeps the unit alive while its text is built, even if the slot is
  // refilled.
  const auto unit = Unit();
  return unit ? GetUnitInfo(*unit) : ColorUtilities::ToGray("STATUS: " + _word + " Ad not initialized");
}

std::string AAdTypeDebugPageData::GetUnitInfo(const IAdMediationUnit& unit) const {
  std::string info = ValueLine(_word + " Loaded", unit.IsLoaded());
  // The current adapter is listed only for a loaded ad, the previous one in either case.
  if (unit.IsLoaded()) info += CurrentAdapterLine("", unit);
  info += PreviousAdapterLine("", unit);
  if (_type == QZAdType::Banner) info += ValueLine("Footer Visible", CurrentAds()->IsFooterVisible());
  if (_type == QZAdType::MediumRect) info += ValueLine("MRec Visible", CurrentAds()->IsMrecVisible());
  return ColorUtilities::ToGray(info);
}

std::string AAdTypeDebugPageData::CurrentAdapterLine(const std::string& prefix,
                                                     const IAdMediationUnit& unit) {
  return ValueLine(prefix + "Current adapter", ShortAdapterName(unit.CurrentMediationAdapterClassName()));
}

std::string AAdTypeDebugPageData::PreviousAdapterLine(const std::string& prefix,
                                                      const IAdMediationUnit& unit) {
  return ValueLine(prefix + "Previous adapter",
                   ColorUtilities::ToGray(ShortAdapterName(unit.PreviousMediationAdapterClassName())));
}

std::string AAdTypeDebugPageData::ClassNameOf(const IAdMediationUnit* unit) {
  // typeid gives the class of the actual object, so a placeholder shows up under its own name. On
  // a null pointer it would throw, hence the test.
  return unit ? QuillonCore::Utilities::ShortTypeName(typeid(*unit)) : "";
}

std::string AAdTypeDebugPageData::GetAdUnitInfo(const IAdMediationUnit* unit) {
  // A missing unit is treated like one without an Amazon id: the ad unit id stays blank and the
  // second line says that requests are disabled.
  const std::string amazonId = unit ? unit->AmazonAdUnitId() : "";
  return "<b>Ad Unit ID:</b> " + (unit ? unit->AdUnitId() : "") + "\n<b>Amazon Ad Unit ID:</b> " +
         (amazonId.empty() ? "Requests disabled for this type" : amazonId) + "\n";
}

std::string AAdTypeDebugPageData::GetUnitIds() const {
  const auto unit = Unit();
  return "<b>Type:</b>: " + ClassNameOf(unit.get()) + "\n" + GetAdUnitInfo(unit.get());
}

std::string AAdTypeDebugPageData::GetAdBans() const {
  std::string bans;
  // One line for each reason; with none the heading is followed by "No bans added".
  for (const std::string& reason : AdVisibilityBanManager::BanReasons(_type))
    bans += "Ban: " + reason + "\n";
  return UiUtilities::Bold(Engine::EnumName(_type) + " bans:") + "\n" +
         (bans.empty() ? "No bans added\n" : bans);
}

void AAdTypeDebugPageData::AddStats(const std::string& word) {
  // Takes copies because word is a reference that may end with the call. The module is looked up
  // inside, as it can be missing when the row is read.
  Page.AddLongText("Stats", [word, type = _type] {
    if (!CurrentAds()) return std::string();
    const AdsStats& stats = CurrentAds()->Stats();
    return ColorUtilities::ToGray(
        ValueLine(word + " Impressions", stats.GetTotalImpressionsOfAdType(type)) +
        ValueLine(word + " Desired Impressions", stats.GetTotalDesiredImpressionsOfAdType(type)) +
        ValueLine(word + " Show Ratio", stats.GetSuccessShowRatioOfAdType(type)));
  });
}

void AAdTypeDebugPageData::AddEventsIdsAndBans() {
  // Capturing this is possible because the section lives as long as the page, longer than the
  // rows.
  Page.AddLongText("Events", [this] { return GetEvents(); });
  Page.AddLongText("Current Ad Unit Ids",
                   [this] { return CurrentAds() ? GetUnitIds() : "Ads Instance is null"; });
  Page.AddLongText("Ad Bans", [this] { return GetAdBans(); });
}

}  // namespace Ads::DebugPages
