/*
 * Opens and closes a list with one line for each step of a bot's timeline. OnShow builds the list
 * before it places the window, because the number of lines sets the height that PlaceNear needs to
 * keep it inside the parent. _isOn keeps repeated calls of OnShow and OnHide from starting their
 * motion again.
 */
#include "liveops/race/CarRaceCarBotDebugTooltip.h"

#include <algorithm>

#include "engine/base/EnumName.h"
#include "engine/input/Pointer.h"
#include "engine/motion/Moves.h"
#include "engine/values/Format.h"
#include "liveops/race/CarRaceController.h"
#include "presentation/common/TransformExtensions.h"

namespace LiveOps {

void CarRaceCarBotDebugTooltip::OnShow(const CarBot& bot, Engine::Vector3 position) {
  if (std::exchange(_isOn, true)) return;
  List(bot);
  PlaceNear(position);
  // A closing motion that went on would switch the object off at its end.
  _motion.Kill();
  Object().SetActive(true);
  Object().SetLocalScale(0);
  _motion = Engine::Sequence();
  _motion.Unscaled()
      .Target(this)
      .Append(Engine::Scale(Object(), 1.1f, 0.2f))
      .Append(Engine::Scale(Object(), 1, 0.1f));
}

void CarRaceCarBotDebugTooltip::List(const CarBot& bot) {
  using Engine::Text::Format;
  difficultyText->text =
      Format("Difficulty: {0}", Engine::EnumName(static_cast<CarRaceBotDifficulty>(bot.difficulty)));
  LoomwickCommon::Extensions::TransformExtensions::DestroyChildren(*textHolder);

  const bool resetOnLoss = CarRaceController::Get()->GetCastProperties().resetOnLoss;
  int score = -1;  // the start counts as a win
  for (int index = 0; const TimelineStep& step : bot.Timeline) {
    score = step.ScoreAfter(score, resetOnLoss);
    const Engine::DateTime at(step.timeStamp);
    auto& line = Engine::Instantiate<Engine::Label>(debugText, textHolder);
    line.text = Format("{0}.{1}.{2} {3}:{4}:{5}, score: {6}", at.Day(), at.Month(), at.Year(), at.Hour(),
                       at.Minute(), at.Second(), score);
    line.color = ColorOf(bot, index++);
  }
  // With the default sizes, a start and 10 levels take 110 + 40 * 11 = 550.
  myTransform->SetHeight(emptyHeight + lineHeight * static_cast<float>(bot.Timeline.size()));
}

Engine::Color CarRaceCarBotDebugTooltip::ColorOf(const CarBot& bot, int index) {
  using Engine::Color;
  const TimelineStep& step = bot.Timeline[static_cast<std::size_t>(index)];
  if (step.skip) return Color::Hex(0xff00ff);
  // Comes before the loss, so the step the bot stands at is green even when it lost there.
  if (index == bot.currentStep) return Color::Hex(0x00ff00);
  if (step.isLoss) return Color::Hex(0xff0000);
  return Color::Hex(index < bot.currentStep ? 0xffeb04 : 0xffffff);
}

void CarRaceCarBotDebugTooltip::PlaceNear(Engine::Vector3 position) {
  Object().SetPosition(position);
  const Engine::Vector2 at = myTransform->AnchoredPosition(),
                        room = (myTransform->Parent()->Size() - myTransform->Size()) / 2;
  // In a parent 1000 wide, a tooltip 400 wide has room for 300 to each side, so an x of 450
  // becomes 300. If the tooltip is the larger one, room is negative and the limits cross, which
  // std::clamp does not allow.
  myTransform->SetAnchoredPosition(
      {std::max(-room.x, std::min(at.x, room.x)), std::max(-room.y, std::min(at.y, room.y))});
}

void CarRaceCarBotDebugTooltip::OnHide() {
  if (!std::exchange(_isOn, false)) return;
  _motion.Kill();
  _motion =
      Engine::Scale(Object(), 0, 0.1f).Unscaled().OnComplete(this, [this] { Object().SetActive(false); });
}

void CarRaceCarBotDebugTooltip::Update() {
  if (Engine::Pointer::Pressed() && !myTransform->Contains(Engine::Pointer::Position())) OnHide();
}

}  // namespace LiveOps
