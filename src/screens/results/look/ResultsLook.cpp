/*
 * Builds the results screen with challenges, and the wisdom counter that can stand on it.
 * BuildResults makes the frame first and then adds the layers from back to front: level
 * background, stars page, events page and booster information. Each step hands its pieces to the
 * one results component, which later steps rely on. Two small components then correct the events
 * page in each frame, one for the castle's height and one for the heading.
 */
#include "screens/results/look/ResultsLook.h"

#include <algorithm>

#include "engine/draw/Screen.h"
#include "engine/objects/Templates.h"
#include "engine/ui/SafeArea.h"
#include "kit/BackKey.h"
#include "kit/Kit.h"
#include "metagame/inventory/ConstantsLWK.h"
#include "presentation/audio/CloseButtonSound.h"
#include "presentation/audio/PopupOpenButtonSound.h"
#include "screens/flights/look/Sparkles.h"
#include "screens/flights/look/Targets.h"
#include "screens/holidays/look/HolidayLook.h"
#include "screens/home/ButtonScreenManager.h"
#include "screens/home/PlayButtonWithStreakCrown.h"
#include "screens/home/look/HomeLook.h"
#include "screens/home/look/SharedPieces.h"
#include "screens/results/ResultsPanelWithChallenges.h"
#include "screens/results/ResultsSpeedUpOnClick.h"
#include "screens/results/ResultsStreakLimitedTimeRewardView.h"
#include "screens/results/StarsScreenAnimator.h"
#include "screens/results/UnlimitedPreGameBoosterInfoPanel.h"
#include "screens/results/WisdomProgressIndicator.h"
#include "screens/streak/look/StreakLook.h"

namespace Screens::Look {

using namespace Engine;
using namespace Kit;
using Metagame::ConstantsLWK;

namespace {

using Results = ResultsPanelWithChallenges;

// Lets the castle sink until its flag is behind the advertisement, or else below the chests' bars, so that
// the buttons stand in the open sky.
class SinkingWorld final : public Component {
 public:
  Ref<Rectangle> world, room;

  // Worked out anew in each frame, so the castle follows when the advertisement comes or goes or
  // the window changes its size.
  void LateUpdate() override {
    constexpr float Flag = 0.65f, BelowBars = 0.67f;  // of the drawing's height, and of the screen's
    const float screen = world->Object().Parent()->Need<Rectangle>().Height();
    // The room fills its parent until the advertisement takes a part of it, so a shorter room is
    // the sign of one.
    const bool hasAd = room->Height() < room->Object().Parent()->Need<Rectangle>().Height();
    // The greatest height the flag may have. The room's lower edge is measured on the screen, so
    // it is first turned into a share of the screen and then into canvas units.
    const float highest = screen * (hasAd ? room->WorldBounds().y / Screen::Size().y : BelowBars);
    // Where the flag would be with no shift. With a screen of 2000, a drawing of 2400 and an
    // anchor of 0 it is at 1560. Without an advertisement the limit is 1340, so the world moves
    // down by 220. A flag already below the limit stays put, as the shift is never positive.
    const float flag = world->AnchorMin().y * (screen - world->Height()) + Flag * world->Height();
    world->SetAnchoredPosition({0, std::min(0.f, highest - flag)});
  }
};

// Stands at the top while there is no weekly banner.
class ResultsHeading final : public Component {
 public:
  Ref<Label> label;
  Ref<Rectangle> bannerPlace;

