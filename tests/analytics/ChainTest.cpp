#include "analytics/Analytics.h"
#include "analytics/Services.h"
#include "analytics/attribution/AppsFlyerConversionData.h"
#include "analytics/facebook/FacebookManager.h"
#include "engine/base/Application.h"
#include "engine/base/Device.h"
#include "engine/storage/Preferences.h"
#include "framework/RemoteConfig.h"
#include "framework/firebase/Firebase.h"
#include "framework/storage/DataCache.h"
#include "platform/ads/LocalMaxSdk.h"
#include "platform/firebase/LocalFirebaseService.h"
#include "platform/popups/AlertPanel.h"

namespace {

using Engine::Preferences;
using Platform::AlertPanel;
using Quillon::Firebase;
using QuillonCore::AppsFlyerConversionData;

constexpr const char* PaidInstall = R"({"standIns": {"Attribution": {"conversionData":
    {"af_status": "Non-organic", "is_first_launch": true, "media_source": "net", "campaign": "Summer-UACATpuzzle", "adset_id": 12, "iscache": false, "af_siteid": null}}}})";

bool GateIsOpen() {
  return Firebase::Core().CanProceedToGameplay();
}

// Which services may work with what they know of the player.
std::string Allowed() {
  // Names are added in a fixed order with a space after each, so the strings compared with the
  // result need that order and the last space.
  std::string names;
  const auto add = [&](const char* name, bool allowed) {
    if (allowed) names += std::string(name) + " ";
  };
  add("analytics", Hosted().collects);
  add("crashes", Crashes().IsCollectionEnabled());
  add("tracking", Social().tracksAdvertiser);
  add("id", Social().collectsAdvertiserId);
  // For ads the requests sent to the SDK are read in order, so the last SetHasUserConsent decides;
  // with none at all, ads count as not allowed.
  bool ads = false;
  for (const std::string& request : Platform::LocalMaxSdk::Instance().Requests()) {
    if (request.starts_with("SetHasUserConsent")) ads = request.ends_with("true");
  }
  add("ads", ads);
  return names;
}

TEST(Chain, NothingIsCollectedBeforeConsentOutsideTheUnitedStates) {
  ServicesAlone game({.profiles = {R"({"device": {"country": "BR"}})"}});
  Analytics::Analytics::Game(Analytics::GameEvent::Start, 0);
  game.Settle();
  EXPECT_TRUE(Hosted().events.empty());
  EXPECT_TRUE(Attribution().events.empty());
  EXPECT_FALSE(Crashes().IsCollectionEnabled() || Social().tracksAdvertiser || Social().collectsAdvertiserId);

  game.Agree();
  EXPECT_EQ(Hosted().LastEvent("qz_attribution").ToString(), R"(qz_attribution(media_source="Organic"))");
  EXPECT_EQ(Attribution().LastEvent("af_login").TextOf("app_instance_id"), "local-analytics-instance");
  EXPECT_TRUE(Crashes().IsCollectionEnabled() && Social().tracksAdvertiser && Social().collectsAdvertiserId);

  Ads::ConsentManager::Instance().Ads().WithdrawConsent();
  EXPECT_FALSE(Crashes().IsCollectionEnabled() || Social().tracksAdvertiser || Social().collectsAdvertiserId);

  game.Relaunch();
  EXPECT_EQ(Hosted().CountEvents("qz_attribution") + Attribution().CountEvents("af_login"), 0);
  EXPECT_FALSE(Social().tracksAdvertiser || Crashes().IsCollectionEnabled());
}

// The second answer is given in the settings.
void AnswerAboutAds(ServicesAlone& game, bool agrees, bool inSettings) {
  // With the Ump form the accept call at the terms is the same for yes and no, and the button
  // pressed on the panel carries the answer. Without it the call itself is the answer. Settle()
  // must come before the button, so that the panel is there to press.
  auto& consent = Ads::ConsentManager::Instance();
  const bool hasForm = consent.Ads().ConsentType() == Ads::ConsentType::Ump;
  if (!inSettings) {
    hasForm || agrees ? consent.AcceptTermsAndTargetedAds() : consent.AcceptTermsOnly();
  } else if (hasForm) {
    consent.ShowConsentForm({}, {});
  } else {
    agrees ? consent.Ads().GiveConsent() : consent.Ads().WithdrawConsent();
  }
  game.Settle();
  if (hasForm)
    AlertPanel::Newest()->Press(agrees ? AlertPanel::Button::Positive : AlertPanel::Button::Negative);
  game.Wait(2);
}

