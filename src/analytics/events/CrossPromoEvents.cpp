/*
 * Reports how players see and click adverts for other games, and how they use the store that lists
 * those games. For banners, icons and videos, a media type becomes a campaign name, the overload
 * taking that name picks the id for attribution, and an empty id ends the call before anything is
 * recorded. Impressions and clicks then go two ways, to the AttributionService and to an analytics
 * event, followed by a debug log line. The remaining store and button methods send only the event
 * and the log line.
 */
#include "analytics/Analytics.h"
#include "analytics/attribution/AppsFlyerCallbackReceiver.h"
#include "engine/base/Application.h"
#include "framework/Debug.h"
#include "framework/native/Native.h"

namespace Analytics {

using Platform::AttributionService;
using Quillon::Debug;

namespace {

// What the app store of this device knows the game by; empty when there is nothing to report.
std::string AttributionId(const std::string& appId, const std::string& trackId) {
  // The && binds tighter than the ?:, so the track id is chosen only on iOS and only when there is
  // an app id. With app id "com.a" and track id "123", iOS gives "123" and other platforms
  // "com.a". An empty app id gives an empty result everywhere, even if a track id exists.
  return !appId.empty() && Quillon::Native::IsIos() ? trackId : appId;
}

// Lets an event go out when its source has no name, instead of carrying an empty parameter.
std::string OrUnknown(const std::string& name) {
  return name.empty() ? Catalogue::Unknown : name;
}

Parameters AppAndPlace(const std::string& appId, const std::string& openedFrom) {
  return {{Catalogue::paramCrossPromotionAppId, appId},
          {Catalogue::paramCrossPromotionOpenedFrom, openedFrom}};
}

}  // namespace

// The suffix is joined on with no separator, so it has to bring its own: "com.a" and "_x" give
// "com.a_x".
std::string Analytics::Campaign(Text suffix) {
  return Engine::Application::Current().identifier + suffix;
}

std::string Analytics::GetMediaName(CrossPromoMediaTypes crossPromoMedia) {
  switch (crossPromoMedia) {
    case CrossPromoMediaTypes::Unknown:
      return CrossPromotionCampaignUnknown();
    case CrossPromoMediaTypes::VideoPopup:
      return CrossPromotionCampaignVideo();
    case CrossPromoMediaTypes::Banner:
      return CrossPromotionCampaignBanner();
    case CrossPromoMediaTypes::Icon:
      return CrossPromotionCampaignIcon();
    case CrossPromoMediaTypes::Text:
      return CrossPromotionCampaignText();
    case CrossPromoMediaTypes::SettingsButtonIcon:
      return CrossPromotionCampaignSettingsButtonIcon();
    case CrossPromoMediaTypes::MoreGamesPanelIcons:
      return CrossPromotionCampaignMoreGamesPanelIcons();
    // A media type without a case of its own yields an empty name, which the impression and click
    // methods replace with the Unknown word.
    default:
      return "";
  }
}

Parameters Analytics::GetParameters(Text appId, Text trackId, Text mediaName) {
  Parameters parameters;
  // The track id is added on iOS alone, and there it comes first in the list.
  if (Quillon::Native::IsIos()) parameters.push_back({paramCrossPromotionTrackId, trackId});
  // One name fills both the media and the campaign parameter, so the two are equal in these
  // events.
  Append(parameters, {{paramCrossPromotionAppId, appId},
                      {paramCrossPromotionMedia, mediaName},
                      {paramCrossPromotionCampaign, mediaName}});
  return parameters;
}

// --- banners, icons and videos ---

void Analytics::CrossPromotionResourceImpression(Text appId, Text trackId,
                                                 CrossPromoMediaTypes crossPromoMedia) {
  CrossPromotionResourceImpression(appId, trackId, GetMediaName(crossPromoMedia));
}

void Analytics::CrossPromotionResourceImpression(Text appId, Text trackId, Text mediaName) {
  // The id is for attribution only; the event below still carries the plain app id, and on iOS the
  // track id beside it. The campaign is settled once so that the service, the event and the log
  // all show the same name.
  const std::string id = AttributionId(appId, trackId), campaign = OrUnknown(mediaName);
  if (id.empty()) return;
  AttributionService::Current().RecordCrossPromoteImpression(id, campaign, {});
  SendOrCacheEvent(groupCrossPromotion, eventCrossPromotionResourceImpression,
                   GetParameters(appId, trackId, campaign));
  Debug::Log("Dispatch qz_cp_impression Impression for: " + appId + " in media " + campaign);
}

void Analytics::CrossPromotionResourceClick(Text appId, Text trackId, CrossPromoMediaTypes crossPromoMedia,
                                            bool openStore) {
  CrossPromotionResourceClick(appId, trackId, GetMediaName(crossPromoMedia), openStore);
}

void Analytics::CrossPromotionResourceClick(Text appId, Text trackId, Text mediaName, bool openStore) {
  const std::string id = AttributionId(appId, trackId), campaign = OrUnknown(mediaName);
  if (id.empty()) return;
  // With openStore false the click is still counted as an event, but no attribution call is made
  // and no store is asked for. The check for an empty id above applies either way.
  if (openStore)
    AttributionService::Current().AttributeAndOpenStore(id, campaign, {},
                                                        AppsFlyerCallbackReceiver::Instance());
  SendOrCacheEvent(groupCrossPromotion, eventCrossPromotionResourceClick,
                   GetParameters(appId, trackId, campaign));
  Debug::Log("Dispatch qz_cp_click Click for: " + appId + " in media " + campaign);
}

// --- the store of our other games ---

void Analytics::CrossPromotionStoreImpression(Text appId, Text openedFrom) {
  // The campaign is the store's own here, so the place it was opened from travels as an extra
  // parameter to the service and again in the event.
  AttributionService::Current().RecordCrossPromoteImpression(appId, CrossPromotionCampaignStore(),
                                                             {{paramCrossPromotionOpenedFrom, openedFrom}});
  SendOrCacheEvent(groupCrossPromotion, eventCrossPromotionStoreImpression, AppAndPlace(appId, openedFrom));
  Debug::Log("Event qz_cp_store_app_impression: ID: " + appId + " Opened from " + openedFrom);
}

void Analytics::CrossPromotionStoreClick(Text appId, Text openedFrom) {
  // Unlike the banner click there is no switch: each call asks the service to attribute the click
  // and open the app store, then sends the event.
  AttributionService::Current().AttributeAndOpenStore(appId, CrossPromotionCampaignStore(),
                                                      {{paramCrossPromotionOpenedFrom, openedFrom}},
                                                      AppsFlyerCallbackReceiver::Instance());
  SendOrCacheEvent(groupCrossPromotion, eventCrossPromotionStoreClick, AppAndPlace(appId, openedFrom));
  Debug::Log("Eventqz_cp_store_app_click: ID: " + appId + " Opened from " + openedFrom);
}

void Analytics::CrossPromotionStoreShow(Text openedFrom) {
  SendOrCacheEvent(groupCrossPromotion, eventCrossPromotionStoreShow,
                   {{paramCrossPromotionOpenedFrom, openedFrom}});
  Debug::Log("Eventqz_cp_store_show: Opened from " + openedFrom);
}

void Analytics::CrossPromotionStoreShowNoAction(Text openedFrom) {
  SendOrCacheEvent(groupCrossPromotion, eventCrossPromotionStoreShowNoAction,
                   {{paramCrossPromotionOpenedFrom, openedFrom}});
  Debug::Log("Eventqz_cp_store_show_no_action: Opened from " + openedFrom);
}

void Analytics::CrossPromotionMoreGamesButtonClicked(Text appId, Text openedFrom) {
  // Without an app id there is nothing to report, whereas a missing place is replaced by the
  // Unknown word and still sent.
  if (appId.empty()) return;
  SendOrCacheEvent(groupCrossPromotion, eventCrossPromotionMoreGamesButtonClicked,
                   AppAndPlace(appId, OrUnknown(openedFrom)));
  Debug::Log("Eventqz_cp_more_games_button_click: ID: " + appId + " Opened from " + OrUnknown(openedFrom));
}

}  // namespace Analytics
