/*
 * Builds the object trees for the tutorial's messages, its pointing hand and the booster arrow.
 * Each builder creates the widgets and stores them in the public references of the module or
 * component it adds, so that class is handed its parts and need not search for them. The helpers
 * above the builders hold the shapes that they share: paper, text, balloon and guide arrow. The
 * message paper, both balloons and the message arrow are left inactive, so they stay unseen until
 * something activates them.
 */
#include "screens/tutorial/look/Presenters.h"

#include "kit/Kit.h"
#include "screens/tutorial/TutorialMessagesModule.h"
#include "screens/tutorial/TutorialPointerModule.h"

namespace Screens::Look {

using namespace Engine;
using namespace Kit;
using Brisoka::Localization::Components::LocalizedTextMeshPro;

namespace {

constexpr Color Paper = Color::Hex(0xfff6e6);

// Points down, at the origin of its parent.
Picture& AddGuideArrow(Parent parent, float gap) {
  // The pivot lies at the middle of the lower edge, so the offset counts from the tip: a gap of 14
  // leaves the tip 14 units above the parent's origin, whatever the picture's height.
  Place place = Place::Center({132, 150}, {0, gap});
  place.pivot = {0.5f, 0};
  return AddIcon(parent, "rewards/arrow", place);
}

Solid& AddPaper(Parent parent, const Place& place) {
  return AddBox(parent, "Paper",
                {.color = Paper, .radius = 52, .side = 14, .sideColor = Color::Hex(0xc99a62), .rim = 0},
                place);
}

LocalizedTextMeshPro& AddSaying(Parent parent, const Place& place) {
  return AddLabel(parent, {.size = 60, .color = Ink, .place = place}).Add<LocalizedTextMeshPro>();
}

// The tail is a square turned by 45 degrees in the colour of the paper, so only the corner that
// sticks out reads as a tail. Its half diagonal is about 35 units, which is how far it shows when
// its centre lies on the edge. It starts in the middle and is handed out through `tail` for the
// module to place. Neither part takes touches.
Rectangle& AddBalloon(SceneObject& root, Vector2 size, Ref<Rectangle>& tail) {
  auto& balloon = AddWidget<Rectangle>(root, "Balloon", Place::Center(size));
  AddPaper(balloon, Place::Fill()).blocksTouches = false;
  auto& corner = AddWidget<Picture>(balloon, "Tail", Place::Center({50, 50}));
  corner.color = Paper;
  corner.blocksTouches = false;
  corner.Object().SetAngle(45);
  tail = corner.Box();
  balloon.Object().SetActive(false);
  return balloon;
}

void BuildTutorialGoal(SceneObject& root) {
  root.Add<Rectangle>().Put(Place::Center({130, 130}));
  auto& goal = root.Add<TutorialGoalView>();
  goal.backgroundImage = AddIcon(root, "star", Place::Fill());
  goal.iconImage = AddIcon(root, "star", Place::Fill(16, 16, 16, 16));
}

// Button and group sit on the paper itself, so the whole paper is the touch area and fades
// together with its children. It starts both inactive and at alpha 0: to show it, both must
// change.
void AddRectMessage(TutorialMessagesModule& module) {
  auto& paper = AddPaper(module, Place::Center({1000, 280}));
  paper.Object().SetName("TutorialMessage");
  module.rectParent = paper.Box();
  module.rectButton = paper.Add<Button>();
  module.rectMessageCanvasGroup = paper.Add<Group>();
  module.rectMessageCanvasGroup->alpha = 0;

  module.mascotParent = AddWidget<Rectangle>(paper, "Mascot", Place::Center({}, {-320, 30}));
  module.mascotParent->Object().SetLocalScale(0.72f);

  module.rectText = AddSaying(paper, Place::Center({}));
  module.rectTextComponent = module.rectText->Need<Label>();
  // The adapter makes room beside the mascot's place at -320: when its condition holds, the text
  // is 580 wide around 170 and spans -120 to 460; otherwise it is 900 wide.
  auto& adapter = module.rectText->Add<Presentation::RectTransformAdapter>();
  adapter.positionWhenConditionIsTrue = {170, 0};
  adapter.sizeWhenConditionIsTrue = {580, 230};
  adapter.sizeWhenConditionIsFalse = {900, 230};
  module.textRectTransformAdapter = adapter;
  paper.Object().SetActive(false);
}

}  // namespace

void BuildTutorialMessages(SceneObject& root) {
  const Canvas& canvas = AddCanvas(root, CanvasOrder::Tutorial);
  auto& module = root.Add<TutorialMessagesModule>();
  module.parentCanvasTransform = canvas.Box();
  module.mascotDisappearDuration = 0.45f;
  AddRectMessage(module);

  module.balloonParent = AddBalloon(root, {640, 210}, module.balloonTail);
  module.balloonText = AddSaying(*module.balloonParent, Place::Fill(36, 28, 36, 28));

  auto& goals = AddBalloon(root, {780, 420}, module.goalsBalloonTail);
  module.goalsBalloonParent = goals;
  // The margins stack the two texts around the row of goals. Of the balloon's 420 units, the lower
  // text takes 30 to 130, the goals 145 to 275 and the upper text 290 to 390.
  module.goalsBalloonTextAbove = AddSaying(goals, Place::Fill(36, 290, 36, 30));
  module.goalsBalloonTextBelow = AddSaying(goals, Place::Fill(36, 30, 36, 290));
  module.goalsParent = AddLine(goals, Place::Center({700, 130}), 20).Box();
  module.goalPrefab = ObjectTemplate("TutorialGoal", BuildTutorialGoal);

  module.arrow = AddWidget<Rectangle>(root, "Arrow", Place::Center({}));
  // The picture drifts and its parent does not, so the Arrow widget can be placed without
  // disturbing the motion.
  Drift(AddGuideArrow(*module.arrow, 14), {0, 14}, 0.9f);
  module.arrow->Object().SetActive(false);
}

// The canvas lies one step above that of the messages, so the hand is drawn over them. The picture
// has to take touches, because the module on the root listens for clicks.
void BuildTutorialPointer(SceneObject& root) {
  AddCanvas(root, CanvasOrder::Tutorial + 1);
  auto& pointer = root.Add<TutorialPointerModule>();
  const Rectangle& hand = AddHand(root, {}, false);
  pointer.pointerTransform = hand.Object();
  pointer.pointerImage = hand.Object().GetInChildren<Picture>(true);
  pointer.pointerImage->blocksTouches = true;
}

TutorialBoosterArrow& AddBoosterArrow(Parent parent, float gap) {
  auto& tip = AddWidget<Rectangle>(parent, "BoosterArrow", Place::Center({}));
  Picture& picture = AddGuideArrow(tip, gap);
  picture.blocksTouches = true;
  // Only the picture is switched off; the object stays active with nothing to see.
  picture.SetEnabled(false);
  auto& arrow = tip.Add<TutorialBoosterArrow>();
  arrow.arrow = tip.Object();
  arrow.arrowImage = picture;
  return arrow;
}

}  // namespace Screens::Look
