/*
 * Joins the puzzle to the cycle of the event: it decides when levels carry a piece, passes won
 * pieces to the machine and pays the gifts. Collected pieces are placed or still available; levels
 * stop carrying them by the sum, but a gift is paid by the placed ones alone. PayOwedTiers grants
 * and records, while ShowVisualReward only shows, so a gift doesn't depend on its show.
 * PayWhatIsOwed settles the same debts without a view.
 */
#include "liveops/jigsaw/JigsawController.h"

#include "analytics/events/AnalyticStrings.h"
#include "engine/base/Random.h"
#include "liveops/jigsaw/JigsawDevMenu.h"
#include "liveops/jigsaw/JigsawHomeButton.h"
#include "metagame/DataManager.h"
#include "metagame/collectables/CollectablesDatabase.h"
#include "metagame/collectables/CollectablesManager.h"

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
  CycleController::Initialise(home, results);
}

ChallengeReporter JigsawController::Report() const {
  return {AnalyticStrings::JIGSAW_STATE, AnalyticStrings::JIGSAW_NAME};
}

void JigsawController::OnStarted() {
  machine->GenerateNewPieces(JigsawProperties::DEFAULT_PUZZLE_DIMENSION);
  Report().SetPeriod(FindCurrentActivePeriod());
  Report().Start();
}

void JigsawController::ShowProgress() {
  // A visible board is left alone, since LoadData would clear its pieces and build them again.
  if (!IsVisible()) machine->LoadData();
}

// The buttons of an unfinished puzzle stay until its end has been reported.
void JigsawController::SettlePeriodThatIsOver() {
  if (Data().IsInProgress()) {
    ShowProgress();
    SetButtonsWaitingStart(Data().WantsAttention());
    return EnableButtonsOnScreen();
  }
  DisableButtonsOnScreen();
}

// Pieces that lead to a gift, and only lack their place, get it first.
void JigsawController::PayWhatIsOwed() {
  // Each pass places a piece or pays a tier. With 30 placed, 4 available and a gift due at 34,
  // four passes place one each, and the fourth also pays.
  while (GetCastProperties().willHaveRewards && Tiers().ShouldBreakForReward()) {
    if (!OwedTier()) Data().PlaceRandomPiece();
    for (const int tier : PayOwedTiers())
      CacheReceivedRewards(GetCastProperties().GetRewardsBaseOnTierIndex(tier));
  }
  // Stands outside the loop, so a puzzle without gifts is completed too.
  if (Data().IsWhole() && !Data().isCompleted) OnComplete();
}

// --- pieces ---

Engine::Record<Metagame::Collectable> JigsawController::GetCollectable() {
  return CollectablesManager::CollectablesDatabase().jigsawCollectable;
}

std::vector<Metagame::CollectableGameplayData> JigsawController::GetCollectablesGameplayData() {
  if (!LevelsCarryTokens() || !ShouldSpawnCollectable()) return {};
  return {{.Collectable = GetCollectable(), .AmountToInstantiate = 1}};
}

// The first piece is certain. With gifts, none comes once the collected pieces reach the current
// limit; otherwise about seven levels in ten carry one.
bool JigsawController::ShouldSpawnCollectable() const {
  const JigsawTiers tiers = Tiers();
  if (tiers.collected < 1) return true;
  if (tiers.willHaveRewards && tiers.collected >= tiers.GetCurrentMax()) return false;
  return Engine::Random::Range(0.f, 1.f) <= ChanceOfAPiece;
}

void JigsawController::NotifyCollectableObtained(int amount, int /*iconVariationIndex*/) {
  if (amount <= 0) return;
  // The button may be missing; the piece is earned all the same.
  if (auto* button = ButtonAfterWin<JigsawHomeButton>()) button->SetWillAnimateAndCollectablesAmount();
  machine->EarnAPiece(amount);
}

// --- gifts ---

JigsawTiers JigsawController::Tiers() const {
  // A snapshot: ask again after the record changes. Available pieces count here, unlike in
  // OwedTier.
  return {Data().PlacedCount() + Data().availablePieces, Data().completedRewards,
          GetCastProperties().willHaveRewards};
}

// With one tier paid and two reached it returns 2, and once that is recorded, 0. Tiers count from
// 1, so 0 can serve as false in the conditions of its callers.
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
    // Recording the tier moves OwedTier on; without it the loop would grant the same gift for
    // ever.
    Data().SetCompletedRewards(tier);
    paid.push_back(tier);
  }
  return paid;
}

Engine::Task<void> JigsawController::ShowVisualReward(int tier) {
  return ShowChest(JigsawProperties::GetChestViewBasedOnTierIndex(tier),
                   GetCastProperties().GetRewardsBaseOnTierIndex(tier));
}

bool JigsawController::IsFinished() const {
  const JigsawProperties& properties = GetCastProperties();
  // With gifts, the puzzle is finished when the last is paid, not when its last piece is placed.
  return properties.willHaveRewards ? Data().completedRewards >= std::ssize(properties.tiers)
                                    : Data().PlacedCount() >= JigsawTiers::MAX_PIECES;
}

// --- views ---

PlacingSpeed JigsawController::GetAnimTimingType() const {
  // Without a menu, or with one of another type, the cast gives null and the speed is normal.
  const auto* menu = dynamic_cast<const JigsawDevMenu*>(DevMenu.Get());
  return menu ? menu->GetValidTiming() : PlacingSpeed::Normal;
}

}  // namespace LiveOps
