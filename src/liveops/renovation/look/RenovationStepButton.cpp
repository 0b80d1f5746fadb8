/*
 * Builds the template of one renovation step button: an open tile and a full tile on the same
 * spot, the icon and count in front of them, and a token that arrives from the side.
 * BuildRenovationStepButton adds the controller first; the helpers then hang their widgets below
 * it and store them in its fields, through which it reaches them later. Later siblings are drawn
 * over earlier ones, so the order of the helper calls is also the layering.
 */
#include "kit/Kit.h"
#include "liveops/look/Scenery.h"
#include "liveops/renovation/RenovationButtonController.h"
#include "liveops/renovation/look/RenovationLook.h"

namespace LiveOps::Look {

using namespace Engine;
using namespace Kit;

namespace {

// The button's origin is the middle of its tile; the count and the call to action hang below.
constexpr Vector2 StepCallSize{290, 72}, StepCallSpot{0, -164};

Button& AddStepTile(Parent root, const std::string& name, Color color) {
  auto& button = AddWidget<Button>(root, name, Place::Center({164, 164}));
  AddBox(button, "Tile", {.color = color, .radius = 50, .side = 12, .rim = 8}, Place::Fill());
  AddBox(button, "Paper", {.color = Color::Hex(0xfff3d6), .radius = 36, .side = 0, .rim = 0},
         Place::Center({130, 130}));
  return button;
}

void AddStepCall(RenovationButtonController& step, Solid& box, Color color) {
  step.localizedTexts.emplace_back(AddLocalization(
      AddLabel(box, {.size = 40, .color = color, .oneLine = true, .place = Place::Fill(20, 0, 20, 0)})));
}

void AddOpenStep(RenovationButtonController& step) {
  step.iconButton = AddStepTile(step, "Missing", Other);
  auto& bubble = AddWidget<Rectangle>(*step.iconButton, "Bubble", Place::Center(StepCallSize, StepCallSpot));
  // A square turned by 45 degrees makes the bubble's tip. It is added before the call box, which
  // then covers its lower part. Its centre is at -164 + 32 = -132 and half its diagonal is about
  // 21, so the tip ends near -111, just below the count's lower edge at -109.
  AddBox(bubble, "Pointer", {.color = White, .radius = 4, .side = 0, .rim = 0},
         Place::Center({30, 30}, {0, 32}))
      .Object()
      .SetAngle(45);
  AddStepCall(
      step, AddBox(bubble, "Call", {.color = White, .radius = 34, .side = 6, .rim = 0}, Place::Fill()), Ink);
  step.bubble = bubble.Object();
}

void AddFullStep(RenovationButtonController& step) {
  step.button = AddStepTile(step, "Claim", Go);
  Picture& glow = AddIcon(*step.button, "renovation/lights#glow", Place::Center({270, 270}));
  // At 270 wide the glow reaches 53 past each side of the 164 tile, so it must not catch touches.
  // It must also move first among the children, or it would cover the tile added before it.
  glow.blocksTouches = false;
  glow.Object().MoveFirst();
  Breathe(glow).swell = 0.08f;
  Solid& call = AddBox(*step.button, "Call", {.color = Go, .radius = 28, .side = 12, .rim = 7},
                       Place::Center(StepCallSize + Vector2{0, 14}, StepCallSpot));
  Breathe(call);
  AddStepCall(step, call, White);
}

void AddStepIcon(RenovationButtonController& step) {
  auto& front = AddWidget<Group>(step, "Front", Place::Center({0, 0}));
  // The icon and count lie over both tiles and would otherwise take the taps meant for them.
  front.blocksTouches = false;
  step.icon = AddIcon(front, "items/roller", Place::Center({108, 104}, {0, 6}));
  step.iconAnimator = step.icon->Add<Animator>();
  // The swings shrink from 14 degrees to 0, so the icon stands upright again after 0.7.
  step.iconAnimator->states = {
      {"Rest", Clip()},
      {"Shake", Clip().Rotate("", {{0, 0}, {0.1f, 14}, {0.25f, -12}, {0.4f, 8}, {0.55f, -4}, {0.7f, 0}})}};
  step.iconAnimator->rules = {{.trigger = "Shake", .to = "Shake"}};
  Solid& count = AddBox(front, "Count", {.color = Well, .radius = 27, .side = 5, .rim = 0},
                        Place::Center({184, 54}, {0, -82}));
  step.amountCollected = AddLabel(count, {.size = 38, .oneLine = true, .place = Place::Fill(12, 0, 12, 0)});
}

void AddArrivingToken(RenovationButtonController& step) {
  // The token starts 180 to the right of the middle, level with the icon, which is also raised by
  // 6.
  step.animationStart = AddSpot(step, "Start", {180, 6});
  auto& group = AddWidget<Group>(step, "Token", Place::Center({130, 130}));
  group.blocksTouches = false;
  AddBox(group, "Disc", {.color = Color::Hex(0xfff3d6), .radius = 65, .side = 0, .rim = 7, .rimColor = Gold},
         Place::Fill());
  auto& token = group.Add<CollectedItemAnimationHomeScreen>();
  token.canvasGroup = group;
  token.rectTransform = group.Box();
  token.image = AddIcon(group, "items/roller", Place::Center({84, 84}));
  token.textTMP = AddLabel(
      group, {.size = 56, .oneLine = true, .outline = 7, .place = Place::Center({140, 64}, {0, -62})});
  step.objectToBeAnimated = token;
}

void BuildRenovationStepButton(SceneObject& root) {
  auto& step = root.Add<RenovationButtonController>();
  step.buttonCG = root.Add<Group>();
  step.buttonCG->Box().Put(Place::Center({164, 164}));
  step.targetScaleUpAnimation = 1.2f;
  AddOpenStep(step);
  AddFullStep(step);
  AddStepIcon(step);
  AddArrivingToken(step);
}

}  // namespace

const ObjectTemplate RenovationStepButtonTemplate("StepButton", BuildRenovationStepButton);

}  // namespace LiveOps::Look
