#pragma once

#include "ads/consent/CountryViews.h"

namespace Ads {

// The first thing that a new player is asked. The splash makes it below its canvas, from the template
// "ConsentPanel", and goes on with OnContinueLoading. It covers the lower part of the screen.
class ConsentPanelView final : public Engine::Component, public IConsentViewComponent {
 public:
  static constexpr const char* TemplateName = "ConsentPanel";

  Engine::Ref<AConsentViewComponent> optInCountryConsentView, optOutCountryConsentView;

  void OnCreate() override;
  void OnStart() override;

 private:
  void InvokeOnContinueLoading();
};

}  // namespace Ads
