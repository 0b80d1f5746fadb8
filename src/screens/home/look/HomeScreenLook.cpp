/*
 * Builds the home screen's template: a sky at the back, a row of pages above it, then the bars and
 * a blocker. The top bar and the tabs are made before the pages are filled, because the pages hang
 * badges on the tabs and store themselves there. The lives page also comes before the community
 * page, which is linked to its bank. The sky takes its colours from the level's theme picture and
 * its height and vertical place from the land on the home page.
 */
#include <fmt/format.h>

#include <utility>

#include "engine/objects/Templates.h"
#include "engine/ui/Mask.h"
#include "engine/ui/SafeArea.h"
#include "framework/AppDeclinationManager.h"
#include "kit/Blocker.h"
#include "kit/Kit.h"
#include "metagame/config/GameFeatures.h"
#include "presentation/common/SafeArea.h"
#include "screens/community/CommunityBadgeController.h"
#include "screens/community/CommunityViewController.h"
#include "screens/community/look/CommunityPageLook.h"
#include "screens/flights/RewardsTargetAnimation.h"
#include "screens/flights/look/Targets.h"
#include "screens/holidays/look/HolidayLook.h"
#include "screens/home/ButtonScreenManager.h"
#include "screens/home/FooterController.h"
#include "screens/home/HomeScreenPanel.h"
#include "screens/home/TopHudPanel.h"
#include "screens/home/look/HomeLook.h"
#include "screens/home/look/SharedPieces.h"
#include "screens/lives/LivesBankButton.h"
#include "screens/lives/look/LivesBankLook.h"
#include "store/shop/StorePopup.h"
#include "store/shop/look/StoreLook.h"

namespace Screens::Look {

using namespace Engine;
using namespace Kit;

namespace {

// Leads over to the dusk at the horizon. Below it come the land's own colours, which shine through the land
// while the page fades. One gradient for all of it would show in stripes.
constexpr const char* SkyDrawing = R"(<svg width='1080' height='1920'>
  <linearGradient id='high' gradientUnits='userSpaceOnUse' x1='0' y1='0' x2='0' y2='576'>
    <stop offset='0' stop-color='#{0:06x}'/><stop offset='0.5' stop-color='#{1:06x}'/>
    <stop offset='1' stop-color='#{2:06x}'/>
  </linearGradient>
  <linearGradient id='low' gradientUnits='userSpaceOnUse' x1='0' y1='576' x2='0' y2='1056'>
    <stop offset='0' stop-color='#{2:06x}'/><stop offset='0.6' stop-color='#f58c88'/>
    <stop offset='1' stop-color='#ffcf8a'/>
  </linearGradient>
  <linearGradient id='land' gradientUnits='userSpaceOnUse' x1='0' y1='1056' x2='0' y2='1574'>
    <stop offset='0' stop-color='#ffcf8a'/><stop offset='0.2' stop-color='#5f4c9c'/>
    <stop offset='0.55' stop-color='#2e5c8a'/><stop offset='1' stop-color='#1b2559'/>
  </linearGradient>
  <rect x='-9' y='-9' width='1098' height='1938' fill='url(#land)'/>
  <rect x='-9' y='-9' width='1098' height='1065' fill='url(#low)'/>
  <rect x='-9' y='-9' width='1098' height='585' fill='url(#high)'/>
</svg>)";

// The sky of the next level, above the land of the home's world.
class NextLevelSky final : public Picture {
 public:
  // Set by AddHomePage. Draw reads its bounds as soon as the theme has an image.
  Ref<Rectangle> land;

  void Draw(const Brush& brush) override {
    if (!image) return Picture::Draw(brush);
    // The sky is drawn anew only when the theme's image is another one than last time; other
    // frames reuse it.
    if (std::exchange(_read, image) != image) {
      // Squeezes the image into one column of 32 colours and takes rows 0, 2 and 4, all from its
      // upper sixth. The shift drops the alpha byte: 0x3a4f9cff becomes 3a4f9c. The drawing pads
      // to six digits, so that a dark colour like 0x00204a stays a valid one.
      const auto rows = image.Draw(1, 32).rgba;
      _sky = Image::FromSvg(fmt::format(SkyDrawing, rows[0] >> 8, rows[2] >> 8, rows[4] >> 8));
    }
    // Left edge and width come from this widget, top and height from the land, so the sky keeps to
    // the land's horizon. World heights count upwards and the painter's downwards: on a target
    // 1920 high, a land whose top is at 1800 gives 120.
    const Quad place = brush.ToQuad(Box().Area());
    const Rect world = land->WorldBounds();
    brush.painter.Draw(
        _sky, Quad::Of({place.corner.x, brush.targetHeight - world.Max().y, place.right.x, world.height}),
        ShownColor(brush));
  }

