/*
 * Joins a scene component to the listener interface of the attribution service, so that the
 * service's answers arrive as virtual calls on an engine object. The class is final, and its
 * creation hook is kept apart from the service's callbacks.
 */
#pragma once

#include <memory>

#include "engine/objects/Component.h"
#include "platform/attribution/AttributionService.h"

namespace QuillonCore {
struct AppsFlyerConversionData;
}

namespace Analytics {

// Hears the attribution service for the whole run, and tells the framework where the player came from.
class AppsFlyerCallbackReceiver final : public Engine::Component, public Platform::AttributionListener {
 public:
  static Engine::Ref<AppsFlyerCallbackReceiver> Instance();

  void OnCreate() override;

  void onConversionDataSuccess(const std::string& json) override;
  void onConversionDataFail(const std::string& error) override;
  void onAppOpenAttribution(const std::string& data) override;
  void onAppOpenAttributionFailure(const std::string& error) override;
  void onInviteLinkGenerated(const std::string& link) override;
  void onInviteLinkGeneratedFailure(const std::string& error) override;
  void onOpenStoreLinkGenerated(const std::string& link) override;

 private:
  void SendAttributionEvent();

  // Shared and const: whoever gets hold of the record can read it but not change it. The forward
  // declaration above is enough for this member.
  std::shared_ptr<const QuillonCore::AppsFlyerConversionData> _data;
};

}  // namespace Analytics
