#include "analytics/customevents/CustomEventLib.h"
#include "analytics/customevents/CustomEventsIosMigrator.h"
#include "analytics/pages/AskingPage.h"
#include "analytics/pages/Pages.h"
#include "framework/native/Native.h"

namespace Analytics {

using Quillon::CustomEvents::CustomEventLib;
using Quillon::CustomEvents::CustomEventsIosMigrator;
using Quillon::CustomEvents::CustomEventTrigger;

namespace {

class CustomEventLibDebugMenu final : public DebugMenuPage {
 public:
  std::string PageTitle() const override { return "Custom Event Lib"; }

  void OnStart() override {
    AddText("Status", OfLibrary(GetStatus, Colors::ToYellow("Instance is NULL")));
    AddText("Frameworks", OfLibrary(GetFrameworksStatus));
    AddButton<&ClearData>("Clear Data");
    AddButton("Send Test Event", [] { CustomEventLib::Instance()->SendEvent("test_event", 0, "USD"); });
    for (int trigger = 0; trigger <= static_cast<int>(CustomEventTrigger::SecondsPlayed); ++trigger)
      AddButtonValue(static_cast<CustomEventTrigger>(trigger));
    AddButton("Force Check Triggers", [] { CustomEventLib::Instance()->CheckTriggers(); });
    AddLongText("Data", OfLibrary(GetDataValues));
    AddLongText("Events", OfLibrary(GetEvents));
    if (Quillon::Native::IsIos()) AddMigration();
  }

 private:
  static TextSource OfLibrary(std::string (*read)(CustomEventLib&), std::string otherwise = "") {
    return [=] { return CustomEventLib::Instance() ? read(*CustomEventLib::Instance()) : otherwise; };
  }

  void AddButtonValue(CustomEventTrigger trigger) {
    const int amount = trigger == CustomEventTrigger::SecondsPlayed ? 600 : 1;
    AddButton((amount == 1 ? "Add " : "Add 600 ") + Engine::EnumName(trigger),
              [=] { CustomEventLib::Instance()->IncreaseEvent(trigger, amount, true); });
  }

  void AddMigration() {
    AddLongText("Migration", [] {
      const auto* migrator = CustomEventsIosMigrator::Instance();
      return migrator ? migrator->GetStateString() : "CustomEventsiOSConversion not available";
    });
    AddButton("Delete CustomEventsIosMigrator migration key", [] {
      if (auto* migrator = CustomEventsIosMigrator::Instance()) migrator->ClearMigrationKey();
    });
    AddButton("Force Migration", [] {
      if (auto* migrator = CustomEventsIosMigrator::Instance()) migrator->Migrate(false, true);
    });
  }

  static void ClearData() {
    CustomEventLib::Instance()->SetData({});
    CustomEventLib::Instance()->Save();
  }

  static std::string GetStatus(CustomEventLib& library) {
    const auto count = [](const auto& list) { return Colors::ToWhite(std::to_string(list.size())); };
    return Colors::ToGray(Engine::Text::Format(
        "Events {0}\nTriggered {1}\nPending {2}", count(library.Config().Conditions),
        count(library.Data().TriggeredConditions), count(library.Data().WaitingToBeSentEvents)));
  }

  static std::string GetFrameworksStatus(CustomEventLib& library) {
    return library.AreFrameworksReady() ? Colors::ToGreen("Ready") : Colors::ToYellow("Not Ready");
  }

  static std::string GetDataValues(CustomEventLib& library) {
    std::string text;
    const auto line = [&](const std::string& name, const auto& value) {
      text += Colors::ToGray(name) + " " + Ui::Bold(Engine::Text::Of(value)) + "\n";
    };
    for (const auto& [trigger, count] : library.Data().Events)
      line(Engine::EnumName(trigger), count);
    Ui::AppendValue(text, "Interstitial Ratio", library.InterstitialRatio());
    Ui::AppendValue(text, "All Ads Ratio", library.AllAdsRatio());
    line("Installation Date", library.Data().InstalationDate);
    line("Daily Session Time Stamp", library.Data().DailySessionTimeStamp);
    return text;
  }

  static std::string GetEvents(CustomEventLib& library) {
    const auto& data = library.Data();
    std::string text;
    const auto line = [&](const std::string& name) {
      text += Ui::Bold(name) + " " + GetEventState(name, data) + "\n";
    };
    std::ranges::for_each(data.WaitingToBeSentEvents, line);
    std::ranges::for_each(data.TriggeredConditions, line);
    for (const auto& rule : library.Config().Conditions)
      line(rule.Name);
    return text;
  }

  static std::string GetEventState(const std::string& eventName, const Quillon::CustomEvents::Data& data) {
    if (data.IsWaiting(eventName)) return Colors::ToYellow("Pending");
    return data.IsTriggered(eventName) ? Colors::ToGreen("Triggered") : Colors::ToGray("Not Triggered");
  }
};

}  // namespace

void AddCustomEventLibDebugMenu() {
  DebugPages::Add<CustomEventLibDebugMenu>({.tabColor = DebugMenu::FrameworkTabColor});
}

}  // namespace Analytics
