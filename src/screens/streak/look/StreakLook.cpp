/*
 * Builds the objects of the streak's screens in code and registers the templates by name. The
 * builders add a component, lay out its widgets and store them in its fields, which the component
 * later fills with the state of the streak. Crowns, gifts and the bar with its two tier views come
 * from shared helpers, so the screens look alike. The popups that use the queue listen to one
 * channel and react through their own SendMyselfToPopup, while the info panel has another channel
 * and opens directly.
 */
#include "screens/streak/look/StreakLook.h"

#include "engine/objects/Templates.h"
#include "engine/ui/SafeArea.h"
#include "kit/BackKey.h"
#include "kit/Kit.h"
#include "metagame/events/HubChannels.h"
#include "metagame/events/Listen.h"
#include "screens/losses/look/LossesLook.h"
#include "screens/streak/WinningStreakPage.h"
#include "screens/streak/WinningStreakPanel.h"
#include "screens/streak/WinningStreakTierActivationPanel.h"
#include "screens/streak/WinningStreakTierInfoDebug.h"
#include "screens/streak/WinningStreakTierInfoPanel.h"
#include "screens/streak/WinningStreakTopBannerPopup.h"

namespace Screens::Look {

using namespace Engine;
using namespace Kit;
using Metagame::HubChannels;

namespace {

// Streak 2 with "_back" names the icon home/crown_2_back, so crowns count from 1 here.
Image CrownLayer(int streak, const char* layer) {
  return Icon("home/crown_" + std::to_string(streak) + layer).Picture();
}

// Gives the back layer; the front one is its child.
Picture& AddWholeCrown(Parent parent, int streak, const Place& place) {
  // The front layer has to stay the first child, because FrontOf finds it by that position.
  Picture& back = AddIcon(parent, CrownLayer(streak, "_back"), place);
  AddIcon(back, CrownLayer(streak, "_front"), Place::Fill());
  return back;
}

Picture& FrontOf(const Picture& crown) {
  return crown.Object().Child(0).Need<Picture>();
}

constexpr Vector2 TierSize{220, 170};

// View must have iconImage and amountText, so one builder serves both the tokens and the crown's
// gift.
template <class View>
View& AddLargeAmountView(Parent column) {
  const Reward amount = AddAmount(column, {.icon = "gift", .text = "0"}, Place::Center({126, 126}));
  auto& view = amount.box->Add<View>();
  view.iconImage = amount.icon;
  view.amountText = amount.label;
  return view;
}

template <class View>
View& AddAmountView(Parent line, float width) {
  auto& view = AddWidget<Rectangle>(line, "Gift", Place::Center({width, 56})).Add<View>();
  view.iconImage = AddIcon(view, "gift", Place::At({0, 0.5f}, {46, 46}));
  // The left inset of 46 keeps the text clear of the icon, which is 46 wide.
  view.amountText = AddLabel(view, {.size = SmallSize, .oneLine = true, .place = Place::Fill(46, 0, 0, 0)});
  return view;
}

// What a crown brings stands below it: tokens in every level, and a gift.
template <class TokenView, class CrownView>
TokenView& AddCrownGifts(Parent box, CrownView& view) {
  // Two gifts of 84 and 104 with a gap of 8 fill the width of 196.
  auto& line = AddLine(box, Place::At({0.5f, 0}, {196, 56}, {0, 8}), 8);
  auto& tokens = AddAmountView<TokenView>(line, 84);
  // With a single view only the first streak collectable has a place here; SetupItems never
  // reaches any further ones.
  view.streakItems = {tokens};
  view.gift = AddAmountView<CrownGiftView>(line, 104);
  return tokens;
}

WinningStreakLevelViewDynamic& AddTierView(Parent row, const Place& place) {
  auto& box =
      AddBox(row, "Tier", {.color = Gift, .radius = 40, .side = 8, .rim = 6, .rimColor = Gold}, place);
  auto& view = box.Add<WinningStreakLevelViewDynamic>();
  // Crown 1 is just a start; Setup replaces both layers with those of its level.
  view.crownImage = AddWholeCrown(box, 1, Place::At({0.5f, 1}, {124, 98}, {0, -10}));
  view.crownFrontImage = FrontOf(*view.crownImage);
  AddCrownGifts<ItemAmountIconStreakViewDynamic>(box, view);
  return view;
}

StreakTierProgress AddTierProgress(Parent parent, const Place& place) {
  auto& row = AddWidget<Rectangle>(parent, "Progress", place);
  // What stands at the bar's start while the player has no crown.
  AddIcon(row, "kit/pal_yellow", Place::At({0, 0.5f}, {150, 150}, {35, 0}));
  // The 470 is two tier views of 220 and a gap of 15 on each side: a row of 740 leaves the bar
  // 270, one of 860 leaves it 390.
  const Bar bar =
      AddBar(row, {.text = "0/0", .color = Gold, .place = Place::Center({place.size.x - 470, 68})});
  bar.label->outline = 5;  // it stands half on the gold
  // Follows the field order of StreakTierProgress, so the view at the right is the next tier and
  // the one at the left the previous.
  return {bar.fill, bar.label, AddTierView(row, Place::At({1, 0.5f}, TierSize)),
          AddTierView(row, Place::At({0, 0.5f}, TierSize))};
}

// The frame shared by three streak popups, which differ here in height only. Closing is left to
// the owner, because each panel binds its own Close in OnCreate.
Popup MakeStreakPopup(LoomwickCommon::Panels::BasePanel& panel, float height) {
  const Popup popup = MakePopup(panel, {.titleKey = "lwk_streak_title",
                                        .ribbon = Gift,
                                        .picture = CrownLayer(3, "_back"),
                                        .closing = Closing::ByOwner,
                                        .size = {880, height}});
  AddIcon(*popup.picture, CrownLayer(3, "_front"), Place::Fill());
  Drift(*popup.picture, {0, 8}, 3);
  panel.closeWithBackKey = true;
  return popup;
}

// Popup is the template parameter here and hides the type of that name. What a request leads to is
// up to the popup's SendMyselfToPopup.
template <class Popup>
void JoinQueueOnRequest(Popup& popup) {
  Metagame::Listen(HubChannels::Get().openWinningStreakActivationPopup, &popup, &Popup::SendMyselfToPopup);
}

void BuildCountedStreakPanel(SceneObject& root) {
  auto& panel = root.Add<WinningStreakPanel>();
  const Popup popup = MakeStreakPopup(panel, 700);
  Solid& body = AddBody(popup);
  AddLabel(
      body,
      {.key = "lwk_booster_streak_title", .size = MiddleSize, .oneLine = true, .place = Place::Top(64, 8)});
  // Three steps match the division by 3 in the panel's Show, so the bar is full when the last step
  // lights.
  for (int step = 0; step < 3; ++step)
    panel.streakLevelViews.emplace_back(AddStreakStep(body, step));
  // The 708 spans the three steps: 3 boxes of 220 and 2 gaps of 24.
  panel.winningStreakPanelFillBar =
      AddBar(body, {.color = Gold, .place = Place::At({0.5f, 0}, {708, 32}, {0, 30})}).fill;
  panel.winningStreakCloseButton = popup.close;
  panel.winningStreakContinueButton =
      AddButtons(popup, {{.key = "qz_button_continue", .name = "Continue"}})[0];
  JoinQueueOnRequest(panel);
}

void BuildStreakActivationPanel(SceneObject& root) {
  auto& panel = root.Add<WinningStreakTierActivationPanel>();
  const Popup popup = MakeStreakPopup(panel, 980);
  Solid& body = AddBody(popup);
  // The text takes one parameter, which OnCreate sets through UpdateParameters.
  panel.descriptionTMP = AddLocalization(AddLabel(body, {.key = "lwk_streak_activation_description",
                                                         .parameters = {""},
                                                         .size = 50,
                                                         .place = Place::Fill(40, 350, 40, 20)}));
  AddShine(body, Place::Center({340, 340}, {0, -70}));
  auto& scene = AddWidget<Rectangle>(body, "FirstCrown", Place::Center(TierSize, {0, -60}));
  // The scale sits on a frame around the view, apart from whatever Breathe does to the view
  // itself; 220 by 170 becomes 286 by 221.
  scene.Object().SetLocalScale(1.3f);
  panel.firstCrown = AddTierView(scene, Place::Fill());
  Breathe(*panel.firstCrown);
  panel.timerTMP = AddTimer(body, Place::At({0.5f, 0}, {260, 76}, {0, 28})).label;
  panel.closeButton = popup.close;
  panel.playButton = AddButtons(popup, {{.key = "lwk_play", .name = "PlayForStreak"}})[0];
  JoinQueueOnRequest(panel);
}

void AddStreakTime(Parent popup, WinningStreakTierInfoPanel& panel) {
  Solid& well = AddWell(popup, Place::At({0.5f, 0}, {800, 200}, {0, 48}));
  // The well itself is the view that Setup hides, so both of its contents go with it; while it
  // shows, the timer decides which of the two is active.
  panel.activeBoostersView = well.Object();
  panel.noActiveBooster = AddLabel(well, {.key = "lwk_streak_no_gift",
                                          .size = MiddleSize,
                                          .color = Quiet,
                                          .place = Place::Fill(40, 16, 40, 16)})
                              .Object();
  auto& running = AddWidget<Rectangle>(well, "Running", Place::Fill());
  panel.activeBoosterRunning = running.Object();
  AddLabel(
      running,
      {.key = "lwk_streak_gift_lasts", .size = MiddleSize, .oneLine = true, .place = Place::Top(70, 16)});
  panel.activeBoosterTimeRemainingTMP = AddTimer(running, Place::At({0.5f, 0}, {340, 76}, {0, 26})).label;
}

void AddCompletedStreak(Parent popup, WinningStreakTierInfoPanel& panel) {
  // Takes the room of the progress and the time together, since Setup hides those two when the
  // last tier is done.
  Solid& well = AddWell(popup, Place::Fill(40, 48, 40, 124));
  panel.completedView = well.Object();
  AddLabel(well, {.key = "lwk_streak_completed", .place = Place::Fill(40, 450, 40, 20)});
  AddShine(well, Place::Center({360, 360}));
  // The crowns stand at -240, 0 and 240 around the middle.
  for (int streak : {1, 2, 3})
    AddWholeCrown(well, streak, Place::Center({230, 190}, {float(streak - 2) * 240, 0}));
  AddLabel(
      well,
      {.key = "lwk_streak_gift_lasts", .size = MiddleSize, .oneLine = true, .place = Place::Bottom(70, 112)});
  panel.timeRemainingTMP = AddTimer(well, Place::At({0.5f, 0}, {340, 76}, {0, 26})).label;
}

void BuildStreakDebug(SceneObject& root) {
  root.Add<Rectangle>().Put(Place::Fill());
  auto& debug = root.Add<WinningStreakTierInfoDebug>();
  auto& column = AddColumn(root, Place::Center({760, 700}), 24);
  // Only the column is handed over to be hidden, so the Debug button outside it stays visible and
  // can open it.
  debug.debugViewParent = column.Object();
  const auto add = [&](const char* text) -> Button& {
    return AddButton(column, {.text = text, .color = Plain, .place = Place::Center({760, 100})});
  };
  debug.debugSetTimerTo0 = add("Set timer to 0");
  debug.debugDecreaseTimerBy5Mins = add("Timer -5 min");
  debug.debugResetCurrentProgress = add("Reset progress");
  debug.debugResetAll = add("Reset all");
  debug.debugResetIncludingActivationPopup = add("Reset all and popup");
  AddButton(root, {.text = "Debug", .color = Plain, .place = Place::Center({240, 90}, {0, -700})})
      .onClick.Add(&debug,
                   [&debug] { debug.debugViewParent->SetActive(!debug.debugViewParent->ActiveSelf()); });
}

void BuildStreakInfoPanel(SceneObject& root) {
  auto& panel = root.Add<WinningStreakTierInfoPanel>();
  const Popup popup = MakeStreakPopup(panel, 820);
  panel.closeButton = popup.close;
  // Set on every device; OnCreate decides whether it is instantiated.
  panel.debugPrefab = ObjectTemplate("StreakDebug", BuildStreakDebug);

  // The 276 below leaves room for the well of AddStreakTime, which starts at 48 and is 200 high,
  // and for a gap of 28.
  Solid& well = AddWell(popup, Place::Fill(40, 276, 40, 124));
  panel.inProgressView = well.Object();
  panel.descriptionTMP = AddLocalization(AddLabel(well, {.key = "lwk_streak_info_description",
                                                         .parameters = {""},
                                                         .size = 50,
                                                         .place = Place::Fill(40, 230, 40, 20)}));
  panel.progress = AddTierProgress(well, Place::At({0.5f, 0}, {740, 170}, {0, 40}));
  AddStreakTime(popup, panel);
  AddCompletedStreak(popup, panel);
  Metagame::Listen(HubChannels::Get().openWinningStreakInfoPopup, &panel,
                   &WinningStreakTierInfoPanel::EnablePanel);
}

}  // namespace

WinningStreakLevelView& AddStreakStep(Parent parent, int step) {
  // Steps 0, 1 and 2 stand at -244, 0 and 244, which leaves 24 between boxes of 220.
  const Place place = Place::At({0.5f, 1}, {220, 170}, {float(step - 1) * 244, -76});
  auto& box = AddBox(parent, "StreakStep", {.color = Deep, .radius = 40, .side = 0, .rim = 0}, place);
  auto& view = box.Add<WinningStreakLevelView>();
  view.streakLevel = step;
  view.streakPanelBG = AddBox(
      box, "Reached", {.color = Gift, .radius = 40, .side = 0, .rim = 6, .rimColor = Gold}, Place::Fill());
  // Only the crown is in the group, so the fading of a step not yet reached leaves its gifts at
  // full strength.
  view.streakPanelCrownCanvasGroup =
      AddWidget<Group>(box, "Crown", Place::At({0.5f, 1}, {124, 98}, {0, -10}));
  AddWholeCrown(*view.streakPanelCrownCanvasGroup, step + 1, Place::Fill());
  // The step's view counts from 0 but its token view from 1, as the crown's icon does.
  AddCrownGifts<ItemAmountIconStreakView>(box, view).streakLevel = step + 1;
  return view;
}

WinningStreakPage& MakeStreakPage(SceneObject& root) {
  Label& caption = MakeLossPage(root, "lwk_lose_streak");
  auto& page = root.Add<WinningStreakPage>();
  page.caption = AddLocalization(caption);
  // ShowCrown moves the crown to the offset given here, -40, which replaces the 0 of its placement
  // below.
  for (int streak : {1, 2, 3})
    page.streakCrownImages.push_back({CrownLayer(streak, "_back"), CrownLayer(streak, "_front"), -40});
  page.streakCrown = AddWholeCrown(root, 1, Place::Center({330, 260}, {-50, 0}));
  page.streakCrownFront = FrontOf(*page.streakCrown);

  auto& gifts = AddColumn(root, Place::Center({200, 260}, {230, -62}), 4);
  page.streakItems = {AddLargeAmountView<ItemRewardAmountBasedOnStreak>(gifts)};
  page.gift = AddLargeAmountView<CrownGiftView>(gifts);
  return page;
}

WinningStreakTopBannerPopup& MakeStreakBanner(SceneObject& root) {
  // Fifty above the results, so that the banner is drawn over them.
  AddCanvas(root, CanvasOrder::Results + 50);
  auto& banner = root.Add<WinningStreakTopBannerPopup>();
  banner.backgroundImage = AddBackdrop(root);
  banner.backgroundButton = banner.backgroundImage->Add<Button>();
  banner.backgroundButton->colors.pressed = banner.backgroundButton->colors.disabled = {};
  TakeBackKey(*banner.backgroundButton, banner.backgroundButton);

  auto& safe = AddWidget<Engine::SafeArea>(root, "Safe", Place::Fill());
  // The -30 is the resting height that InitializeAsync reads back, and the 480 is part of the
  // distance by which OffScreenY lifts the banner.
  banner.rectTransform = AddWidget<Rectangle>(safe, "Banner", Place::At({0.5f, 1}, {980, 480}, {0, -30}));
  // Touches pass through the banner to the backdrop's button, so a tap on either sends it away
  // early.
  banner.rectTransform->Add<Group>().blocksTouches = false;
  const Panel panel = AddPanel(*banner.rectTransform, {.close = false, .place = Place::Fill(0, 50, 0, 70)});
  // Shared, so both titles sit alike whichever content ShowContent picks.
  const Place ribbon = Place::Center({680, 130}, {0, 180});

  auto& inProgress = AddWidget<Rectangle>(*panel.box, "InProgress", Place::Fill());
  banner.streakInProgressParent = inProgress.Object();
  Label& title = AddRibbon(inProgress, {.key = WinningStreakTopBannerPopup::InProgressTitleLocalizationKey,
                                        .color = Gift,
                                        .tails = true,
                                        .place = ribbon});
  title.wrap = false;
  banner.streakInProgressTitleTMP = AddLocalization(title);
  banner.progress = AddTierProgress(inProgress, Place::At({0.5f, 0}, {860, 170}, {0, 64}));

  auto& starting = AddWidget<Rectangle>(*panel.box, "Starting", Place::Fill());
  banner.streakIsStartingParent = starting.Object();
  AddRibbon(starting, {.key = "lwk_streak_title", .color = Gift, .tails = true, .place = ribbon});
  AddWholeCrown(starting, 1, Place::At({0, 0}, {240, 190}, {50, 50}));
  AddLabel(starting, {.key = "lwk_streak_starting", .place = Place::Fill(310, 40, 50, 100)});
  JoinQueueOnRequest(banner);
  return banner;
}

// Must run before a screen is asked for by one of these names. The debug view needs no entry,
// because the info panel holds its template itself.
void RegisterStreak() {
  Templates::Register("WinningStreakPanel", BuildCountedStreakPanel);
  Templates::Register("WinningStreakTierActivationPanel", BuildStreakActivationPanel);
  Templates::Register("WinningStreakTierInfoPanel", BuildStreakInfoPanel);
  Templates::Register("WinningStreakTopBanner", MakeStreakBanner);
}

}  // namespace Screens::Look
