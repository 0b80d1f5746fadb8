/*
 * Makes the pieces that the results screens and the goal celebration have in common.
 * AddResultsFrame lays the ground and must run before anything is put into the panel's canvas; the
 * other functions add one piece each to a given parent. Confetti and star sockets also listen for
 * the stars screen's event, so they start with it without being called by the page.
 */
#include "kit/Blocker.h"
#include "kit/Kit.h"
#include "kit/Sky.h"
#include "metagame/events/HubChannels.h"
#include "metagame/events/Listen.h"
#include "screens/results/AResultsPanel.h"
#include "screens/results/look/ResultsLook.h"

namespace Screens::Look {

using namespace Engine;
using namespace Kit;

void AddResultsFrame(AResultsPanel& panel) {
  SceneObject& root = panel.Object();
  AddCanvas(root, CanvasOrder::Results);
  root.Add<Group>();
  panel.openAnimation = panel.closeAnimation = AResultsPanel::AnimationType::Fade;
  panel.startDisabled = panel.disableParentCanvas = panel.unscaledTime = true;

  auto& screen = AddWidget<Rectangle>(root, "Container", Place::Fill());
  panel.container = screen.Object();
  panel.mainResultScreenCanvas = AddWidget<Group>(screen, "Main", Place::Fill());
  panel.goalReachedParent = AddWidget<Rectangle>(screen, "Celebration", Place::Fill()).Object();

  // Added last, so it lies over the screen and the celebration and catches touches meant for
  // either. It is off until a sequence needs it.
  Picture& blocker = AddBlocker(screen);
  blocker.Object().SetActive(false);
  panel.blockerForAnimations = blocker.Object();
}

void DressRibbonText(Label& label) {
  label.shadow = 5;
  label.shadowColor = Color::Hex(0x8e1c48);
}

Group& AddVictoryRibbon(Parent parent, Vector2 position, const char* key) {
  auto& ribbon = AddWidget<Group>(parent, "Ribbon", Place::Center({}, position));
  AddIcon(ribbon, "results/ribbon", Place::Center({1002, 278}, {0, -38}));
  // Without a key the ribbon stays bare, as the goal celebration needs it for its own bent
  // letters.
  if (key) {
    DressRibbonText(AddLabel(ribbon, {.key = key,
                                      .size = RibbonTextSize - 8,
                                      .oneLine = true,
                                      .place = Place::Center({RibbonTextWidth - 30, 110}, {0, -6})}));
  }
  return ribbon;
}

void AddVictoryRays(Parent parent, Vector2 position) {
  AddWidget<Rays>(parent, "Rays", Place::Center({}, position)).color = Color::Hex(0xffe0f0, 0.09f);
}

void AddConfettiCannons(Parent parent) {
  for (const float side : {-1.f, 1.f}) {
    ParticleEmitter& confetti = AddBurst(parent, Burst::Confetti, {side * 520, -520});
    confetti.bursts = {{0.1f, 44}, {0.45f, 24}};
    // Mirrored around straight up: 66 for the left cannon and 114 for the right, so both lean
    // inwards.
    confetti.direction = 90 + side * 24;
    confetti.spread = 50;
    confetti.speed = {1100, 3000};
    confetti.size = {26, 46};
    // `confetti` is itself a reference, so the lambda holds on to the emitter and not to something
    // that ends with the loop pass.
    Metagame::Listen(Metagame::HubChannels::Get().OnStarsScreenShowEvent, &confetti,
                     [&confetti] { confetti.Play(); });
  }
}

Picture& AddStarOnSocket(Parent parent, int index, Vector2 middle) {
  // Turns index 0, 1, 2 into -1, 0, 1. The outer stars are 236.8 wide instead of 320, stand 256 to
  // the side and 66 lower, and tilt by 16 in opposite directions.
  const auto side = static_cast<float>(index - 1);
  const Vector2 size = Vector2{320, 320} * (index == 1 ? 1 : 0.74f);
  const Place place = Place::Center(size, middle + Vector2{side * 256, index == 1 ? 0.f : -66.f});
  Picture& socket = AddIcon(parent, "results/star_socket", place);
  socket.Object().SetAngle(side * -16);
  Metagame::Listen(Metagame::HubChannels::Get().OnStarsScreenShowEvent, &socket,
                   [&socket] { Appear(socket); });

  // Has the socket's place but not its tilt, which the star gets itself. Callers can move the star
  // or its holder, and at zero offset the star covers the socket.
  auto& holder = AddWidget<Rectangle>(parent, "StarPlace", place);
  Picture& star = AddIcon(holder, "results/star", Place::Center(size));
  star.Object().SetName("Star");
  star.Object().SetAngle(side * -16);
  return star;
}

Group& AddLevelTime(AResultsPanel& panel, Parent parent, Vector2 position) {
  auto& time = AddWidget<Group>(parent, "Time", Place::Center({}, position));
  Solid& plate =
      AddBox(time, "Plate", {.color = Deep, .radius = 52, .side = 10, .rim = 6, .rimColor = PanelRim},
             Place::Center({340, 108}));
  AddIcon(plate, "clock", Place::At({0, 0.5f}, {80, 80}, {22, 0}));
  // The left margin of 108 clears the clock, which ends at 22 + 80 = 102. The panel keeps this
  // label to write the time, so a second call would replace it.
  panel.timeNumberText = AddLabel(
      plate, {.size = BigSize, .oneLine = true, .place = Place::Fill(108, 0, 30, 0), .name = "LevelTime"});
  return time;
}

}  // namespace Screens::Look
