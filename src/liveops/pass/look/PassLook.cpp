/*
 * Builds the controller object with its panels, and the home button. The helpers create the
 * objects, add the components and store the references those components work with. In the main
 * view the order matters twice: later siblings lie over earlier ones, and the tutorial reads
 * references that the ladder and the header have set. Tooltips, tutorial and claimed rewards get
 * canvases of their own, whose sorting orders lift them above the page.
 */
#include "liveops/pass/look/PassLook.h"

#include "engine/ui/SafeArea.h"
#include "kit/Blocker.h"
#include "liveops/look/DevMenuLook.h"
#include "liveops/look/EventButtons.h"
#include "liveops/look/EventPanels.h"
#include "liveops/look/Scenery.h"
#include "liveops/pass/MonthlyPassBonusPrizeView.h"
#include "liveops/pass/MonthlyPassHomeButton.h"
#include "liveops/pass/MonthlyPassLimitBar.h"
#include "liveops/pass/MonthlyPassProgressBar.h"
#include "liveops/pass/MonthlyPassRewardPanel.h"
#include "liveops/pass/MonthlyPassTierView.h"
#include "liveops/pass/MonthlyPassTutorial.h"
#include "liveops/pass/MonthlyPassViews.h"
#include "liveops/pass/MonthlyPassVipButton.h"
#include "liveops/pass/look/LadderLook.h"
#include "presentation/common/LwkTooltipWithPointer.h"