 private:
  Image _read, _sky;
};

// Asks the row of pages for the size of the screen.
class WholePage final : public Widget {
 public:
  Ref<Rectangle> screen;
  // In a scroll view of 1080 x 2340 this wishes for 1080 across and 2340 down. The row controls
  // both sizes of its children, so a page follows when the window changes.
  LayoutWish Wish(Axis axis) const override {
    const float size = Along(screen->Size(), axis);
    return {size, size, 0};
  }
};

// Needs the content of `pages` to exist already. The size of 1080 x 1920 is only a start until the
// row lays the page out.
Canvas& AddPage(ScrollView& pages, const char* name) {
  auto& page = AddWidget<WholePage>(*pages.content, name, Place::Center({1080, 1920}));
  page.screen = pages.Box();
  return AddCanvas(page.Object());
}

// Clear of the notches above and below, and of the footer advertisement.
SceneObject& AddRoomAboveBanner(Parent parent) {
  SceneObject& safe = AddWidget<Rectangle>(parent, "Safe", Place::Fill()).Object();
  safe.Add<Presentation::SafeArea>().compensateForFooter = true;
  return safe;
}

// What the top bar and the tabs leave free of a page.
Rectangle& AddPageContent(Canvas& page) {
  return AddWidget<Rectangle>(AddRoomAboveBanner(page), "Content",
                              Place::Fill(0, FooterHeight, 0, TopBarHeight));
}

Canvas& AddLivesPage(ScrollView& pages, FooterController& footer) {
  Canvas& page = AddPage(pages, "LivesPage");
  AddHeartGardenWorld(page);
  auto& bank = AddLivesBankPage(AddPageContent(page));
  Toggle& tab = *footer.tabs[FooterController::LivesPage].toggle;
  bank.livesBadgeController = AddTabBadge(tab);
  // AddFriendsPage reads this, so the lives page has to be built first.
  footer.livesBankController = bank;
  footer.livesButton = tab.Add<LivesBankButton>();
  footer.livesButton->challengeController = bank;
  return page;
}

// After the lives bank, which takes what the community sends.
Canvas& AddFriendsPage(ScrollView& pages, HomeScreenPanel& home) {
  FooterController& footer = *home.footerController;
  Canvas& page = AddPage(pages, "CommunityPage");
  AddVillageWorld(page);
  auto& view =
      AddCommunityPage(AddPageContent(page), home.topHudPanel->Need<Rectangle>(), footer.Need<Rectangle>());
  view.badgeController = AddTabBadge(*footer.tabs[FooterController::CommunityPage].toggle);
  // Bank and request system each hold the other, so both links are set here, where both exist.
  view.requestSystem->livesBank = footer.livesBankController;
  footer.livesBankController->requestSystem = view.requestSystem;
  footer.communityView = view;
  return page;
}

Canvas& AddStorePage(ScrollView& pages, FooterController& footer) {
  Canvas& page = AddPage(pages, "StorePage");
  // Without the bottom navigation the page stays empty but keeps its place in the row; storePopup
  // is then left unset.
  if (!Metagame::GameFeatures::BottomNavigationEnabled()) return page;
  // The stall hangs on the page itself and not on its content, so it is told what the bars cover:
  // 176 above and 190 below.
  footer.storePopup = Store::Look::AddStall(page, TopBarHeight + 16, FooterHeight);
  footer.storePopup->isMenuStore = true;
  return page;
}

// Only in a game that has a leaderboard: elsewhere it would open nothing.
void AddLeaderBoardButton(Rectangle& content) {
  const auto* app = Quillon::AppDeclinationManager::AppDeclination();
  // No declination counts the same as one without leaderboards.
  if (!app || !app->LeaderboardsEnabled) return;
  auto& button = Instantiate<Rectangle>(Templates::Get("LeaderBoardButton"), &content.Object());
  button.Put(Place::At({1, 0}, button.Size(), {-220, 350}));
}

// In the sky, where the results have the chests too: on either side of the castle's flag. The castle grows
// with the window's width, and they make room for its towers.
class ChestRow final : public Widget {
 public:
  Ref<HorizontalLayout> chests;

