#include "analytics/firebase/FirebaseAnalytics.h"
#include "analytics/firebase/FirebaseDataTruncator.h"
#include "analytics/firebase/FirebaseDataValidator.h"
#include "analytics/pages/AskingPage.h"
#include "analytics/pages/Pages.h"

namespace Analytics {

namespace {

// Goes past the provider: nothing is checked unless the tester asks for it.
class FirebaseAnalyticsDebugPage final : public AskingPage {
 public:
  std::string PageTitle() const override { return "Firebase Analytics"; }

  void OnStart() override {
    AddText("Events Sent", [] { return std::to_string(FirebaseAnalytics::Instance().EventsSentCount()); });
    AddButton<&FirebaseAnalyticsDebugPage::LogEvent>("Log custom event");
    AddButton<&FirebaseAnalyticsDebugPage::SetUserId>("Set custom user id");
    AddButton<&FirebaseAnalyticsDebugPage::SetCustomUserProperty>("Set custom user property");
    AddButton<&FirebaseAnalyticsDebugPage::LogEventWith30Params>("Log event with 30 params");
    _validateToggle = AddToggle("Validate data", _validateData, [this](bool on) { _validateData = on; });
    AddToggle("Truncate data", _truncateData, {this, &FirebaseAnalyticsDebugPage::SetTruncating});
  }

 private:
  using Validator = FirebaseDataValidator;
  using Truncator = FirebaseDataTruncator;

  void SetTruncating(bool on) {
    _truncateData = on;
    if (_truncateTextExplanation) RemoveItem(std::exchange(_truncateTextExplanation, nullptr));
    if (!on) return;
    _truncateTextExplanation = AddText("", Colors::ToYellow("Truncating requires validation to be on."));
    _validateToggle->Toggle->SetOn(true);
  }

  // Whether to go on after a check; a text that failed it is cut when the tester wants that.
  bool Passes(bool valid, std::string& text, std::string (*truncate)(std::string)) const {
    if (!valid && _truncateData) text = truncate(text);
    return valid || _truncateData;
  }

  void LogEvent() {
    AskForEvent([this](Text event, Text name, Text value) { SendEvent(event, name, OrTestValue(value)); });
  }

  void SendEvent(std::string event, std::string name, std::string value) {
    if (_validateData) {
      if (!Passes(Validator::ValidateEventName(event), event, Truncator::TruncateEventName)) return;
      if (!Passes(Validator::ValidateParameterName(event, name), name, Truncator::TruncateParameterName))
        return;
      if (!Passes(Validator::ValidateParameterValue(event, name, value), value,
                  Truncator::TruncateParameterValue))
        return;
    }
    FirebaseAnalytics::Instance().LogEvent(event, {{name, value}});
  }

  void SetUserId() {
    AskOrHint("Enter the user id to set", "user_id", "Set",
              [](Text id) { FirebaseAnalytics::Instance().SetUserIdAsync(id).Detach(); });
  }

  void SetCustomUserProperty() {
    AskOrHint("Enter custom property name", "custom_property", "Next", [this](Text key) {
      AskOrHint("Enter custom property value", "custom_value", "Set",
                [this, key](Text value) { DoSetCustomProperty(key, value); });
    });
  }

  void DoSetCustomProperty(std::string key, std::string value) {
    if (_validateData && !Validator::ValidatePropertyData(key, value)) {
      if (!_truncateData) return;
      key = Truncator::TruncatePropertyName(key);
      value = Truncator::TruncatePropertyValue(value);
    }
    FirebaseAnalytics::Instance().SetUserPropertyAsync(key, value).Detach();
  }

  void LogEventWith30Params() {
    constexpr const char* event = "test_30_params_event";
    Platform::EventParameters parameters;
    for (int i = 0; i < 30; ++i)
      parameters.push_back({"param_" + std::to_string(i), "value_" + std::to_string(i)});
    if (_validateData && !Validator::ValidateParametersLength(event, parameters.size())) return;
    FirebaseAnalytics::Instance().LogEvent(event, parameters);
  }

  bool _validateData = false, _truncateData = false;
  Engine::Ref<ToggleControl> _validateToggle;
  Engine::Ref<TextControl> _truncateTextExplanation;
};

}  // namespace

void AddFirebaseAnalyticsDebugPage() {
  DebugPages::Add<FirebaseAnalyticsDebugPage>();
}

}  // namespace Analytics
