#include "liveops/jigsaw/JigsawController.h"

#include "analytics/events/AnalyticStrings.h"
#include "engine/base/Random.h"
#include "liveops/jigsaw/JigsawDevMenu.h"
#include "liveops/jigsaw/JigsawHomeButton.h"
#include "liveops/views/ChallengeActivatorPanel.h"
#include "liveops/views/ChallengeEndedPanel.h"
#include "liveops/views/ChallengeInfoPanel.h"
#include "liveops/views/ChallengeMainPanel.h"
#include "metagame/DataManager.h"
#include "metagame/collectables/CollectablesDatabase.h"
#include "metagame/collectables/CollectablesManager.h"
#include "metagame/events/LoomwickEventsManager.h"
#include "metagame/home/LoomwickView.h"
#include "metagame/time/AppTime.h"

namespace LiveOps {

using Analytics::AnalyticStrings;
using Metagame::CollectablesManager;

namespace {

constexpr float ChanceOfAPiece = 0.7f;

}  // namespace

// --- the period ---

void JigsawController::Initialise(Screens::ButtonScreenManager* home, Screens::ButtonScreenManager* results) {
  if (Initialised) return;
  machine->Initialise();
  BaseChallengeController::Initialise(home, results);
  Metagame::LoomwickEventsManager::Get()->OnLevelWonRuntimeDataEvent.Add(
      this, [this](Play::LevelRuntimeData&) {
        if (IsUnlocked() && !Data().eventActivated) UpdateDateData();
      });
  if (!Report().HasPeriod()) Report().SetState(AnalyticStrings::NOT_VISIBLE);
  FollowDays();
  FollowLevels(*this);
}

bool JigsawController::IsUnlocked() const {
  return Data().eventActivated || BaseChallengeController::IsUnlocked();
}

EventWindow JigsawController::CurrentWindow() {
  return GetCastProperties().DynamicLevelActivation.WindowOn(Now(),
                                                             Data().GetProperActivationDate(Now().Date()));
}

void JigsawController::UpdateDateData() {
  // The cycle's first day never moves, so a device's wrong clock must not choose it.
  if (!Data().eventActivated && (!IsUnlocked() || !ClockIsTrusted())) {
    EndOfEventTime = {};
  } else if (const EventWindow window = CurrentWindow(); IsInProgress() && window.Holds(Now())) {
    ActivationTime = {};
    EndOfEventTime = DateTime(Data().eventEndTime);  // that of the period in which it was started
  } else {
    ApplyWindow(window);
  }
  DateDataUpdated = true;
  UpdateEventData();
}

void JigsawController::UpdateEventData() {
  if (!IsEventPeriodActive() && !IsInProgress()) {
    DisableButtonsOnScreen();
    if (MayReset()) DevelopmentReset();
  } else if (Data().isCompleted) {
    DisableButtonsOnScreen();
  } else if (!IsVisible()) {
    LoadJigsawSave();
    Data().firstTimeShowing ? DisableButtonsOnScreen() : EnableButtonsOnScreen();
  }
}

void JigsawController::LoadJigsawSave() {
  SetButtonsWaitingStart(Data().WantsAttention());
  machine->LoadData();
}

bool JigsawController::TryCloseLastPeriod() {
  return !IsInProgress() && BaseChallengeController::TryCloseLastPeriod();
}

void JigsawController::DevelopmentReset() {
  Data().Reset();
  machine->LoadData();
  SetButtonsWaitingStart(true);
}

Presentation::IPopup* JigsawController::HandlePopupToShow() {
  CatchUpWithCalendar();
  if (IsLocked() || Data().isCompleted) return nullptr;
  if (MustReportEnd()) return GetEndedPanel();
  if (!GetAppTime().OnlineTimeConnected()) return nullptr;
  if (CanActivatorBeShown()) return GetActivatorPanel();
  return Data().forceOpenView || OwedTier() ? GetMainPanel() : nullptr;
}

void JigsawController::OnShowButtonClick() {
  if (IsLocked()) return ShowActivatorPanel();
  if (MustReportEnd()) return ShowEndedPanel();
  if (!IsEventPeriodActive()) return UpdateDateData();
  CanActivatorBeShown() || Data().waitingStart ? ShowActivatorPanel() : ShowMainPanel();
}

void JigsawController::OnOffered() {
  EnableButtonsOnScreen();
  Data().firstTimeShowing = Data().forceOpenView = false;
  Data().SetWaitingStart(true);
  SetButtonsWaitingStart(true);
  Report().SetState(AnalyticStrings::VISIBLE_BUT_INACTIVE);
}

bool JigsawController::ActivateJigsaw() {
  if (IsLocked() || IsInProgress()) return false;
  if (!IsEventPeriodActive() || !CurrentWindow().Holds(Now())) {
    LogEvent(GetChallengeName() + " was not started because its period is over");
    return false;
  }
  const std::string period = FindCurrentActivePeriod();
  machine->GenerateNewPieces(JigsawProperties::DEFAULT_PUZZLE_DIMENSION);
  SetButtonsWaitingStart(false);
  EnableButtonsOnScreen();

  const ChallengeReporter report = Report();
  report.SetPeriod(period);
  report.SetState(AnalyticStrings::ACTIVE);
  report.Start();
  return true;
}

void JigsawController::OnComplete() {
  Data().isExpired = false;
  Data().SetIsCompleted(true);
  DisableButtonsOnScreen();
  ReportEnd(AnalyticStrings::COMPLETED);
}

void JigsawController::OnExpired() {
  if (!MustReportEnd()) return;
  for (const int tier : PayOwedTiers())
    CacheReceivedRewards(GetCastProperties().GetRewardsBaseOnTierIndex(tier));
  ReportEnd(AnalyticStrings::EXPIRED);
  DisableButtonsOnScreen();
  DevelopmentReset();
  UpdateDateData();
}

std::string JigsawController::FindCurrentActivePeriod() {
  if (!CurrentWindow().Holds(Now()))
    throw Engine::Error("i should get an activation date here for " + GetChallengeName());
  return PeriodId(Data().properActivationDate);
}

ChallengeReporter JigsawController::Report() {
  return {AnalyticStrings::JIGSAW_STATE, AnalyticStrings::JIGSAW_NAME};
}

void JigsawController::ReportEnd(const std::string& reason) const {
  const ChallengeReporter report = Report();
  if (!report.HasPeriod()) return;
  report.SetState(Data().PlacedCount());
  report.End(1, std::to_string(Data().PlacedCount()), reason);
  report.SetState(AnalyticStrings::NOT_VISIBLE);
}

// --- pieces ---

bool JigsawController::HandlesTokens() const {
  return IsEventPeriodActive() && IsUnlocked() && IsInProgress();
}

Engine::Record<Metagame::Collectable> JigsawController::GetCollectable() {
  return CollectablesManager::CollectablesDatabase().jigsawCollectable;
}

std::vector<Metagame::CollectableGameplayData> JigsawController::GetCollectablesGameplayData() {
  if (!GetAppTime().OnlineTimeConnected() || !IsActive() || !ShouldSpawnCollectable()) return {};
  return {{.Collectable = GetCollectable(), .AmountToInstantiate = 1}};
}

bool JigsawController::ShouldSpawnCollectable() const {
  const JigsawTiers tiers = Tiers();
  if (tiers.collected < 1) return true;
  if (tiers.willHaveRewards && tiers.collected >= tiers.GetCurrentMax()) return false;
  return Engine::Random::Range(0.f, 1.f) <= ChanceOfAPiece;
}

void JigsawController::NotifyCollectableObtained(int amount, int /*iconVariationIndex*/) {
  if (amount <= 0) return;
  if (auto* button = ButtonAfterWin<JigsawHomeButton>()) button->SetWillAnimateAndCollectablesAmount();
  machine->EarnAPiece(amount);
}

// --- gifts ---

JigsawTiers JigsawController::Tiers() const {
  return {Data().PlacedCount() + Data().availablePieces, Data().completedRewards,
          GetCastProperties().willHaveRewards};
}

int JigsawController::OwedTier() const {
  const int paid = Data().completedRewards;
  const bool owes =
      GetCastProperties().willHaveRewards && paid < JigsawTiers::GetNextRewardIndex(Data().PlacedCount());
  return owes ? paid + 1 : 0;
}

std::vector<int> JigsawController::PayOwedTiers() {
  std::vector<int> paid;
  while (const int tier = OwedTier()) {
    Metagame::DataManager::Get()->UpdateUserInventoryFromRewards(
        GetCastProperties().GetRewardsBaseOnTierIndex(tier), false);
    Data().SetCompletedRewards(tier);
    paid.push_back(tier);
  }
  return paid;
}

Engine::Task<void> JigsawController::ShowVisualReward(int tier) {
  const Metagame::Rewards shown = co_await Metagame::LoomwickView::Get()->ShowChestAnimation(
      JigsawProperties::GetChestViewBasedOnTierIndex(tier),
      GetCastProperties().GetRewardsBaseOnTierIndex(tier), false);
  CacheReceivedRewards(shown);
}

bool JigsawController::IsFinished() const {
  const JigsawProperties& properties = GetCastProperties();
  return properties.willHaveRewards ? Data().completedRewards >= std::ssize(properties.tiers)
                                    : Data().PlacedCount() >= JigsawTiers::MAX_PIECES;
}

// --- views ---

void JigsawController::ShowInfoView(bool animated) {
  infoView->OnShow(animated);
}

void JigsawController::SetButtonsWaitingStart(bool show) {
  for (auto* button : Buttons<JigsawHomeButton>())
    button->SetWaitingStart(show);
}

PlacingSpeed JigsawController::GetAnimTimingType() const {
  const auto* menu = dynamic_cast<const JigsawDevMenu*>(DevMenu.Get());
  return menu ? menu->GetValidTiming() : PlacingSpeed::Normal;
}

}  // namespace LiveOps
