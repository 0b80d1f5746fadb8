/*
 * Declares the views on which a new player answers. The base class ties the accept button to full
 * consent, and the two final classes add their texts and, for opt-in countries, a button to
 * refuse. ConsentPanelView listens to OnContinueLoading of both.
 */
#pragma once

#include "engine/base/Callback.h"
#include "engine/objects/Component.h"
#include "engine/ui/Button.h"
#include "presentation/localization/ALocalizedTextBase.h"

namespace Ads {

class IConsentViewComponent {
 public:
  virtual ~IConsentViewComponent() = default;
  Engine::CallbackList<> OnContinueLoading;
};

class AConsentViewComponent : public Engine::Component, public IConsentViewComponent {
 protected:
  using Text = Brisoka::Localization::Components::ALocalizedTextBase;

  // Derived views call this after they have handed the answer to ConsentManager, since loading
  // goes on from here.
  void InvokeUserInteractionEvent() { OnContinueLoading(); }
};

// Its button accepts the terms and personalised advertisements.
class ASingleButtonCountryView : public AConsentViewComponent {
 public:
  Engine::Ref<Engine::Button> acceptButton;

  void OnCreate() override;

 private:
  void AcceptButtonClicked();
};

// Where the player must be able to say no at once.
class OptInCountryView final : public ASingleButtonCountryView {
 public:
  static constexpr const char* DisclaimerKey = "qn_gdpr_consent_opt_in_disclaimer";
  static const char* const DisclaimerFallback;

  Engine::Ref<Text> disclaimerText;
  // Accepts the terms without personalised advertisements.
  Engine::Ref<Engine::Button> nonRelevantAdsButton;

  void OnCreate() override;
  void OnStart() override;

 private:
  void NonRelevantAdsClicked();
};

// Has no button to refuse. It is shown outside OptInCountries, so Europeans see it too and answer
// the form afterwards.
class OptOutCountryView final : public ASingleButtonCountryView {
 public:
  static constexpr const char* PromptKey = "qn_consent_opt_out_prompt";
  static constexpr const char* PromptFallback = "Press 'Play' to start playing \n{0}";
  static constexpr const char* DisclaimerKey = "qn_consent_opt_out_disclaimer";
  static const char* const DisclaimerFallback;

  Engine::Ref<Text> promptText, disclaimerText;

  void OnStart() override;
};

}  // namespace Ads
