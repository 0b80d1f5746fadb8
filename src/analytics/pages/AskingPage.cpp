#include "analytics/pages/AskingPage.h"

namespace Analytics {

void AskingPage::Ask(Text message, Text hint, Text button, Engine::Callback<Text> then) {
  Quillon::NativePopups::Input(PageTitle(), message, hint, button, {this, std::move(then)}, "Cancel",
                               nullptr);
}

void AskingPage::AskOrHint(Text message, Text hint, Text button, Engine::Callback<Text> then) {
  Ask(message, hint, button, [hint, then](Text answer) { then(answer.empty() ? hint : answer); });
}

void AskingPage::AskForEvent(Engine::Callback<Text, Text, Text> send) {
  AskOrHint("Enter the event name to send", "test_event", "Next", [this, send](Text event) {
    AskOrHint("Enter a name for the parameter", "test_param", "Next", [this, send, event](Text name) {
      Ask("Enter a value for parameter " + name, "test_value", "Send",
          [send, event, name](Text value) { send(event, name, value); });
    });
  });
}

}  // namespace Analytics
