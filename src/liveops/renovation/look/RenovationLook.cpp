/*
 * Builds the renovation's panels and its home button in code and ties their widgets to the fields
 * that the views use at run time. BuildRenovateController puts the controller and its loader on
 * the root, then adds the panels, which receive that controller. Texts and pictures set here are
 * partly placeholders: the views replace them with those of the theme before they show.
 */
#include "liveops/renovation/look/RenovationLook.h"

#include "liveops/look/EventButtons.h"
#include "liveops/look/EventPanels.h"
#include "liveops/renovation/RenovateEventView.h"
#include "liveops/renovation/RenovateHeader.h"
#include "liveops/renovation/RenovateHomeButton.h"
#include "liveops/renovation/RenovateViewMain.h"
#include "liveops/renovation/RenovateViews.h"
#include "presentation/common/SafeArea.h"

namespace LiveOps::Look {

using namespace Engine;
using namespace Kit;

namespace {

constexpr Color RenovationPink = Color::Hex(0xf0609e);
// Stands on the ribbons of the start popup and the main screen until ShowRenovationTitle puts the
// theme's own title there.
constexpr const char* RenovationTitleKey = "lwk_renovate_title";
// Sets both how many gifts the bar has and how far apart they stand; the info panel shows the
// chest of the last one.
constexpr int RenovationGifts = 5;

Icon RenovationChest(int tier) {
  return PictureOfChest(RenovateProperties::GetChestViewBasedOnTierIndex(tier));
}

void AddRenovationActivator(RenovateController& renovation) {
  auto& activator = AddEventPanel<RenovateViewActivator>(renovation);
  const EventPopup popup = MakeEventPopup(
      activator, {.titleKey = RenovationTitleKey, .ribbon = RenovationPink, .size = {920, 1440}});
  // This roller is what the player sees when there is no theme, as RenovateViewActivator changes
  // the picture only when it has one.
  activator.heroImage = AddIcon(*popup.body, "items/roller", Place::At({0.5f, 1}, {760, 740}, {0, -24}));
  popup.text->Box().Put(Place::Fill(36, 110, 36, 780));
  // The views set texts by localization key, so they need the localization component and not the
  // bare label.
  activator.titleLocalized = AddLocalization(*popup.title);
  activator.levelLabelUnder = AddLocalization(*popup.text);
  activator.startLabel = AddLocalization(*popup.buttonLabel);
}

// The progress bar with its gifts, under a ribbon that carries the title. The ribbon belongs to
// the main view, the rest to the header.
RenovateHeader& AddRenovationHeader(RenovateViewMain& main, Parent screen) {
  constexpr float BarWidth = 840;
  auto& group = AddWidget<Group>(screen, "Progress", Place::At({0.5f, 1}, {1080, 340}));
  auto& header = group.Add<RenovateHeader>();
  header.canvasGroup = group;
  Solid& plate = AddBox(
      group, "Plate", {.color = PanelFace, .radius = 60, .sideColor = Deep, .rim = 10, .rimColor = PanelRim},
      Place::At({0.5f, 1}, {980, 196}, {0, -126}));
  main.title = AddLocalization(AddRibbon(group, {.key = RenovationTitleKey,
                                                 .color = RenovationPink,
                                                 .place = Place::At({0.5f, 1}, {700, 124}, {0, -50})}));

  // A theme's title may be longer than the general one, and it has to stay on the ribbon's single
  // line.
  main.title->Need<Label>().wrap = false;

  const Bar bar = AddBar(plate, {.place = Place::Center({BarWidth, 52}, {-22, -28})});
  header.sliderImg = bar.fill;
  for (int tier = 1; tier <= RenovationGifts; ++tier) {
    const std::string number = std::to_string(tier);
    // Spreads the gifts evenly from the bar's middle: tier 1 stands at 840 * (0.2 - 0.5) = -252,
    // and tier 5 at 420, the right end of the bar.
    const Vector2 spot{BarWidth * (static_cast<float>(tier) / RenovationGifts - 0.5f), 4};
    auto& gift = AddWidget<Button>(*bar.track, "Gift" + number, Place::Center({120, 120}, spot));
    // Chests grow with the tier, from 85 for the first to 105 for the fifth.
    const float size = 80 + 5 * static_cast<float>(tier);
    AddIcon(gift, RenovationChest(tier), Place::Center({size, size}));
    // Added in the order of the tiers, so the gift of tier 1 is at index 0.
    header.giftButtons.emplace_back(gift);
  }
  header.rewardsObj = AddRewardBox(screen, false);
  return header;
}

// The info button, the timer and the close button in one row, which the main view fades as a
// whole. The row lies inside the safe area, clear of the screen's rounded corners and system bars.
void AddRenovationFooter(RenovateViewMain& main, Parent screen) {
  auto& safe = AddWidget<Rectangle>(screen, "Safe", Place::Fill());
  safe.Add<Presentation::SafeArea>();
  auto& row = AddWidget<Group>(safe, "Bottom", Place::At({0.5f, 0}, {1080, 108}, {0, 34}));
  // ToggleBottomButtons makes the group non-interactable during a fade, and the controls should
  // not turn grey for that.
  row.greysControls = false;
  main.botButtonsCanvasGroup = row;
  main.infoButton = AddInfoButton(row, Place::At({0, 0.5f}, {108, 108}, {48, 0}));
  main.timeRemainingText = AddTimer(row, Place::Center({290, 72}, {0, -8})).label;
  main.closeButton = AddCloseButton(row, Place::At({1, 0.5f}, {108, 108}, {-48, 0}));
}

void AddRenovationMain(RenovateController& renovation) {
  auto& main = AddEventPanel<RenovateViewMain>(renovation);
  // The screen comes without its own timer and close button, because the footer brings both.
  const EventScreen screen = MakeEventScreen(main, {.timer = false, .close = false});
  // The place of the theme is put in here whenever the screen opens.
  main.renovateHolder = screen.stage->Object();
  AddRenovationFooter(main, *screen.container);
  // The controller and the main view share one header.
  renovation.header = main.header = AddRenovationHeader(main, *screen.container);
  renovation.mainView = main;
  renovation.devMenuPrefab = RenovateDevMenuTemplate;
  renovation.devMenuParent =
      AddWidget<Rectangle>(*screen.container, "Tools", Place::Fill(0, 160, 0, 0)).Object();
}

void AddRenovationInfo(RenovateController& renovation) {
  auto& info = AddEventPanel<RenovateViewInfo>(renovation);
  // Index 2 is the picture of the third entry, "home", which RenovateViewInfo::OnShow replaces
  // with the theme's tutorial picture. A new entry before it would shift the index.
  info.imageToLoadInto =
      MakeInfoPanel(info, {.titleKey = "lwk_renovate_info_title",
                           .ribbon = RenovationPink,
                           .steps = {{"trophy", "lwk_renovate_info_play"},
                                     {"items/roller", "lwk_renovate_info_collect"},
                                     {"home", "lwk_renovate_info_renovate"},
                                     {RenovationChest(RenovationGifts), "lwk_renovate_info_rewards"}}})[2];
}

void AddRenovationExtend(RenovateController& renovation) {
  auto& extend = renovation.Object().AddChild("Extend").Add<RenovateViewExtend>();
  const Popup popup = MakePopup(extend, {.order = InfoOrder,
                                         .titleKey = "lwk_renovate_extend_title",
                                         .ribbon = RenovationPink,
                                         .picture = "clock",
                                         .size = {880, 660}});
  AddLabel(AddBody(popup), {.key = "lwk_renovate_extend_description", .place = Place::Fill(36, 24, 36, 24)});
  extend.closeButton = popup.close;
  extend.extendButton = AddButtons(popup, {{.key = "lwk_renovate_extend"}})[0];
  renovation.extendView = extend;
}

}  // namespace

void BuildRenovateController(SceneObject& root) {
  auto& renovation = root.Add<RenovateController>();
  // The start popup and the main view reach the theme through this loader whenever they are about
  // to show.
  renovation.loader = root.Add<RenovateEventLoader>();
  AddRenovationActivator(renovation);
  AddRenovationMain(renovation);
  AddRenovationInfo(renovation);
  AddRenovationExtend(renovation);
  AddEventPanel<RenovateViewEnded>(renovation);
}

void BuildRenovateButton(SceneObject& root) {
  auto& button = root.Add<RenovateHomeButton>();
  const EventButton tile = DressShowButton(button, {.icon = "items/roller", .color = Color::Hex(0xf0b269)});
  Picture& claim = AddIcon(tile, "tick_badge", Place::At({1, 1}, {72, 72}, {22, 20}));
  Breathe(claim);
  button.claimIcon = claim.Object();
  // The tick starts hidden, and the button gets the object so that it can switch it on.
  button.claimIcon->SetActive(false);
}

}  // namespace LiveOps::Look
