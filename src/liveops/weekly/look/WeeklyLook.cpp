/*
 * Builds the weekly challenge's controller with its week loader, its notch prefab and its three
 * panels: the opening popup, the main screen with the ladder, and the popup for the end. The
 * builders of the first two store the laid-out parts in the fields of their view, and share
 * AddWeeklyScene and AddWeeklyTitle, whose pictures start disabled and wait for the theme's own.
 * The controller component must exist first, as the panels are attached to it.
 */
#include "liveops/weekly/look/WeeklyLook.h"

#include "engine/ui/Mask.h"
#include "liveops/look/DevMenuLook.h"
#include "liveops/look/EventPanels.h"
#include "liveops/look/NotchLook.h"
#include "liveops/look/SoftPicture.h"
#include "liveops/weekly/WeeklyChallengeDevMenu.h"
#include "liveops/weekly/WeeklyChallengeProgressNotch.h"
#include "liveops/weekly/WeeklyChallengeViewActivator.h"
#include "liveops/weekly/WeeklyChallengeViewEnded.h"
#include "liveops/weekly/WeeklyChallengeViewMain.h"
#include "presentation/common/SafeArea.h"

namespace LiveOps::Look {

using namespace Engine;
using namespace Kit;

namespace {

// A theme's large picture. Its scene is the 1080 x 540 that begin 160 below its top; the rest is for wide
// screens and notches, and fades into the night.
constexpr Vector2 WeeklyPictureSize{1440, 1100};
// AddWeeklyBoard uses the height as its top margin, so the board begins where the scene ends; of
// the picture's 1100, the 400 below 160 + 540 lie behind it.
constexpr float WeeklySceneTop = 160, WeeklySceneHeight = 540;
constexpr Color WeeklyNight = Color::Hex(0x12204a);
constexpr const char* WeeklyTitleKey = "lwk_weekly_challenge_title";

// The scene lies along the top of the parent.
Picture& AddWeeklyScene(Parent parent, float scale) {
  // Raised by the 160 above the scene, so that the scene's first row meets the parent's top edge.
  // At scale 0.76 the picture is about 1094 x 836 and the shift 121.6.
  Picture& picture = AddSoftPicture(
      parent, "", Place::At({0.5f, 1}, WeeklyPictureSize * scale, {0, WeeklySceneTop * scale}), 170 * scale);
  // Whoever sets the theme's picture must also enable it, as WeeklySlots::ShowSprite does.
  picture.SetEnabled(false);
  float seconds = 3;
  for (const Vector2 at : {Vector2{-370, 300}, Vector2{-220, 200}, Vector2{-250, 340}, Vector2{170, 90},
                           Vector2{290, 240}, Vector2{390, 320}}) {
    Picture& firefly =
        AddIcon(parent, "sparkle", Place::At({0.5f, 1}, {30, 30}, Vector2{at.x, -at.y} * scale));
    firefly.color = Color::Hex(0xfff2a0);
    // The time grows before each use, from 3.9 to 8.4 seconds, so no two fireflies drift in step.
    Drift(firefly, {at.x / 16, 22}, seconds += 0.9f).swell = 0.3f;
  }
  return picture;
}

// The theme's own ribbon, across the panel's top edge.
struct WeeklyTitle {
  Picture& banner;
  Brisoka::Localization::Components::LocalizedTextMeshPro& text;
};
WeeklyTitle AddWeeklyTitle(const Panel& panel) {
  Picture& banner = AddIcon(panel, PlainWeeklyToken, Place::At({0.5f, 1}, {760, 150}, {0, 56}));
  banner.SetEnabled(false);
  return {banner, AddLocalization(AddLabel(panel, {.size = 76,
                                                   .oneLine = true,
                                                   .shadow = 4,
                                                   .place = Place::At({0.5f, 1}, {540, 110}, {0, 46}),
                                                   .name = "Title"}))};
}

void AddWeeklyActivator(WeeklyChallengeController& weekly) {
  auto& activator = AddEventPanel<WeeklyChallengeViewActivator>(weekly);
  const EventPopup popup =
      MakeEventPopup(activator, {.ribbon = Gold, .picture = PlainWeeklyToken, .size = {940, 1140}});
  const WeeklyTitle title = AddWeeklyTitle(popup);
  activator.challengeBanner = title.banner;
  activator.title = title.text;
  activator.description = AddLocalization(*popup.text);
  activator.collectableImage = popup.picture;
  popup.picture->Box().SetSize({270, 270});
  // Starts 450 down, clear of the window, which ends at 22 + 414 = 436, and of its frame, which
  // ends at 440.
  popup.text->Box().Put(Place::Fill(36, 110, 36, 450));

  auto& window = AddWidget<Rectangle>(*popup.body, "Window", Place::At({0.5f, 1}, {816, 414}, {0, -22}));
  // Cuts the larger picture to the window; the scene's 1080 x 540 at 0.76 is about 821 x 410,
  // close to the window's 816 x 414.
  window.Add<Mask>();
  activator.challengeImage = AddWeeklyScene(window, 0.76f);
  AddIcon(*popup.body, "weekly/frame", Place::At({0.5f, 1}, {824, 422}, {0, -18}));
}

void AddWeeklyLadder(WeeklyChallengeViewMain& main, Parent board) {
  // The top margin of 310 clears the tier row, which takes 140 from 156 on and ends at 296. The
  // side margins here and in AddWeeklyBoard leave 1080 - 64 - 56 = 960, the width of a rung.
  Solid& well = AddWell(board, Place::Fill(28, 28, 28, 310));
  main.scrollRect = AddScrollList(well, Place::Fill(0, 4, 0, 4), 0);
  auto& rows = main.scrollRect->content->Object().Need<VerticalLayout>();
  // Puts the first rung at the bottom, which is why number 1 hides its lower line.
  rows.reversed = true;
  rows.padding = {.top = 14, .bottom = 14};
  main.weeklyRewardPrefab = {"Rung", BuildWeeklyRung};
}

void AddWeeklyBoard(WeeklyChallengeViewMain& main, Parent page) {
  const Panel board = AddPanel(page, {.close = false, .place = Place::Fill(32, 44, 32, WeeklySceneHeight)});
  const WeeklyTitle title = AddWeeklyTitle(board);
  main.challengeBanner = title.banner;
  main.title = title.text;
  main.timeRemainingText = AddTimer(board, Place::At({0.5f, 1}, {260, 60}, {0, -106})).label;

  auto& tier = AddWidget<Rectangle>(*board.box, "Tier", Place::Top(140, 156));
  const Bar bar = AddWeeklyBar(tier, Place::Center({760, 66}, {-4, 0}));
  main.fillBar = bar.fill;
  main.collectedAmountText = bar.label;
  main.collectableImage = AddIcon(tier, PlainWeeklyToken, Place::Center({140, 140}, {-396, 6}));
  main.currentRewardParent = AddWeeklyMedal(tier, {392, 4});
  AddWeeklyLadder(main, board);
}

// Not on the stage of other events' screens: the ladder takes all the height that there is.
void AddWeeklyMainPanel(WeeklyChallengeController& weekly) {
  auto& main = AddEventPanel<WeeklyChallengeViewMain>(weekly);
  const EventScreen screen = MakeEventScreen(main, {.timer = false, .info = true});
  main.infoButton = screen.info;
  // On the container rather than the safe area, so that the night also covers what lies outside
  // that area; the picture's edges fade into it.
  AddWidget<Picture>(*screen.container, "Night", Place::Fill()).color = WeeklyNight;
  auto& safe = AddWidget<Rectangle>(*screen.container, "SafeArea", Place::Fill());
  safe.Add<Presentation::SafeArea>();
  const Place column{{0.5f, 0}, {0.5f, 1}, {0.5f, 0.5f}, {}, {1080, 0}};
  auto& page = AddWidget<Rectangle>(safe, "Page", column);
  main.challengeImage = AddWeeklyScene(page, 1);
  AddWeeklyBoard(main, page);
  // Moved once the page is built, so that the header comes after it among the children and lies
  // above it, inside the safe area; under the new parent it is placed anew.
  screen.header->Object().SetParent(&safe.Object());
  screen.header->Put(column);
  AddDevMenu<WeeklyChallengeDevMenu>(weekly, safe);
}

void BuildWeeklyNotch(SceneObject& root) {
  DressNotch(root.Add<WeeklyChallengeProgressNotch>(), WeeklyGreen, PlainWeeklyToken);
}

}  // namespace

void BuildWeeklyChallengeController(SceneObject& root) {
  auto& weekly = root.Add<WeeklyChallengeController>();
  weekly.weeklyChallengeWeekLoader = root.AddChild("WeekLoader").Add<WeeklyChallengeWeekLoader>();
  weekly.progressNotchPrefab = {"WeeklyNotch", BuildWeeklyNotch};
  AddWeeklyActivator(weekly);
  AddWeeklyMainPanel(weekly);
  MakeEventPopup(AddEventPanel<WeeklyChallengeViewEnded>(weekly), {.titleKey = WeeklyTitleKey,
                                                                   .ribbon = WeeklyGreen,
                                                                   .picture = PlainWeeklyToken,
                                                                   .textKey = "lwk_weekly_challenge_ended",
                                                                   .size = {900, 640}});
}

}  // namespace LiveOps::Look
