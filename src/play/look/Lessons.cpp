/*
 * Sets up what a level can teach: a controller, a dimming layer, a parent for the windows, four
 * window templates and the lists of steps. The windows are not built here but described by builder
 * functions, which run on a fresh root when a lesson needs one. Three layouts serve the four
 * templates, as mechanics and power-ups share one. Texts and levels come from TutorialStep
 * records; the power-up steps are gathered from the bar's buttons, so the bar must be complete
 * before MakeLessons is called.
 */
#include "play/look/Lessons.h"

#include <algorithm>
#include <cmath>

#include "engine/storage/Records.h"
#include "kit/Kit.h"
#include "metagame/inventory/GameInventoryItem.h"
#include "metagame/tutorial/TutorialStep.h"
#include "play/powerups/PowerUpsManager.h"
#include "play/powerups/RuvPowerUpButton.h"
#include "play/tutorial/RuvTutorialController.h"
#include "play/tutorial/TutorialBackgroundModule.h"
#include "play/tutorial/TutorialPopups.h"
#include "presentation/modals/BaseFullScreenModal.h"

namespace Play::Look {

using namespace Engine;
using namespace Kit;
using Metagame::TutorialStep;
using Modals::BaseFullScreenModal;

namespace {

// Ten above the lock-out panel's canvas, so a lesson lies over it.
constexpr int LessonOrder = CanvasOrder::Level + 20;

// Puts the modal on the root and a group on the contents, which serve as both outer and inner
// parent. The close button and blocker are left to the caller. As the window is destroyed on
// closing, nothing may hold on to its widgets afterwards.
BaseFullScreenModal& MakeLessonWindow(SceneObject& root, const Component& contents) {
  auto& window = root.Add<BaseFullScreenModal>();
  window.contentsParent = window.contentsInnerParent = contents.Object().Add<Group>();
  window.destroyOnClose = window.showCloseButton = true;
  window.easeInAnimType = Ease::OutQuad;
  return window;
}

void BuildNewThingWindow(SceneObject& root, const char* titleKey, Color ribbon) {
  const Popup popup = MakePopup(root, {.order = LessonOrder,
                                       .titleKey = titleKey,
                                       .ribbon = ribbon,
                                       .closing = Closing::None,
                                       .size = {900, 1120}});
  auto& window = MakeLessonWindow(root, *popup.container);
  // The dimmer gets a group of its own, so it can fade apart from the contents.
  window.blocker = popup.dimmer->Add<Group>();
  window.btnClose = AddButtons(popup, {{.key = "ruv_tutorial_got_it", .name = "GotIt"}})[0];

  auto& lesson = root.Add<RuvTutorialGameMechanicPowerUpPopup>();
  // The well spans 124 to 544 from the top. The description starts at 564 and ends 226 above the
  // lower edge, which leaves it 330 of the 1120 units and keeps the button's strip free.
  auto& stage = AddWell(popup, Place::At({0.5f, 1}, {820, 420}, {0, -124}));
  AddShine(stage, Place::Center({420, 420}), Mix(ribbon, White, 0.4f));
  // The question mark and the empty label are placeholders for the picture and text of the step
  // being taught.
  lesson.imgIllustration = AddIcon(stage, "question", Place::Center({740, 330}));
  lesson.txtDescription = AddLocalization(AddLabel(popup, {.place = Place::Fill(50, 226, 50, 564)}));
}

// Hides the power-ups, however far a banner has lifted them.
class PowerUpCover final : public Component {
 public:
  Ref<Rectangle> powerUps;

