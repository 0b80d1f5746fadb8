/*
 * Builds the well with the two booster toggles and wires each BoosterSelectionToggle to its parts.
 * Each toggle carries an unlocked and a locked look on the same face, and the component shows one
 * of them at a time. Several parts overlap on purpose, such as the amount and the infinity icon,
 * and rely on the component to show the right one. Later children are drawn over earlier ones, so
 * the order of the calls is part of the look.
 */
#include "kit/Kit.h"
#include "metagame/inventory/ConstantsLWK.h"
#include "screens/booster/BoosterToggles.h"
#include "screens/booster/look/BoosterLook.h"

namespace Screens::Look {

using namespace Engine;
using namespace Kit;

namespace {

constexpr float ToggleSize = 210;
// Centred 18 inside the top right corner, so half of its 76 carries it 20 past both edges.
const Place ToggleCorner{{1, 1}, {1, 1}, {0.5f, 0.5f}, {-18, -18}, {76, 76}};
const Place ToggleOtherCorner{{0, 1}, {0, 1}, {0.5f, 0.5f}, {18, -18}, {96, 96}};
// Centred on the bottom edge, half in and half out. The amounts of time and the unlock level share
// this spot, as they belong to different looks.
const Place ToggleCaption{{0.5f, 0}, {0.5f, 0}, {0.5f, 0.5f}, {0, 0}, {186, 54}};

Solid& AddTile(Parent parent, const char* name, Color color) {
  return AddBox(parent, name, {.color = color, .radius = 56, .side = 14}, Place::Fill());
}

Solid& AddPill(Parent parent, const char* name, Color color, const Place& place) {
  // A radius of half the height rounds the ends fully: 27 for the caption of 54, and a full circle
  // for the square amount of 76.
  return AddBox(parent, name, {.color = color, .radius = place.size.y / 2, .side = 0, .rim = 0}, place);
}

Label& AddCaption(Parent pill) {
  return AddLabel(pill, {.size = 34, .oneLine = true, .place = Place::Fill(14, 0, 14, 0)});
}

void AddUnlockedLook(BoosterSelectionToggle& booster, Rectangle& face) {
  auto& look = AddWidget<Rectangle>(face, "Unlocked", Place::Fill());
  booster.unlocked = look.Object();
  AddTile(look, "Tile", CardRim);
  // Lies over the plain tile and is the part the toggle shows while it is on.
  booster.boosterToggle->check = AddTile(look, "Chosen", Gold);
  booster.boosterImage = AddIcon(look, "question", Place::Center({176, 176}));

  auto& amount = AddPill(look, "Amount", White, ToggleCorner);
  booster.boosterAmount =
      AddLabel(amount, {.size = MiddleSize, .color = Ink, .oneLine = true, .place = Place::Fill(8, 0, 8, 0)});
  // Shares the pill with the amount, whose text is emptied while this icon is enabled.
  booster.infiniteIcon = AddIcon(amount, "infinity", Place::Fill(8, 8, 8, 8));
  booster.infiniteIcon->color = Ink;
  // The group and the icon in it are switched separately: the group's alpha follows the choice,
  // and the icon is disabled during unlimited time. The tick shows only when both agree.
  booster.checkmarkCanvas = AddWidget<Group>(look, "Checkmark", ToggleOtherCorner);
  booster.checkmarkIcon = AddIcon(*booster.checkmarkCanvas, "tick_badge", Place::Fill());

  auto& timer = AddPill(look, "Timer", Deep, ToggleCaption);
  // Its alpha hides the pill, the lit background and the text in one go.
  booster.unlimitedStateTimerCanvasGroup = timer.Add<Group>();
  // Covers the pill completely while the booster is chosen. The text is added after it, or it
  // would be covered as well.
  booster.unlimitedStateTimerBackgroundImage =
      AddPill(timer, "Lit", Color::Hex(0x7a4a10), Place::Center(ToggleCaption.size));
  booster.unlimitedTimeRemainingText = AddCaption(timer);
}

void AddLockedLook(BoosterSelectionToggle& booster, Rectangle& face) {
  auto& look = AddTile(face, "Locked", Sleeping);
  booster.locked = look.Object();
  AddIcon(look, "lock", Place::Center({120, 120}, {0, 10}));
  booster.unlockLevelText = AddLocalization(AddCaption(AddPill(look, "UnlockLevel", Deep, ToggleCaption)));
}

BoosterSelectionToggle& AddBoosterToggle(Parent parent, const char* name, const char* itemKey) {
  auto& toggle = AddWidget<Toggle>(parent, name, Place::Center({ToggleSize, ToggleSize}));
  // Sits on the same object as the toggle, so clicks on that object reach both.
  auto& booster = toggle.Add<BoosterSelectionToggle>();
  booster.itemKey = itemKey;
  booster.boosterToggle = toggle;
  toggle.face = AddWidget<Rectangle>(toggle, "Face", Place::Fill());
  toggle.pressDepth = 8;
  AddUnlockedLook(booster, *toggle.face);
  AddLockedLook(booster, *toggle.face);
  booster.tutorialTarget = toggle.Object();
  return booster;
}

}  // namespace

BoosterToggles& AddBoosterToggles(Parent parent, const Place& place) {
  auto& well = AddWell(parent, place);
  AddLabel(well, {.key = "lwk_booster_select",
                  .size = 42,
                  .color = Quiet,
                  .oneLine = true,
                  .place = Place::At({0.5f, 1}, {700, 60}, {0, -10})});
  auto& toggles =
      AddWidget<Rectangle>(well, "Boosters", Place::At({0.5f, 0}, {600, 230}, {0, 44})).Add<BoosterToggles>();
  // Leaves a gap of 90 between toggles of 210; the pair takes 510 of the 600.
  toggles.distance = 300;
  // The order here is the order from left to right, and also the order in which the tutorial looks
  // for a booster to teach.
  toggles.boosterToggles = {AddBoosterToggle(toggles, "Booster1", Metagame::ConstantsLWK::BOOSTER1_KEY),
                            AddBoosterToggle(toggles, "Booster2", Metagame::ConstantsLWK::BOOSTER2_KEY)};
  return toggles;
}

}  // namespace Screens::Look
