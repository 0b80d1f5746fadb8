/*
 * Puts the consent operations on the bridge and plays them through. Three operations start Serve,
 * which waits for a simulated answer, shows the form where needed and then reports success or
 * failure to the listener. The others reply at once from the device's country, the stored choice
 * or the test flag. The choice lies in the preferences under ChoiceKey, where the form writes it
 * and the status, the ad permission and the next form read it.
 */
#include "platform/consent/LocalConsent.h"

#include "engine/base/Device.h"
#include "engine/base/Run.h"
#include "engine/storage/Preferences.h"
#include "platform/Say.h"
#include "platform/bridge/LocalBridge.h"
#include "platform/popups/AlertPanel.h"

namespace Platform {

using Engine::Preferences;

namespace {

// The spaces around the code make it match whole entries only: "DE" is looked up as " DE " and
// found, while "E" or an empty country is not. The list therefore begins and ends with a space.
bool IsConsentRequired() {
  constexpr std::string_view countries =
      " AT BE BG CH CY CZ DE DK EE ES FI FR GB GR HR HU IE IS IT LI LT LU LV MT NL NO PL PT RO SE SI SK ";
  return countries.find(" " + Engine::Device::Current().country + " ") != std::string_view::npos;
}

// Like the real form it follows the device's language, not the game's.
AlertTexts ConsentFormTexts() {
  if (SpeaksGerman()) {
    return {.title = "Deine Daten",
            .message =
                "Auf einem Handy wirst du hier gefragt, ob Werbung deine Daten nutzen darf.\n\nDie Anzeigen "
                "hier sind nur Beispiele. Sie senden nichts, was du auch wählst.",
            .positive = "Einwilligen",
            .negative = "Ablehnen",
            .dismissible = true};
  }
  return {.title = "Your data",
          .message =
              "On a phone, you are asked here whether ads may use your data.\n\nThe ads here are only "
              "examples. They send nothing, whatever you choose.",
          .positive = "Consent",
          .negative = "Refuse",
          .dismissible = true};
}

Engine::Task<void> AskForConsent() {
  const Engine::TaskSource<void> closed;
  // Consenting stores 1 and refusing 0. Dismissing the form keeps a stored 1, but writes 0 if
  // nothing was stored. The callback outlives this function, so it holds a copy of `closed`.
  AlertPanel::Show(ConsentFormTexts(), [closed](AlertPanel::Button button, const std::string&) {
    // Who leaves it by the back key keeps the earlier answer; to have given none is a refusal.
    if (button != AlertPanel::Button::Dismissed || !Preferences::Has(LocalConsent::ChoiceKey))
      Preferences::SetInt(LocalConsent::ChoiceKey, button == AlertPanel::Button::Positive);
    // Succeeds after a refusal too: the task only says that the form is closed.
    closed.Succeed();
  });
  return closed.Get();
}

}  // namespace

LocalConsent& LocalConsent::Instance() {
  static Engine::RunLocal<LocalConsent> instance;
  return *instance;
}

void LocalConsent::AnswerOn(LocalBridge& bridge) {
  const auto serve = [&](const char* operation, const char* name, Form form) {
    // Copies the name and the form, because the bridge keeps this reaction after `serve` is gone.
    bridge.SetReaction(ClassName, operation, [=](const BridgeValues& arguments) {
      // Detached, so the bridge call returns null at once and the outcome arrives through the
      // listener.
      Instance().Serve(name, form, arguments.at(0).As<BridgeValue::Listener>()).Detach();
      return nullptr;
    });
  };
  serve("requestConsentInfoUpdate", "InfoUpdate", Form::Never);
  serve("loadAndShowConsentFormIfRequired", "LoadAndShow", Form::IfUnanswered);
  serve("showPrivacyOptionsForm", "ShowForm", Form::Always);

  bridge.SetReaction(ClassName, "arePrivacyOptionsRequired",
                     [](const BridgeValues&) { return IsConsentRequired(); });
  // Outside the listed countries a stored refusal has no effect.
  bridge.SetReaction(ClassName, "canRequestAds", [](const BridgeValues&) {
    return !IsConsentRequired() || Preferences::GetInt(ChoiceKey) == 1;
  });
  bridge.SetReaction(ClassName, "getConsentStatus", [](const BridgeValues&) {
    constexpr int notRequired = 1, required = 2, obtained = 3;
    if (!IsConsentRequired()) return notRequired;
    // A refusal counts as obtained as well: with a stored 0 the status is 3, although
    // canRequestAds is false.
    return Preferences::Has(ChoiceKey) ? obtained : required;
  });
  bridge.SetReaction(ClassName, "reset", [](const BridgeValues&) {
    // The test device flag survives a reset; only the choice is forgotten.
    Preferences::Delete(ChoiceKey);
    return nullptr;
  });
  bridge.SetReaction(ClassName, "isTestDeviceEnabled",
                     [](const BridgeValues&) { return Instance()._isTestDevice; });
  bridge.SetReaction(ClassName, "setTestDevice", [](const BridgeValues& arguments) {
    Instance()._isTestDevice = arguments.at(0).As<bool>();
    return nullptr;
  });
}

// The parameters are taken by value, since the coroutine still uses them after it has been
// suspended.
Engine::Task<void> LocalConsent::Serve(std::string name, Form form, BridgeValue::Listener listener) {
  const auto tell = [this, listener](const std::string& callback, const BridgeValues& arguments) {
    return Tell(callback, [=] { listener->onCall(callback, arguments); });
  };
  std::string failure;
  try {
    co_await AnswerOnline(name);
  } catch (const Engine::IoError& error) {
    // Saved for later because co_await is not allowed inside a catch block.
    failure = error.what();
  }
  // The name forms the callback: "InfoUpdate" gives "onInfoUpdateFailure". No form is shown after
  // a failure.
  if (!failure.empty()) co_return co_await tell("on" + name + "Failure", {failure});
  // With a stored 0, IfUnanswered does not ask again, but Always does.
  const bool asks = form == Form::Always || (form == Form::IfUnanswered && !Preferences::Has(ChoiceKey));
  if (asks && IsConsentRequired()) co_await AskForConsent();
  co_await tell("on" + name + "Success", {});
}

}  // namespace Platform