  // A width of 1080 gives a gap of 120, 1500 gives 540, and from 2020 on it stays at 1060.
  void Arrange(Axis) override { chests->spacing = std::clamp(Box().Width() - 960, 120.f, 1060.f); }
};

Canvas& AddHomePage(ScrollView& pages, HomeScreenPanel& home) {
  Canvas& page = AddPage(pages, "HomePage");
  // In a wide window the castle stands between the weekly banner and the level's number.
  Picture& world = AddDuskWorld(page, 1.5f, 0.32f, "#land");
  // The background must already be a NextLevelSky, which BuildHomeScreen sees to before it adds
  // the pages.
  home.themedBackground->Need<NextLevelSky>().land = world.Box();
  AddHolidaySpot(world, HolidaySpot::HomeBackground);
  AddHolidaySpot(page, HolidaySpot::HomeAboveAllBeforePlay);
  Rectangle& content = AddPageContent(page);
  home.homeButtonScreenManager = AddButtonColumns(content);
  auto& chests = home.homeButtonScreenManager->abovePlayButtonParent->Need<HorizontalLayout>();
  // AddButtonColumns puts this row above the play button; here it moves up to hang from the upper
  // edge.
  chests.Box().Put(Place::At({0.5f, 1}, {620, 180}, {0, -294}));
  page.Add<ChestRow>().chests = chests;
  AddLeaderBoardButton(content);
  home.rewardsEarnedSpawn =
      AddWidget<Rectangle>(content, "RewardsSpawn", Place::Center({}, {0, -60})).Object();
  home.rewardsTargetAnimation = AddRewardsTarget(content, Place::At({0.5f, 0}, {}, {0, 560}));
  return page;
}

void AddPages(ScrollView& pages, HomeScreenPanel& home) {
  pages.horizontal = true;
  pages.vertical = pages.elastic = false;
  pages.turnsPages = true;
  auto& row = pages.AddContent().Need<HorizontalLayout>();
  // Lets the row apply what WholePage wishes for.
  row.controlWidth = row.controlHeight = true;

  auto& tabs = home.footerController->tabs;
  home.footerController->scrollSnap = pages;
  // The order of these calls is the order of the pages in the row, whereas the index only says
  // which tab gets the page.
  tabs[FooterController::StorePage].page = AddStorePage(pages, *home.footerController);
  tabs[FooterController::LivesPage].page = AddLivesPage(pages, *home.footerController);
  tabs[FooterController::HomePage].page = AddHomePage(pages, home);
  tabs[FooterController::CommunityPage].page = AddFriendsPage(pages, home);
}

}  // namespace

void BuildHomeScreen(SceneObject& root) {
  AddCanvas(root, CanvasOrder::Home);
  root.Add<Group>();
  auto& home = root.Add<HomeScreenPanel>();
  home.openAnimation = home.closeAnimation = HomeScreenPanel::AnimationType::Fade;
  home.startDisabled = home.disableParentCanvas = home.unscaledTime = true;
  home.boostersAndPowerUpsItemIds = FlyingItemIds();

  auto& screen = AddWidget<Mask>(root, "Container", Place::Fill());
  home.container = screen.Object();
  home.themedBackground = AddWidget<NextLevelSky>(screen, "LevelTheme", Place::Fill());
  home.themedBackgroundAspectRatioFitter = home.themedBackground->Add<AspectFitter>();

  auto& pages = AddWidget<ScrollView>(screen, "Pages", Place::Fill());
  auto& sides = AddWidget<SafeArea>(screen, "Bars", Place::Fill());
  // Keeps clear of the left and right only. Top and bottom are left to the safe area inside, or
  // they would be taken off twice.
  sides.top = sides.bottom = false;
  SceneObject& bars = AddRoomAboveBanner(sides);
  home.footerController = AddTabBar(bars);
  home.topHudPanel = AddTopBar(bars);
  // The scroll view was added before the bars, so that they lie above it, but it is filled only
  // now: its pages need the footer and the top bar.
  AddPages(pages, home);

  Picture& blocker = AddBlocker(screen);
  // Added last to cover pages and bars, and off until an animation needs it.
  blocker.Object().SetActive(false);
  home.blockerForAnimations = blocker.Object();
}

}  // namespace Screens::Look
