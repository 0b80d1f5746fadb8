#include <gmock/gmock.h>

#include "engine/draw/Clipboard.h"
#include "platform/firebase/LocalAnalyticsService.h"
#include "platform/sharing/LocalShareSheet.h"
#include "services/sharing/NativeSharing.h"
#include "services/sharing/ShareManager.h"
#include "support/InSettings.h"
#include "support/WholeGame.h"

namespace {

using namespace Quillon::Modules::Sharing;
using Platform::LocalShareSheet;
using testing::ElementsAre;

TEST(Sharing, TheSettingsShareAMessageWithTheGamesLink) {
  WholeGame game(
      {.profiles = {R"({"remote": {"SharingConfig": {"AppLink": "https://example.com/tray-away"}}})"},
       .level = 5});
  TapInSettings(game, "Share");
  game.Tap("Copy");
  EXPECT_THAT(Engine::Clipboard::Text(), testing::EndsWith("\n\nhttps://example.com/tray-away"));
  const Platform::ShareRequest& shared = LocalShareSheet::Instance().shares.at(0);
  EXPECT_EQ(shared.subject, "A puzzle for you");
  EXPECT_TRUE(shared.image);
  EXPECT_EQ(Platform::LocalAnalyticsService::Instance().LastEvent("qz_share_start").TextOf("origin"),
            "settings");
}

TEST(Sharing, GoesThroughTheInstalledMessengersOfTheCountryAndEndsAtTheSheet) {
  WholeGame game({.profiles = {R"({"device": {"country": "IN"},
      "standIns": {"Bridge": {"installedApps": ["com.whatsapp", "com.facebook.orca"]}}})"},
                  .level = 5});
  ShareManager::Instance().ApplyRemoteConfig("{}");
  int started = 0;
  ShareManager::Instance().Share([&] { ++started; }, {.message = "Look"});
  // Each refusal ends one attempt and brings up the next. Three cancels use up both messengers and
  // the sheet, and the list below holds exactly three entries, so no fourth attempt follows.
  for (int refused = 0; refused < 3; ++refused) {
    game.Play(0.4);
    game.Tap("Cancel");
  }
  game.Play(0.4);
  std::vector<std::string> tries;
  for (const auto& share : LocalShareSheet::Instance().shares)
    tries.push_back(share.target + "|" + share.title + "|" + share.imageName + "|" + share.text);
  // The caller's "Look" goes only to the first messenger. The second gets another text and no
  // picture, and the sheet, whose target is empty, gets that text with the picture.
  EXPECT_THAT(tries,
              ElementsAre("com.whatsapp||Image.png|Look", "com.facebook.orca|||Please check this app: ",
                          "|Share via|Image.png|Please check this app: "));
  EXPECT_EQ(started, 1);
}

TEST(Sharing, OnIosTheSheetGetsTheTextAndThePicture) {
  WholeGame game({.profiles = {R"({"device": {"platform": "Ios"}})"}, .level = 5});
  TapInSettings(game, "Share");
  game.Tap("Copy");
  EXPECT_THAT(Engine::Clipboard::Text(), testing::EndsWith("Tray Away!"));
  EXPECT_TRUE(LocalShareSheet::Instance().shares.at(0).image);
  // On iOS this pointer is empty, so callers have to test it before use, while Messenger exists
  // but refuses a picture.
  EXPECT_FALSE(NativeSharing::Facebook());
  EXPECT_THROW(NativeSharing::Messenger()->ShareImage("board.png"), Engine::NotSupportedError);
}

TEST(Sharing, TheSheetsAppsFollowTheLanguage) {
  // A key need only be part of the language's name: "Chin" serves "ChineseSimplified". "English"
  // matches none and falls back to "Default", not to the entry without a language.
  const SharingConfig config{.CountryConfigs = {{"Default", {"a"}}, {std::nullopt, {"b"}}, {"Chin", {"c"}}}};
  EXPECT_THAT(config.GetPriorityList("ChineseSimplified"), ElementsAre("c"));
  EXPECT_THAT(config.GetPriorityList("English"), ElementsAre("a"));
  EXPECT_THAT(SharingConfig().GetPriorityList("English"), testing::IsEmpty());
}

TEST(Sharing, EachPostHearsOfItsOwnEnd) {
  Stage stage;
  NativeSharing::SetInstance(NativeSharingFactory::CreateImplementation());
  std::string heard;
  // The answer is copied into the callbacks, so each writes the name of its own post. Were the
  // second cancel to reach the first post, "Copy:no" would be heard.
  for (const std::string answer : {"Copy", "Cancel"}) {
    NativeSharing::Facebook()->ShareLink(
        "https://example.com", {.OnSuccess = [&, answer](const std::string&) { heard += answer + ":ok "; },
                                .OnCancel = [&, answer] { heard += answer + ":no "; }});
    stage.Play(1);
    Finger(stage).Tap(answer);
  }
  EXPECT_EQ(heard, "Copy:ok Cancel:no ");

  NativeSharing::Messenger()->ShareImage("board.png", "");
  EXPECT_EQ(LocalShareSheet::Instance().shares.back().text, "board.png");
  EXPECT_THROW(NativeSharing::WhatsApp()->ShareImage("board.png"), Engine::NotSupportedError);
}

}  // namespace
