/*
 * Builds the widgets of the chest and the weekly presentation and wires them into the fields of
 * their canvas classes, which do the moving. Both are made of the same pieces: a dimmed canvas, a
 * halo with rising lights, particles that wait for their cue, and a button over the whole screen.
 * The order of building matters, since later widgets lie in front and the order of the slots gives
 * them their numbers.
 */
#include "screens/chest/look/RewardCanvases.h"

#include "kit/BackKey.h"
#include "kit/Blocker.h"
#include "kit/Kit.h"
#include "metagame/config/GameConfiguration.h"
#include "metagame/inventory/GameInventoryItem.h"
#include "metagame/inventory/InventoryItemsDatabase.h"
#include "presentation/common/SafeArea.h"
#include "screens/chest/RewardAnimationCanvas.h"
#include "screens/chest/RewardAnimationTest.h"
#include "screens/chest/WeeklyRewardAnimationCanvas.h"
#include "screens/chest/look/Armatures.h"
#include "screens/flights/look/Sparkles.h"

namespace Screens::Look {

using namespace Engine;
using namespace Kit;
using Brisoka::Localization::Components::LocalizedTextMeshPro;

namespace {

constexpr float ChestScale = 1.2f;
// At this scale the rim is 230 * 1.2 = 276 above the foot, at -244, so the mouth at -220 lies just
// over it. A new scale or foot needs a new mouth.
constexpr Vector2 ChestFoot{0, -520}, ChestMouth{0, -220};

Picture& AddDimmedCanvas(RewardCanvasBase& canvas) {
  canvas.parentCanvas = AddCanvas(canvas.Object(), CanvasOrder::Chests);
  canvas.parentCanvasGroup = canvas.Add<Group>();
  // StopAll makes the group non-interactable, and the controls should not turn grey for that.
  canvas.parentCanvasGroup->greysControls = false;
  return AddBackdrop(canvas);
}

// Gives back only the glow, so a caller that colours it leaves the shine as it is.
Picture& AddHalo(Parent parent, Vector2 middle) {
  auto& halo = AddIcon(parent, "rewards/glow", Place::Center({1500, 1500}, middle));
  AddShine(parent, Place::Center({1150, 1150}, middle));
  return halo;
}

ParticleEmitter& AddWaitingBurst(Parent parent, Burst kind, Vector2 position) {
  auto& burst = AddBurst(parent, kind, position);
  // Otherwise it would go off when enabled and not when PlayAll calls for it.
  burst.playOnEnable = false;
  return burst;
}

// The banner stays in sight below the chest, and in a wide window it is tall.
Rectangle& AddRoomAboveBanner(Parent parent) {
  auto& room = AddWidget<Rectangle>(parent, "AboveBanner", Place::Fill());
  room.Add<Presentation::SafeArea>().compensateForFooter = true;
  return room;
}

Button& AddWholeScreenButton(Parent parent) {
  Picture& area = AddBlocker(parent, "TapAnywhere");
  return area.Add<Button>();
}

LocalizedTextMeshPro& AddInvitation(Parent parent, float height) {
  auto& label = AddLabel(parent, {.key = "lwk_rewards_tap_to_claim",
                                  .size = BigSize,
                                  .oneLine = true,
                                  .shadow = 6,
                                  .place = Place::Center({900, 110}, {0, height})});
  Breathe(label);
  return label.Need<LocalizedTextMeshPro>();
}

// Two ways to answer, both at the same height: a tap anywhere, or an offer with two buttons. The
// invitation hangs below the full-screen button and so is hidden along with it. The offer's
// buttons reach from -500 to -160 and from -130 to 500, which leaves a gap of 30.
void AddChestInput(RewardAnimationCanvas& chest) {
  chest.fullscreenInputButton = AddWholeScreenButton(chest);
  chest.fullscreenInputParent = chest.fullscreenInputButton->Object();
  chest.fullscreenUserInputText = AddInvitation(AddRoomAboveBanner(*chest.fullscreenInputButton), -730);
  TakeBackKey(chest, chest.fullscreenInputButton);

  auto& offer = AddWidget<Rectangle>(AddRoomAboveBanner(chest), "Offer", Place::Center({}, {0, -730}));
  chest.doubleCoinsInputParent = offer.Object();
  chest.simpleOpenChestButton = AddButton(offer, {.key = "lwk_rewards_open",
                                                  .color = Other,
                                                  .place = Place::Center({340, 150}, {-330, 0}),
                                                  .textSize = 56,
                                                  .name = "OpenChest"});
  chest.doubleCoinsButton = AddButton(offer, {.key = "lwk_rewards_double_coins",
                                              .icon = "video",
                                              .place = Place::Center({630, 150}, {185, 0}),
                                              .textSize = 56,
                                              .name = "DoubleCoins"});
  Breathe(*chest.doubleCoinsButton);
}

// Appends four slots to targetPositions, so the order of the calls numbers them: 0 to 3 below, 4
// to 7 above, as AdjustHorizontalLayoutGroup expects. The row arranges the outer places, which
// leaves each slot free to jump within its own. Four places take 840 of the 1040, so 200 remain
// for three gaps.
HorizontalLayout& AddSlotRow(RewardAnimationCanvas& chest) {
  auto& row = AddLine(*chest.verticalLayoutGroupParent, Place::Center({1040, 230}));
  for (int i = 0; i < 4; ++i) {
    auto& container = AddWidget<Rectangle>(row, "Place", Place::Center({210, 230}));
    chest.targetPositions.emplace_back(AddWidget<Rectangle>(container, "Slot", Place::Center({150, 150})));
  }
  return row;
}

}  // namespace

void BuildChestCanvas(SceneObject& root) {
  auto& chest = root.Add<RewardAnimationCanvas>();
  // Takes the possible ids of every item in this list, with no choice by kind.
  for (const auto& item :
       Metagame::GameConfiguration::Get().InventoryDatabase->AllInventoryItemsOfCurrentGame) {
    auto& ids = chest.boostersAndPowerUpsItemIds;
    ids.insert(ids.end(), item->possibleAssetIds.begin(), item->possibleAssetIds.end());
  }
  Picture& night = AddDimmedCanvas(chest);
  night.color = Color::Hex(0x221a5e);
  night.lowerColor = Color::Hex(0x0c0a30);
  Rectangle& stage = AddRoomAboveBanner(root);
  chest.halo = AddHalo(stage, ChestMouth);
  chest.circlesParticleSystem = AddRisingLights(stage);

  chest.chestArmature = AddArmature(stage, ChestBuild::Chest, ChestFoot, ChestScale);
  chest.giftArmature = AddArmature(stage, ChestBuild::Gift, ChestFoot, ChestScale);
  chest.premiumChestArmature = AddArmature(stage, ChestBuild::Premium, ChestFoot, ChestScale);
  // The middle of the drawings, whose origin is 30 above their lower edge: -520 + (270 - 30) * 1.2
  // = -232. The icon's frame thus covers just what a chest's drawing would.
  const Vector2 middle = ChestFoot + Vector2{0, (ChestDrawingSize.y / 2 - 30) * ChestScale};
  chest.iconParent =
      AddWidget<Rectangle>(stage, "Icon", Place::Center(ChestDrawingSize * ChestScale, middle));
  chest.rewardStartPosition = AddWidget<Rectangle>(stage, "Mouth", Place::Center({}, ChestMouth));

  chest.idleParticleSystems = {AddTwinkles(stage, 440, ChestMouth)};
  chest.burstParticleSystems = {AddSparkles(stage, 44, 620, ChestMouth),
                                AddWaitingBurst(stage, Burst::Confetti, ChestMouth)};

  AddChestInput(chest);
  // In front of it: a reward may have a button.
  chest.verticalLayoutGroupParent =
      AddColumn(AddRoomAboveBanner(root), Place::Center({1040, 560}, {0, 470}), 50);
  // The lower row is built first to get the first slots; reversing the column still puts it at the
  // bottom.
  chest.verticalLayoutGroupParent->reversed = true;
  chest.horizontalLayoutGroupBelow = AddSlotRow(chest);
  chest.horizontalLayoutGroupAbove = AddSlotRow(chest);
  chest.xCurve = Ease::OutSine;
  // Overshoots to 1.12 of the way at 0.68 of the time and then sinks to 1. A slot that has 700 to
  // climb rises to 784 and drops into its place from above.
  chest.yCurve = Curve{{0, 0, 2, 2}, {0.68f, 1.12f, 0, 0}, {1, 1, -0.3f, -0.3f}};

  using Metagame::BaseReward;
  auto& test = root.Add<RewardAnimationTest>();
  test.rewardAnimationCanvas = chest;
  test.rewards = {BaseReward::Of("coins", 250), BaseReward::Of("powerup3", 2),
                  BaseReward::Of("lives_unlimited", 30)};
  // Copied from the list, which must therefore be filled first.
  test.WeeklyChallengeReward = test.rewards[1];
}

void BuildWeeklyRewardCanvas(SceneObject& root) {
  constexpr Vector2 Middle{0, 60};
  auto& weekly = root.Add<WeeklyRewardAnimationCanvas>();
  weekly.background = AddDimmedCanvas(weekly);
  // One group for halo, shine and particles, so that Dim can fade them all through a single alpha.
  auto& lights = AddWidget<Group>(root, "Lights", Place::Fill());
  weekly.lights = lights;
  AddHalo(lights, Middle).color = Color::Hex(0x2aa866, 0.85f);
  weekly.circlesParticleSystem = AddRisingLights(lights);
  weekly.idleParticleSystems = {AddTwinkles(lights, 400, Middle)};
  weekly.burstParticleSystems = {AddSparkles(lights, 40, 560, Middle),
                                 AddWaitingBurst(lights, Burst::Confetti, Middle)};

  // Target and its group are one object, so what moves also fades. A reward at twice 210 reaches
  // from -150 to 270 and stays clear of the invitation, whose upper edge is at -275.
  weekly.targetCanvasGroup = AddWidget<Group>(root, "Middle", Place::Center({210, 210}, Middle));
  weekly.target = weekly.targetCanvasGroup->Box();
  // Added after the middle and so in front of it: a tap on the reward goes to this button too.
  weekly.inputButton = AddWholeScreenButton(root);
  weekly.userInputText = AddInvitation(root, -330);
  TakeBackKey(root, weekly.inputButton);
}

}  // namespace Screens::Look
