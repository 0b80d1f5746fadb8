/*
 * Offers boosters before a level. Show stores the caller's two callbacks, fills the view and lets
 * the parts added by events prepare; the play and close buttons then lead to one callback or the
 * other. _isOnOffer goes on in Show and off when the panel has hidden, or earlier when it is
 * closed outside a level.
 */
#include "screens/booster/BoosterPanel.h"

#include "framework/Guarded.h"
#include "metagame/DataManager.h"
#include "metagame/events/LoomwickEventsManager.h"
#include "presentation/audio/LwkAudioManager.h"
#include "screens/booster/BoosterTutorial.h"
#include "screens/home/LevelBadgeView.h"
#include "screens/streak/WinningStreakLevelView.h"

namespace Screens {

void BoosterPanel::OnCreate() {
  PanelWithBackground::OnCreate();
  // The callback is read at the click, so it is the one from the latest Show.
  playButton->onClick.Add(this, [this] { Close(_onBoostersSelected); });
  closeButton->onClick.Add(this, &BoosterPanel::CloseWithoutPlaying);
  infoButton->onClick.Add(
      this, [this] { Metagame::LoomwickEventsManager::Get()->OpenWinningStreakInfoPopup(this); });
}

// Acts as the close button, but does nothing while the tutorial runs.
void BoosterPanel::OnBackButtonPressed() {
  if (!tutorial->IsRunning()) closeButton->Click();
}

void BoosterPanel::Show(int nextLevelIndex, bool isWinningStreakActive, int currentWinningStreak,
                        Engine::Callback<> onBoostersSelected, Engine::Callback<> onClosedWithoutPlaying) {
  Presentation::LwkAudioManager::Get()->PopupOpenButtonPressed();
  _isOnOffer = true;
  _onBoostersSelected = std::move(onBoostersSelected);
  _onClosedWithoutPlaying = std::move(onClosedWithoutPlaying);
  levelBadge->UpdateView();
  levelIndexText->SetLocalizationKey("lwk_booster_header_level", "LEVEL {0}",
                                     {std::to_string(nextLevelIndex)});
  boosterToggles->Setup();
  winningStreakParent->SetActive(isWinningStreakActive);
  // The cast keeps the fraction: a streak of 2 fills two thirds, where whole numbers would give 0.
  winningStreakFillBar->fillAmount = static_cast<float>(currentWinningStreak) / 3;
  for (const Listeners* listeners : {&_challengeProgressNotches, &_challengeFooters}) {
    for (const auto& listener : *listeners) {
      if (listener)
        Quillon::Guarded("An event's part of the booster panel failed", [&] { listener->BeforeShowPanel(); });
    }
  }
  for (const auto& view : streakLevelViews)
    view->Setup(currentWinningStreak);
  ShowPanel(AnimationDuration, true, {tutorial.Get(), &BoosterTutorial::SetupTutorial});
}

// The home screen comes while the panel goes: there may be nothing else behind it. A paused level waits until
// it has gone, or its clock would run below it.
void BoosterPanel::CloseWithoutPlaying() {
  if (Metagame::DataManager::Get()->LevelIsActive()) return Close(_onClosedWithoutPlaying);
  Close({});
  // Close would clear this only after hiding, but the callback below runs now.
  _isOnOffer = false;
  _onClosedWithoutPlaying();
}

// Once hidden, the offer ends first, then the callback runs, and the footers hear of it last.
void BoosterPanel::Close(Engine::Callback<> then) {
  const Engine::Callback<> hidden(this, [this, then] {
    _isOnOffer = false;
    then();
    for (const auto& footer : _challengeFooters) {
      if (footer) footer->AfterClosePanel();
    }
  });
  HidePanel(hidden, AnimationDuration);
}

}  // namespace Screens