TEST(Chain, EveryServiceHearsAtOnceWhatThePlayerAnswers) {
  constexpr const char *Nothing = "", *Refused = "analytics ", *Agreed = "analytics crashes tracking id ads ";
  // The first answer is given at the terms, later ones in the settings. atTheTerms is what is
  // allowed before any answer, for example everything in the US but nothing in DE.
  const struct {
    const char* country;
    std::vector<bool> answers;
    const char* atTheTerms;
    bool inAnEarlierVersion = false;
  } cases[] = {{"DE", {true, false}, Nothing}, {"DE", {false, true}, Nothing},
               {"DE", {false}, Nothing},       {"GB", {true, false}, Nothing},
               {"BR", {true, false}, Nothing}, {"BR", {false, true}, Nothing},
               {"US", {true, false}, Agreed},  {"JP", {true, false}, "tracking id ads "},
               {"DE", {false}, Nothing, true}};
  const auto profileOf = [](const std::string& country) {
    return R"({"device": {"country": ")" + country +
           R"("}, "records": {"AppDeclinationAndroid": {"Ads": {"DefaultMediation": "Max"}}}})";
  };
  for (const auto& one : cases) {
    SCOPED_TRACE(one.country + testing::PrintToString(one.answers));
    ServicesAlone game({.profiles = {profileOf(one.country)}});
    game.Wait(12);
    EXPECT_EQ(Allowed(), one.atTheTerms);
    for (std::size_t i = 0; i < one.answers.size(); ++i) {
      AnswerAboutAds(game, one.answers[i], i > 0);
      EXPECT_EQ(Allowed(), one.answers[i] ? Agreed : Refused);
    }
    // A refusal has to hold in the US too, where a player who has not answered starts with
    // everything allowed. DE with true, then false must give only analytics in both launches.
    for (const char* next : {one.country, "US"}) {  // the answer travels
      if (one.inAnEarlierVersion) {
        Quillon::DataCache::RemoveData("targeted_ads");
        Quillon::DataCache::SaveString("gdpr", "x", false);  // of a still earlier one
      }
      game.setup.profiles = {profileOf(next)};
      game.Relaunch();
      game.Wait(2);
      EXPECT_EQ(Allowed(), one.answers.back() ? Agreed : Refused) << "the next time in " << next;
    }
    // This must replace an earlier yes: DE with false, then true is refused once back home.
    Ads::ConsentManager::Instance().Ads().WithdrawConsent();  // in the US
    game.setup.profiles = {profileOf(one.country)};
    game.Relaunch();
    game.Wait(2);
    EXPECT_EQ(Allowed(), Refused) << "back home";
  }
}

TEST(Chain, CrashReportsKnowTheInstallationAndTheNetwork) {
  ServicesAlone game({.profiles = {R"({"device": {"network": "None"}})"}});
  game.Wait(30);
  EXPECT_EQ(Crashes().CustomKey("qn-network"), "NotReachable");
  EXPECT_EQ(Firebase::Installations().Id(), "");
  game.Logged("without a network");

  Engine::Device::Current().network = Engine::Device::Network::Carrier;
  Engine::Application::Current().SetFocus(false);
  game.Settle();
  EXPECT_EQ(Crashes().CustomKey("firebase-installation-id"), "local-installation");
  EXPECT_EQ(Crashes().CustomKey("qn-network"), "ReachableViaCarrierDataNetwork");
  EXPECT_EQ(Crashes().CustomKey("qn-focus"), "False");
  EXPECT_EQ(Crashes().UserId(), Engine::Device::Current().uniqueIdentifier);
}

TEST(Chain, GoesOnWhenItsFirstLinksFail) {
  ServicesAlone game(
      {.profiles = {
           R"({"standIns": {"Firebase": {"fails": true}, "Analytics": {"fails": true}, "Facebook": {"fails": true}}})"}});
  game.Allow("The service failed");
  game.Agree();
  Analytics::FacebookManager::Instance().LogAppEventAsync("dropped").Result();
  game.Wait(45);
  EXPECT_TRUE(GateIsOpen());
  EXPECT_EQ(Quillon::RemoteConfig::Instance().Status(), Quillon::RemoteConfigStatus::Fetched);
  // The id is asked for ten times within the 45 seconds, then the placeholders EmptyToken and
  // EmptyId are used.
  EXPECT_EQ(Platform::LocalFirebaseService::Instance().CountRequests("GetInstallationId"), 10);
  EXPECT_EQ(Firebase::Installations().Token(), "EmptyToken");
  EXPECT_EQ(Crashes().CustomKey("firebase-installation-id"), "EmptyId");
  EXPECT_EQ(Social().CountRequests("LogAppEvent"), 0);
  EXPECT_TRUE(game.Logged("Facebook failed to initialize"));
}

TEST(AttributionGate, OpensWithTheCategoryAndAtOnceFromThenOn) {
  ServicesAlone game({.profiles = {PaidInstall}});
  game.Wait(2);
  EXPECT_FALSE(GateIsOpen());
  EXPECT_EQ(Quillon::RemoteConfig::Instance().Status(), Quillon::RemoteConfigStatus::DefaultsSet);
  game.Agree();
  EXPECT_TRUE(GateIsOpen());
  EXPECT_EQ(Hosted().userProperties["ua_cat"], "puzzle");
  EXPECT_EQ(Hosted().LastEvent("qz_attribution").ToString(),
            R"(qz_attribution(media_source="net", campaign="Summer-UACATpuzzle", adset="12"))");

  // An answer that takes 100 seconds cannot have come by the check, so the gate must open from
  // what the first launch stored.
  game.setup.prepare = [] { Attribution().seconds = 100; };
  game.Relaunch();
  EXPECT_TRUE(GateIsOpen());
}

