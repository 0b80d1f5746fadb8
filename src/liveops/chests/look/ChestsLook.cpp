/*
 * Builds in code the objects the chests consist of: two managers, two home tiles, two results
 * strips, the chest panel and the reward panel. Each Build function adds its component to the
 * given root, creates the widgets and stores them in the component's fields. The level and star
 * variants share their dressing functions and differ by a ChestStyle. The reward panel also gets
 * its animator here, whose clips address widgets by name and whose events drive the panel's steps.
 */
#include "liveops/chests/look/ChestsLook.h"

#include "engine/objects/Templates.h"
#include "liveops/chests/ChestChallengePanel.h"
#include "liveops/chests/ChestRewardPanel.h"
#include "liveops/chests/LevelChestDataManager.h"
#include "liveops/chests/LevelChestHomeButton.h"
#include "liveops/chests/LevelChestResultsButton.h"
#include "liveops/chests/StarChestDataManager.h"
#include "liveops/chests/StarChestHomeButton.h"
#include "liveops/look/EventButtons.h"
#include "liveops/look/Scenery.h"
#include "metagame/events/HubChannels.h"
#include "metagame/events/Listen.h"
#include "metagame/inventory/ConstantsLWK.h"

namespace LiveOps::Look {

using namespace Engine;
using namespace Kit;

namespace {

// What sets the two chests apart in looks. The key also goes to the buttons as their event key and
// names the chest's page in the panel.
struct ChestStyle {
  const char *key, *picture, *filledBy;
  Color color;
  float fillerPlace;  // on the results' strip: the flag's pole stands where the bar begins
};
constexpr ChestStyle LevelChestStyle{
    .key = Metagame::ConstantsLWK::LEVEL_CHEST_KEY,
    .picture = "chests/level",
    .filledBy = "flag",
    .color = Gold,
    .fillerPlace = -228,
};
constexpr ChestStyle StarChestStyle{
    .key = Metagame::ConstantsLWK::STAR_CHEST_KEY,
    .picture = "chests/star",
    .filledBy = "star",
    .color = Cool,
    .fillerPlace = -254,
};

// The progress bar sits on the parent of the fill, not on the fill itself, and the fill starts in
// the button's in-progress colour.
void TakeChestBar(BaseChestHomeButton& button, Picture& fill) {
  button.progressBar = fill.Object().Parent()->Add<ProgressBar>();
  button.progressBar->fillImage = fill;
  fill.color = button.inProgressColor;
}

// Fits an ordinary event tile to a chest, for the home screen.
void DressChestTile(BaseChestHomeButton& button, const ChestStyle& style) {
  button.Add<Rectangle>().Put(Place::Center({190, 180}));
  button.timings = BriskCollecting;
  const EventButton tile = AddEventButton(button, {.icon = style.picture,
                                                   .color = style.color,
                                                   .place = Place::Center({168, 168}, {0, 64}),
                                                   .name = "Open"});
  tile.icon->Box().Put(Place::Center({150, 150}, {0, 26}));  // the drawing keeps room for its lid
  button.chestEventKey = style.key;
  button.openChestButton = tile.button;
  button.chestIcon = tile.icon->Box();
  // A chest has no schedule, so the tile's time label is free to show the collected and required
  // amounts.
  button.collectedRequiredAmountTMP = tile.time;
  TakeChestBar(button,
               *AddBar(tile, {.color = White, .place = Place::At({0.5f, 0}, {124, 16}, {0, -50})}).fill);
}

// Dresses the strip for the results screen; both chests use the same button class there.
void DressChestStrip(LevelChestResultsButton& button, const ChestStyle& style) {
  button.Add<Rectangle>().Put(Place::Center({620, 112}));
  button.timings = BriskCollecting;
  // Quicker than the class's own defaults of 0.2 seconds and 50 milliseconds.
  button.appearAnimationDuration = 0.12f;
  button.millisecondsDelayAfterAppear = 0;
  Solid& card = AddCard(button, Place::Center({600, 92}), "Open");
  // It begins behind what fills it and ends behind the chest.
  const Bar bar = AddBar(card, {.color = Color::Hex(0xf4f4f4), .place = Place::Center({460, 56}, {-24, 0})});
  // The bar is 460 wide and centred at -24, so it runs from -254 to 206. The star is centred right
  // on its left end, the flag 26 further in, and the chest, 150 wide around 246, covers the right
  // end from 171 on.
  TakeChestBar(button, *bar.fill);
  button.collectedRequiredAmountTMP = AddLabel(
      card, {.size = MiddleSize, .oneLine = true, .outline = 6, .place = Place::Center({360, 70}, {-18, 0})});
  AddIcon(card, style.filledBy, Place::Center({92, 92}, {style.fillerPlace, 4}));
  button.chestEventKey = style.key;
  // The button is on the card, so the whole strip can be tapped and not just the chest.
  button.openChestButton = card.Add<Button>();
  button.chestIcon = AddIcon(card, style.picture, Place::Center({150, 150}, {246, 14})).Box();
}

// The chest above the ribbon, and a place for words over the body.
Rectangle& AddChestPage(const Popup& popup, const ChestStyle& style) {
  auto& page = AddWidget<Rectangle>(*popup.box, style.key, Place::Fill());
  AddIcon(page, style.picture, Place::At({0.5f, 1}, {520, 500}, {0, 560}));
  return AddWidget<Rectangle>(page, "Words", Place::Fill(70, 250, 70, 140));
}

// One panel with a page for each chest. Both pages are built here, and the panel holds the parent
// of each to tell them apart.
void BuildChestPanel(SceneObject& root) {
  auto& panel = root.Add<ChestChallengePanel>();
  const Popup popup = MakePopup(panel, {.title = " ",
                                        .ribbon = Gift,
                                        .picture = "chests/level",
                                        .closing = Closing::ByOwner,
                                        .size = {900, 720}});
  popup.picture->Object().SetActive(false);  // each page brings its own
  panel.closeWithBackKey = true;
  panel.title = AddLocalization(*popup.title);
  panel.closeButton = popup.close;
  panel.continueButton = AddButtons(popup, {{.key = "qz_button_continue", .name = "Continue"}})[0];
  AddBody(popup);

  Rectangle& levels = AddChestPage(popup, LevelChestStyle);
  // AddChestPage returns the area for words; its parent is the page, which holds the chest's
  // picture too.
  panel.levelChestParent = levels.Object().Parent();
  panel.levelChestDescription = AddLocalization(AddLabel(levels, {.size = 60}));

  Rectangle& stars = AddChestPage(popup, StarChestStyle);
  panel.starChestParent = stars.Object().Parent();
  AddLabel(stars,
           {.key = "lwk_chests_star_chest_description", .size = 50, .place = Place::Fill(0, 140, 0, 0)});
  const Bar bar = AddBar(stars, {.place = Place::At({0.5f, 0}, {620, 70}, {24, 40})});
  AddIcon(bar, "star", Place::At({0, 0.5f}, {120, 120}, {-70, 4}));
  panel.starChestProgressBarImage = bar.fill;
  panel.starChestProgressText = AddLabel(bar, {.size = 50, .oneLine = true, .outline = 6});

  // The panel is opened through this channel, so the managers that instantiate it need no
  // reference to it.
  Metagame::Listen(Metagame::HubChannels::Get().openChestsPanel, &panel, &ChestChallengePanel::EnablePanel);
}

// Both managers are given this one template, which fits the check in ChestDataManager that makes a
// single panel.
const ObjectTemplate ChestPanelTemplate("ChestPanel", BuildChestPanel);

// The paths in the clips are the names given in BuildChestRewardPanel: Shown, and under it Chest
// and Rewards. Renaming a widget there means changing the clips here.
void AnimateRewardPanel(ChestRewardPanel& panel) {
  using Panel = ChestRewardPanel;
  Animator& animator = panel.Add<Animator>();
  panel.animator = animator;
  // Arriving keeps the rewards at 0 while the chest grows for 0.3 seconds, then reports "arrived".
  // Opening shakes the chest for 0.3 seconds, grows the rewards until 0.6 and reports "opened".
  // The button stays locked until each report, so a tap cannot cut a clip short.
  animator.states = {{"Hidden", Clip().Scale("Shown", {{0, 0}})},
                     {"Arriving", Clip()
                                      .Scale("Shown/Rewards", {{0, 0}})
                                      .Scale("Shown/Chest", {{0, 0}, {0.3f, 1, Ease::OutBack}})
                                      .Event(0.3f, "arrived")},
                     {"Opening", Clip()
                                     .Rotate("Shown/Chest", {{0, 0}, {0.1f, 8}, {0.2f, -8}, {0.3f, 0}})
                                     .Scale("Shown/Rewards", {{0.3f, 0}, {0.6f, 1, Ease::OutBack}})
                                     .Event(0.6f, "opened")}};
  // Two triggers lead forward. The way back to Hidden hangs on the toggle, which OpenChest
  // switches on before its trigger and HideRewardsPanel switches off.
  animator.rules = {{.trigger = Panel::ShowChestTrigger, .to = "Arriving"},
                    {.trigger = Panel::OpenChestTrigger, .to = "Opening"},
                    {.toggle = Panel::RewardsIdle, .on = false, .from = "Opening", .to = "Hidden"}};
  animator.onEvent.Add(&panel, [&panel](const std::string& event) {
    // Any event other than "arrived" counts as the end of the opening, so a new event in a clip
    // needs its own case here.
    event == "arrived" ? panel.AllowTapToClaim() : panel.OnOpenChest();
  });
}

}  // namespace

void BuildLevelChest(SceneObject& root) {
  root.Add<LevelChestDataManager>().panelPrefab = ChestPanelTemplate;
}

void BuildStarChest(SceneObject& root) {
  root.Add<StarChestDataManager>().panelPrefab = ChestPanelTemplate;
}

void BuildLevelChestHomeButton(SceneObject& root) {
  DressChestTile(root.Add<LevelChestHomeButton>(), LevelChestStyle);
}

// The same tile as the level chest's, plus what the flight of the stars needs.
void BuildStarChestHomeButton(SceneObject& root) {
  auto& button = root.Add<StarChestHomeButton>();
  DressChestTile(button, StarChestStyle);
  // The stars start 170 to the right of the chest's middle and fly level to it, as both spots have
  // the same height.
  button.startTarget = AddSpot(button, "Start", {170, 74});
  button.endTarget = AddSpot(button, "End", {0, 74});
  button.collectedItemAnimationPrefab = CollectedItemTemplate;
  button.collectableImage = Icon(StarChestStyle.filledBy).Picture();
}

void BuildLevelChestResultsButton(SceneObject& root) {
  DressChestStrip(root.Add<LevelChestResultsButton>(), LevelChestStyle);
}

// The level chest's button class is meant here: the style's key makes the strip a star chest's.
void BuildStarChestResultsButton(SceneObject& root) {
  DressChestStrip(root.Add<LevelChestResultsButton>(), StarChestStyle);
}

// Everything visible hangs under Shown, so the Hidden clip can put the whole panel away by scaling
// that one widget to 0.
void BuildChestRewardPanel(SceneObject& root) {
  AddCanvas(root, CanvasOrder::Chests);
  auto& panel = root.Add<ChestRewardPanel>();
  auto& shown = AddWidget<Rectangle>(root, "Shown", Place::Fill());
  AddBackdrop(shown);
  AddShine(shown, Place::Center({1000, 1000}));
  panel.chestImage = AddWidget<Picture>(shown, "Chest", Place::Center({560, 540}));
  panel.rewardViewsParent = AddLine(shown, Place::Center({1000, 240}, {0, 400})).Object();
  // The line gets the name that the animator's clips look for.
  panel.rewardViewsParent->SetName("Rewards");
  panel.rewardViewPrefab = Templates::Get("RewardView");
  // A single button serves for both opening and claiming; ChestRewardPanel swaps its handler.
  panel.claimButton = AddButton(
      shown, {.key = "qz_button_continue", .place = Place::Center({500, 140}, {0, -480}), .name = "Claim"});
  AnimateRewardPanel(panel);
}

}  // namespace LiveOps::Look
