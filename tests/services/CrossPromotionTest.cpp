/*
 * Plays the promotion of other games inside a whole simulated game: which games a fetch of remote
 * values picks and in what order, the mini store reached from the settings, and the strip inside
 * the settings. The list of games lives in the CrossPromo singleton, so a test builds its
 * WholeGame first and may then swap the list through Promote. The panels are judged by what a
 * player sees and by how often an analytics event was reported. Their animations run on game time,
 * hence the Play calls before the checks.
 */
#include <gmock/gmock.h>

#include "engine/draw/Screen.h"
#include "engine/objects/Templates.h"
#include "framework/RemoteConfig.h"
#include "framework/apps/PackageManager.h"
#include "platform/bridge/LocalBridge.h"
#include "services/crosspromotion/CrossPromo.h"
#include "services/crosspromotion/ministore/UiMiniStoreIconsPanel.h"
#include "services/crosspromotion/ministore/UiMiniStoreIconsPanelFactory.h"
#include "services/crosspromotion/ministore/UiMiniStoreIconsPanelLayout.h"
#include "services/crosspromotion/strip/UiMoreGamesIconsPanel.h"
#include "services/crosspromotion/strip/UiMoreGamesIconsPanelFactory.h"
#include "support/InSettings.h"
#include "support/Observed.h"
#include "support/RemoteValues.h"

namespace {

using namespace Quillon::CrossPromotion;
using testing::ElementsAre;

constexpr const char* KoiIsInstalled =
    R"({"standIns": {"Bridge": {"installedApps": ["com.trayaway.koiloops"]}}})";

std::vector<std::string> PromotedNames() {
  std::vector<std::string> names;
  for (const auto& entry : CrossPromo::Instance()->Entries())
    names.push_back(entry->AppName);
  return names;
}

// Hands out a list of any length, with the ids game0, game1 and so on and one shared name; a count
// of 0 gives an empty list. The list stays open to changes so that a test can slip in malformed
// entries.
struct InventedGames final : IResourceProvider {
  explicit InventedGames(int count) {
    for (int i = 0; i < count; ++i)
      games.push_back(
          std::make_shared<GameEntry>(GameEntry{.Id = "game" + std::to_string(i), .AppName = "Game"}));
  }
  const GameEntries& Entries() const override { return games; }
  GameEntries games;
};

// Initialize also works on a singleton that is already in use, so one running game can go through
// several lists.
void Promote(int count) {
  CrossPromo::Instance()->Initialize(std::make_shared<InventedGames>(count),
                                     std::make_shared<AsIsSortingProvider>());
}

TEST(CrossPromotion, EveryFetchChoosesAndOrdersTheGamesAndInstalledOnesComeLast) {
  WholeGame game({.profiles = {KoiIsInstalled}, .scene = "Hello"});
  auto& remote = Quillon::RemoteConfig::Instance();
  game.PlayUntil([&] { return remote.IsReady(); });
  EXPECT_EQ(PromotedNames().size(), 6u);
  EXPECT_EQ(PromotedNames().back(), "Koi Loops");
  EXPECT_TRUE(RemoteConfigResourceProvider(remote).Entries().at(5)->Icon);
  // Takes four steps through the list of six, which is further than the list of three after the
  // fetch is long. NextEntry has to cope with that and still return an entry of the new list.
  for (int i = 0; i < 4; ++i)
    CrossPromo::Instance()->NextEntry();

  // The object both selects and orders. Comet Golf is turned off, "unknown" matches no game, and
  // the other three keep the order of their keys, except that Koi Loops moves from first to last
  // because it is installed.
  FetchRemoteValues(
      {{"cp_sorting_provider", R"({"com.trayaway.koiloops": true, "com.trayaway.molewords": true,
      "unknown": true, "com.trayaway.cometgolf": false, "com.trayaway.hexahive": true})"},
       {"CPv2", R"({"Entries": [{"Id": "a", "IconName": "a"}]})"}});
  EXPECT_THAT(PromotedNames(), ElementsAre("Mole Words", "Hexa Hive", "Koi Loops"));
  EXPECT_EQ(CrossPromo::Instance()->NextEntry()->AppName, "Hexa Hive");
  // CPv2 now holds just the entry "a", and the constructor itself throws. The names checked above
  // show that the promoted games survive such a value.
  EXPECT_THROW(RemoteConfigResourceProvider{remote}, CrossPromoException);

  // The list becomes null, an entry without an id, the game's own id and game0. Sorting must drop
  // the first three without failing on the null, which leaves the last element.
  InventedGames odd(1);
  odd.games.insert(odd.games.begin(), {nullptr, std::make_shared<GameEntry>(),
                                       std::make_shared<GameEntry>(GameEntry{.Id = "com.trayaway.game"})});
  EXPECT_THAT(InstalledAppsSortingProvider().Sort(odd.games), ElementsAre(odd.games.back()));
}

