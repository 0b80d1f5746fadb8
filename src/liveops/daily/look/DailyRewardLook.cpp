/*
 * Builds the object trees of the daily gift in code: the controller with its video search popup,
 * the show button, and two machines, a calendar of days and a row of videos. Both machines start
 * in DressDailyMachine, which makes the popups, the main screen and the countdown and returns the
 * panel that the cells go into. The builders mostly create widgets and store references to them in
 * the components, which later switch them. Cells are added to the machine's list in the order they
 * are built, so that order is the order of the days or gifts.
 */
#include "liveops/daily/look/DailyRewardLook.h"

#include "engine/objects/Templates.h"
#include "liveops/daily/DailyRewardContent.h"
#include "liveops/daily/DailyRewardMachine.h"
#include "liveops/daily/DailyRewardMachineRewardedVideo.h"
#include "liveops/daily/DailyRewardViews.h"
#include "liveops/daily/DailyRewardWithRewardedVideo.h"
#include "liveops/daily/DailyRewardsButton.h"
#include "liveops/look/BelowTop.h"
#include "liveops/look/DevMenuLook.h"
#include "liveops/look/EventButtons.h"
#include "liveops/look/EventPanels.h"
#include "liveops/views/Spinner.h"
#include "screens/popups/DailyRewardVideoNotFoundController.h"

