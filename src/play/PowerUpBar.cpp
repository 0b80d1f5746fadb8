/*
 * Lets the player pick up one power-up at a time and hands it to the board, which calls back once
 * it is used. The slot in hand is the state that everything here turns on: a press, the back key,
 * the board's callback and the board's own return to normal input can each end it.
 */
#include "play/PowerUpBar.h"

#include "engine/flow/Waits.h"
#include "engine/input/Pointer.h"
#include "engine/motion/Moves.h"
#include "engine/sound/Audio.h"
#include "puzzle/movement/PieceInputManager.h"

namespace Play {

using Puzzle::InputState;
using Puzzle::PowerUpType;
using RUV::Core::LevelController;

namespace {

constexpr float SecondsToRead = 2;

InputState InputOf(const LevelController& board) {
  return board.Need<RUV::Core::Movement::PieceInputManager>().CurrentState();
}

}  // namespace

void PowerUpBar::OnCreate() {
  for (int i = 0; i < static_cast<int>(slots.size()); ++i) {
    slots[static_cast<std::size_t>(i)].button->onClick.Add(this, [this, i] { Press(i); });
  }
}

// It also leaves the hand when the board takes the mode back: a new level begins.
void PowerUpBar::Update() {
  if (_inHand >= 0 && Engine::Pointer::Back()) {
    Press(_inHand);
  }
  if (_inHand >= 0 && InputOf(*levelController) == InputState::Normal) {
    PutBack();
  }
}

void PowerUpBar::Press(int slot) {
  // Noted before PutBack clears the slot, or a second press would take the same power-up again.
  const bool isSame = slot == _inHand;
  if (_inHand >= 0) {
    levelController->CancelPowerUpMode();
    PutBack();
  }
  // Changing from one power-up to another works in a single press, provided the board is back to
  // normal input after the cancel.
  if (!isSame && InputOf(*levelController) == InputState::Normal) {
    TakeInHand(slot);
  }
}

void PowerUpBar::TakeInHand(int slot) {
  const Slot& taken = slots[static_cast<std::size_t>(slot)];
  Engine::SceneObject& button = taken.button->Object();
  // A hint about a missing target may still be waiting to hide, and would take the new text away
  // with it.
  StopRoutine(_hiding);
  hint->Show();
  if (levelController->GetNumberOfApplicablePieces(taken.powerUp) == 0) {
    hint->SetKey(noTargetKey);
    _hiding = StartRoutine(HideHintLater());
    Engine::PunchRotation(button, {0, 0, 8}, 0.4f);
    return;
  }
  hint->SetKey(taken.descriptionKey);
  _inHand = slot;
  _swing = Engine::Scale(button, 1.1f, 0.35f)
               .Ease(Engine::Ease::InOutSine)
               .Loops(Engine::Endless, Engine::Loop::Yoyo);

  const Engine::Callback<> onUsed(this, &PowerUpBar::PutBack);
  switch (taken.powerUp) {
    case PowerUpType::Hammer:
      return levelController->StartPowerUpHammer(onUsed);
    case PowerUpType::Magnet:
      return levelController->StartPowerUpMagnet(onUsed);
    case PowerUpType::Bomb:
      return levelController->StartPowerUpBomb(onUsed);
  }
}

void PowerUpBar::PutBack() {
  // The callback and Update may both report the same end, so a second call must do nothing.
  if (_inHand < 0) {
    return;
  }
  _swing.Kill();
  Engine::Scale(slots[static_cast<std::size_t>(_inHand)].button->Object(), 1, 0.15f);
  _inHand = -1;
  hint->Hide();
}

Engine::Routine PowerUpBar::HideHintLater() {
  co_await Engine::Seconds(SecondsToRead);
  hint->Hide();
}

}  // namespace Play
