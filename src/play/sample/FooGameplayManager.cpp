/*
 * Plays a level as a handful of buttons that report its outcome straight to DataManager. OnStart
 * wires them up; OpenLevel then fills the screen and hands control back through its callback, and
 * CloseLevel hides it again. SetPlaying divides the time in two: during play the win, lose and
 * pause buttons and the power-ups work, and afterwards the end of the animation can be reported
 * instead, until OpenLevel or Revive turns it back.
 */
#include "play/sample/FooGameplayManager.h"

#include "engine/ui/Picture.h"
#include "engine/values/Format.h"
#include "framework/Debug.h"
#include "metagame/DataManager.h"
#include "metagame/events/Listen.h"
#include "metagame/events/LoomwickEventsManager.h"
#include "metagame/inventory/ConstantsLWK.h"
#include "metagame/inventory/GameInventoryItem.h"
#include "metagame/inventory/InventoryManager.h"
#include "metagame/level/LevelRuntimeData.h"
#include "metagame/time/TimeUtilities.h"
#include "play/sample/FooPowerUpButton.h"

namespace Foo::Core {

using Metagame::ConstantsLWK;
using Metagame::DataManager;
using Metagame::LoomwickEventsManager;

void FooGameplayManager::OnStart() {
  for (const auto& button : powerUpButtons)
    button->Setup();
  btnLevelWon->onClick.Add(this, &FooGameplayManager::OnLevelWonClicked);
  btnLevelLostMoves->onClick.Add(this, &FooGameplayManager::OnLevelLostClicked);
  btnLevelVisualyCompleted->onClick.Add(this, &FooGameplayManager::OnLevelVisualyCompletedClicked);
  btnPause->onClick.Add([] { DataManager::Get()->ShowPauseGamePanel(); });
  // This listener hears of changes, so OpenLevel writes the current amount itself.
  Metagame::Listen(
      DataManager::Get()->GetInventoryManager().Item(ConstantsLWK::COINS_KEY).OnItemAmountChanged, this,
      &FooGameplayManager::OnCoinsChanged);
}

void FooGameplayManager::OpenLevel(const Metagame::LevelRuntimeData& levelRuntimeData, bool, bool, bool,
                                   Metagame::IGameMode&,
                                   Engine::Callback<> onAnimationFinishedAndGameCanStart) {
  OnCoinsChanged(DataManager::Get()->GetInventoryAmountOf(ConstantsLWK::COINS_KEY));
  for (const auto& button : powerUpButtons)
    button->OnLevelOpened(levelRuntimeData.GlobalLevelIndex);
  SetupCollectables(levelRuntimeData.GetStartingCollectables());
  gameCanvas->SetEnabled(true);
  SetPlaying(true);
  // Comes last, since the caller may start the game from inside it: by then the screen is filled
  // and its buttons work.
  onAnimationFinishedAndGameCanStart();
}

// Losing only switched the buttons over, so switching them back is the whole revival and the
// callback can run at once.
void FooGameplayManager::Revive(bool, int, Metagame::LoseType, Engine::Callback<> onReviveVisualyCompleted) {
  SetPlaying(true);
  onReviveVisualyCompleted();
}

void FooGameplayManager::CloseLevel() {
  gameCanvas->SetEnabled(false);
  RemoveCollectables();
}

void FooGameplayManager::OnUpdateTimer(float timeRemaining, bool isFrozen, float frozenCurrentDuration,
                                       int frozenMaxDuration) {
  txtTimeRemaining->SetText(Metagame::TimeUtilities::GetTimeFormatFromSeconds(timeRemaining));
  timeFrozenParent->SetActive(isFrozen);
  // Shows what is left of the freeze: with a maximum of 10 and 4 already gone, 6 remain.
  txtFrozenRemaining->SetText(
      Engine::Text::Format("frozen for {0}", static_cast<float>(frozenMaxDuration) - frozenCurrentDuration));
}

void FooGameplayManager::OnLevelWonClicked() {
  DataManager::Get()->OnLevelWon();
  // OnLevelVisualyCompletedClicked enables the input again with the same owner, so the two calls
  // must stay a pair.
  LoomwickEventsManager::Get()->OnDisableInput(this);
  SetPlaying(false);
}

void FooGameplayManager::OnLevelLostClicked() {
  DataManager::Get()->OnLevelLost();
  SetPlaying(false);
}

void FooGameplayManager::OnLevelVisualyCompletedClicked() {
  DataManager::Get()->OnLevelVisualyCompleted();
  LoomwickEventsManager::Get()->OnEnableInput(this);
}

void FooGameplayManager::OnCoinsChanged(int amount) {
  txtCoins->SetText(std::to_string(amount));
}

void FooGameplayManager::SetupCollectables(const std::vector<Metagame::CollectableData>& collectables) {
  RemoveCollectables();  // a restart opens without closing
  for (const Metagame::CollectableData& collectable : collectables) {
    auto& button = Engine::Instantiate<Engine::Button>(collectablePrefab, collectablesParent);
    button.Need<Engine::Picture>().image = collectable.Icon();
    // The losable flag is copied because the list belongs to the caller and may be gone by the
    // time of the click. The button itself can be captured by reference, as the click comes from
    // it.
    button.onClick.Add(&button, [&button, isLosable = collectable.losableItem] {
      if (isLosable) Quillon::Debug::LogError("AddCollectableToTheTopHud NOT IMPLEMENTED");
      Engine::Destroy(&button.Object());
    });
  }
}

void FooGameplayManager::RemoveCollectables() {
  for (Engine::SceneObject* button : collectablesParent->Children())
    Engine::Destroy(button);
}

void FooGameplayManager::SetPlaying(bool playing) {
  bottomHud->interactable = playing;
  for (const auto& button : {btnLevelWon, btnLevelLostMoves, btnPause})
    button->interactable = playing;
  btnLevelVisualyCompleted->interactable = !playing;
}

}  // namespace Foo::Core
