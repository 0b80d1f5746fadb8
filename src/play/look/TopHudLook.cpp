/*
 * Builds what lies around the board at the top of a level, and the frost that covers the screen
 * during a freeze. AddTopHud puts together the clock, tokens, level plate, coins, buttons and
 * power-up banner, and stores each in the TopHud or the game manager that will drive it.
 * MakeFreezeOverlay does the same for FreezePowerUpAnimation on a canvas of its own and connects
 * it to the opening and closing of levels. The banner, the snow and the overlay start out hidden
 * and wait for their components to show them.
 */
#include "engine/objects/Templates.h"
#include "kit/Kit.h"
#include "metagame/events/HubChannels.h"
#include "metagame/events/Listen.h"
#include "metagame/events/LoomwickEventsManager.h"
#include "play/RuvGamePlayManager.h"
#include "play/hud/BannerRoom.h"
#include "play/hud/FreezePowerUpAnimation.h"
#include "play/hud/LevelClock.h"
#include "play/hud/TopHud.h"
#include "play/look/Hud.h"
#include "play/powerups/PowerUpOverlay.h"
#include "presentation/common/SafeArea.h"
#include "screens/holidays/look/HolidayLook.h"
#include "screens/home/LevelBadgeView.h"
#include "screens/home/look/HomeLook.h"

