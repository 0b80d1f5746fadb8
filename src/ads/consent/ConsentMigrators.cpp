/*
 * Takes over consent kept under old keys, in two forms: a bare mark, whose presence means yes, and
 * a Base64 JSON record that can hold a no. The result tells whether something was found, the out
 * parameter what it said.
 */
#include "ads/consent/ConsentMigrators.h"

#include "engine/values/Format.h"
#include "framework/Debug.h"
#include "framework/storage/DataCache.h"

namespace Ads {

using Quillon::DataCache;

namespace {

struct ConsentData {
  bool ConsentGiven = false;
};
BOOST_DESCRIBE_STRUCT(ConsentData, (), (ConsentGiven))

bool TakeMark(const char* key) {
  if (!DataCache::HasData(key)) return false;
  DataCache::RemoveData(key);
  return true;
}

bool TakeConsentRecord(const char* key, bool& given) {
  given = false;
  if (!DataCache::HasData(key)) return false;
  try {
    // Not LoadData: that would move an unreadable record aside.
    const std::string json = DataCache::DecodeBase64(DataCache::Storage().GetString(key));
    // An empty record is a no, but it still counts as found and is removed.
    given = !json.empty() && DataCache::Deserialize<ConsentData>(json).ConsentGiven;
  } catch (const Engine::Error& error) {
    Quillon::Debug::LogWarning(
        Engine::Text::Format("The old consent record {0} can't be read: {1}", key, error.what()));
    return false;
  }
  // Removed only after it was read, so a failure above leaves the record in place.
  return TakeMark(key);
}

}  // namespace

bool V2TermsMigrator::MigrateData(bool& wereTermsAccepted) {
  wereTermsAccepted = TakeMark(OldKey);
  return wereTermsAccepted;
}

bool V2CcpaMigrator::MigrateData(bool& wasCcpaEnabled) {
  return TakeConsentRecord(OldKey, wasCcpaEnabled);
}

bool V2DefaultConsentMigrator::MigrateData(bool& wasConsentGiven) {
  return TakeConsentRecord(OldKey, wasConsentGiven);
}

bool V2TargetedAdsMigrator::MigrateData(bool& wereAdsTargeted) {
  bool ccpa = false, byDefault = false;
  // Both are read before they are combined, so that both records are removed. With ccpa no and the
  // default yes, the result is yes; the mark is looked at only if neither was found.
  const bool hadCcpa = V2CcpaMigrator::MigrateData(ccpa);
  const bool hadDefault = V2DefaultConsentMigrator::MigrateData(byDefault);
  if (hadCcpa || hadDefault) {
    wereAdsTargeted = ccpa || byDefault;
    return true;
  }
  wereAdsTargeted = TakeMark(OldKey);
  return wereAdsTargeted;
}

}  // namespace Ads
