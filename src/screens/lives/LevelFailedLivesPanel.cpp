/*
 * Runs the panel on which the player tries again or goes home. Show takes the state of the lives
 * and two callbacks, and TryAgain and Close each use one of these. Inventory events keep the count
 * and the unlimited flag current, so TryAgain can decide from its own fields. The advertisement is
 * asked for once the panel is shown and hidden before either way out.
 */
#include "screens/lives/LevelFailedLivesPanel.h"

#include "metagame/DataManager.h"
#include "metagame/events/Listen.h"
#include "metagame/inventory/ConstantsLWK.h"
#include "metagame/inventory/GameInventoryItem.h"
#include "metagame/inventory/InventoryManager.h"
#include "screens/LoomwickView.h"
#include "screens/lives/BottomMrec.h"

namespace Screens {

using namespace Metagame;

void LevelFailedLivesPanel::OnCreate() {
  PanelWithBackground::OnCreate();
  tryAgainButton->onClick.Add(this, &LevelFailedLivesPanel::TryAgain);
  closeButton->onClick.Add(this, &LevelFailedLivesPanel::Close);
  GameInventoryItem& lives = DataManager::Get()->GetInventoryManager().Item(ConstantsLWK::LIVES_KEY);
  Listen(lives.OnItemAmountChanged, this, &LevelFailedLivesPanel::OnLivesChanged);
  Listen(lives.OnItemUnlimitedStateChanged, this, &LevelFailedLivesPanel::OnUnlimitedLivesChanged);
}

void LevelFailedLivesPanel::Show(bool hasUnlimitedLives, int currentLivesAmount,
                                 Engine::Callback<> onPlayLevel, Engine::Callback<> onReturnToHome) {
  _currentLivesAmount = currentLivesAmount;
  _onPlayLevel = std::move(onPlayLevel);
  _onReturnToHome = std::move(onReturnToHome);
  OnUnlimitedLivesChanged(hasUnlimitedLives);
  boosterToggles->Setup();
  // This is handed to ShowPanel as its callback, so the advertisement isn't requested here, before
  // the panel opens.
  const Engine::Callback<> shown(this, [this] {
    boosterToggles->Setup();
    Need<BottomMrec>().Show();
  });
  ShowPanel(AnimationDuration, true, shown);
}

void LevelFailedLivesPanel::OnLivesChanged() {
  _currentLivesAmount = DataManager::Get()->LivesCount();
}

void LevelFailedLivesPanel::OnUnlimitedLivesChanged(bool hasUnlimitedLives) {
  _hasUnlimitedLives = hasUnlimitedLives;
  lifeLostGo->SetActive(!hasUnlimitedLives);
  unlimitedLivesGo->SetActive(hasUnlimitedLives);
}

void LevelFailedLivesPanel::TryAgain() {
  // Without a life the level can't start, so the lives panel opens and this one stays. After a
  // refill the count is read again and the advertisement asked for again; the player then has to
  // tap once more.
  if (!_hasUnlimitedLives && _currentLivesAmount < 1) {
    const Engine::Callback<> refilled(this, [this] {
      OnLivesChanged();
      Need<BottomMrec>().Show();
    });
    return LoomwickView::Get()->ShowLivesPanel(refilled, {});
  }
  Need<BottomMrec>().Hide();
  HidePanel(_onPlayLevel, AnimationDuration);
}

void LevelFailedLivesPanel::Close() {
  Need<BottomMrec>().Hide();
  // Going home is called before the panel starts to hide, whereas TryAgain leaves its callback to
  // HidePanel.
  _onReturnToHome();
  HidePanel({}, AnimationDuration);
}

}  // namespace Screens
