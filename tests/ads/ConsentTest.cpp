/*
 * Checks how consent to the terms and to targeted advertisements is asked for, stored, changed and
 * taken over from older records. The tests built on ConsentStage set a country and, where needed,
 * stored records, and only then call Begin, which starts the manager. Questions come up as an
 * AlertPanel, answered by a button or by the back key. Time is played in steps, because the
 * platform may be slow, fail or hang and the player still has to get into the game.
 */
#include <gtest/gtest.h>

#include "ads/consent/ConsentBridge.h"
#include "ads/consent/ConsentManager.h"
#include "ads/consent/ConsentMigrators.h"
#include "ads/consent/ConsentPanelView.h"
#include "ads/consent/ConsentUiUtility.h"
#include "ads/tracking/AttManager.h"
#include "ads/tracking/EditorAttProvider.h"
#include "core/threading/ThreadManager.h"
#include "engine/base/Application.h"
#include "engine/base/Device.h"
#include "engine/input/Pointer.h"
#include "engine/objects/Templates.h"
#include "framework/PreloadedAssets.h"
#include "framework/storage/DataCache.h"
#include "kit/Panels.h"
#include "platform/consent/LocalConsent.h"
#include "platform/popups/AlertPanel.h"
#include "presentation/localization/LocalizationSettings.h"
#include "support/WholeGame.h"

using Ads::ConsentManager;
using Platform::AlertPanel;
using Platform::LocalConsent;
using Quillon::DataCache;

namespace {

// `consent` is bound before the constructor's body runs, so the manager is fetched before the
// country is set and has to look at it later. Begin is separate to leave room for stored records,
// which must be there before BeforeSceneLoad.
struct ConsentStage : Stage {
  explicit ConsentStage(const std::string& country) {
    Engine::Device::Current().country = country;
    Quillon::PreloadedAssets::Load();
    Brisoka::Localization::Core::LocalizationSettings::Load();
    QuillonCore::ThreadManager::InitializeAfterAssembliesLoaded();
  }
  void Begin() {
    ConsentManager::BeforeSceneLoad();
    Frames(3);
  }
  // A failed assertion here leaves only Answer, not the test that called it. Dismissed is no
  // button on the panel but the back key.
  void Answer(AlertPanel::Button button) {
    ASSERT_TRUE(AlertPanel::Newest());
    Play(0.6);  // nobody answers at once
    button == AlertPanel::Button::Dismissed ? Engine::Pointer::InjectBack()
                                            : AlertPanel::Newest()->Press(button);
    Play(0.3);
  }
  ConsentManager& consent = ConsentManager::Instance();
};

}  // namespace

TEST(Consent, AFirstLaunchEndsPlayableInEveryKindOfCountry) {
  using enum AlertPanel::Button;
  // `form` is the answer to the platform's form, empty where none is expected; `answeredAtStart`
  // tells whether the game may go on before the panel is touched. Lower-case `fr` goes the way of
  // US and not of FR. A refusal or dismissal still ends playable, only without consent, as in GB
  // and AT.
  const struct {
    const char *country, *button;
    std::optional<AlertPanel::Button> form;
    bool answeredAtStart, given;
  } cases[] = {{"US", "Play", {}, true, true},         {"fr", "Play", {}, true, true},
               {"CA", "Accept", {}, false, true},      {"BR", "NonRelevantAds", {}, false, false},
               {"FR", "Play", Positive, false, true},  {"GB", "Play", Negative, false, false},
               {"AT", "Play", Dismissed, false, false}};
  for (const auto& one : cases) {
    SCOPED_TRACE(one.country);
    ConsentStage stage(one.country);
    stage.Begin();
    EXPECT_EQ(stage.consent.CanProceedToGameplay(), one.answeredAtStart);
    EXPECT_FALSE(AlertPanel::IsAnyOnScreen());
    auto& panel = Engine::Instantiate<Ads::ConsentPanelView>(Engine::Templates::Get("ConsentPanel"),
                                                             &Kit::AddCanvas(stage.Make()).Object());
    // Ones count OnContinueLoading and tens OnTermsAccepted, so 11 means that each came once.
    int heard = 0;
    panel.OnContinueLoading.Add([&] { ++heard; });
    stage.consent.OnTermsAccepted.Add([&] { heard += 10; });
    stage.Frames(3);
    Finger(stage).Tap(one.button);
    stage.Play(9);  // a slow reader
    if (one.form) {
      // After nine seconds the open form still holds the game: the limit for a platform that
      // doesn't answer, between 6.5 and 7.5 seconds in a test below, doesn't cut off a reader.
      EXPECT_FALSE(stage.consent.CanProceedToGameplay());
      stage.Answer(*one.form);
    }
    EXPECT_EQ(heard, 11);
    EXPECT_FALSE(panel.Object().IsActive());
    EXPECT_TRUE(stage.consent.CanProceedToGameplay());
    EXPECT_EQ(DataCache::GetInt("consent3_terms"), 1);
    EXPECT_EQ(stage.consent.Ads().IsConsentGiven(), one.given);
  }
}