TEST(AttributionGate, WaitsForTheCampaignAgainWhenThePlayerHadLeftAtTheTerms) {
  // Nine seconds is longer than the wait measured after Agree() further down, where the gate is
  // shut at 6 seconds and open at 7. Time at the terms must not count as that wait, or the gate
  // would be open after the relaunch.
  for (const int secondsAtTheTerms : {2, 9}) {
    ServicesAlone game({.profiles = {PaidInstall}});
    game.Wait(secondsAtTheTerms);
    game.Relaunch();
    EXPECT_FALSE(GateIsOpen());
    game.Agree();
    EXPECT_TRUE(GateIsOpen());
    EXPECT_EQ(Hosted().userProperties["ua_cat"], "puzzle");
  }
}

TEST(AttributionGate, WaitsInVainOnlyOnce) {
  const char* blocked = R"({"standIns": {"Attribution": {"silent": true}}})";
  ServicesAlone game({.profiles = {blocked, "offline"}});
  game.Allow("without a network");
  // Offline the gate opens without the terms being accepted. This must not use up the one wait,
  // which the next launch, with a network but a silent attribution service, still has to go
  // through.
  game.Settle();
  EXPECT_TRUE(GateIsOpen());
  game.setup.profiles = {blocked};
  game.Relaunch();
  game.Agree();
  game.Wait(6);
  EXPECT_FALSE(GateIsOpen());
  game.Wait(2);
  EXPECT_TRUE(GateIsOpen());
  game.Relaunch();
  EXPECT_TRUE(GateIsOpen());
}

TEST(AttributionGate, ALateCategoryIsKeptUntilItCouldBeWritten) {
  ServicesAlone game({.profiles = {PaidInstall}, .prepare = [] { Attribution().seconds = 10; }});
  game.Agree();
  // The answer takes 10 seconds, but the gate stops waiting between 6 and 7. Four more seconds
  // make 11, so the answer has come, yet the property is not written during this launch.
  game.Wait(6);
  EXPECT_FALSE(GateIsOpen());
  game.Wait(1);
  EXPECT_TRUE(GateIsOpen());
  game.Wait(4);
  EXPECT_FALSE(Hosted().userProperties.contains("ua_cat"));

  game.Allow("The service failed");
  game.setup.prepare = [] { Hosted().fails = true; };
  game.Relaunch();
  EXPECT_TRUE(GateIsOpen());

  // Attribution is too slow to answer here, so the category can only come from storage. Once it is
  // written, the stored key is removed.
  game.setup.prepare = [] { Attribution().seconds = 100; };
  game.Relaunch();
  EXPECT_EQ(Hosted().userProperties["ua_cat"], "puzzle");
  EXPECT_FALSE(Preferences::Has("appsflyer-rc-campaign"));
}

TEST(AttributionGate, FindsAnAnswerThatCameBeforeItListened) {
  ServicesAlone game({.prepare = [] { Attribution().seconds = 100; }});
  game.Agree();
  // Firebase is slowed by half a second and attribution no longer by 100, so the conversion data
  // can arrive before anyone listens for it.
  game.setup.prepare = [] { Platform::LocalFirebaseService::Instance().seconds = 0.5; };
  game.Relaunch();
  EXPECT_TRUE(GateIsOpen());
  EXPECT_EQ(Hosted().userProperties["ua_cat"], "ORGANIC");
}

TEST(AttributionGate, ReadsTheCategoryFromTheCampaignsName) {
  // The category is what follows UACAT at the start of a part of the name, where a space or a
  // hyphen parts them. "a.b UACATx-UACATy" gives the first match, x; "aUACATb" has no match and
  // gives DEFAULT; a bare UACAT gives an empty category.
  const std::pair<const char*, const char*> cases[] = {{"", "DEFAULT"},
                                                       {"Big Push", "DEFAULT"},
                                                       {"aUACATb", "DEFAULT"},
                                                       {"a.b UACATx-UACATy", "x"},
                                                       {"UACAT", ""}};
  for (const auto& [campaign, category] : cases) {
    // The outer parentheses keep the macro from splitting its arguments at the comma inside the
    // braces.
    EXPECT_EQ((AppsFlyerConversionData{.campaign = campaign, .af_status = "Non-organic"}.ExtractedCampaign()),
              category);
  }
}

TEST(AttributionGate, AnUnknownStatusIsReportedAndStillOpensIt) {
  ServicesAlone game(
      {.prepare = [] { Attribution().conversionData = R"({"af_status": "Odd", "is_first_launch": true})"; }});
  game.Agree();
  EXPECT_TRUE(game.Logged("af_status of `Odd`"));
  EXPECT_EQ(Hosted().userProperties["ua_cat"], "DEFAULT");
}

}  // namespace