  void LateUpdate() override {
    constexpr float LeastHeight = 420, Margin = 24;
    auto& card = Need<Rectangle>();
    // Measures from the card's lower edge to the top of the power-ups, both in the card's own
    // space, and adds the margin. A distance of 450 gives a height of 474; one of 300 gives 324,
    // so the least height of 420 holds.
    const float above = card.ToLocal(powerUps->WorldBounds().Max()).y - card.Area().y + Margin;
    const float height = std::max(LeastHeight, above);
    // Differences up to half a unit are ignored, so rounding does not set the height anew each
    // frame.
    if (std::abs(card.Height() - height) > 0.5f) card.SetHeight(height);
  }
};

// The board stays bright: the piece with the token is on it.
void BuildTokenWindow(SceneObject& root, const Ref<Rectangle>& powerUps) {
  AddCanvas(root, LessonOrder);
  // The contents are one button filling the screen, so a tap anywhere closes the window.
  auto& contents = AddWidget<Button>(root, "GotIt", Place::Fill());
  MakeLessonWindow(root, contents).btnClose = contents;
  auto& lesson = root.Add<RuvTutorialCollectablePrefab>();
  auto& card = AddCard(contents, Place::At({0.5f, 0}, {1000, 420}, {0, 36}));
  card.Add<PowerUpCover>().powerUps = powerUps;
  lesson.txt = AddLocalization(AddLabel(card, {.size = 58, .place = Place::Fill(40, 100, 40, 30)}));
  lesson.tutorialHand = AddHand(contents);
  AddLabel(card, {.key = "lwk_rewards_tap_to_continue",
                  .size = SmallSize,
                  .color = Quiet,
                  .place = Place::Bottom(56, 36)});
}

void BuildFirstDragWindow(SceneObject& root) {
  // The canvas takes no touches, so the drag being taught reaches the board beneath. For the same
  // reason no close button is set, and the window has to be closed from code.
  AddCanvas(root, LessonOrder).touchable = false;
  auto& contents = AddWidget<Rectangle>(root, "Contents", Place::Fill());
  MakeLessonWindow(root, contents);
  auto& card = AddCard(contents, Place::At({0.5f, 0}, {1000, 226}, {0, 36}));
  AddLabel(card, {.key = Records::Get<TutorialStep>("FirstDrag")->StepLocalizationString,
                  .place = Place::Fill(40, 20, 40, 20)});
  root.Add<RuvTutorialLevel1TutorialPrefab>().tutorialHand = AddHand(contents, {}, false);
}

TutorialBackgroundModule& AddLessonDimmer(SceneObject& root) {
  auto& module = AddWidget<Rectangle>(root, "Dimming", Place::Fill()).Add<TutorialBackgroundModule>();
  module.canvasGroup = module.Add<Group>();
  module.wholeBackgroundButton = AddBackdrop(module).Add<Button>();
  module.wholeBackgroundButton->colors.disabled = module.wholeBackgroundButton->colors.pressed = {};
  module.tapAnywhereText =
      AddLabel(module, {.key = "lwk_rewards_tap_to_continue", .place = Place::Bottom(80, 320)}).Object();
  return module;
}

std::vector<GameMechanicTutorialStep> MechanicLessons() {
  using enum Puzzle::GameMechanicType;
  std::vector<GameMechanicTutorialStep> lessons;
  for (const auto mechanic : {MovementConstraint, Stars, CarryingPiece, IceOnPiece, LockOnPiece, BlockingLoop,
                              ColoredInGameObstacles, Screws, BlockerPieces, Crate, ExitsInColorLoop,
                              MysteryPiece, IceOnExit, LockOnExit}) {
    // One name leads to both: a mechanic named Crate takes the record Crate and the picture
    // lessons/Crate. Renaming a mechanic means renaming these too, and one left out of the list
    // above gets no lesson.
    const std::string name = NameOf(mechanic);  // of its step and its picture
    lessons.push_back({mechanic, Records::Get<TutorialStep>(name), Image::Load("lessons/" + name)});
  }
  return lessons;
}

}  // namespace

RuvTutorialController& MakeLessons(SceneObject& root, const PowerUpsManager& powerUps) {
  auto& lessons = root.Add<RuvTutorialController>();
  // One below the highlight order, so a power-up button raised to that order stands above the
  // dimming.
  lessons.tutorialCanvas = AddCanvas(root, PowerUpButton::HighlightOrder - 1);
  lessons.tutorialBackgroundModule = AddLessonDimmer(root);
  lessons.tutorialStepsParent = AddWidget<Rectangle>(root, "Windows", Place::Fill()).Object();

  // The builder runs later, so it captures its own Ref to the bar's rectangle instead of the
  // parameter.
  lessons.collectableTutorialPrefab = {
      "TokenLesson", [bar = Ref<Rectangle>(powerUps.Need<Rectangle>())](SceneObject& window) {
        BuildTokenWindow(window, bar);
      }};
  lessons.level1TutorialPrefab = {"FirstDragLesson", BuildFirstDragWindow};
  lessons.gameMechanicPrefab = {
      "MechanicLesson", [](SceneObject& window) { BuildNewThingWindow(window, "ruv_tutorial_new", Gift); }};
  lessons.powerUpPrefab = {"PowerUpLesson", [](SceneObject& window) {
                             BuildNewThingWindow(window, "ruv_tutorial_new_power_up", Warm);
                           }};

  lessons.level1Step = Records::Get<TutorialStep>("FirstDrag");
  lessons.gameMechanicSteps = MechanicLessons();
  for (const auto& button : powerUps.powerUpButtons) {
    const auto& item = button->references->gameInventoryItem;
    // Buttons without an item, or whose item has no lesson, are skipped. The sort below depends on
    // this, since it reads through tutorialStep without a check.
    if (!item || !item->TutorialForThisItem) continue;
    lessons.powerUpSteps.push_back(
        {button->Need<RuvPowerUpButton>(), item->TutorialForThisItem, item->ItemIcon});
  }
  // Earliest level first: steps wanted at 12, 5 and 9 become 5, 9, 12. The sort is not stable, so
  // steps for the same level may come in either order.
  std::ranges::sort(lessons.powerUpSteps, {}, [](const PowerUpTutorialStep& step) {
    return step.tutorialStep->TutorialLevelWantsToBeShown;
  });
  return lessons;
}

}  // namespace Play::Look
