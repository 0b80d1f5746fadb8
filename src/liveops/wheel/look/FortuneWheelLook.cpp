/*
 * Builds the wheel's objects in code: the main screen, two popups and the home button.
 * BuildFortuneWheelController adds the controller and hangs the three panels on it. The helpers
 * make the parts and store references to them in the fields of the view and the wheel, which work
 * them later. Pieces, tries and the chest are handed over as templates, a name with a build
 * function, and are not made here. The order of the calls matters, since later siblings are drawn
 * over earlier ones.
 */
#include "liveops/wheel/look/FortuneWheelLook.h"

#include <cmath>
#include <numbers>

#include "engine/ui/Mask.h"
#include "liveops/look/DevMenuLook.h"
#include "liveops/look/EventButtons.h"
#include "liveops/look/EventPanels.h"
#include "liveops/look/Scenery.h"
#include "liveops/wheel/FortuneWheelController.h"
#include "liveops/wheel/FortuneWheelDevMenu.h"
#include "liveops/wheel/FortuneWheelViewMain.h"
#include "liveops/wheel/FortuneWheelViews.h"
#include "metagame/inventory/ConstantsLWK.h"
#include "screens/economy/ChestRewardView.h"

namespace LiveOps::Look {

using namespace Engine;
using namespace Kit;

namespace {

constexpr const char* WheelTitleKey = "lwk_fortune_wheel_title";
constexpr const char* WheelSpinKey = "lwk_fortune_wheel_spin";
constexpr Color WheelPink = Color::Hex(0xc8329b);
// The rays and the wheel both use WheelMiddle, so they stay concentric when it is moved.
constexpr Vector2 WheelMiddle{0, 80}, WheelDisc{804, 804};

Picture& AddWheelArt(Parent parent, const std::string& name, Vector2 position = {}) {
  return AddScenery(parent, "wheel", name, position);
}

// A flat box without side or rim. A radius of half the height rounds the ends fully: 58 by 58 with
// radius 29 is a circle.
BoxArt WheelPill(Color color, float radius) {
  return {.color = color, .radius = radius, .side = 0, .rim = 0};
}

// --- the fairground ---

void AddWheelBalloon(Parent stage, const std::string& colour, Vector2 position, float scale, float seconds) {
  // The colour is part of the picture's name, so each one passed in needs a drawing called
  // balloon_ and that colour.
  Picture& balloon = AddWheelArt(stage, "balloon_" + colour, position);
  balloon.Object().SetLocalScale(scale);
  // Each balloon gets its own number of seconds, which keeps the four from moving in step.
  Drift(balloon, {4, 16}, seconds);
}

// Its drawings reach beyond the stage, for taller screens, and plain ground goes on below them. Gives the
// rays.
SceneObject& AddFairground(const EventScreen& screen) {
  Picture& rays = AddWheelArt(screen, "rays", WheelMiddle);
  rays.color = Color::Hex(0xffd0e8);
  // Its top lies at -1886 + 550 = -1336, while the fairground drawn next reaches down to -790 -
  // 550 = -1340. The overlap of 4 leaves no gap between them.
  AddWidget<Picture>(*screen.stage, "Ground", Place::Center({1080, 1100}, {0, -1886})).color =
      Color::Hex(0x23184e);
  AddPanorama(screen, "wheel/fairground", "wheel/fairground_sides", Place::Center({2160, 1100}, {0, -790}))
      .blocksTouches = false;
  Picture& bunting =
      AddPanorama(*screen.container, "wheel/bunting", "wheel/bunting", Place::At({0.5f, 1}, {2000, 130}));
  bunting.blocksTouches = false;
  // Taking over the header's index puts the bunting just before it, so that the header is drawn on
  // top.
  bunting.Object().SetSiblingIndex(screen.header->Object().SiblingIndex());
  AddWheelBalloon(screen, "blue", {-456, 485}, 1, 5);
  AddWheelBalloon(screen, "yellow", {-370, 457}, 0.76f, 6.5f);
  AddWheelBalloon(screen, "pink", {460, 475}, 1, 5.6f);
  AddWheelBalloon(screen, "green", {378, 454}, 0.72f, 7);
  AddLabel(
      AddWheelArt(screen, "sign", {0, 718}),
      {.key = WheelTitleKey, .size = 92, .oneLine = true, .shadow = 5, .place = Place::Fill(50, 44, 50, 24)});
  return rays.Object();
}

// --- the wheel ---

void BuildWheelPiece(SceneObject& root) {
  root.GetOrAdd<Rectangle>().Put(Place::Center(WheelDisc));
  auto& piece = root.Add<FortuneWheelPiece>();
  piece.shineParent = AddSpot(root, "ShineParent").Object();
  piece.shine = AddSpot(*piece.shineParent, "Shine");
  AddWheelArt(*piece.shine, "shine", {0, 110});
  // The holder starts switched off, and the shine inside it stays hidden until the holder is
  // switched on.
  piece.shineParent->SetActive(false);
}

// The very box that opens when the slot is won.
void BuildWheelChest(SceneObject& root) {
  root.GetOrAdd<Rectangle>().Put(Place::Center({200, 200}));
  AddWheelArt(root, "glow");
  root.Add<Screens::ChestRewardView>().chestImage =
      AddIcon(root, "chests/wheel", Place::Center({200, 193}, {0, 2}));
}

// The glow of each bulb that is drawn on the rim or the hub.
FortuneWheelLights::Lamps AddWheelLamps(Parent parent, int count, float radius, float size) {
  FortuneWheelLights::Lamps lamps;
  for (int i = 0; i < count; ++i) {
    // With sine for x and cosine for y the ring starts at the top and runs clockwise. Of 24 lamps
    // at radius 439, lamp 0 is at (0, 439) and lamp 6, a quarter turn on, at (439, 0). The list
    // keeps this order.
    const float angle = 2 * std::numbers::pi_v<float> * static_cast<float>(i) / static_cast<float>(count);
    lamps.emplace_back(
        AddIcon(parent, "wheel/lamp",
                Place::Center({size, size}, Vector2{std::sin(angle), std::cos(angle)} * radius)));
  }
  return lamps;
}

// A light bar that crosses a window from its top to its bottom.
FortuneWheelWofPointerAnimation::Gleam AddPointerGleam(Parent pointer, float window, float height) {
  auto& mask = AddWidget<Mask>(pointer, "Gleam", Place::Center({window, window}));
  // Far enough out for the mask to hide the whole bar, with 1 to spare. A window of 78 and a bar
  // of 20 give 50: the bar's lower edge is then at 40, and the window ends at 39.
  const float outside = (window + height) / 2 + 1;
  Solid& bar =
      AddBox(mask, "Bar", WheelPill(White, height / 2), Place::Center({window, height}, {0, outside}));
  bar.color.a = 0.55f;
  // Start and end are the same distance above and below the middle, so the bar is hidden at both
  // and can jump back unseen.
  return {bar.Object(), outside, -outside};
}

FortuneWheelWofPointerAnimation& AddWheelPointer(Parent parent) {
  SceneObject& mount = AddSpot(parent, "PointerMount", {0, 470}).Object();
  mount.SetLocalScale({-1, 1, 1});  // so that its tip gives way in the direction in which the wheel turns
  auto& pointer = mount.Add<FortuneWheelWofPointerAnimation>();
  // The swing turns this inner object and not the mount, whose mirrored scale and place stay as
  // they are. Through the mirror a turn of -10 shows as one of 10.
  pointer.wofPointer = AddSpot(mount, "Pointer").Object();
  pointer.wofPointerCurve = Ease::OutQuad;
  AddWheelArt(*pointer.wofPointer, "pointer", {0, -30});
  pointer.shine = AddPointerGleam(*pointer.wofPointer, 78, 20);
  pointer.circle = AddPointerGleam(*pointer.wofPointer, 32, 10);
  return pointer;
}

// The rays come in from outside because they belong to the scenery behind the wheel, yet its
// lights need them.
FortuneWheel& AddFortuneWheel(Parent stage, SceneObject& rays) {
  SceneObject& area = AddSpot(stage, "Wheel", WheelMiddle).Object();
  auto& wheel = area.Add<FortuneWheel>();
  wheel.piecesParent = AddWidget<Rectangle>(area, "Pieces", Place::Center(WheelDisc));
  wheel.face = AddWidget<Picture>(*wheel.piecesParent, "Face", Place::Fill());
  wheel.face->blocksTouches = false;
  // Prizes have a parent of their own, drawn after the pieces and before the rim, the hub and the
  // pointer.
  wheel.rewardsParent = AddWidget<Group>(area, "Rewards", Place::Center(WheelDisc)).Box();
  AddWheelArt(area, "rim");
  AddWheelArt(area, "hub");
  wheel.wheelPiece = {"Piece", BuildWheelPiece};
  wheel.rewardRadiusPosition = 0.71f;
  wheel.spinCurve = Ease::OutCubic;
  wheel.spinDuration = FortuneWheelDevMenu::DefaultSpeed;
  // One default serves as both duration and number of spins; the cast drops any fraction of the
  // latter.
  wheel.spins = static_cast<int>(FortuneWheelDevMenu::DefaultSpeed);

  wheel.lights = area.Add<FortuneWheelLights>();
  wheel.lights->raysImage = rays;
  // The lamps are added after the rim and the hub, so that their glow lies over the bulbs drawn
  // there.
  wheel.lights->outerRingLights = AddWheelLamps(area, 24, 439, 96);
  wheel.lights->innerRingLights = AddWheelLamps(area, 12, 87, 54);
  wheel.pointer = AddWheelPointer(area);
  return wheel;
}

// --- below the wheel ---

void BuildWheelTry(SceneObject& root) {
  root.GetOrAdd<Rectangle>().Put(Place::Center({64, 64}));
  auto& toggle = root.Add<Toggle>();
  // The toggle only displays a try: touches cannot change it, code can.
  toggle.interactable = false;
  toggle.offImage = AddBox(root, "Used", WheelPill(Deep, 29), Place::Center({58, 58}));
  toggle.check = AddWheelArt(root, "token");
}

void AddWheelTries(FortuneWheel& wheel, Parent stage) {
  auto& row = AddLine(stage, Place::Center({440, 84}, {0, -622}), 16);
  Solid& pill = AddBox(row, "Pill", {.color = Well, .radius = 42, .side = 7, .rim = 0}, Place::Fill());
  // Without this the pill would take a place in the line beside the tries instead of filling the
  // row behind them.
  pill.Add<LayoutItem>().ignoreLayout = true;
  wheel.wofTriesParent = row.Object();
  wheel.wofTryToggle = {"Try", BuildWheelTry};
}

void AddWheelSpinButton(FortuneWheel& wheel, Parent stage) {
  const Vector2 middle{0, -803};
  // It is 14 larger than the background each way and lies under it, so a border of 7 shows all
  // round. The radius is larger too, to keep the border even at the corners.
  wheel.spinButtonOutline = AddBox(stage, "Outline", WheelPill(White, 66), Place::Center({616, 214}, middle));
  wheel.spinButtonBackground =
      AddBox(stage, "Background", WheelPill(Color::Hex(0x4a3090), 60), Place::Center({602, 200}, middle));
  wheel.normalOutlineColor = Color::Hex(0xff8ac0);
  wheel.vipOutlineColor = Color::Hex(0xffd54a);

  // Raised by 8 from the middle, the button leaves 15 of the background free above it and 31
  // below.
  Button& button = AddButton(stage, {.key = WheelSpinKey,
                                     .place = Place::Center({568, 154}, middle + Vector2{0, 8}),
                                     .textSize = 84,
                                     .name = "Spin"});
  auto& spin = button.Add<FortuneWheelSpinButton>();
  wheel.spinButton = spin;
  spin.button = button;
  spin.normalStyle = {Go};
  spin.vipStyle = {Gift};

  Label& label = LabelOf(button);
  auto& line = AddLine(*button.face, Place::Fill(), 10);
  spin.watchAdImage = AddIcon(line, "video", Place::Center({104, 104})).Object();
  spin.vipImage = AddIcon(line, "vip", Place::Center({116, 116})).Object();
  // Moved in after both icons, the label comes last in the line. It then gets a fixed size, as the
  // line sets it beside whichever icon is on.
  label.Object().SetParent(&line.Object(), false);
  label.Box().Put(Place::Center({300, 130}));
}

void AddNextFreeSpin(FortuneWheelViewMain& view, Parent stage) {
  // It has the same middle as the row of tries and is wider, 700 against 440. It starts hidden,
  // and ShowNextFreeSpinTime turns it on when no spin is left.
  Solid& notice = AddBox(stage, "NextFreeSpin", {.color = Well, .radius = 46, .side = 7, .rim = 0},
                         Place::Center({700, 92}, {0, -622}));
  // The 300 kept free on the right is for the timer, which is 260 wide and ends 16 from the edge.
  AddLabel(notice, {.key = "lwk_fortune_wheel_next_free_spin",
                    .size = 44,
                    .oneLine = true,
                    .place = Place::Fill(30, 0, 300, 0)});
  view.nextFreeSpinTime = AddTimer(notice, Place::At({1, 0.5f}, {260, 62}, {-16, 0})).label;
  view.nextFreeSpinParent = notice.Object();
  notice.Object().SetActive(false);
}

void AddWheelPrizeLayer(FortuneWheelViewMain& view, Parent container) {
  Picture& dimmer = AddBackdrop(container);
  dimmer.color.a = 0.55f;
  dimmer.Add<Group>();
  view.rewardParent = dimmer.Object();
  SceneObject& burst = AddBurst(dimmer, Burst::Confetti).Object();
  view.rewardParticles = burst.Need<ParticleEmitter>();
  // Switching the layer on must not set off the confetti by itself; it waits for an explicit
  // start.
  view.rewardParticles->playOnEnable = false;
  view.rewardParticles->life = {0.9f, 1.35f};  // the layer goes after 1.5 s
  AddShine(burst, Place::Center({760, 760}));
  // Hidden until there is a prize, or the backdrop would darken the screen from the start.
  dimmer.Object().SetActive(false);
}

void AddWheelScreen(FortuneWheelController& controller) {
  auto& view = AddEventPanel<FortuneWheelViewMain>(controller);
  const EventScreen screen = MakeEventScreen(view, {.world = "wheel/sky", .timer = false});
  view.chestRewardViewPrefab = {"Chest", BuildWheelChest};
  view.vipInventoryItemId = Metagame::InventoryItemId::Named(Metagame::ConstantsLWK::VIP_PROMO_KEY);
  // The fairground is an argument and so is complete before the wheel is begun, which puts it
  // behind the wheel. The tries and the button below need the generator set here.
  view.generator = AddFortuneWheel(screen, AddFairground(screen));
  AddWheelTries(*view.generator, screen);
  AddWheelSpinButton(*view.generator, screen);
  AddNextFreeSpin(view, screen);
  // The prize layer goes into the container and not the stage, after everything on the stage, to
  // cover it all. The test menu follows and stays on top.
  AddWheelPrizeLayer(view, *screen.container);
  AddDevMenu<FortuneWheelDevMenu>(controller, *screen.container);
}

EventPopup MakeWheelPopup(ChallengePanel& panel, const std::string& textKey, float height) {
  return MakeEventPopup(panel, {.titleKey = WheelTitleKey,
                                .ribbon = WheelPink,
                                .picture = "wheel",
                                .textKey = textKey,
                                .timer = false,
                                .size = {900, height}});
}

void AddWheelActivator(FortuneWheelController& controller) {
  const EventPopup popup =
      MakeWheelPopup(AddEventPanel<FortuneWheelViewActivator>(controller), "lwk_fortune_wheel_intro", 900);
  // Keeps 270 free at the bottom for the three pictures: the tallest, the chest, starts at 30 and
  // is 240 high.
  popup.text->Box().Put(Place::Fill(36, 270, 36, 24));
  AddIcon(*popup.body, "kit/coin_heap_2", Place::At({0.5f, 0}, {200, 170}, {-250, 40}));
  AddIcon(*popup.body, "chests/wheel", Place::At({0.5f, 0}, {250, 240}, {0, 30}));
  AddIcon(*popup.body, "tile_magnet", Place::At({0.5f, 0}, {160, 160}, {240, 40}));
}

}  // namespace

// The controller has to exist first, since each panel is added to it.
void BuildFortuneWheelController(SceneObject& root) {
  auto& controller = root.Add<FortuneWheelController>();
  AddWheelScreen(controller);
  AddWheelActivator(controller);
  MakeWheelPopup(AddEventPanel<FortuneWheelViewEnded>(controller), "lwk_fortune_wheel_ended", 640);
}

// The caption shares its text key with the spin button on the main screen, so a new wording
// changes both.
void BuildFortuneWheelButton(SceneObject& root) {
  DressShowButton(root.Add<FortuneWheelHomeButton>(),
                  {.icon = "wheel", .color = WheelPink, .captionKey = WheelSpinKey});
}

}  // namespace LiveOps::Look