TEST(CrossPromotion, TheMiniStoreTakesThePlaceOfTheSettingsAndReportsWhatWasDone) {
  WholeGame game({.profiles = {KoiIsInstalled}, .level = 5});
  TapInSettings(game, "MoreGames");
  game.Play(2);
  EXPECT_FALSE(game.Sees("Contact us"));
  EXPECT_EQ(TimesReported("qz_cp_store_app_impression"), 6);
  game.Back();
  game.Play(1);
  EXPECT_EQ(TimesReported("qz_cp_store_show_no_action"), 1);

  EXPECT_TRUE(game.finger.CanTap("CloseSettings"));
  TapInSettings(game, "MoreGames");
  game.Play(2);
  const auto& buttons = game.Find<UiMiniStoreIconsPanelFactory>().Buttons();
  // The last button belongs to the installed game, so the tap ends in a launchApp request and not
  // in a click event.
  game.finger.Tap(*buttons.back()->button);
  EXPECT_EQ(Platform::LocalBridge::Instance()
                .Requests(Quillon::PackageManager::NativePackageManagerClassName, "launchApp")
                .size(),
            1u);
  EXPECT_EQ(TimesReported("qz_cp_store_app_click"), 0);
  buttons.front()->button->Click();
  UiMiniStoreIconsPanel::Instance()->ClosePanel();
  game.Play(1);
  EXPECT_EQ(TimesReported("qz_cp_store_app_click"), 1);
  EXPECT_EQ(TimesReported("qz_cp_store_show"), 2);
  // Still 1, from the first visit that ended with Back; the second visit had an action.
  EXPECT_EQ(TimesReported("qz_cp_store_show_no_action"), 1);
}

TEST(CrossPromotion, WithoutGamesTheRowLeadsNowhere) {
  WholeGame game({.level = 5});
  Promote(0);
  TapInSettings(game, "MoreGames");
  game.Play(1);
  EXPECT_TRUE(game.Sees("Contact us"));
}

TEST(CrossPromotion, TheMiniStoreFitsItsGamesToTheScreen) {
  struct Case {
    int width, height, games;
    bool expands;
    int inSight;
  };
  WholeGame game({.scene = "Hello"});
  // Read as width, height, games, expands, games in sight. Upright, 8 games show 6; across, 12
  // games show 9 until expanded, or all 12 where expanding is off.
  for (const Case& c : {Case{540, 960, 8, false, 6}, Case{960, 540, 1, false, 1}, Case{960, 540, 12, true, 9},
                        Case{960, 540, 12, false, 12}}) {
    Engine::Screen::Resize(c.width, c.height);
    Promote(c.games);
    auto& store = Engine::Instantiate<UiMiniStoreIconsPanel>(Engine::Templates::Get("MiniStore"));
    auto& factory = store.Need<UiMiniStoreIconsPanelFactory>();
    auto& layout = store.Need<UiMiniStoreIconsPanelLayout>();
    // Set before the first frame is played and before the panel opens, so that the layout is built
    // with it.
    factory.useExpandMethod = c.expands;
    game.Play(0.3);
    store.OpenPanel();
    game.Play(3);
    // Counts the buttons that have grown to full size. It means something only after enough game
    // time for the opening animation.
    const auto grown = [&] {
      return std::ranges::count_if(factory.Buttons(),
                                   [](const auto& button) { return button->Object().LocalScale().x == 1; });
    };
    EXPECT_EQ(grown(), c.inSight) << c.games;
    EXPECT_TRUE(layout.container->Contains(Finger::MiddleOf(*factory.Buttons().front()->button))) << c.games;
    EXPECT_EQ(layout.contentLandscape->Object().IsActive(), c.inSight == 12);
    if (c.expands) {
      game.Tap("Expand");
      game.Play(1);
      EXPECT_EQ(grown(), 12);
      EXPECT_TRUE(layout.content->Contains(Finger::MiddleOf(*factory.Buttons().back()->button)));
    }
    // Removes the store at once, so that the next case doesn't meet two of them.
    Engine::DestroyNow(&store.Object());
  }
}

TEST(CrossPromotion, TheOpenMiniStoreKeepsItsCloseButtonInAnotherWindow) {
  WholeGame game({.profiles = {R"({"screen": {"width": 1920, "height": 1080}})"}, .scene = "Hello"});
  Promote(6);
  auto& store = Engine::Instantiate<UiMiniStoreIconsPanel>(Engine::Templates::Get("MiniStore"));
  game.Play(0.3);
  store.OpenPanel();
  game.Play(2);
  // Goes from a wide to an upright window while the store is open. The close button must still be
  // within reach of a tap afterwards.
  Engine::Screen::Resize(540, 960);
  game.Play(1);
  game.Tap("CloseMoreGames");
  EXPECT_FALSE(store.IsOpened());
}

TEST(CrossPromotion, TheStripReportsEachOpeningOnceAndLeadsToTheMiniStore) {
  WholeGame game({.profiles = {"games-strip"}, .level = 5});
  game.Tap("SettingsButton");
  game.Play(3);
  EXPECT_EQ(TimesReported("qz_cp_impression"), 6);
  auto& strip = game.Find<UiMoreGamesIconsPanel>();
  const auto& buttons = strip.Need<UiMoreGamesIconsPanelFactory>().Buttons();
  // Four and a half buttons fit the strip's width, so the half one at the edge hints that there is
  // more to scroll to.
  EXPECT_NEAR(strip.Need<UiMoreGamesIconsPanelFactory>().scrollView->Box().Width() /
                  buttons.at(0)->Need<Engine::Rectangle>().Width(),
              4.5, 0.1);
  // Everything from here on counts together: hiding and showing a button, a second visit to the
  // settings, and OpenPanel on a strip that is already open. A total of 5 leaves no room for a
  // second full round.
  const int before = TimesReported("qz_cp_impression");
  buttons[5]->Hide();
  buttons[5]->Show();
  game.Tap("CloseSettings");
  game.Tap("SettingsButton");
  game.Play(3);
  strip.OpenPanel();
  EXPECT_EQ(TimesReported("qz_cp_impression") - before, 5);
  game.finger.Tap(*buttons[0]->button);
  EXPECT_TRUE(UiMiniStoreIconsPanel::Instance()->IsOpened());
}

}  // namespace
