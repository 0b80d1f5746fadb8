/*
 * Counts how often each kind of advertisement was wanted and shown, and keeps the running
 * earnings. Events, or direct calls, lead to Counts::Set and SetCumulativeLtv, which change the
 * value in memory and hand it to DataCache at once. On construction each Counts loads its stored
 * map, and a leftover file, if there is one, then takes precedence over it.
 */
#include "ads/stats/AdsStats.h"

#include "ads/AddCapped.h"
#include "ads/stats/SerialDic.h"
#include "core/corelib/SerializableDictionaryJson.h"
#include "engine/storage/Files.h"
#include "engine/storage/Preferences.h"
#include "engine/values/Rounding.h"
#include "framework/Debug.h"
#include "framework/EventManager.h"
#include "framework/storage/DataCache.h"

namespace Ads {

using Engine::Files;
using Quillon::DataCache;

// Returning 0 while either count is below 1 also avoids the division by zero. 3 shown of 4 wanted
// give 0.75; nothing caps the result, so 5 of 4 give 1.25.
static float ShowRatio(int shown, int desired) {
  return shown < 1 || desired < 1 ? 0 : static_cast<float>(shown) / static_cast<float>(desired);
}

std::string AdsStats::DesiredImpressionsPath() {
  return Files::PersistentFolder() + "/desiredImpressionsData.json";
}

std::string AdsStats::ImpressionsPath() {
  return Files::PersistentFolder() + "/impressionsData.json";
}

AdsStats::AdsStats(bool shouldRegisterEvents)
    : _desired(DesiredImpressionsPrefs, DesiredImpressionsPath()),
      _impressions(ImpressionsPrefs, ImpressionsPath()),
      _cumulativeLtv(DataCache::GetLong(CumulativeLtvKey)) {
  if (shouldRegisterEvents) RegisterEvents();
}

void AdsStats::RegisterEvents() {
  auto& events = Quillon::EventManager::Instance();
  events.OnDesiredImpressionInterstitial.Add(
      this, [this] { RegisterDesiredImpressionOfAdType(QZAdType::Interstitial); });
  events.OnDesiredImpressionRewardedVideo.Add(
      this, [this] { RegisterDesiredImpressionOfAdType(QZAdType::RewardedVideo); });
  events.OnImpressionInterstitial.Add(this, [this] { RegisterImpressionOfAdType(QZAdType::Interstitial); });
  events.OnImpressionRewardedVideo.Add(this, [this] { RegisterImpressionOfAdType(QZAdType::RewardedVideo); });
  // Clients hand paid events to the main thread first.
  events.OnAdPaidEvent.Add(this, [this](QZAdType, std::int64_t micros, const auto&...) {
    SetCumulativeLtv(AddCapped(_cumulativeLtv, micros));
  });
}

// Both counts restart together, so the ratio of this kind reads 0 until it has been wanted and
// shown again. The sums over all kinds shrink with it.
void AdsStats::ResetShowRatioOfAdType(QZAdType type) {
  _impressions.Set(type, 0);
  _desired.Set(type, 0);
}

float AdsStats::GetSuccessShowRatioOfAdType(QZAdType type) const {
  return ShowRatio(_impressions.Of(type), _desired.Of(type));
}

// Pools the counts instead of averaging the ratios: 1 of 1 and 1 of 3 make 2 of 4, so 0.5.
float AdsStats::GetSuccessShowRatioOfAllAds() const {
  return ShowRatio(_impressions.Sum(), _desired.Sum());
}

void AdsStats::SetCumulativeLtv(std::int64_t micros) {
  _cumulativeLtv = micros;
  DataCache::SaveLong(CumulativeLtvKey, micros);
}

AdsStats::Counts::Counts(const char* key, const std::string& oldFile) : _key(key) {
  if (auto stored = DataCache::LoadData<std::map<QZAdType, int>>(key)) _byType = std::move(*stored);
  try {
    if (Files::Exists(oldFile)) TakeOver(oldFile);
  } catch (const Engine::IoError& error) {
    Quillon::Debug::LogException(error);
  }
  // Adds the kinds that are still missing with 0; try_emplace leaves loaded counts alone.
  for (const QZAdType type : {QZAdType::Interstitial, QZAdType::MediumRect, QZAdType::RewardedVideo})
    _byType.try_emplace(type, 0);
}

// The file goes only once its counts are on the disk.
void AdsStats::Counts::TakeOver(const std::string& oldFile) {
  const std::string text = Files::ReadAll(oldFile);
  std::exception_ptr error;
  if (const auto old =
          text.empty() ? std::nullopt : DataCache::TryDeserialize<DictionaryOfQZAdTypeInt>(text, error)) {
    // Replaces the loaded counts rather than adding to them. If the run ends before the file is
    // deleted, the next one takes it over again: 5 stays 5 and does not become 10.
    _byType = {old->begin(), old->end()};
    DataCache::SaveData(_key, _byType, true);
    DataCache::Storage().Save();
    Engine::Preferences::Flush();
  }
  Files::Delete(oldFile);
}

int AdsStats::Counts::Of(QZAdType type) const {
  const auto found = _byType.find(type);
  return found == _byType.end() ? 0 : found->second;
}

int AdsStats::Counts::Sum() const {
  // Adds in double, since two counts of 2147483647 make 4294967294, which an int cannot hold and a
  // double holds exactly.
  double sum = 0;
  for (const auto& [type, count] : _byType)
    sum += count;
  return Engine::ToWhole(sum);
}

void AdsStats::Counts::Set(QZAdType type, int count) {
  _byType[type] = count;
  DataCache::SaveData(_key, _byType, true);
}

}  // namespace Ads
