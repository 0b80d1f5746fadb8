/*
 * Builds the lives bank's widgets in code: a garden backdrop, the page with its stock bar, list
 * and prompt, and the entry for one life. AddLivesBankPage creates the controller first, then
 * stores each part it needs in the controller's references. Entries are not built with the page;
 * the controller gets their template, which BuildLivesBankLife dresses.
 */
#include "screens/lives/look/LivesBankLook.h"

#include "debug/look/DevMenuLook.h"
#include "engine/objects/Templates.h"
#include "engine/storage/AssetForms.h"
#include "engine/storage/Records.h"
#include "kit/Kit.h"
#include "screens/community/CommunityBadgeController.h"
#include "screens/community/LiveRequestController.h"
#include "screens/community/look/CommunityPageLook.h"
#include "screens/lives/LivesBankDevMenu.h"
#include "screens/lives/LivesBankLifePrefab.h"
#include "screens/lives/LivesBankProperties.h"
#include "screens/lives/LivesBankViewMain.h"

namespace Screens::Look {

using namespace Engine;
using namespace Kit;

namespace {

LivesBankViewMain& AddBankPanel(Parent parent) {
  auto& panel = AddWidget<Group>(parent, "Panel", Place::Fill()).Add<LivesBankViewMain>();
  AddCanvas(panel.Object());
  panel.openAnimation = panel.closeAnimation = LivesBankViewMain::AnimationType::None;  // the page slides
  // AddLivesBankPage puts the whole content of the page into this container.
  panel.container = AddWidget<Rectangle>(panel, "Container", Place::Fill()).Object();
  return panel;
}

void AddBankFillBar(LivesBankController& bank, Parent page) {
  Solid& plate = AddBox(page, "Stock", {.color = Color::Hex(0x8c2c74), .radius = 56, .side = 12},
                        Place::At({0.5f, 1}, {SidePageWidth, 132}, {0, -460}));
  // Sits 50 right of the centre to make room for the icon, which covers 30 to 154 from the plate's
  // left edge.
  const Bar bar = AddBar(plate, {.text = "0", .color = Alert, .place = Place::Center({850, 72}, {50, 0})});
  AddIcon(plate, "items/lives_bank", Place::At({0, 0.5f}, {124, 124}, {30, 8}));
  bank.fillBarImage = bar.fill;
  bank.fillBarText = AddLocalization(*bar.label);
}

SceneObject& AddAskCommunityPrompt(Parent well) {
  auto& prompt = AddWidget<Rectangle>(well, "AskCommunity", Place::Center({860, 560}));
  // Built inactive, so it stays unseen until it is switched on through the reference the
  // controller receives.
  prompt.Object().SetActive(false);
  AddIcon(prompt, "community/friends", Place::Top(270));
  AddLabel(prompt,
           {.key = "lwk_lives_bank_ask", .size = MiddleSize, .shadow = 3, .place = Place::Top(120, 276)});
  // The template must be registered before the page is built. The button keeps the template's
  // size; only its place changes.
  auto& button = Instantiate<Rectangle>(Templates::Get("AskNowButton"), &prompt.Object());
  button.Put(Place::At({0.5f, 0}, button.Size(), {0, 16}));
  return prompt.Object();
}

}  // namespace

void AddHeartGardenWorld(Parent page) {
  Picture& world =
      AddWorld(page, {.picture = "lives/garden", .sides = "lives/garden_sides", .focus = {0.5f, 0.92f}});
  // The clouds drift sideways in opposite directions and the balloons mostly up and down.
  // Different last values keep the four from moving in step.
  Drift(AddPart(world, "cloud-1"), {50, 0}, 30);
  Drift(AddPart(world, "cloud-2"), {-60, 0}, 38);
  Drift(AddPart(world, "balloon-1"), {6, 22}, 8);
  Drift(AddPart(world, "balloon-2"), {-8, 18}, 10);
}

LivesBankController& AddLivesBankPage(Parent content) {
  auto& bank = AddWidget<Rectangle>(content, "LivesBank", Place::Fill()).Add<LivesBankController>();
  bank.properties = Records::Get<LivesBankProperties>();
  bank.challengeDataManager = bank.Add<LivesBankDataManager>();
  bank.lifePrefab = Templates::Get("LivesBankLife");
  bank.mainView = AddBankPanel(bank);

  SceneObject& page = *bank.mainView->container;
  AddSidePageTitle(page, "lives/jar", "lwk_lives_bank_title", Danger);
  AddBankFillBar(bank, page);
  // The well stretches with the page. It starts 60 above the bottom and is 684 shorter than the
  // page, so its top lies 624 below the page's top, 32 under the stock plate, which ends at 460 +
  // 132 = 592.
  Solid& well = AddSidePageWell(page, {{0.5f, 0}, {0.5f, 1}, {0.5f, 0}, {0, 60}, {SidePageWidth, -684}});
  // The list and the empty note lie inside this holder, while the prompt sits beside it in the
  // well. Switching the holder off therefore leaves the prompt visible.
  auto& holder = AddWidget<Rectangle>(well, "Lives", Place::Fill());
  bank.livesHolder = holder.Object();
  // Entries belong in the scroll list's content, not in the list itself, or they wouldn't scroll.
  bank.prefabsHolder = AddScrollList(holder, Place::Fill(16, 18, 16, 18), 0).content->Object();
  bank.emptyNote = AddEmptyNote(holder, "chests/level", "lwk_lives_bank_empty");
  bank.askCommunityPopup = AddAskCommunityPrompt(well);

  auto& menu = page.AddChild("DevMenu").Add<LivesBankDevMenu>();
  // Has to come before the next lines, which move the button and the group it sets up.
  DebugMenu::Look::DressDevMenu(menu);
  menu.openDevMenuButton->Box().Put(Place::At({1, 1}, {130, 76}, {-10, -10}));  // clear of the floating tools
  menu.canvasGroup->Box().SetAnchoredPosition({0, 60});                         // and of the raised tab
  menu.controller = bank;
  bank.devMenu = menu;
  return bank;
}

// The gap to the next entry is its own, so that the list closes smoothly.
void BuildLivesBankLife(SceneObject& root) {
  // The root is 190 high and its card 168, which leaves 22 between neighbouring cards.
  root.Add<Rectangle>().Put(Place::Center({940, 190}));
  auto& entry = root.Add<LivesBankLifePrefab>();
  Solid& card = AddCard(root, Place::Center({940, 168}));
  // The card is the container, so moving or scaling it leaves the height that the root takes in
  // the list unchanged.
  entry.container = card.Object();
  Picture& heart = AddIcon(card, "heart", Place::At({0, 0.5f}, {128, 128}, {30, 0}));
  entry.whatGivesUHeart = AddLabel(heart, {.outline = 5, .place = Place::Fill(0, 10, 0, 0)});
  // Both texts run from 184 to 624 on the 940 wide card. The button begins at 940 - 32 - 260 =
  // 648, so they don't meet.
  entry.whoGivesU = AddLabel(card, {.size = SmallSize,
                                    .color = Quiet,
                                    .align = TextAlign::Left,
                                    .oneLine = true,
                                    .place = Place::At({0, 1}, {440, 52}, {184, -26})});
  // A giver's text is shown as it stands; with markup on, tag-like characters in it would be read
  // as formatting.
  entry.whoGivesU->markup = false;
  entry.whatGivesU = AddLocalization(AddLabel(card, {.align = TextAlign::Left,
                                                     .oneLine = true,
                                                     .shadow = 3,
                                                     .place = Place::At({0, 0}, {440, 68}, {184, 24})}));
  entry.useLife = AddButton(
      card,
      {.key = "lwk_lives_bank_use", .place = Place::At({1, 0.5f}, {260, 104}, {-32, 8}), .name = "UseLife"});

  const Tooltip note = AddTooltip(card, {.width = 600, .height = 116});
  note.pointer->Object().SetActive(false);
  note.bubble->Box().SetAnchoredPosition({-146, 4});
  // Starts transparent instead of inactive, so that raising the group's alpha is enough to show
  // the note.
  note.group->alpha = 0;
  entry.moreLivesDescription = note.group;
  entry.moreLivesDescriptionText = AddLocalization(*note.label);
}

}  // namespace Screens::Look
