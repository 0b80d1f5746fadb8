/*
 * Draws the weekly banner in its locked, running or completed state, with the token count, the
 * bar, the tier's reward and the double-token badge. SetupViewUi redraws it all from the record,
 * while UpdateView only picks the state and holds off as long as tokens wait to be animated.
 * ShowStanding keeps _shown equal to what is drawn, and the animations start from there.
 */
#include "liveops/weekly/WeeklyChallengeHomeButton.h"

#include <algorithm>

#include "engine/base/Time.h"
#include "liveops/weekly/WeeklyChallengeController.h"
#include "liveops/weekly/WeeklySlots.h"
#include "metagame/DataManager.h"
#include "metagame/inventory/ConstantsLWK.h"
#include "metagame/time/BaseTimerController.h"
#include "presentation/common/ConfigurationManager.h"
#include "presentation/localization/CountdownText.h"
#include "screens/LoomwickView.h"
#include "screens/chest/WeeklyRewardAnimationProperties.h"

namespace LiveOps {

namespace {

constexpr const char* DoubleTokensKey = Metagame::ConstantsLWK::DOUBLE_WEEKLY_TOKENS_KEY;

}  // namespace

WeeklyChallengeController& WeeklyChallengeHomeButton::Weekly() const {
  return Controller<WeeklyChallengeController>();
}

void WeeklyChallengeHomeButton::Initialise(BaseChallengeController& controller,
                                           Screens::ButtonScreenManager& buttonScreenManager,
                                           int buttonPriority) {
  ChallengeShowButton::Initialise(controller, buttonScreenManager, buttonPriority);
  _animationProperties =
      Presentation::ConfigurationManager::GetConfiguration<Screens::WeeklyRewardAnimationProperties>();
  // Taken before the results screen shrinks the banner to zero; the appear animation grows it back
  // to this scale.
  _initialScale = Object().LocalScale();
  SetupViewUi();
}

// Stricter than the controller's own answer, as the challenge must also be enabled in the
// properties.
bool WeeklyChallengeHomeButton::IsUnlocked() const {
  return Weekly().Properties().isEnabled && Weekly().IsUnlocked();
}

void WeeklyChallengeHomeButton::HasInternetConnection(bool isConnected) {
  ChallengeShowButton::HasInternetConnection(isConnected);
  if (timeRemainingText) timeRemainingText->Object().SetActive(isConnected);
}

// The booster panel has its medals there, this week's among them.
void WeeklyChallengeHomeButton::Update() {
  constexpr float FadeSeconds = 0.2f;
  // The share of a full fade that this frame covers: 0.05 seconds give 0.25, so four such frames
  // hide or show the banner. Unscaled time keeps the fade going while the game's time is slowed or
  // paused.
  const float step = Engine::Time::UnscaledDelta() / FadeSeconds;
  const bool givesWay = Screens::LoomwickView::Get()->BoostersAreOnOffer();
  whole->alpha = std::clamp(whole->alpha + (givesWay ? -step : step), 0.f, 1.f);
}

// Every second, so the badge follows its timer whoever has started it.
void WeeklyChallengeHomeButton::UpdateTimeRemaining(const std::string& timeRemaining) {
  ChallengeShowButton::UpdateTimeRemaining(timeRemaining);
  if (timeUntilNextChallenge) timeUntilNextChallenge->text = timeRemaining;
  // While tokens wait or fly, the badge keeps its last state.
  if (!LagsBehind())
    OnDoubleTokensStateChange(Metagame::DataManager::Get()->GetUnlimitedStateOf(DoubleTokensKey));
}

void WeeklyChallengeHomeButton::OnDoubleTokensStateChange(bool isDoubleTokensActive) {
  if (!doubleTokensCanvasGroups) return;
  doubleTokensCanvasGroups->alpha = isDoubleTokensActive ? 1 : 0;
  // The timer is looked up only while the state is active, so an inactive badge never touches it.
  if (!isDoubleTokensActive) return;
  using namespace Brisoka::Localization::Helpers;
  doubleTokensTimeRemaining->text =
      CountdownText::Of(Metagame::DataManager::Get()->GetUnlimitedTimerOf(DoubleTokensKey)->TimeRemaining(),
                        CountdownStyle::LargestUnit);
}

void WeeklyChallengeHomeButton::SetupViewUi() {
  // Whatever was waiting to be animated is dropped, since the redraw takes in those tokens too. A
  // running animation isn't disturbed: EndAnimation calls this again once it is over.
  _willAnimate = false;
  if (_animated) return;
  CheckViewState();
  ShowStanding(Weekly().Standing());
  UpdateIconView();
  // Past the last tier there is none left to fill, and SwitchView has already put up the last
  // reward in the completed view.
  if (Weekly().Data().isCompleted) return;
  WeeklySlots::ShowReward(*rewardViewParent, Weekly().GetCastProperties().GetTierReward(_shown.tier));
}

void WeeklyChallengeHomeButton::UpdateView() {
  if (!LagsBehind()) CheckViewState();
}

// The token picture belongs to the theme, so it is set once the theme is loaded.
void WeeklyChallengeHomeButton::UpdateIconView() {
  Weekly().weeklyChallengeWeekLoader->WhenLoaded({this, &WeeklyChallengeHomeButton::ShowToken});
}

void WeeklyChallengeHomeButton::ShowToken() {
  WeeklySlots::ShowSprite(*collectableImage, Weekly().weeklyChallengeWeekLoader->CollectableSprite());
}

// The text, the bar and _shown change together; if _shown were left behind, the next animation
// would count the wrong number of tokens.
void WeeklyChallengeHomeButton::ShowStanding(const WeeklyStanding& standing) {
  _shown = standing;
  collectablesAmountText->text = standing.Count();
  fillBar->fillAmount = standing.Fill();
}

// Locked comes first, so a completed record doesn't show while the level is missing.
void WeeklyChallengeHomeButton::CheckViewState() {
  if (!Weekly().IsUnlocked()) return SwitchView(ViewState::LOCKED);
  SwitchView(Weekly().Data().isCompleted ? ViewState::COMPLETED : ViewState::IN_PROGRESS);
}

// One of the three parents is active at a time. Only the locked and the completed view are filled
// here; the running one gets its content from ShowStanding and ShowReward.
void WeeklyChallengeHomeButton::SwitchView(ViewState state) {
  const WeeklyChallengesProperties& properties = Weekly().GetCastProperties();
  lockedChallengeParent->SetActive(state == ViewState::LOCKED);
  inProgressChallengeParent->SetActive(state == ViewState::IN_PROGRESS);
  completedChallengeParent->SetActive(state == ViewState::COMPLETED);
  if (state == ViewState::LOCKED) {
    unlocksAtLevelTMP->SetLocalizationKey(WeeklyChallengeController::UnlockDescriptionKey,
                                          WeeklyChallengeController::UnlockDescriptionFallback,
                                          {std::to_string(properties.minimumLevel)});
  } else if (state == ViewState::COMPLETED) {
    WeeklySlots::ShowReward(*rewardChallengeParent, properties.GetLastTierReward());
  }
}

}  // namespace LiveOps
