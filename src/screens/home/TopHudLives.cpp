/*
 * Shows the lives in one of three states: unlimited, full or refilling.
 * SwitchBetweenUnlimitedAndLives reads the state anew, sets icons and number, and ties the time
 * label to the one timer that matters. A click follows the same order of states: it explains the
 * first two in a short fading text and offers more lives in the third.
 */
#include "screens/home/TopHudLives.h"

#include "engine/motion/Views.h"
#include "metagame/DataManager.h"
#include "metagame/inventory/ConstantsLWK.h"
#include "metagame/time/BaseTimerController.h"
#include "presentation/localization/CountdownText.h"
#include "presentation/localization/LocalizationController.h"
#include "screens/LoomwickView.h"

namespace Screens {

using Brisoka::Localization::Core::LocalizationController;
using Brisoka::Localization::Helpers::CountdownStyle;
using Brisoka::Localization::Helpers::CountdownText;
using Metagame::ConstantsLWK;
using Metagame::DataManager;

void TopHudLives::Initialize() {
  button->onClick.Add(this, &TopHudLives::OnClickMoreLivesPopup);
  // The time label holds finished text, so a change of language has to write it again.
  LocalizationController::OnLocalizationUpdateEvent().Add(this, &TopHudLives::UpdateAmount);
  UpdateAmount();
}

void TopHudLives::SwitchBetweenUnlimitedAndLives() {
  const auto data = DataManager::Get();
  const bool unlimited = data->HasUnlimitedLives();
  unlimitedLivesIcon->SetActive(unlimited);
  livesIcon->SetActive(!unlimited);
  livesAmountText->SetText(std::to_string(data->LivesCount()));

  // Lets go of both timers before one is chosen. Otherwise repeated calls would add the listener
  // again, and the timer of the former state would go on writing into the label.
  data->LivesTimer()->onTimeRemainingUpdate.Remove(this, &TopHudLives::ShowTime);
  data->UnlimitedLivesTimer()->onTimeRemainingUpdate.Remove(this, &TopHudLives::ShowTime);
  // Unlimited lives come before full ones: with both, the label counts down the unlimited time.
  if (!unlimited && data->LivesCount() == ConstantsLWK::MAX_LIVES) {
    return livesTimerText->SetText(LocalizationController::Get(LivesFullKey));
  }
  const auto timer = unlimited ? data->UnlimitedLivesTimer() : data->LivesTimer();
  timer->onTimeRemainingUpdate.Add(this, &TopHudLives::ShowTime);
  // Fills the label at once instead of leaving the old text there until the timer's next update.
  ShowTime(timer->TimeRemaining());
}

void TopHudLives::ShowTime(Engine::TimeSpan remaining) {
  livesTimerText->SetText(CountdownText::Of(remaining, CountdownStyle::DaysToSeconds));
}

void TopHudLives::OnClickMoreLivesPopup() {
  if (DataManager::Get()->HasUnlimitedLives()) return ShowDescription(UnlimitedLivesDescriptionKey);
  if (DataManager::Get()->LivesCount() == ConstantsLWK::MAX_LIVES)
    return ShowDescription(LivesFullDescriptionKey);
  LoomwickView::Get()->OpenGetMoreLivesPopup();
}

void TopHudLives::ShowDescription(const char* key) {
  moreLivesDescriptionText->SetLocalizationKey(key);
  // Off until the text is gone, so that another click cannot start a second fade on the same
  // group. The text fades in until 0.5 s, stays until 1.5 s and is gone at 2 s.
  button->SetInteractable(false);
  Engine::Sequence()
      .Append(Engine::Fade(*moreLivesDescriptionCanvasGroup, 1, 0.5f))
      .Insert(1.5f, Engine::Fade(*moreLivesDescriptionCanvasGroup, 0, 0.5f))
      .OnComplete(this, [this] { button->SetInteractable(true); });
}

}  // namespace Screens
