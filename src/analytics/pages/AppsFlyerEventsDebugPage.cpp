#include "analytics/attribution/AppsFlyerManager.h"
#include "analytics/pages/AskingPage.h"
#include "analytics/pages/Pages.h"

namespace Analytics {

namespace {

class AppsFlyerEventsDebugPage final : public AskingPage {
 public:
  std::string PageTitle() const override { return "AppsFlyer Events"; }

  void OnStart() override {
    AddButton<&AppsFlyerEventsDebugPage::LogEvent>("Log custom event");
    AddButton<&AppsFlyerEventsDebugPage::SetUserId>("Set custom user id");
  }

 private:
  void LogEvent() {
    AskForEvent([](Text event, Text name, Text value) {
      AppsFlyerManager::Instance().SendEvent(event, {{name, OrTestValue(value)}});
    });
  }

  void SetUserId() {
    AskOrHint("Enter the user id to set", "user_id", "Set",
              [](Text id) { AppsFlyerManager::Instance().SetCustomerUserId(id); });
  }
};

}  // namespace

void AddAppsFlyerEventsDebugPage() {
  DebugPages::Add<AppsFlyerEventsDebugPage>();
}

}  // namespace Analytics