namespace Play::Look {

using namespace Engine;
using namespace Kit;

namespace {

// Shared by the digits and the bar of a frozen clock, so that they match.
constexpr Color Frost = Color::Hex(0x9fe8ff);

LevelClock& AddClock(Parent parent) {
  auto& box = AddBox(parent, "Clock",
                     {.color = Color::Hex(0x232c6b),
                      .radius = 52,
                      .side = 10,
                      .sideColor = Deep,
                      .rim = 7,
                      .rimColor = PanelRim},
                     Place::At({0.5f, 1}, {348, 176}, {0, -124}));
  auto& clock = box.Add<LevelClock>();
  clock.normalColor = White;
  clock.urgentColor = Color::Hex(0xff9aa8);  // light enough for who sees no red
  clock.frozenColor = Frost;
  AddIcon(box, "play/stopwatch", Place::Center({98, 98}, {-104, -24}));
  // From the left, or the digits' different widths would make the whole time sway every second.
  clock.time = AddLabel(box, {.size = 88,
                              .align = TextAlign::Left,
                              .oneLine = true,
                              .place = Place::Center({200, 110}, {56, -24}),
                              .name = "Time"});

  // Lies over the whole clock. Its snowflake has the stopwatch's position and is slightly larger,
  // 104 against 98, so it takes the stopwatch's place without anyone hiding that.
  auto& frozen = AddWidget<Rectangle>(box, "Frozen", Place::Fill());
  clock.frozenView = frozen.Object();
  clock.frozenBar = AddBar(frozen, {.color = Frost, .place = Place::At({0.5f, 0}, {260, 18}, {0, -8})}).fill;
  AddIcon(frozen, "tile_snowflake", Place::Center({104, 104}, {-104, -24}));

  // Added last, so it is drawn over the digits and the frozen view.
  clock.addedTime = AddLabel(box, {.size = TitleSize,
                                   .color = Progress,
                                   .oneLine = true,
                                   .outline = 8,
                                   .place = Place::Center({300, 130}),
                                   .name = "AddedTime"});
  return clock;
}

// The last number is the distance from the right edge. With 36 for pause and 164 for restart the
// two are 128 apart, which leaves a gap of 24 between buttons 104 wide; a wider button needs new
// distances.
Button& AddBarButton(Parent parent, const char* icon, const char* name, float fromRight) {
  auto& button = Kit::AddButton(parent, {.color = Other,
                                         .icon = icon,
                                         .place = Place::At({1, 1}, {104, 104}, {-fromRight, -46}),
                                         .name = name});
  Screens::Look::AddHolidaySpot(button, Screens::Look::HolidaySpot::RoundedSquareButtonFront);
  return button;
}

void AddLevelPlate(Parent parent, TopHud& hud) {
  auto& plate = AddBox(parent, "Level", {.color = Gift, .radius = 38, .side = 12, .rim = 7},
                       Place::At({0.5f, 1}, {400, 112}, {0, -56}));
  auto& number = AddLocalization(
      AddLabel(plate, {.size = 66, .oneLine = true, .shadow = 4, .place = Place::Fill(24, 0, 24, 10)}));
  number.localizationKey = "ruv_topbar_level";
  number.fallbackValue = "Level {0}";
  // One entry for the one {0} in the text.
  number.parameters = {""};
  hud.levelNumber = number;
  hud.levelBadge = Screens::Look::AddLevelBadge(plate, {0.5f, 1}, {0, 12});
}

PowerUpOverlay& AddPowerUpBanner(Parent parent) {
  // Its centre is 96 below the top edge and it is 144 high, so it reaches from 24 to 168 and
  // covers the level plate while it is open.
  auto& banner = AddBox(parent, "PowerUpBanner", {.color = Gift, .radius = 44, .side = 12, .rim = 7},
                        {{0.5f, 1}, {0.5f, 1}, {0.5f, 0.5f}, {0, -96}, {1020, 144}});
  auto& overlay = banner.Add<PowerUpOverlay>();
  // The 150 on the right keeps long descriptions clear of the cancel button, which is 96 wide.
  overlay.description = AddLocalization(
      AddLabel(banner, {.size = MiddleSize, .shadow = 3, .place = Place::Fill(40, 12, 150, 12)}));
  overlay.cancelButton = AddCloseButton(banner, Place::At({1, 0.5f}, {96, 96}, {-28, 6}));
  overlay.cancelButton->Object().SetName("CancelPowerUp");
  // Hidden until PowerUpOverlay::EnterPowerUpMode.
  banner.Object().SetActive(false);
  return overlay;
}

// Makes one layer of falling flakes and returns it switched off.
SceneObject& AddSnow(Parent parent, ParticleEmitter::Range size, float rate) {
  auto& view = AddWidget<EmitterView>(parent, "Snow", Place::At({0.5f, 1}, {}));
  auto& snow = view.Add<ParticleEmitter>();
  snow.images = {Image::Load("icons/snowflake")};
  snow.inWorld = false;
  snow.loops = true;
  snow.rate = rate;
  snow.shape = ParticleEmitter::Shape::Line;
  snow.extent = {1400, 0};
  snow.direction = -90;
  snow.spread = 24;
  snow.life = {2.5f, 4};
  // Speed grows with size, so big flakes fall faster and seem nearer: sizes 18 to 30 give speeds
  // of 126 to 210, sizes 40 to 60 give 280 to 420.
  snow.speed = {size.from * 7, size.to * 7};
  snow.size = size;
  snow.spin = {-60, 60};
  view.Object().SetActive(false);
  return view.Object();
}

}  // namespace

// Both components work on the same rectangle, so what hangs on its edges moves along when they
// resize it.
Presentation::SafeArea& AddRoomAboveBanner(Parent parent) {
  auto& room = AddWidget<Rectangle>(parent, "AboveBanner", Place::Fill()).Add<Presentation::SafeArea>();
  room.Add<BannerRoom>();
  return room;
}

TopHud& AddTopHud(Parent parent, RuvGamePlayManager& game) {
  auto& hud = AddWidget<Rectangle>(parent, "TopHud", Place::Top(TopHudHeight)).Add<TopHud>();
  // As high as the hud but hung from its bottom, so the contents keep their height and place if
  // the hud itself grows upwards.
  auto& content = AddWidget<Rectangle>(hud, "BelowNotch", Place::Bottom(TopHudHeight));
  // A marker without size at the middle of the hud's lower edge.
  hud.topHudBound = AddWidget<Rectangle>(hud, "Bound", Place::At({0.5f, 0}, {}));
  hud.clock = AddClock(content);

  // Lined up from the left. The scale is applied to the whole line, so its 420 by 110 takes up
  // only 294 by 77 on screen.
  auto& tokens = AddLine(content, Place::At({0, 1}, {420, 110}, {30, -190}), 8);
  tokens.alignment.x = 0;
  tokens.Object().SetLocalScale(0.7f);
  hud.collectablesParent = tokens.Object();
  hud.collectablePrefab = Templates::Get("CollectableUI");

  // Groups the coins, the plate and the two buttons, so they can be hidden together while the
  // clock and the tokens stay.
  auto& main = AddWidget<Rectangle>(content, "Main", Place::Fill());
  hud.mainView = main.Object();
  hud.coins =
      AddCapsule(main, {.place = Place::At({0, 1}, {256, 76}, {56, -62}), .name = "LevelCoins"}).label;
  AddLevelPlate(main, hud);
  hud.restartButton = AddBarButton(main, "restart", "RestartButton", 164);
  // Unlike the restart button, this one belongs to the game manager.
  game.pauseButton = AddBarButton(main, "pause", "PauseButton", 36);
  Screens::Look::AddHolidaySpot(content, Screens::Look::HolidaySpot::GameplayTopCanvas);

  // Added after the main view so that it is drawn above it.
  hud.powerUpOverlay = AddPowerUpBanner(content);
  game.topHud = hud;
  return hud;
}

// Everything is built on the given root, which becomes a canvas one step below the level's own.
FreezePowerUpAnimation& MakeFreezeOverlay(SceneObject& root) {
  auto& freeze = root.Add<FreezePowerUpAnimation>();
  freeze.canvas = AddCanvas(root, CanvasOrder::Level - 1);
  // The overlay spans the screen and would otherwise catch the taps meant for the board.
  freeze.canvas->touchable = false;
  // Disabled and fully transparent at first, so nothing of the frost shows until the animation
  // asks for it.
  freeze.canvas->SetEnabled(false);
  freeze.canvasGroup = root.Add<Group>();
  freeze.canvasGroup->alpha = 0;
  AddWidget<Picture>(root, "FrostAbove", Place::Top(420)).image = Image::Load("play/frost");
  auto& room = AddRoomAboveBanner(root);
  // The same picture as above, turned upside down. It turns about its pivot, hence the pivot in
  // the middle: centred at 180 and 360 high, it covers 0 to 360 before and after the turn.
  auto& below = AddWidget<Picture>(room, "FrostBelow", {{0, 0}, {1, 0}, {0.5f, 0.5f}, {0, 180}, {0, 360}});
  below.image = Image::Load("play/frost");
  below.Object().SetLocalAngles({0, 0, 180});
  // In the banner's room, while there is none.
  AddWidget<Picture>(room, "Ice", {{0, 0}, {1, 0}, {0.5f, 1}, {}, {0, 1920}}).color = Color::Hex(0xf4fbff);
  // Many small slow flakes behind, a few big fast ones in front.
  freeze.fallingParticles = {AddSnow(root, {18, 30}, 6), AddSnow(root, {40, 60}, 2)};

  // Before its clock stands at the beginning: nobody hears a thaw that belongs to the last attempt.
  if (const auto hub = Metagame::LoomwickEventsManager::Get())
    hub->OnLevelOpeningEvent.Add(&freeze, &FreezePowerUpAnimation::SetupEvents);
  Metagame::Listen(Metagame::HubChannels::Get().onCloseLevel, &freeze, &FreezePowerUpAnimation::OnCloseLevel);
  return freeze;
}

}  // namespace Play::Look