  void LateUpdate() override {
    // Asks the children for their own switch, so an empty banner place shows the heading, and so
    // does one whose banners are all off. The state of the place itself doesn't count.
    label->SetEnabled(std::ranges::none_of(bannerPlace->Object().Children(), &SceneObject::ActiveSelf));
  }
};

Rectangle& AddResultsWorld(Parent page) {
  Picture& world = AddDuskWorld(page, 1.7f);  // in a wide window the castle fits behind the advertisement
  // More sky on top of the drawing, for the castle may sink and pull its upper edge into view. The
  // anchors are shares of the drawing's height, and the sky starts at 0.998 so that it overlaps
  // the drawing and no seam shows.
  const Place above{.anchorMin = {0, 0.998f}, .anchorMax = {1, 1.31f}, .position = {}, .size = {}};
  AddPanorama(world, "results/high_sky", "results/high_sky", above);
  // Overlaps the sky below it in the same way, 1.308 against 1.31, and goes on in plain colour up
  // to twice the drawing's height.
  const Place higher{.anchorMin = {0, 1.308f}, .anchorMax = {1, 2}, .position = {}, .size = {}};
  AddWidget<Picture>(world, "Night", higher).color = Color::Hex(0x1c2468);
  AddHolidaySpot(world, HolidaySpot::HomeBackground);
  return world.Box();
}

void AddLevelWorld(Results& results) {
  auto& layer = AddWidget<Group>(*results.mainResultScreenCanvas, "LevelWorld", Place::Fill());
  results.backgroundRawImageCanvasGroup = layer;
  // Added before the theme picture and so covered by it once there is one.
  AddBackground(layer);  // for a level without a theme
  results.backgroundRawImage = AddWidget<Picture>(layer, "Theme", Place::Fill());
  results.themedBackgroundAspectRatioFitter = results.backgroundRawImage->Add<AspectFitter>();
}

void AddStarsPage(Results& results) {
  auto& page = AddWidget<Group>(*results.mainResultScreenCanvas, "Stars", Place::Fill());
  page.blocksTouches = false;
  auto& animator = page.Add<StarsScreenAnimator>();
  results.starsScreenAnimator = animator;
  // Panel and animator hold the same group, so what either does to its alpha is seen by the other.
  results.starsScreenCanvasGroup = animator.canvasGroup = page;
  // Goes 12% past the goal after two thirds of the time and then settles.
  animator.starsAppearAnimationCurve = Curve{{0, 0}, {0.66f, 1.12f}, {1, 1}};
  animator.starsDisappearAnimationCurve = Ease::InBack;

  // Comes to {0, 420}. AddStarOnSocket puts the middle star there and the outer two 66 lower.
  const Vector2 stars = VictoryRibbonPlace + Vector2{0, 290};
  AddVictoryRays(page, {});
  AddConfettiCannons(page);
  AddShine(page, Place::Center({900, 900}, stars - Vector2{0, 40}));
  for (int index = 0; index < 3; ++index) {
    Picture& star = AddStarOnSocket(page, index, stars);
    // Sits in the star's holder and not in the star, so it doesn't take part in the star's own
    // scaling or turning.
    ParticleEmitter& sparkles = AddSparkles(*star.Object().Parent(), 12, 240);
    sparkles.playOnEnable = true;
    // The three lists are filled together, because the animator expects the same index to mean the
    // same star in each.
    animator.stars.emplace_back(star);
    animator.starsParents.emplace_back(star.Object().Parent());
    animator.starParticles.emplace_back(sparkles.Object());
  }
  AddCheeringMascot(page, VictoryMascotPlace);
  animator.ribbonCanvasGroup = AddVictoryRibbon(page, VictoryRibbonPlace, "lwk_results_level_complete");
  animator.timeCanvasGroup = AddLevelTime(results, page, VictoryMascotPlace - Vector2{0, 350});
}

// Makes a button with an icon and a time pill, and puts the view on that same button. This is why
// the top bar can ask a badge for its Button. The view type needs `inventoryItemKey`, `iconImage`
// and `tmp`.
template <class View>
View& AddTimeBadge(Parent row, const char* itemKey, const Icon& icon) {
  auto& button = AddWidget<Button>(row, itemKey, Place::Center({168, 150}));
  button.Add<Presentation::PopupOpenButtonSound>();
  button.Add<Picture>().color.a = 0;
  auto& badge = button.template Add<View>();
  badge.inventoryItemKey = itemKey;
  badge.iconImage = AddIcon(button, icon, Place::At({0.5f, 1}, {112, 112}));
  Solid& pill = AddBox(button, "Time", {.color = Deep, .radius = 24, .side = 0, .rim = 0},
                       Place::At({0.5f, 0}, {164, 48}, {0, 4}));
  badge.tmp = AddLabel(pill, {.size = 34, .oneLine = true, .place = Place::Fill(12, 0, 12, 0)});
  // Starts switched off, so a reward that isn't running leaves no empty badge in the row.
  button.Object().SetActive(false);
  return badge;
}

void AddResultsTopBar(Results& results, Parent parent) {
  auto& bar = AddWidget<Rectangle>(parent, "TopBar", Place::Top(TopBarHeight));
  results.coinsParent = AddWidget<Rectangle>(bar, "Coins", Place::At({0, 1}, {384, 132}, {32, -28})).Object();
  results.topHudCoins = Templates::Get("TopHudCoins");

  // Wide enough for all three badges: 3 * 168 and two gaps of 16 make 536 of the 560.
  auto& row = AddLine(bar, Place::At({1, 1}, {560, 150}, {-32, -24}), 16);
  // Keeps the badges at the right edge when some of them are off.
  row.alignment = {1, 0.5f};
  auto& streak = AddTimeBadge<ResultsStreakLimitedTimeRewardView>(row, ConstantsLWK::WINNING_STREAK_KEY,
                                                                  "home/crown_1_back");
  streak.iconImage->Box().SetSizeDelta({140, 112});
  // Lies inside the back half and fills it, so the crown stays in one piece whatever size the back
  // gets.
  streak.crownFront = AddIcon(*streak.iconImage, "home/crown_1_front", Place::Fill());
  streak.button = streak.Need<Button>();
  // The label's parent is the pill, which lets the view handle the time apart from the crown.
  streak.timeRemainingView = streak.tmp->Object().Parent();
  results.unlimitedStreakRewardView = streak;
  results.unlimitedBooster1RewardView =
      AddTimeBadge<ResultsLimitedTimeRewardView>(row, ConstantsLWK::BOOSTER1_KEY, "tile_bolt");
  results.unlimitedBooster1Button = results.unlimitedBooster1RewardView->Need<Button>();
  results.unlimitedBooster2RewardView =
      AddTimeBadge<ResultsLimitedTimeRewardView>(row, ConstantsLWK::BOOSTER2_KEY, "tile_clock");
  results.unlimitedBooster2Button = results.unlimitedBooster2RewardView->Need<Button>();

  // The badges end 174 below the top, so at 190 the button is clear of them.
  results.closeButton = AddCloseButton(bar, Place::At({1, 1}, {108, 108}, {-32, -190}));
  results.debugRunAppearingSequence = AddButton(bar, {.color = Plain,
                                                      .icon = "restart",
                                                      .place = Place::At({0, 1}, {104, 104}, {32, -190}),
                                                      .name = "Replay"});
}

// The weekly banner hangs at the top and the chests below it, between the two columns, whose tokens fly above
// the chests.
void AddEventPlaces(Results& results, Rectangle& area) {
  auto& chests = AddColumn(area, Place::At({0.5f, 1}, {620, 320}, {0, -220}), 10);
  // Chests gather at the lower end of their column.
  chests.alignment = {0.5f, 0};
  results.chestContainer = chests.Box();
  ButtonScreenManager& columns = AddButtonColumns(area, results.buttonsScale);
  results.supportsChallengeButtons = true;
  results.resultsButtonScreenManager = columns;
  results.leftButtonContainer = columns.leftSide;
  results.rightButtonContainer = columns.rightSide;
  results.middleObjectsContainer = columns.abovePlayButtonParent;
  results.weeklyContainer = AddWidget<Rectangle>(area, "WeeklyBanner", Place::Top(190, 10));
  // Sits on the area and watches the banner place, so both the place and the label must be set
  // before the first LateUpdate.
  auto& heading = area.Add<ResultsHeading>();
  heading.bannerPlace = results.weeklyContainer;
  heading.label = AddLabel(area, {.key = "lwk_results_level_complete",
                                  .size = TitleSize,
                                  .oneLine = true,
                                  .shadow = 8,
                                  .outline = 5,
                                  .place = Place::Top(150, 40)});
  // Both places start switched off, and the heading shows until a banner is active.
  results.weeklyContainer->Object().SetActive(false);
  results.chestContainer->Object().SetActive(false);
}

void AddEventsPage(Results& results) {
  auto& page = AddWidget<Group>(*results.mainResultScreenCanvas, "Events", Place::Fill());
  results.resultsScreenCanvasGroup = page;
  auto& sinking = page.Add<SinkingWorld>();
  sinking.world = AddResultsWorld(page);
  auto& safe = AddWidget<SafeArea>(page, "Safe", Place::Fill());
  // Must stay a direct child of the safe area and begin at its full height: SinkingWorld compares
  // the two to find out whether there is an advertisement.
  results.roomAboveMrec = AddWidget<Rectangle>(safe, "AboveTheAd", Place::Fill());
  sinking.room = results.roomAboveMrec;
  // Keeps the height of the top bar free. The bar itself is added to the safe area at the end,
  // over the content and untouched by the room's changes.
  auto& area = AddWidget<Rectangle>(*results.roomAboveMrec, "Content", Place::Fill(0, 0, 0, TopBarHeight));
  AddEventPlaces(results, area);

  results.progressIndicatorParent = AddWidget<Rectangle>(area, "Progress", Place::Fill()).Object();
  SceneObject& play = area.Object().AddChild("NextLevel");
  BuildPlayButton(play);
  results.playButton = play.Need<PlayButtonWithStreakCrown>();
  // The play button also serves as the panel's continue button, so both fields lead to one object.
  results.continueButton = results.playButton->playButton;

  results.rewardsEarnedSpawn = AddWidget<Rectangle>(area, "RewardsSpawn", Place::Center({})).Object();
  results.rewardsTargetAnimation = AddRewardsTarget(area, Place::At({0.5f, 0}, {}, {0, 560}));
  AddResultsTopBar(results, safe);
}

void AddBoosterInfo(Results& results) {
  auto& root = AddWidget<Rectangle>(*results.mainResultScreenCanvas, "BoosterInfo", Place::Fill());
  auto& info = root.Add<UnlimitedPreGameBoosterInfoPanel>();
  results.unlimitedPreGameBoosterInfoPanel = info;
  info.background = AddBackdrop(root);
  // A tap beside the panel closes it too. This handler is added here, while the close button gets
  // its own in Initialize.
  info.background->Add<Button>().onClick.Add(&info, &UnlimitedPreGameBoosterInfoPanel::CloseInfoPanel);
  info.background->Add<Presentation::CloseButtonSound>();

  // Initialize takes this as the resting place. With a notch of 60 the panel rests at -130 - 60 =
  // -190 and waits at 470 + 60 = 530 above the edge. The blank title is replaced by the text given
  // to Show.
  const Panel panel =
      AddPanel(root, {.title = " ", .ribbon = Gift, .place = Place::At({0.5f, 1}, {940, 470}, {0, -130})});
  info.panel = panel.box->Box();
  info.closeButton = panel.close;
  TakeBackKey(panel, panel.close);
  info.title = AddLocalization(*panel.title);
  Solid& well = AddWell(panel, Place::Fill(40, 44, 40, 110));
  AddIcon(well, "kit/shine", Place::At({0, 0.5f}, {300, 300}, {-4, 8})).color = Color::Hex(0xffe9a8);
  // Show swaps the picture. The shine's middle is at -4 + 150 and the icon's at 51 + 95, so both
  // are centred on 146.
  info.preGameBoosterIcon = AddIcon(well, "tile_bolt", Place::At({0, 0.5f}, {190, 190}, {51, 8}));
  info.description =
      AddLocalization(AddLabel(well, {.size = MiddleSize, .place = Place::Fill(290, 120, 24, 20)}));
  // The shift of 133 is half of 290 - 24, the description's two side margins, and so centres the
  // timer under that text. Its top at 104 stays below the description's lower margin of 120.
  info.timerText = AddTimer(well, Place::At({0.5f, 0}, {290, 72}, {133, 32})).label;
}

}  // namespace

void BuildResults(SceneObject& root) {
  auto& results = root.Add<Results>();
  // Set before the pages are built, on the component that all of them fill.
  results.boostersAndPowerUpsItemIds = FlyingItemIds();
  AddResultsFrame(results);
  AddLevelWorld(results);
  AddStarsPage(results);
  AddEventsPage(results);
  AddBoosterInfo(results);
  results.winningStreakTopBannerPopup = MakeStreakBanner(root.AddChild("StreakBanner"));

  // Taps matter while the sequence runs, and then the blocker gets them.
  results.resultsSpeedUpOnClick = results.container->Add<ResultsSpeedUpOnClick>();
  results.resultsSpeedUpOnClick->button = results.blockerForAnimations->Add<Button>();
}

// Quicker than the indicator's defaults, and with no pause after it appears. `uiParticle` has to
// be set before OnCreate runs, because that starts turning it.
void BuildWisdomIndicator(SceneObject& root, const char* icon) {
  auto& indicator = root.Add<WisdomProgressIndicator>();
  indicator.appearAnimationDuration = 0.15f;
  indicator.millisecondDelayAfterAppear = 0;
  indicator.animateProgressDuration = 0.25f;
  root.Add<Rectangle>();
  // An empty holder for shine and twinkles, so that the indicator can scale and turn both as one.
  auto& halo = AddWidget<Rectangle>(root, "Halo", Place::Center({}, {-112, 0}));
  AddIcon(halo, "kit/shine", Place::Center({330, 330})).color = Color::Hex(0xffe9a8);
  AddTwinkles(halo, 110).playOnEnable = true;
  indicator.uiParticle = halo.Object();
  DressProgressIndicator(indicator, icon);
}

}  // namespace Screens::Look