TEST(Consent, AWithdrawalOutlastsTheLaunchAndCanBeUndoneInTheSettings) {
  ConsentStage stage("US");
  // Stored before Begin, these make a player who accepted the terms and then withdrew: playable
  // from the start, but without consent.
  DataCache::SaveInt("consent3_terms", 1);
  DataCache::SaveInt("targeted_ads", 0);
  stage.Begin();
  EXPECT_TRUE(stage.consent.CanProceedToGameplay());
  EXPECT_FALSE(stage.consent.Ads().IsConsentGiven());

  int kept = 0;
  Ads::ConsentUiUtility::PromptForConsentChange(true, nullptr);
  Ads::ConsentUiUtility::PromptForConsentChange(false, [&] { ++kept; });
  stage.Answer(AlertPanel::Button::Positive);
  EXPECT_EQ(DataCache::GetInt("targeted_ads"), 1);
  // A dismissal leaves the stored choice at 1, with a callback or without.
  Ads::ConsentUiUtility::PromptForConsentChange(false, [&] { ++kept; });
  stage.Answer(AlertPanel::Button::Dismissed);
  Ads::ConsentUiUtility::PromptForConsentChange(false, {});
  stage.Answer(AlertPanel::Button::Dismissed);
  EXPECT_EQ(DataCache::GetInt("targeted_ads"), 1);
  Ads::ConsentUiUtility::PromptForConsentChange(false, [&] { ++kept; });
  stage.Answer(AlertPanel::Button::Negative);
  EXPECT_EQ(DataCache::GetInt("targeted_ads"), 0);
  EXPECT_EQ(kept, 2);
}

TEST(Consent, APlatformThatFailsOrHangsDoesNotHoldTheGameUp) {
  for (const bool hangs : {false, true}) {
    ConsentStage stage("DE");
    LocalConsent::Instance().fails = !hangs;
    // Eight seconds is longer than the manager waits: at 6.5 it still holds the game, at 7.5 it
    // has let go. A failure lets go sooner.
    LocalConsent::Instance().seconds = hangs ? 8 : 0;
    stage.Begin();
    stage.consent.AcceptTermsAndTargetedAds();
    stage.Play(6.5);
    EXPECT_EQ(stage.consent.CanProceedToGameplay(), !hangs);
    stage.Play(1);
    EXPECT_TRUE(stage.consent.CanProceedToGameplay());
    // 7.5 seconds have gone by, so the next one passes the eight of the hanging request.
    LocalConsent::Instance().seconds = 0;
    stage.Play(1);
    EXPECT_EQ(AlertPanel::IsAnyOnScreen(), hangs);  // a late answer still brings the form
  }
}

TEST(Consent, ThePrivacyFormIsCoveredByAnErrorOnlyWhenItDoesNotCome) {
  ConsentStage stage("DE");
  stage.Begin();
  int dismissed = 0;
  stage.consent.ShowConsentForm([&] { ++dismissed; }, nullptr);
  // Longer than the limit for a form that doesn't come. One answer then has to clear the screen,
  // which shows that no error was laid over the open form.
  stage.Play(8);
  auto& loadingScreen = stage.Find("QuillonLoadingScreen");
  stage.Answer(AlertPanel::Button::Positive);
  EXPECT_EQ(dismissed, 1);
  EXPECT_FALSE(AlertPanel::IsAnyOnScreen());
  EXPECT_FALSE(loadingScreen.IsActive());
  EXPECT_EQ(stage.consent.Ads().GetConsentStatus(), Ads::ConsentStatus::Obtained);
  for (const auto answer : {AlertPanel::Button::Positive, AlertPanel::Button::Negative}) {
    // Each choice is followed by a dismissal, which has to leave the choice just made as it is.
    for (const auto button : {answer, AlertPanel::Button::Dismissed}) {
      stage.consent.ShowConsentForm(nullptr, nullptr);
      stage.Play(0.3);
      stage.Answer(button);
      EXPECT_EQ(stage.consent.Ads().IsConsentGiven(), answer == AlertPanel::Button::Positive);
    }
  }

  LocalConsent::Instance().seconds = 9;
  LocalConsent::Instance().fails = true;
  std::string error;
  stage.consent.ShowConsentForm(nullptr, [&](const std::string& text) { error = text; });
  // The platform fails only after nine seconds, but an alert is up by 7.5. At 9.5 the error text
  // has come and the loading screen is gone.
  stage.Play(7.5);
  EXPECT_TRUE(AlertPanel::IsAnyOnScreen());
  stage.Play(2);
  EXPECT_NE(error, "");
  EXPECT_FALSE(loadingScreen.IsActive());
}

