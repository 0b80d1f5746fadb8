/*
 * Allows a VIP promotion at candidate levels, with a number of days between two of them, and keeps
 * its two values in the record that the rules share. Asking has effects: a candidate level is
 * noted as attempted, and a yes stamps the time at once. The answer is no until Setup has given
 * the level config.
 */
#include "store/vip/LwkVipLevelFrequencyPromoShowRules.h"

#include "engine/values/Period.h"
#include "metagame/DataManager.h"
#include "metagame/progress/SavedRecords.h"
#include "metagame/time/AppTime.h"

namespace Store {

void LwkVipLevelFrequencyPromoShowRules::Setup(std::shared_ptr<const LwkVipLevelAndFrequencyConfig> config,
                                               Metagame::AppTime& appTime) {
  _config = std::move(config);
  _appTime = appTime;
}

void LwkVipLevelFrequencyPromoShowRules::Save() {
  SaveMembers(Engine::Json::ToValue(_data));
}

void LwkVipLevelFrequencyPromoShowRules::Load() {
  const auto saved = Metagame::SavedRecords::Read<LwkVipLevelFrequencyData>(VipShowRulesSaveKey);
  _data = saved.value_or(LwkVipLevelFrequencyData());
  if (!saved) Save();
}

void LwkVipLevelFrequencyPromoShowRules::SetCurrentLevelAsShownAttemptAndSave(int currentLevel) {
  _data.lastShowAttemptLevel = currentLevel;
  Save();
}

void LwkVipLevelFrequencyPromoShowRules::SetLastTimeShown() {
  _data.lastTimeShown = _appTime->CurrentDateTicks();
  Save();
}

// The attempt is saved even when the days then refuse. With a threshold of 3, a stamp from two
// days ago refuses and stays as it was.
bool LwkVipLevelFrequencyPromoShowRules::CanShowWeeklyVipPromotionCustomRules() {
  const auto player = Metagame::DataManager::Get();
  if (!_config || !player || !_config->IsCandidate(player->GlobalLevelIndex())) return false;
  SetCurrentLevelAsShownAttemptAndSave(player->GlobalLevelIndex());

  // A negative saved time counts as 0, which is never.
  const Engine::DateTime shown(std::max<std::int64_t>(_data.lastTimeShown, 0));
  if (!Engine::Period::Days(shown, _config->daysThreshold).IsOver(_appTime->CurrentDateTime())) return false;
  SetLastTimeShown();
  return true;
}

}  // namespace Store
