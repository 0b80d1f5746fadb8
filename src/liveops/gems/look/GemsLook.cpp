/*
 * Builds the gem challenge's panels, notch and button in code and hands their widgets to the
 * classes that drive them. The controller is added first, since the panels are attached to it.
 * Widgets that exclude each other are stacked in one place here, and the views choose later which
 * of them is active.
 */
#include "liveops/gems/look/GemsLook.h"

#include "liveops/gems/GemChallengeHomeButton.h"
#include "liveops/gems/GemChallengeProgressNotch.h"
#include "liveops/gems/GemChallengeViewMain.h"
#include "liveops/gems/GemChallengeViews.h"
#include "liveops/look/DevMenuLook.h"
#include "liveops/look/EventButtons.h"
#include "liveops/look/EventPanels.h"
#include "liveops/look/NotchLook.h"

namespace LiveOps::Look {

using namespace Engine;
using namespace Kit;

namespace {

constexpr const char* GemsTitleKey = "lwk_ch_gems_title";
// Runs bronze, silver, gold, like the rows of the main panel and the tiers; the index is shared
// between them.
constexpr const char* GemChestPictures[] = {"chests/gem_bronze", "chests/gem_silver", "chests/gem_gold"};
constexpr Color GemGreen = Color::Hex(0x29a585);

void AddGemActivator(GemChallengeController& gems) {
  const EventPopup popup =
      MakeEventPopup(AddEventPanel<GemChallengeViewActivator>(gems), {.titleKey = GemsTitleKey,
                                                                      .ribbon = GemGreen,
                                                                      .picture = "gems/heap",
                                                                      .textKey = "lwk_ch_gems_description",
                                                                      .size = {900, 960}});
  PutTextOnTop(popup, 220);
  // Puts the three chests at -250, 0 and 250, centred on the popup.
  for (float x = -250; const char* chest : GemChestPictures) {
    AddIcon(*popup.body, chest, Place::At({0.5f, 0}, {240, 232}, {x, 124}));
    x += 250;
  }
}

GemChallengeViewMain::TierRow AddGemTierRow(Parent body, const char* chest, float down) {
  Solid& card = AddCard(body, Place::At({0.5f, 1}, {800, 140}, {0, -down}));
  const Bar bar = AddBar(card, {.place = Place::Center({500, 60}, {-50, 0})});
  AddIcon(card, "gem", Place::Center({104, 104}, {-318, 0}));
  // Given in the order of TierRow's members: fill, count, chest, tick. The tick lies over the
  // chest's spot, as only one of the two is active.
  return {bar.fill, AddLabel(bar, {.size = 44, .oneLine = true, .outline = 6}),
          AddIcon(card, chest, Place::Center({180, 174}, {300, 20})).Object(),
          AddIcon(card, "tick_badge", Place::Center({104, 104}, {300, 0})).Object()};
}

void AddGemMainPanel(GemChallengeController& gems) {
  auto& main = AddEventPanel<GemChallengeViewMain>(gems);
  const EventPopup popup = MakeEventPopup(
      main, {.titleKey = GemsTitleKey, .ribbon = GemGreen, .picture = "gems/heap", .size = {940, 1150}});
  PutTextOnTop(popup, 150);
  main.howManyLeftText = AddLocalization(*popup.text);
  // The rows start 184, 344 and 504 below the top; with cards 140 high, that leaves 20 between
  // them.
  for (std::size_t tier = 0; tier < main.rows.size(); ++tier)
    main.rows[tier] =
        AddGemTierRow(*popup.body, GemChestPictures[tier], 184 + 160 * static_cast<float>(tier));
  AddDevMenu<GemChallengeDevMenu>(gems, *popup.container);
}

void BuildGemNotch(SceneObject& root) {
  DressNotch(root.Add<GemChallengeProgressNotch>(), GemGreen, "gem");
}

}  // namespace

void BuildGemChallengeController(SceneObject& root) {
  auto& gems = root.Add<GemChallengeController>();
  // Only the name and the builder are stored here; the controller hands them over when it is
  // initialised.
  gems.progressNotchPrefab = {"GemNotch", BuildGemNotch};
  AddGemActivator(gems);
  AddGemMainPanel(gems);
  // Gets no popup, since this panel merely settles the period and shows nothing.
  AddEventPanel<GemChallengeViewEnded>(gems);
}

void BuildGemChallengeButton(SceneObject& root) {
  auto& button = root.Add<GemChallengeHomeButton>();
  const EventButton tile = DressShowButton(button, {.icon = "gem", .color = GemGreen, .gauge = Gauge::Ring});
  button.inProgressColor = Color::Hex(0x9be8ff);
  button.completedColor = Color::Hex(0xffd54a);
  // The chests become siblings of the gem icon, on the face of the tile.
  SceneObject& face = *tile.icon->Object().Parent();
  // All three share one spot, and EnableDisableIcons leaves at most one of them active.
  const auto addChest = [&](int tier) -> SceneObject& {
    return AddIcon(face, GemChestPictures[tier], Place::Center({100, 100}, {0, 12})).Object();
  };
  button.bronzeChest = addChest(0);
  button.silverChest = addChest(1);
  button.goldChest = addChest(2);
  // The gem gives up the middle to the chests and becomes a small badge at the top left corner.
  tile.icon->Box().Put(Place::At({0, 1}, {56, 56}, {-22, 22}));

  // The time and the claim tag alternate: the tag replaces the time while a full chest waits.
  button.timeObject = tile.time->Object();
  button.claimObject = AddClaimTag(tile, "lwk_ch_gems_claim").Object();
}

}  // namespace LiveOps::Look
