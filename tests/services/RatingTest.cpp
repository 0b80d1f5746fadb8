/*
 * Covers when the player is asked to rate the game and where each answer leads. The module counts
 * events and remembers answers in saved data, so many steps restart the game or let days pass to
 * show that the memory holds. Low ratings lead to an opinion that goes to the help desk, five
 * stars lead to the store, and both end the asking. The prompt shares the results screen with
 * those for updates and notifications, which must take turns.
 */
#include <gmock/gmock.h>

#include <cstdlib>

#include "ads/AdVisibilityBanManager.h"
#include "engine/base/Device.h"
#include "engine/draw/Screen.h"
#include "framework/storage/DataCache.h"
#include "framework/storage/DataCacheLite.h"
#include "platform/firebase/LocalAnalyticsService.h"
#include "platform/helpdesk/LocalHelpDesk.h"
#include "platform/popups/AlertPanel.h"
#include "services/rating/AppRatingModule.h"
#include "services/rating/AppRatingView.h"
#include "services/rating/RatingTextChecker.h"
#include "support/Photograph.h"
#include "support/WholeGame.h"

namespace {

using namespace Quillon::Modules::Rating;
using Platform::AlertPanel;

AppRatingModule& Rater() {
  return *AppRatingModule::Instance();
}

// Null while the prompt isn't on screen, so it also serves as the test for that.
AppRatingView* ShownView() {
  return Engine::Scenes::Find<AppRatingView>();
}

// Ten events are one short of the prompt, so the next one brings it up. Given as the saved state
// of a game, it is in place before the module loads its data.
void HasPlayedTenLevels() {
  Quillon::DataCacheLite::SaveData(AppRatingModule::DataPrefsKey,
                                   AppRatingModule::StoredData{.EventCount = 10});
}

void PhotographPrompt(WholeGame& game, const std::string& name) {
  Photograph(game, name + "-" + Engine::Device::Current().language, 0.6);
}

TEST(Rating, OnlyWholeWordsSpeakOfAdvertisements) {
  // Punctuation ends a word and capitals don't matter, not even beyond ASCII. "Adventure" and
  // "bad" merely contain the letters of "ad" and must not count.
  for (const char* text :
       {"Too many ADS!", "an ad, again", "zu viel werbung", "PUBLICITÉ", "πολλές διαφημίσεις"})
    EXPECT_TRUE(RatingTextChecker::CheckText(text)) << text;
  for (const char* text : {"", "!!!", "Adventure", "a bad level", "ilanç"})
    EXPECT_FALSE(RatingTextChecker::CheckText(text)) << text;
}

TEST(Rating, UpdateRatingAndPermissionComeOneAResultsScreen) {
  WholeGame game({.profiles = {R"({"standIns": {"Updates": {"version": 2, "downloaded": true}}})"},
                  .level = 3,
                  .saved =
                      [] {
                        // Makes everything due at once: a downloaded update, a rating one event
                        // away and a permission prompt with 7 of its 8 levels done.
                        HasPlayedTenLevels();
                        Quillon::DataCache::SaveInt("notifications_endround_events", 7);
                      },
                  .prompts = true});
  // Plays two seconds beyond the first prompt, so that a second one would have had time to appear
  // before its absence is checked.
  const auto win = [&] {
    game.WinLevel();
    game.PlayUntil([] { return AlertPanel::Newest() || ShownView(); }, 30);
    game.Play(2);
  };
  win();
  EXPECT_TRUE(game.Sees("The new version is installed."));
  EXPECT_FALSE(ShownView());
  game.Tap("OK");
  game.LeaveResults();

  win();
  EXPECT_TRUE(game.Sees("Enjoying Tray Away?"));
  EXPECT_FALSE(AlertPanel::Newest());
  PhotographPrompt(game, "results");
  game.LeaveResults();

  win();
  EXPECT_FALSE(ShownView());
  game.Tap("Allow");
  game.Play(1);
  EXPECT_EQ(Platform::LocalAnalyticsService::Instance().CountEvents("qz_notification_permission_granted"), 1);
}

TEST(Rating, ADoubleTapOnTheStarsLeavesTheOpinionPageOpen) {
  WholeGame game({.level = 12, .saved = HasPlayedTenLevels});
  ASSERT_TRUE(Rater().TryShowAppRatingPopup());
  game.Play(0.5);
  const auto& stars = *ShownView()->oneToFourStarsButton;
  game.finger.Tap(stars);
  // Taps where the stars were, as a quick second touch would. It must neither close the prompt nor
  // act on the page that took their place.
  game.finger.TapOver(stars);
  game.Play(0.5);
  ASSERT_TRUE(ShownView());
  EXPECT_TRUE(ShownView()->secondPartOfPopup->IsActive());
}

TEST(Rating, AsksFromTheEleventhLevelOnlineAndAgainAfterAMonthUntilItGetsFiveStars) {
  WholeGame game({.level = 8});
  // Ten calls are counted and refused. The count survives the restart, so the eleventh would be
  // due, but without a network it is held back until the game is online.
  for (int level = 1; level <= 10; ++level)
    EXPECT_FALSE(Rater().TryShowAppRatingPopup());
  game.Restart();
  Engine::Device::Current().network = Engine::Device::Network::None;
  EXPECT_FALSE(Rater().TryShowAppRatingPopup());
  Engine::Device::Current().network = Engine::Device::Network::Carrier;
  EXPECT_TRUE(Rater().TryShowAppRatingPopup());

  // Banners stay banned for as long as the prompt is open. The ban must go with it, or they would
  // never come back.
  const auto bans = [] { return Ads::AdVisibilityBanManager::BanReasons(Quillon::QZAdType::Banner); };
  EXPECT_THAT(bans(), testing::Contains("AppRatingPopup"));
  game.Play(0.5);
  game.finger.Tap(Engine::Vector2{270, 400});  // on the panel
  game.Play(0.5);
  EXPECT_TRUE(ShownView());
  game.finger.Tap(Engine::Vector2{10, 400});  // beside it
  game.Play(0.5);
  EXPECT_FALSE(ShownView());
  EXPECT_THAT(bans(), testing::Not(testing::Contains("AppRatingPopup")));

  game.Restart();
  // 29.9 days are too few; the missing 0.1 completes the 30.
  game.PassDays(29.9);
  EXPECT_FALSE(Rater().TryShowAppRatingPopup());
  game.PassDays(0.1);
  EXPECT_TRUE(Rater().TryShowAppRatingPopup());
  game.Tap("FiveStars");
  game.Play(0.5);
  EXPECT_TRUE(game.Sees("the store would open")) << "the store's page";
  game.Restart();
  game.PassDays(30);
  EXPECT_FALSE(Rater().TryShowAppRatingPopup());
}

TEST(Rating, AnOpinionGoesToSupportAndEndsTheAsking) {
  std::string complaint;
  // Nine sentences are more than the field can show at once, and the word "ads" in them is what
  // calls for the promotion afterwards. The German opinion is short and has no such word.
  for (int line = 0; line < 9; ++line)
    complaint += "Far too many ads between the levels. ";
  for (const auto& [language, opinion, promotions] :
       {std::tuple<std::string, std::string, int>{"en", complaint, 1}, {"de", "Zu schwer", 0}}) {
    WholeGame game({.profiles = {R"({"device": {"language": ")" + language + R"("}})"},
                    .level = 8,
                    .saved = HasPlayedTenLevels});
    int promoted = 0;
    AppRating::Instance()->PassGamePromotionPopup([&] { ++promoted; });

    AppRating::Instance()->TriggerEvent();
    PhotographPrompt(game, "question");
    game.Tap("OneToFourStars");
    game.Tap("Opinion");
    Engine::Screen::InjectText(opinion);
    game.Frames(2);
    const Engine::Label& text = *ShownView()->giveUsOpinionInputField->label;
    // The end of the text must be visible while typing. For the long complaint this means that its
    // beginning has scrolled out of sight.
    EXPECT_TRUE(Finger::Shows(text, opinion.size()));
    EXPECT_EQ(Finger::Shows(text, 0), opinion != complaint);
    PhotographPrompt(game, "opinion");
    game.Tap("SubmitOpinion");
    // The promotion waits until the prompt has had time to go, so nothing is called in the same
    // moment as the submission.
    EXPECT_EQ(promoted, 0);
    game.Play(0.5);
    EXPECT_EQ(promoted, promotions);
    EXPECT_EQ(Platform::HelpDesk::LocalHelpDesk::Instance().Tickets().at(0).comments.at(0).body, opinion);

    game.Restart();
    game.PassDays(30);
    // A month later the question stays away, while the system's dialog can still be opened by a
    // direct call.
    EXPECT_FALSE(Rater().TryShowFakeAppRating());
    Rater().ShowNativeRatingPopup();
    PhotographPrompt(game, "native");
  }
}

TEST(Rating, AnOldAnswerStillCountsAtTheSecondStart) {
  WholeGame game({.level = 8, .saved = [] { Quillon::DataCache::SaveLong("AppRatingControllerData", 5); }});
  // The first start moves the old answer and removes its key. Only a second start proves that the
  // answer was saved in its new place.
  game.Restart();
  EXPECT_FALSE(Quillon::DataCache::HasData("AppRatingControllerData"));
  EXPECT_FALSE(Rater().TryShowFakeAppRating());
}

TEST(Rating, TheSystemsDialogLeadsOnByItsStars) {
  WholeGame game({.level = 8, .saved = HasPlayedTenLevels});
  // Opens the dialog anew and taps the buttons in order, with a short pause before each so that
  // the next page can appear.
  const auto answer = [&](std::initializer_list<const char*> taps) {
    Rater().ShowNativeRatingPopup();
    for (const char* tap : taps) {
      game.Play(0.4);
      game.Tap(tap);
    }
    game.Play(0.4);
  };
  answer({"Rate", "OK", "Later"});  // without stars it comes again
  EXPECT_FALSE(Rater().Data->RateClicked);
  // Without stars the answer counts as a postponement: the reminder is not due yet, but one day
  // later it is.
  EXPECT_FALSE(Rater().HasReachedReminderDay());
  game.PassDays(1);
  EXPECT_TRUE(Rater().HasReachedReminderDay());

  answer({"Star3", "Rate"});
  EXPECT_TRUE(game.Sees("what we can do better"));
  EXPECT_TRUE(Rater().Data->RateClicked);
  game.Tap("OK");
  // Four stars offer a review in the store, where three ask what could be better.
  answer({"Star4", "Rate", "Write a review"});
  EXPECT_TRUE(game.Sees("the store would open"));
  game.Tap("OK");
  answer({"Never"});
  // Reads the saved data again instead of the module's own copy, so the refusal is known to be
  // stored.
  EXPECT_TRUE(AppRatingModule::LoadData().DontShow);
}

}  // namespace
