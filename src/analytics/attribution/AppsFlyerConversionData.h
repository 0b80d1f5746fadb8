#pragma once

#include <string>

#include "engine/base/Describe.h"
#include "platform/attribution/AdRevenueData.h"

namespace QuillonCore {

// Where this player came from, under the attribution service's own names.
struct AppsFlyerConversionData {
  static constexpr const char* NonOrganicString = "Non-organic";
  static constexpr const char* OrganicString = "Organic";
  static constexpr const char* AppsFlyerCampaignIdentifier = "UACAT";
  static constexpr const char* OrganicPropertyValue = "ORGANIC";
  static constexpr const char* DefaultPropertyValue = "DEFAULT";

  std::string adgroup, campaign, media_source, retargeting_conversion_type, adset_id, campaign_id, iscache,
      install_time;
  bool is_first_launch = false;
  std::string adgroup_id, af_sub5l, click_time, agency, cost_cents_USD, advertising_id, adset, af_sub3,
      af_siteid;
  std::string http_referrer, orig_cost, af_sub4, af_cpi, af_sub1, af_click_lookback, af_sub2, af_status,
      af_keywords;

  // Numbers and flags are taken where a text belongs, as the service sends them at times. Throws JsonError.
  static AppsFlyerConversionData Parse(const std::string& json);

  // The player's category: "puzzle" for the campaign "Summer-UACATpuzzle-Brand".
  std::string ExtractedCampaign() const;
  // Throws InvalidOperationError for an unknown status.
  Platform::TextMap ToEventParameters(std::string& sourceId, std::string& campaignName) const;
};
BOOST_DESCRIBE_STRUCT(AppsFlyerConversionData, (),
                      (adgroup, campaign, media_source, retargeting_conversion_type, adset_id, campaign_id,
                       iscache, install_time, is_first_launch, adgroup_id, af_sub5l, click_time, agency,
                       cost_cents_USD, advertising_id, adset, af_sub3, af_siteid, http_referrer, orig_cost,
                       af_sub4, af_cpi, af_sub1, af_click_lookback, af_sub2, af_status, af_keywords))

}  // namespace QuillonCore
