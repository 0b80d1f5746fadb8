/*
 * Takes the callbacks of AppsFlyer on a scene object that outlives its scene. Conversion data gets
 * the most work: it is parsed, reported as a campaign on a first launch, announced through the
 * EventManager and then offered as a response on the core mediator. A generated store link is
 * opened, and the remaining callbacks only write to the log.
 */
#include "analytics/attribution/AppsFlyerCallbackReceiver.h"

#include "analytics/Analytics.h"
#include "analytics/attribution/AppsFlyerConversionData.h"
#include "core/bus/CoreMessages.h"
#include "core/bus/MediatorLocator.h"
#include "engine/base/Run.h"
#include "engine/objects/ObjectTemplate.h"
#include "engine/objects/SceneObject.h"
#include "framework/Debug.h"
#include "framework/EventManager.h"
#include "platform/crashes/CrashReports.h"
#include "platform/links/Links.h"

namespace Analytics {

using Quillon::Debug;
using QuillonCore::AppsFlyerConversionData;
using QuillonCore::QnAppsFlyerConversionData;

// Tests false while no receiver is alive, which is what OnCreate relies on.
static Engine::RunLocal<Engine::Ref<AppsFlyerCallbackReceiver>> liveReceiver;

Engine::Ref<AppsFlyerCallbackReceiver> AppsFlyerCallbackReceiver::Instance() {
  return *liveReceiver;
}

void AppsFlyerCallbackReceiver::OnCreate() {
  // The first receiver stays. A later one has to leave here, before it could take the first one's
  // place or be kept across scenes.
  if (Instance()) return Engine::Destroy(this);
  *liveReceiver = this;
  Engine::KeepAcrossScenes(Object());
}

void AppsFlyerCallbackReceiver::onConversionDataSuccess(const std::string& json) {
  Debug::Log("AppsFlyerCallbackReceiver: got conversion data = " + json);
  _data = std::make_shared<AppsFlyerConversionData>(AppsFlyerConversionData::Parse(json));
  // On later launches the campaign is not sent again, but the data is still announced and
  // registered below.
  if (_data->is_first_launch) SendAttributionEvent();
  Quillon::EventManager::Instance().EmitOnConversionDataReceived(*_data);
  // The response shares ownership of this data, so it stays valid when a later callback replaces
  // _data or the receiver is destroyed.
  QuillonCore::MediatorLocator::CoreMediator()->RegisterResponse<QnAppsFlyerConversionData>(
      [data = _data] { return QnAppsFlyerConversionData{data}; });
}

void AppsFlyerCallbackReceiver::SendAttributionEvent() {
  // A standard exception ends here as a logged one, so onConversionDataSuccess can still announce
  // the data and register the response.
  try {
    std::string sourceId, campaignName;
    // Fills in the source and the campaign besides returning the map, so it has to run before the
    // event that carries both.
    const Platform::TextMap parameters = _data->ToEventParameters(sourceId, campaignName);
    Quillon::EventManager::Instance().EmitAttributionEventSent(sourceId, campaignName);
    Analytics::SendAppsFlyerCampaignEvent(parameters);
  } catch (const std::exception&) {
    Platform::CrashReports::Current().LogException(
        Quillon::HandledException(std::current_exception(), this, "Appsflyer conversion data error"));
  }
}

void AppsFlyerCallbackReceiver::onConversionDataFail(const std::string& error) {
  Debug::LogError("AppsFlyerCallbackReceiver: got conversion data error = " + error);
}

void AppsFlyerCallbackReceiver::onAppOpenAttribution(const std::string& data) {
  Debug::Log("AppsFlyerCallbackReceiver: got onAppOpenAttribution = " + data);
}

void AppsFlyerCallbackReceiver::onAppOpenAttributionFailure(const std::string& error) {
  Debug::LogError("AppsFlyerCallbackReceiver: got onAppOpenAttributionFailure error = " + error);
}

void AppsFlyerCallbackReceiver::onInviteLinkGenerated(const std::string& link) {
  Debug::Log("AppsFlyerCallbackReceiver: generated userInviteLink " + link);
}

void AppsFlyerCallbackReceiver::onInviteLinkGeneratedFailure(const std::string& error) {
  Debug::LogError("AppsFlyerCallbackReceiver: invite link generated failure " + error);
}

void AppsFlyerCallbackReceiver::onOpenStoreLinkGenerated(const std::string& link) {
  Debug::Log("AppsFlyerCallbackReceiver: onOpenStoreLinkGenerated: generated store link " + link);
  Platform::Links::Open(link);
}

}  // namespace Analytics
