/*
 * Turns the attribution service's JSON into a typed record, and derives a campaign category and
 * event parameters from it. Parse evens out the value types before the members are filled; the two
 * other methods read the finished record and decide by af_status.
 */
#include "analytics/attribution/AppsFlyerConversionData.h"

#include <algorithm>

#include "engine/storage/Json.h"
#include "engine/values/Text.h"

namespace QuillonCore {

AppsFlyerConversionData AppsFlyerConversionData::Parse(const std::string& json) {
  Engine::JsonValue record = Engine::JsonValue::Parse(json);
  // Bound by reference, so every rewrite lands in record itself before the conversion below reads
  // it.
  for (auto& [name, value] : record.AsObject()) {
    if (value.IsNull()) continue;
    if (!value.Is<std::string>()) value = value.ToText();
    // Has to follow the change to text. Only the exact word "true" counts: "True" and "1" give
    // false.
    if (name == "is_first_launch") value = value.AsText() == "true";
  }
  return Engine::Json::FromValue<AppsFlyerConversionData>(record);
}

std::string AppsFlyerConversionData::ExtractedCampaign() const {
  if (af_status == OrganicString) return OrganicPropertyValue;
  std::string pieces = campaign;
  // Dots and spaces separate as well: "Summer.UACATpuzzle Brand" becomes
  // "Summer-UACATpuzzle-Brand" and yields "puzzle". The first piece that starts with the marker
  // wins, and a marker inside a piece is passed over.
  std::ranges::replace_if(
      pieces, [](char c) { return c == '.' || c == ' '; }, '-');
  for (const std::string& piece : Engine::Text::Split(pieces, '-')) {
    if (piece.starts_with(AppsFlyerCampaignIdentifier))
      return Engine::Text::Replace(piece, AppsFlyerCampaignIdentifier, "");
  }
  return DefaultPropertyValue;
}

Platform::TextMap AppsFlyerConversionData::ToEventParameters(std::string& sourceId,
                                                             std::string& campaignName) const {
  const bool organic = af_status == OrganicString;
  // Checked before the out parameters are written, so the caller's texts are untouched when this
  // throws.
  if (!organic && af_status != NonOrganicString) {
    throw Engine::InvalidOperationError("Don't know what to do with af_status of `" + af_status + "`");
  }
  sourceId = organic ? OrganicString : media_source;
  campaignName = organic ? "default" : campaign;
  // A non-organic record without a media source yields no parameters, though both out parameters
  // are set by now.
  if (sourceId.empty()) return {};

  Platform::TextMap parameters{{"media_source", sourceId}};
  const auto addIfKnown = [&](const char* name, const std::string& value) {
    if (!value.empty()) parameters[name] = value;
  };
  if (!organic) {
    addIfKnown("campaign", campaign);
    addIfKnown("adset", adset_id);
    addIfKnown("site_id", af_siteid);
  }
  addIfKnown("keywords", af_keywords);
  return parameters;
}

}  // namespace QuillonCore
