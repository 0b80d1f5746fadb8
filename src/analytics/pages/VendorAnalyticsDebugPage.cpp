/*
 * Adds a debug-menu page to inspect the vendor analytics, change their environment and flush their
 * events. The choice of environment is only stored here; OstrelAnalytics reads it from the
 * preferences when it enables its module.
 */
#include "analytics/Analytics.h"
#include "analytics/pages/AskingPage.h"
#include "analytics/pages/Pages.h"
#include "analytics/vendor/OstrelAnalytics.h"
#include "core/threading/PlayerPrefsSaver.h"
#include "engine/storage/Preferences.h"
#include "framework/native/Native.h"

namespace Analytics {

namespace {

class VendorAnalyticsDebugPage final : public DebugMenuPage {
 public:
  std::string PageTitle() const override { return "Vendor Analytics"; }

  void OnStart() override {
    AddText("Current Environment", OstrelAnalytics::Environment);
    AddText("Current Country", Quillon::Native::CountryCode);
    AddLongText("Set Vendor Analytics Environment", "Will take effect after restart");
    AddDualButtons(
        "Staging", [] { SetEnvironment("staging"); }, "Production", [] { SetEnvironment("production"); });
    // Text typed here is stored unchecked, under the same key as the two fixed choices.
    AddTextWithInput<std::string>("Custom Env", TextWithInput::NoValidation, SetEnvironment);
    AddText("Is enabled?", [] { return Engine::Text::Of(IsSending()); });
    AddButton<&Flush>("Send Events Immediately");
  }

 private:
  // The analytics object can be null, so it is tested before it is asked.
  static bool IsSending() {
    return Analytics::VendorAnalytics() && Analytics::VendorAnalytics()->IsEnabled();
  }

  static void SetEnvironment(const std::string& name) {
    Engine::Preferences::SetString(OstrelAnalytics::OstrelAnalyticsEnvironment, name);
    QuillonCore::PlayerPrefs::PlayerPrefsSaver::Save();
  }

  static void Flush() {
    // While nothing is being sent, the button does nothing.
    if (IsSending()) Platform::VendorAnalyticsService::Current().Flush();
  }
};

}  // namespace

void AddVendorAnalyticsDebugPage() {
  DebugPages::Add<VendorAnalyticsDebugPage>();
}

}  // namespace Analytics