namespace LiveOps::Look {

using namespace Engine;
using namespace Kit;

namespace {

constexpr const char* DailyTitleKey = "lwk_daily_gift_title";
constexpr const char* DailyClaimKey = "lwk_daily_gift_claim";
constexpr int DailyVideoCells = 5;

// The caller keeps the returned picture when it has to switch the spinner on and off.
Picture& AddSearchSpinner(Parent parent, const Place& place) {
  Picture& spinner = AddIcon(parent, "daily/spinner", place);
  spinner.Add<Spinner>();
  return spinner;
}

// The activator and the ended panel differ just in type, name and text, so one template dresses
// both.
template <class T>
T& AddDailyPopup(SceneObject& root, const char* name, const char* textKey) {
  auto& panel = root.AddChild(name).Add<T>();
  MakeEventPopup(panel,
                 {.titleKey = DailyTitleKey, .ribbon = Warm, .picture = "kit/gift_pile", .textKey = textKey});
  return panel;
}

// The sunrise, the panel and the countdown at its foot. Gives the panel.
Panel DressDailyMachine(ADailyRewardMachine& machine) {
  SceneObject& root = machine.Object();
  machine.activatorPanel =
      AddDailyPopup<DailyRewardViewActivator>(root, "Activator", DailyRewardContent::CollectAllKey);
  machine.endedPanel =
      AddDailyPopup<DailyRewardViewEnded>(root, "Ended", BaseChallengeController::EndedLocalizationKey);
  // Must be set before MakeEventScreen, which receives the panel through this reference.
  machine.mainPanel = root.AddChild("Main").Add<DailyRewardViewMain>();
  // The screen's own timer and close button are left out, because the panel below brings a close
  // button and the countdown sits at its foot.
  const EventScreen screen = MakeEventScreen(
      *machine.mainPanel, {.world = "daily/sunrise", .focus = {0.5f, 0.75f}, .timer = false, .close = false});
  machine.devMenuParent = screen.container->Object();

  AddShine(screen, BelowTop({1100, 1100}, 0, 380));
  AddIcon(screen, "daily/sun", BelowTop({1080, 760}, 0, 380));
  const Panel panel = AddPanel(
      screen,
      {.titleKey = DailyTitleKey, .ribbon = Warm, .tails = true, .place = BelowTop({980, 1410}, 0, 1180)});
  // The main panel closes through the button of the inner panel. The calendar's farewell button
  // clicks it too.
  machine.mainPanel->closeButton = panel.close;

  // The caption and the timer share this row, so hiding nextRewardHolder hides both.
  auto& next = AddWidget<Rectangle>(*panel.box, "Next", Place::At({0.5f, 0}, {700, 70}, {0, 34}));
  machine.nextRewardHolder = next.Object();
  AddLabel(next, {.key = "lwk_daily_gift_next_reward_time",
                  .size = MiddleSize,
                  .color = Quiet,
                  .align = TextAlign::Right,
                  .oneLine = true,
                  .place = Place::Fill(0, 0, 380, 0)});
  // The timer is 280 wide and centred 140 right of the middle, so it spans 350 to 630 of the 700.
  // The caption stops 380 short of the right edge, at 320, which leaves a gap of 30.
  machine.actualTimeText = AddTimer(next, Place::Center({280, 66}, {140, 0})).label;
  return panel;
}

// --- the calendar ---

DailyRewardContent& AddDayCell(DailyRewardMachine& machine, Parent panel, const std::string& art,
                               const Place& place) {
  // Taken before the cell joins the list, so the first one is called Day1.
  const std::string name = "Day" + std::to_string(machine.dailyRewardContents.size() + 1);
  auto& cell = AddWidget<Rectangle>(panel, name, place).Add<DailyRewardContent>();
  machine.dailyRewardContents.emplace_back(cell);
  cell.claimButton = cell.Add<Button>();
  // The whole cell is a button, and it starts out deaf to taps.
  cell.claimButton->interactable = false;
  cell.breath = Breathe(cell);
  cell.breath->swell = 0.015f;
  // Negative margins let the art reach beyond the cell's own edges.
  cell.background = AddWidget<Picture>(cell, "Background", Place::Fill(-10, -22, -10, -10));
  // The art name is a prefix: "daily/day" loads daily/day_today, daily/day_later and
  // daily/day_claimed. A new kind of cell needs all three pictures.
  cell.highlightBackground = Image::Load(art + "_today");
  cell.inactiveBackground = Image::Load(art + "_later");
  cell.claimedBackground = Image::Load(art + "_claimed");
  cell.unclaimedMarker = AddWidget<Rectangle>(cell, "Unclaimed", Place::Fill()).Object();
  return cell;
}

// Adds one picture with its amount. The two lists grow together, so the same index in both means
// the same reward; adding to one alone would shift the amounts.
void AddRewardSlot(DailyRewardContent& cell, Parent parent, float size, float textSize,
                   Vector2 position = {}) {
  // The slot is as high as the picture and the text together: 150 and 54 give 204.
  auto& slot = AddWidget<Rectangle>(parent, "Reward", Place::Center({size + 40, size + textSize}, position));
  cell.itemsImages.emplace_back(AddIcon(slot, "gift", Place::Top(size)));
  cell.itemsAmounts.emplace_back(AddLabel(slot, {.size = textSize,
                                                 .oneLine = true,
                                                 .shadow = 3,
                                                 .outline = 6,
                                                 .place = Place::Bottom(textSize + 16, -10)}));
}

void AddSmallDay(DailyRewardMachine& machine, Parent panel, int index) {
  // Two rows of three. Index 4 gives column 4 % 3 - 1 = 0 and the second row, so it stands in the
  // middle at 627. The columns are 312 apart for cells 288 wide, which leaves gaps of 24, and
  // together they span 912, the width of the last day.
  const Place place = BelowTop({288, 318}, 312 * static_cast<float>(index % 3 - 1), index < 3 ? 275 : 627);
  DailyRewardContent& cell = AddDayCell(machine, panel, "daily/day", place);
  cell.title =
      AddLocalization(AddLabel(cell, {.size = 42, .oneLine = true, .shadow = 3, .place = Place::Top(70, 6)}));
  AddRewardSlot(cell, cell, 150, 54, {0, -38});
  cell.claimedMarker = AddIcon(cell, "tick_badge", Place::Center({76, 76}, {90, -62})).Object();
}

// Must run after the small days, since its place in the list makes it the last day.
void AddLastDay(DailyRewardMachine& machine, Parent panel) {
  DailyRewardContent& cell = AddDayCell(machine, panel, "daily/last", BelowTop({912, 310}, 0, 975));
  // The chest fills the left side, from -443 to -73 around the middle. The texts and the tray are
  // centred at 180, and the widest of them, 498, begins at -69, so they stay clear of it.
  AddIcon(cell, "kit/treasure", Place::Center({370, 280}, {-258, 0}));
  cell.title = AddLocalization(AddLabel(cell, {.size = 52,
                                               .color = Color::Hex(0xffd54a),
                                               .oneLine = true,
                                               .shadow = 3,
                                               .place = BelowTop({480, 64}, 180, 48)}));
  // Set for this cell alone; the small days leave the reference unset.
  cell.lastRewardMessage =
      AddLocalization(AddLabel(cell, {.size = 36, .place = BelowTop({490, 50}, 180, 104)}));
  Solid& tray = AddBox(cell, "Rewards", {.color = Night.WithAlpha(0.3f), .radius = 36, .side = 0, .rim = 0},
                       BelowTop({498, 152}, 180, 212));
  auto& line = AddLine(tray, Place::Fill(), 20);
  // Three slots of 96 + 40 = 136 with gaps of 20 take 448 of the tray's 498.
  for (int i = 0; i < 3; ++i)
    AddRewardSlot(cell, line, 96, 38);
  cell.claimedMarker = AddIcon(cell, "tick_badge", Place::Center({100, 100}, {-130, -84})).Object();
}

// --- the row of videos ---

void AddVideoCell(DailyRewardMachineRewardedVideo& machine, Parent column) {
  // Counts from the cells already made, so the names run from Gift1 on.
  const std::string name = "Gift" + std::to_string(machine.dailyRewardContents.size() + 1);
  Solid& box = AddBox(column, name,
                      {.color = Color::Hex(0xf0f0f0), .radius = 44, .side = 10, .rim = 7, .rimColor = White},
                      Place::Center({860, 190}));
  auto& cell = box.Add<DailyRewardWithRewardedVideo>();
  // Has to be read before the cell joins the list, which is never empty afterwards. The first gift
  // is the free one, in step with IsFree in the cell.
  const bool isFree = machine.dailyRewardContents.empty();
  machine.dailyRewardContents.emplace_back(cell);
  // The box itself is the background, so SetState replaces the pale colour given above.
  cell.backgroundImage = box;
  // The same as the width of the box, so a normal row keeps its built size; the next one grows by
  // 50.
  cell.normalWidth = 860;
  cell.highlightWidth = 910;
  cell.normalColor = Color::Hex(0x5468d4);
  cell.highlightColor = Color::Hex(0xff9436);
  cell.normalTextMaterial = {.outline = 5, .outlineColor = Deep, .shadow = 4};
  cell.highlightTextMaterial = {.outline = 6, .outlineColor = Color::Hex(0x8a3a12), .shadow = 4};
  // Used for rewards that are not unlimited; those get their prefab from the inventory.
  cell.dailyRewardItemPrefab = Templates::Get("RewardView");
  // As high as an unscaled reward view, 170. The gap of 0 is replaced in MakeRewardViews to suit
  // the number of rewards.
  cell.rewardsParent = AddLine(box, Place::At({0, 0.5f}, {430, 170}, {30, 4}), 0).Object();

  const Place right = Place::At({1, 0.5f}, {330, 116}, {-36, 8});
  cell.claimButton = AddButton(box, {.key = DailyClaimKey, .place = right, .textSize = 48, .name = "Claim"});
  Label& label = LabelOf(*cell.claimButton);
  // Makes room for the icon on the left, which is centred at 66 and 76 wide and so ends at 104.
  // The free gift has no icon and keeps its label as it was.
  if (!isFree) label.Box().Put(Place::Fill(110, 8, 20, 8));
  // One place for both the ad icon and the spinner, since SetState shows at most one of them.
  const Place mark = {{0, 0.5f}, {0, 0.5f}, {0.5f, 0.5f}, {66, 0}, {76, 76}};
  cell.adIcon = AddIcon(*label.Object().Parent(), "video", mark).Object();
  cell.loadingIcon = AddSearchSpinner(*label.Object().Parent(), mark).Object();
  // A child of the button, so it disappears with it.
  cell.disabledMarker = AddIcon(*cell.claimButton, "lock", Place::At({1, 1}, {64, 64}, {18, 18})).Object();
  // A child of the box and not of the button, because SetState hides the button once the gift is
  // claimed. Its centre lies 146 + 55 = 201 from the right edge, as the button's does with 36 +
  // 165.
  cell.claimedMarker = AddIcon(box, "tick_badge", Place::At({1, 0.5f}, {110, 110}, {-146, 0})).Object();
}

// Builds the popup for the time when no video is at hand, with one page for the search and one for
// its failure.
Screens::DailyRewardVideoNotFoundController& AddDailyVideoSearch(SceneObject& root) {
  auto& search = root.Add<Screens::DailyRewardVideoNotFoundController>();
  const Popup popup = MakePopup(root, {.order = InfoOrder,
                                       .titleKey = DailyTitleKey,
                                       .ribbon = Warm,
                                       .closing = Closing::ByOwner,
                                       .size = {880, 780}});
  search.closeButton = popup.close;
  search.okButton = AddButtons(popup, {{.key = "qz_button_ok", .color = Other, .name = "Ok"}})[0];
  Solid& body = AddBody(popup);
  // The pages fill the same body and would cover each other if both were active. The margin of 200
  // keeps the text away from the picture.
  const auto addPage = [&](const char* name, const char* key) {
    auto& page = AddWidget<Rectangle>(body, name, Place::Fill());
    AddLabel(page, {.key = key, .size = MiddleSize, .place = Place::Fill(30, 20, 30, 200)});
    return Ref<SceneObject>(page.Object());
  };
  search.searching = addPage("Searching", "lwk_daily_gift_video_searching");
  search.notFound = addPage("NotFound", "lwk_daily_gift_video_not_found");
  // Parented to its page, so it is shown and hidden with it.
  AddSearchSpinner(*search.searching, BelowTop({130, 130}, 0, 115));
  AddIcon(*search.notFound, "video", BelowTop({150, 150}, 0, 115));
  // Built hidden; it has to be activated before the player can see it.
  root.SetActive(false);
  return search;
}

}  // namespace

void BuildDailyRewardController(SceneObject& root) {
  auto& daily = root.Add<DailyRewardController>();
  daily.devMenuPrefab = DevMenuTemplate<DailyRewardDevMenu>();
  daily.notFoundPopupController = AddDailyVideoSearch(root.AddChild("VideoSearch"));
}

void BuildDailyRewardButton(SceneObject& root) {
  auto& button = root.Add<DailyRewardsButton>();
  const EventButton tile =
      DressShowButton(button, {.icon = "gift", .color = Warm, .captionKey = "lwk_daily_gift_button"});
  button.itemImage = tile.icon;
  // Kept from the tile, so that UpdateView can put the gift back after the chest has replaced it.
  button.giftSprite = tile.icon->image;
  button.chestSprite = Icon("chest").Picture();
  // The same object as itemImage: SetSearching hides the picture that UpdateView changes.
  button.normalIcons = tile.icon->Object();
  button.searchingIcons = AddSearchSpinner(tile, Place::Center({90, 90}, {0, 10})).Object();
  button.searchingIcons->SetActive(false);
  button.claimImage = AddClaimTag(tile, "lwk_daily_gift_button_claim");
}

void BuildDailyCalendar(SceneObject& root) {
  auto& machine = root.Add<DailyRewardMachine>();
  const Panel panel = DressDailyMachine(machine);
  // The small days come first and the last day after them, to keep the list in the order of the
  // week.
  for (int day = 0; day < ADailyRewardMachine::DaysOfWeek - 1; ++day)
    AddSmallDay(machine, panel, day);
  AddLastDay(machine, panel);
  // Covers 70 to 208 above the foot and so overlaps the countdown's band of 34 to 104. The
  // farewell button below begins at 122 and leaves the countdown free, but the two buttons overlap
  // each other.
  machine.claimButton = AddButton(
      panel, {.key = DailyClaimKey, .place = Place::At({0.5f, 0}, {500, 138}, {0, 70}), .name = "Claim"});
  Button& leave = AddButton(panel, {.key = "lwk_daily_gift_claimed",
                                    .place = Place::At({0.5f, 0}, {600, 124}, {0, 122}),
                                    .name = "SeeYou"});
  // Passes the click on to the close button, so leaving this way does whatever closing does.
  leave.onClick.Add(&machine, [&machine] { machine.mainPanel->closeButton->Click(); });
  machine.alreadyClaimedText = leave.Object();
}

void BuildDailyVideoRow(SceneObject& root) {
  auto& machine = root.Add<DailyRewardMachineRewardedVideo>();
  const Panel panel = DressDailyMachine(machine);
  // Five rows of 190 with four gaps of 32 need 1078. The panel's 1410 less the margins of 130 and
  // 104 leaves 1176, so a sixth row would not fit.
  auto& column = AddColumn(panel, Place::Fill(0, 130, 0, 104), 32);
  for (int i = 0; i < DailyVideoCells; ++i)
    AddVideoCell(machine, column);
  machine.claimedRewardsAnimationParent = AddBackdrop(*machine.mainPanel->container);
}

}  // namespace LiveOps::Look