namespace LiveOps::Look {

using namespace Engine;
using namespace Kit;

namespace {

constexpr const char* PassTitleKey = "lwk_mp_title";
constexpr Color PassNight = Color::Hex(0x2a1260);
// Also used for the list, which keeps their sum, 212, free at its top.
constexpr float PassBarHeight = 132, PassHeadsHeight = 80;

// Anchored to half of the parent with no offsets, so it follows the parent's width and height.
Place PassHalf(bool right) {
  return {{right ? 0.5f : 0, 0}, {right ? 1 : 0.5f, 1}, {0.5f, 0.5f}, {}, {}};
}

// Below the header, `distance` further down.
Place BelowPassHeader(float height, float distance) {
  // Anchored to the parent's bottom edge with the pivot at the top, so a child hangs outside its
  // parent and moves along when the header's height changes. Height 80 at distance 132 covers 132
  // to 212 below the header.
  return {{0, 0}, {1, 0}, {0.5f, 1}, {0, -distance}, {0, height}};
}

void AddPassScenery(Rectangle& header) {
  // Reaches 400 above the header, because the page starts below the notch and the strip above it
  // would otherwise show the plain background.
  AddPassArea(header, Place::Fill(0, 0, 0, -400), Color::Hex(0x2c1c6c));
  AddPassArea(header, Place::Bottom(470), Color::Hex(0x2c1c6c), Color::Hex(0xf08ab4));
  AddPanorama(header, "pass/castle", "pass/castle_sides", Place::At({0.5f, 0}, {1600, 620})).blocksTouches =
      false;
  for (float seconds = 1.7f; const Vector2 at : {Vector2{-40, 372}, {-332, 408}, {2, 278}, {492, 282}}) {
    Sway& twinkle =
        Breathe(AddIcon(header, "pass/sparkle", {{0.5f, 0}, {0.5f, 0}, {0.5f, 0.5f}, at, {28, 28}}));
    twinkle.swell = 0.35f;
    // Raised before it is assigned, so the four sparkles take 2.1, 2.5, 2.9 and 3.3 seconds and do
    // not pulse in step.
    twinkle.seconds = seconds += 0.4f;
  }
}

// The title is split into two keys so that each line can have its own size and colour.
void AddPassTitle(Parent stage) {
  const auto addLine = [&](const char* key, float size, Color color, const Place& place) {
    AddLabel(stage, {.key = key,
                     .size = size,
                     .color = color,
                     .oneLine = true,
                     .shadow = 5,
                     .outline = 8,
                     .place = place})
        .outlineColor = PassNight;
  };
  addLine("lwk_mp_title_upper", 84, White, Place::At({0, 0}, {360, 110}, {556, 280}));
  addLine("lwk_mp_title_lower", 108, PassYellow, Place::At({0, 0}, {290, 140}, {580, 172}));
}

MonthlyPassVipButton& AddPassVipButton(Parent stage) {
  auto& vip = AddWidget<Rectangle>(stage, "VipOffer", Place::At({1, 0}, {436, 112}, {-40, 40}))
                  .Add<MonthlyPassVipButton>();
  vip.activateVipButton = AddButton(vip, {.key = "lwk_mp_activate_vip",
                                          .color = Gold,
                                          .place = Place::Center({436, 112}),
                                          .textSize = 56,
                                          .name = "ActivateVip"});
  // Covers the same area as the button; MonthlyPassVipButton::Setup shows one and hides the other.
  Solid& plate =
      AddBox(vip, "VipIsActive",
             {.color = PassNight, .radius = 56, .side = 0, .rim = 6, .rimColor = PassYellow}, Place::Fill());
  AddIcon(plate, "crown", Place::At({0, 0.5f}, {80, 80}, {32, 2}));
  AddLabel(plate, {.key = "lwk_mp_vip_active",
                   .color = PassYellow,
                   .oneLine = true,
                   .place = Place::Fill(120, 0, 36, 0)});
  vip.vipIsActivePlate = plate.Object();
  return vip;
}

// Needs headerRectTransform to be set already, since the strip hangs from the header and not from
// the stage.
void AddPassProgress(MonthlyPassViewMain& view, Parent stage) {
  Picture& strip = AddPassArea(*view.headerRectTransform, BelowPassHeader(PassBarHeight, 0), PanelFace);
  AddPassArea(strip, Place::Top(10), PanelRim);
  auto& progress = strip.Add<MonthlyPassProgressBar>();
  view.progressBar = progress;

  // Centred at -161 and 590 wide, the bar runs from -456 to 134. The star sits on its left end,
  // and the diamond, from 106 to 214, overlaps the right end by 28.
  const Bar bar = AddBar(strip, {.place = Place::Center({590, 60}, {-161, -4})});
  progress.progressBarFill = bar.fill;
  progress.currentStarsProgressTmp = AddLabel(bar, {.size = 42, .oneLine = true, .outline = 5});
  AddIcon(strip, "star", Place::Center({108, 108}, {-456, 0}));
  progress.nextTierTmp =
      AddPassDiamond(strip, progress.nextTierDiamondImage, Place::Center({108, 108}, {160, -2}));
  progress.reachedDiamondSprite = Image::Load("pass/diamond");
  progress.unreachedDiamondSprite = Image::Load("pass/diamond_far");
  view.timeRemainingText = AddTimer(strip, Place::Center({260, 64}, {374, -4})).label;

  progress.monthlyPassSprite = Image::Load("icons/ticket");
  progress.monthlyPassVipSprite = Image::Load("icons/vip");
  progress.monthlyPassImage = AddIcon(stage, "ticket", Place::At({1, 0}, {160, 160}, {-44, 152}));
  Drift(*progress.monthlyPassImage, {0, 6}, 3);
}

void AddPassColumnHeads(Rectangle& header) {
  // Placed one bar height down, so it begins where the progress strip ends.
  auto& heads = AddWidget<Rectangle>(header, "Columns", BelowPassHeader(PassHeadsHeight, PassBarHeight));
  for (const bool vip : {false, true}) {
    const Color color = vip ? Gold : Other;
    AddPassArea(AddPassArea(heads, PassHalf(vip), color), Place::Top(7), Mix(color, White, 0.35f));
    // The VIP label is centred at 326, further out than its card at 293, to make room for the
    // crown disc, which covers 207 to 269.
    WriteOn(AddLabel(heads, {.key = vip ? "lwk_mp_column_vip" : "lwk_mp_column_free",
                             .size = 50,
                             .oneLine = true,
                             .shadow = 4,
                             .place = Place::Center({300, 70}, {vip ? 326.f : -293.f, -2})}),
            color);
  }
  Solid& disc = AddBox(heads, "Disc", {.color = Color::Hex(0x5a2a8c), .radius = 31, .side = 0, .rim = 0},
                       Place::Center({62, 62}, {238, -3}));
  AddIcon(disc, "crown", Place::Center({44, 44}, {0, 1}));
  // A shadow that falls on the list; it shows there because the header is added after the list.
  AddPassArea(heads, BelowPassHeader(12, 0), Night.WithAlpha(0.3f));
}

void AddPassHeader(MonthlyPassViewMain& view, Parent page) {
  // Begins with no height; the content heights stored in the view are meant for it.
  Rectangle& header = AddWidget<Rectangle>(page, "Header", Place::Top(0));
  view.headerRectTransform = header;
  AddPassScenery(header);
  // Has a fixed size and is anchored to the bottom, so a taller header adds scenery above the
  // title without moving it.
  auto& stage = AddWidget<Rectangle>(header, "Stage", Place::At({0.5f, 0}, {1080, 468}));
  AddPassTitle(stage);
  view.vipButton = AddPassVipButton(stage);
  AddPassProgress(view, stage);
  AddPassColumnHeads(header);
  view.infoButton = AddInfoButton(header, Place::At({0, 1}, {104, 104}, {40, -40}));
}

void BuildPassTooltip(SceneObject& root) {
  auto& tooltip = root.Add<Presentation::LwkTooltipWithPointer>();
  tooltip.rectTransform = root.Add<Rectangle>();
  tooltip.rectTransform->Put(Place::Center({40, 250}));
  AddCanvas(root, MainOrder + 5);  // above the rows that follow its target
  // Enlarges all that is set below in smaller units: text of size 27 appears as about 39, and a
  // width of 294 as about 426.
  root.SetLocalScale(1.45f);
  const Tooltip look = AddTooltip(root, {.height = 100});
  look.box->SetSizeDelta({44, 28});
  look.label->size = look.label->maxSize = 27;
  look.label->Box().Put(Place::Fill(16, 8, 16, 8));
  tooltip.canvasGroup = look.group;
  tooltip.pointer = look.pointer->Box();
  tooltip.content = look.bubble->Box();
  tooltip.contentText = AddLocalization(*look.label);
}

MonthlyPassRewardPanel& AddPassRewardPanel(Parent parent) {
  auto& group = AddWidget<Group>(parent, "Claimed", Place::Fill());
  // Lets taps through to what lies behind while a claimed reward is shown.
  group.blocksTouches = false;
  // Two above the tutorial's canvas, so a reward claimed during the tutorial is not hidden by its
  // backdrop.
  AddCanvas(group.Object(), MainOrder + MonthlyPassTutorial::StepSortingOrder + 1);
  auto& panel = group.Add<MonthlyPassRewardPanel>();
  panel.canvasGroup = group;
  panel.rewardPanel = AddPassArea(group, Place::Fill(), Night.WithAlpha(0.55f)).Object();
  return panel;
}

MonthlyPassTutorial& AddPassTutorial(MonthlyPassViewMain& view, Parent parent) {
  auto& layer = AddWidget<Group>(parent, "Tutorial", Place::Fill());
  auto& tutorial = layer.Add<MonthlyPassTutorial>();
  tutorial.tutorialCanvasGroup = layer;
  // One below StepSortingOrder, so that objects raised to that order stand out above the backdrop.
  tutorial.tutorialCanvas = AddCanvas(layer.Object(), MainOrder + MonthlyPassTutorial::StepSortingOrder - 1);
  AddBackdrop(layer);
  // Fills the layer and is added before the balloon, so a tap almost anywhere can lead on.
  tutorial.fullscreenButton = AddWidget<Button>(layer, "NextStep", Place::Fill());
  tutorial.arrow = AddIcon(layer, "pass/arrow", Place::Center({120, 120})).Object();

  Solid& balloon =
      AddBox(layer, "Balloon", {.color = White, .radius = 56, .side = 12, .sideColor = Quiet, .rim = 0},
             Place::Center({940, 230}, {0, -210}));
  Solid& tail = AddBox(balloon, "Tail", {.color = White, .radius = 10, .side = 0, .rim = 0},
                       Place::Center({64, 64}, {-150, -116}));
  // Turned by 45 degrees the square becomes a point: half its diagonal is 45, so it sticks out
  // about 46 below the balloon's edge.
  tail.Object().SetAngle(45);
  // Taps on the balloon have to reach the full screen button behind it.
  balloon.blocksTouches = tail.blocksTouches = false;
  tutorial.tutorialTMP =
      AddLocalization(AddLabel(balloon, {.color = Ink, .place = Place::Fill(40, 24, 40, 24)}));
  auto& mascot = AddSpot(layer, "Guide", {-230, -620});
  mascot.Object().SetLocalScale(0.85f);
  tutorial.mascotParent = mascot.Object();
  tutorial.tapToContinue =
      AddTapHint(layer, "lwk_mp_tap_to_continue", Place::Center({430, 96}, {270, -740})).Object();

  // From here on firstElement and progressBar are dereferenced, so the ladder and the header must
  // be built first.
  tutorial.firstBaseReward = view.firstElement->baseCard->Object();
  tutorial.firstVipReward = view.firstElement->vipCard->Object();
  tutorial.progressBarParent = view.progressBar->Object();
  tutorial.rewardsArrowTarget = view.firstElement->diamondImage->Object();
  // Uses the bar's own x of -161, so the arrow points at its middle and not at the middle of the
  // strip.
  tutorial.progressBarArrowTarget = AddSpot(*view.progressBar, "ArrowTarget", {-161, -165}).Object();
  return tutorial;
}

// Keeps clear of the top inset alone; the other sides still reach the edges of the screen.
Rectangle& AddBelowNotch(Parent parent, const char* name) {
  auto& area = AddWidget<SafeArea>(parent, name, Place::Fill());
  area.left = area.right = area.bottom = false;
  return area.Box();
}

void AddPassMainView(MonthlyPassController& pass) {
  auto& view = AddEventPanel<MonthlyPassViewMain>(pass);
  // Timer and close button are left out here because the progress strip and the corner bring their
  // own.
  const EventScreen screen = MakeEventScreen(view, {.timer = false, .close = false});
  Rectangle& container = *screen.container;
  // On the container and not on the page, so the two colours also fill the area behind the notch.
  AddPassArea(container, PassHalf(false), Color::Hex(0x3c4fb4), Color::Hex(0x1b2254));
  AddPassArea(container, PassHalf(true), Color::Hex(0x8c3cc0), Color::Hex(0x381c60));

  Rectangle& page = AddBelowNotch(container, "Page");
  // Matches the stage's height of 468, so the title and the VIP offer fit on a phone.
  view.phoneContentHeight = 468;
  view.tabletContentHeight = 500;
  AddPassLadder(view,
                AddWidget<Rectangle>(page, "List", Place::Fill(0, 0, 0, PassBarHeight + PassHeadsHeight)));
  AddPassHeader(view, page);

  view.tooltipsPoolParent = AddWidget<Rectangle>(container, "Tooltips").Object();
  view.tooltipPrefab = ObjectTemplate("PassTooltip", BuildPassTooltip, false);
  view.rewardPanel = AddPassRewardPanel(container);
  // Added after the page and before the close button, so it can cover the ladder while the button
  // stays within reach.
  view.blocker = AddWidget<Group>(container, "Blocker", Place::Fill());
  AddBlocker(*view.blocker, "Area");
  view.closeButton =
      AddCloseButton(AddBelowNotch(container, "Corner"),
                     Place::At({1, 1}, {104, 104}, {-40, -40}));  // also while the ladder climbs
  view.tutorial = AddPassTutorial(view, container);
  AddDevMenu<MonthlyPassDevMenu>(pass, container);
}

void AddPassActivator(MonthlyPassController& pass) {
  const EventPopup popup =
      MakeEventPopup(AddEventPanel<MonthlyPassViewActivator>(pass), {.titleKey = PassTitleKey,
                                                                     .picture = "pass/emblem",
                                                                     .textKey = "lwk_mp_description",
                                                                     .size = {900, 960}});
  PutTextOnTop(popup, 220);
  for (float x = -250; const char* chest : {"chests/premium_1", "chests/premium_4", "chests/premium_3"}) {
    // The float x hits 0 exactly, as -250 + 250 has no rounding, so the middle chest is drawn at
    // 1.1 (264 wide) and the outer ones at 0.9 (216 wide).
    AddIcon(*popup.body, chest, Place::At({0.5f, 0}, Vector2{240, 232} * (x == 0 ? 1.1f : 0.9f), {x, 116}));
    x += 250;
  }
}

}  // namespace

void BuildMonthlyPassController(SceneObject& root) {
  // Comes first because each panel below is created for this controller.
  auto& pass = root.Add<MonthlyPassController>();
  AddPassActivator(pass);
  AddPassMainView(pass);
  MakeEventPopup(
      AddEventPanel<MonthlyPassViewEnded>(pass),
      {.titleKey = PassTitleKey, .picture = "pass/emblem", .textKey = "lwk_mp_ended", .size = {900, 640}});
  MakeInfoPanel(AddEventPanel<MonthlyPassViewInfo>(pass),
                {.titleKey = PassTitleKey,
                 .steps = {{"star", "lwk_mp_info_stars"},
                           {"gift", "lwk_mp_info_stages"},
                           {"vip", "lwk_mp_info_vip"},
                           {"chests/premium_4", "lwk_mp_info_bonus"}}});
}

void BuildMonthlyPassButton(SceneObject& root) {
  auto& button = root.Add<MonthlyPassHomeButton>();
  DressShowButton(button, {.icon = "ticket", .collectable = "star", .gauge = Gauge::Ring});
  button.monthlyPassSprite = Image::Load("icons/ticket");
  button.monthlyPassVipSprite = Image::Load("icons/vip");
  // Relies on DressShowButton having set the label, and on the label's parent carrying a Solid,
  // which is repainted here as a badge.
  Label& count = *button.amountObtainedText;
  count.color = White;
  count.Object().Parent()->Need<Solid>().SetArt(
      {.color = Alert, .radius = 34, .side = 0, .rim = 5, .rimColor = White});
  button.inProgressColor = Progress;
  button.completedColor = PassYellow;
}

}  // namespace LiveOps::Look