TEST(Consent, OldRecordsOfAdsAreTakenOver) {
  const char *yes = R"({"ConsentGiven":true})", *no = R"({"ConsentGiven":false})";
  // In the third case the yes of DefaultConsentProvider outweighs the no of ccpa, both are removed
  // and gdpr isn't touched. A gdpr record counts as yes though it isn't JSON, while a ccpa record
  // that can't be parsed counts as not found and stays.
  const struct {
    std::map<std::string, std::string> stored;
    bool found, targeted;
    std::string left;
  } cases[] = {{{}, false, false},
               {{{"gdpr", "x"}}, true, true},
               {{{"ccpa", no}, {"DefaultConsentProvider", yes}, {"gdpr", "x"}}, true, true, "gdpr"},
               {{{"ccpa", ""}}, true, false},
               {{{"ccpa", "{"}}, false, false, "ccpa"}};
  for (const auto& one : cases) {
    SCOPED_TRACE(&one - cases);
    Stage stage;
    for (const auto& [key, text] : one.stored)
      DataCache::SaveString(key, text, false);
    // Starts as the opposite of what is expected, so MigrateData has to write it even when it
    // finds nothing.
    bool targeted = !one.targeted;
    EXPECT_EQ(Ads::V2TargetedAdsMigrator::MigrateData(targeted), one.found);
    EXPECT_EQ(targeted, one.targeted);
    for (const auto& [key, text] : one.stored)
      EXPECT_EQ(DataCache::HasData(key), key == one.left) << key;
  }
}

TEST(Consent, APlayerOfAnOlderVersionGetsPastTheSplashWithoutThePanel) {
  for (const std::string country : {"US", "CA", "DE"}) {
    for (const bool hadAdsRecord : {false, true}) {
      ConsentStage stage(country);
      // The old record of the terms is enough to skip the panel, with or without one for
      // advertisements; DE still brings a form.
      DataCache::SaveString("terms", "x", false);
      if (hadAdsRecord) DataCache::SaveString("gdpr", "x", false);
      stage.Begin();
      stage.Play(0.3);
      if (country == "DE") stage.Answer(AlertPanel::Button::Positive);
      EXPECT_TRUE(stage.consent.AreTermsAccepted() && stage.consent.CanProceedToGameplay())
          << country << hadAdsRecord;
    }
  }
}

TEST(Consent, TheGalleryAsksNobodyAndFollowsNobody) {
  for (const char* country : {"US", "CA", "DE"}) {
    const WholeGame game({.profiles = {std::string(R"({"device": {"country": ")") + country + R"("}})"},
                          .scene = "Gallery/Wheel"});  // who is asked agrees
    EXPECT_FALSE(ConsentManager::Instance().Ads().IsConsentGiven()) << country;
  }
}

TEST(Consent, ASecondRequestTakesThePlaceOfTheFirst) {
  ConsentStage stage("US");
  std::string heard;
  auto& bridge = Ads::ConsentBridge::Instance();
  // The first callback is replaced and never heard. The form is asked for before a frame has
  // passed, and reports after the second request.
  bridge.RequestConsentInfoUpdate([&] { heard += "1"; }, nullptr);
  bridge.RequestConsentInfoUpdate([&] { heard += "2"; }, nullptr);
  bridge.LoadAndShowConsentFormIfRequired([&] { heard += "3"; }, nullptr);
  stage.Frames(5);
  EXPECT_EQ(heard, "23");
}

TEST(Tracking, AndroidNeverAsksAndThePreviewAsksOnce) {
  using enum Ads::AttStatus;
  Stage stage;
  std::vector<Ads::AttStatus> heard;
  int shown = 0;
  const auto ask = [&](Ads::AttManager& manager) {
    manager.OnAttStatusChanged.Add([&](Ads::AttStatus status) { heard.push_back(status); });
    manager.OnAttShown.Add([&] { ++shown; });
    // The listeners have to be in place first: the last manager answers within this call, with no
    // frame played after it.
    manager.TryShowPopup();
  };
  EXPECT_TRUE(Ads::AttManager::Instance().IsAttAnswered());
  ask(Ads::AttManager::Instance());

  Engine::Device::Current().platform = Engine::Device::Platform::Ios;
  Engine::Application::Current().isDevelopmentBuild = true;
  Ads::AttManager first(std::make_unique<Ads::EditorAttProvider>());
  EXPECT_FALSE(first.IsAttAnswered());
  ask(first);
  stage.Frames(2);
  Finger(stage).Tap("Deny");
  Ads::AttManager next(std::make_unique<Ads::EditorAttProvider>());
  ask(next);
  // Disabled comes from Android, Declined from the tap on Deny. The second preview manager shows
  // nothing and reports Accepted.
  EXPECT_EQ(heard, (std::vector{Disabled, Declined, Accepted}));
  EXPECT_EQ(shown, 1);
}
