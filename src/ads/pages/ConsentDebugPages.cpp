/*
 * Builds four pages of the debug menu around user consent: one calls the consent plug-in directly,
 * one works through ConsentManager, one prints the state of the personalized ads reminder and one
 * covers ATT. Each page fills its rows in OnStart. Most rows take a lambda that asks a singleton
 * when it runs, so the pages keep no consent state themselves. AddConsentDebugPages is the way in,
 * since the page classes live in an unnamed namespace.
 */
#include "ads/consent/ConsentBridge.h"
#include "ads/consent/ConsentManager.h"
#include "ads/consent/TargetedAdsConsentProviders.h"
#include "ads/consent/UmpConsentProvider.h"
#include "ads/pages/Pages.h"
#include "ads/reminder/PersonalizedAdsReminderManager.h"
#include "core/utilities/TypeNames.h"
#include "debug/menu/DebugPages.h"
#include "engine/base/Log.h"
#include "engine/storage/Preferences.h"
#include "engine/values/Format.h"
#include "framework/native/Native.h"
#include "framework/popups/NativePopups.h"

namespace Ads::DebugPages {

namespace {

using Engine::Text::Format;
using Engine::Text::Of;
using Quillon::Native;
using Quillon::NativePopups;
using QuillonCore::DebugSystem::DebugMenuPage;

// Drives the consent plug-in itself, past the game's rules.
class UmpConsentDebugPage final : public DebugMenuPage {
 public:
  std::string PageTitle() const override { return "UMP Consent"; }

  void OnStart() override {
    AddText("Country Code", Native::CountryCode());
    AddText("TestDeviceEnabled", [] { return Of(Plugin().IsTestDeviceEnabled()); });
    // Reads the flag at the press and sets its opposite, so the button stays right even if the
    // flag was changed elsewhere in the meantime.
    AddButton("Toggle Test Device", [] { Plugin().SetTestDevice(!Plugin().IsTestDeviceEnabled()); });
    AddButton<&RemoveProviderPrefs>("Remove Provider Prefs");
    AddRequest("Request Consent Info Update", "RequestConsentInfoUpdate",
               &IConsentBridge::RequestConsentInfoUpdate);
    AddRequest("Load and Show Consent form if required", "LoadAndShowConsentFormIfRequired",
               &IConsentBridge::LoadAndShowConsentFormIfRequired);
    AddRequest("Show Privacy Options Form", "ShowPrivacyOptionsForm",
               &IConsentBridge::ShowPrivacyOptionsForm);
    AddButton("Are Privacy Options Required", [] {
      NativePopups::Notify(
          Format("Privacy options {0} required.", Plugin().ArePrivacyOptionsRequired() ? "are" : "are not"));
    });
    const auto tell = [] {
      NativePopups::Notify(Format("Ads {0} be requested.", Plugin().CanRequestAds() ? "can" : "can not"));
    };
    AddDualButtons("Can Request Ads", tell, "Reset", [] { Plugin().Reset(); });
  }

 private:
  // Fetched anew at each use, so the lambdas need no capture to reach the plug-in.
  static IConsentBridge& Plugin() { return ConsentBridge::Instance(); }

  // The member pointer lets three requests of the same shape share one button builder. The name is
  // a reference here, but the lambdas capture it by value: first into the button, then into both
  // answers. An answer may thus arrive long after this call has returned. The popup reads, for
  // example, "ShowPrivacyOptionsForm Succeeded."
  void AddRequest(const std::string& label, const std::string& name,
                  void (IConsentBridge::*request)(Engine::Callback<>, ConsentFailure)) {
    AddButton(label, [name, request] {
      (Plugin().*request)(
          [name] { NativePopups::Notify(name + " Succeeded."); },
          [name](const std::string& error) { NativePopups::Notify(name + " failed with error: " + error); });
    });
  }

  static void RemoveProviderPrefs() {
    // Nobody listens to this one: it only stores the no, and the form forgets its answer.
    ConcreteWithdrawableConsentProvider().WithdrawConsent();
    Engine::Preferences::Delete(UmpConsentProvider::DataKey);
  }
};

class ConsentDebugMenu final : public DebugMenuPage {
 public:
  std::string PageTitle() const override { return "Consent"; }

  void OnStart() override {
    // The lambdas below capture this reference, not a local object. They stay valid after OnStart
    // because they refer to the singleton itself.
    ConsentManager& consent = ConsentManager::Instance();
    AddText("Terms Accepted", [&] { return Of(consent.AreTermsAccepted()); });
    AddButton("Accept Terms And Targeted Ads", [&] { consent.AcceptTermsAndTargetedAds(); });
    AddButton("Accept Terms", [&] { consent.AcceptTermsOnly(); });
    AddText("Targeted Ads Enabled", [&] { return Of(consent.Ads().IsConsentGiven()); });
    AddButton("Enable Targeted Ads", [&] { consent.Ads().GiveConsent(); });
    // Decided once, when the page starts. A user in the opt-in group changes the answer through
    // the form, while others get a button that withdraws directly.
    if (consent.IsOptInUser()) {
      AddButton("Show Consent Form", [&] { consent.ShowConsentForm({}, {}); });
    } else {
      AddButton("Disable Targeted Ads", [&] { consent.Ads().WithdrawConsent(); });
    }
    AddText("Country Code", Native::CountryCode);
    AddText("Is in OptIn country", [&] { return Of(consent.IsOptInUser()); });
    AddText("Current provider", [&] {
      const IConsentProvider& provider = consent.Ads();
      // For a reference to a polymorphic class, typeid gives the class of the object behind it, so
      // the row names the concrete provider and not IConsentProvider. The provider is fetched
      // inside the lambda, which lets the row follow a switch to another one.
      return QuillonCore::Utilities::ShortTypeName(typeid(provider));
    });
  }
};

class PersonalizedAdsDebugPage final : public DebugMenuPage {
 public:
  std::string PageTitle() const override { return "Personalized Ads Reminder"; }

  void OnStart() override {
    const auto& reminder = Reminder::PersonalizedAdsReminderManager::Instance();
    // Without the module the page stays empty and only the log tells why. The check has to come
    // before the Info row, whose lambda goes straight to the provider.
    if (!reminder.IsInitialized())
      return Engine::Log::Error("The (PersonalizedAdsReminderManager) module has not yet been initialized");
    AddLongText("Info", [&] { return reminder.Provider()->GetInfo(); });
  }
};

class AttDebugMenu final : public DebugMenuPage {
 public:
  std::string PageTitle() const override { return "ATT"; }

  void OnStart() override {
    // On other platforms the page has a title but no rows.
    if (Native::IsAndroid()) AddText("ATT not supported on Android", "");
  }
};

}  // namespace

void AddConsentDebugPages() {
  using Pages = QuillonCore::DebugSystem::DebugPages;
  Pages::Add<UmpConsentDebugPage>();
  Pages::Add<ConsentDebugMenu>();
  Pages::Add<PersonalizedAdsDebugPage>();
  Pages::Add<AttDebugMenu>();
}

}  // namespace Ads::DebugPages
