/*
 * Answers tests' questions about the running game from the game's own managers: flow state and
 * inventory from DataManager, banner bans from AdVisibilityBanManager, reported events from the
 * local analytics service. Only ComesTo moves the game on; the others just read.
 */
#include "support/Observed.h"

#include <algorithm>

#include "ads/AdVisibilityBanManager.h"
#include "metagame/DataManager.h"
#include "platform/firebase/LocalAnalyticsService.h"
#include "support/WholeGame.h"

Metagame::GameFlowState FlowState() {
  return Metagame::DataManager::Get()->CurrentState();
}

bool ComesTo(WholeGame& game, Metagame::GameFlowState state) {
  // Reads the state anew at each check.
  return game.PlayUntil([state] { return FlowState() == state; });
}

int AmountOwned(const std::string& item) {
  return Metagame::DataManager::Get()->GetInventoryAmountOf(item);
}

bool BannersAreBannedFor(const std::string& reason) {
  // A reason listed several times still counts as one ban.
  return std::ranges::count(Ads::AdVisibilityBanManager::BanReasons(Quillon::QZAdType::Banner), reason) > 0;
}

int TimesReported(const std::string& event) {
  return Platform::LocalAnalyticsService::Instance().CountEvents(event);
}

std::string LastReported(const std::string& event) {
  return Platform::LocalAnalyticsService::Instance().LastEvent(event).ToString();
}
