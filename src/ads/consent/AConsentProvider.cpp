/*
 * Keeps a yes or no both in memory and in the DataCache, under the key that the subclass names.
 * Initialize reads it back at the start; GiveConsent and TakeOver change it through Answer, which
 * updates both places together.
 */
#include "ads/consent/AConsentProvider.h"

#include "core/utilities/TypeNames.h"
#include "engine/values/Format.h"
#include "framework/Debug.h"
#include "framework/storage/DataCache.h"

namespace Ads {

bool AConsentProvider::IsDataInitialized() const {
  return Quillon::DataCache::HasData(DataPrefsKey());
}

void AConsentProvider::Initialize(bool isTermsFirstLaunch, bool& isProviderFirstLaunch) {
  isProviderFirstLaunch = false;
  _isConsentGiven = Quillon::DataCache::GetInt(DataPrefsKey()) == 1;
  // Past the first launch of the terms the question counts as answered even if nothing is stored;
  // on that first launch only a stored answer counts.
  _isConsentAnswered = !isTermsFirstLaunch || IsDataInitialized();
}

void AConsentProvider::GiveConsent() {
  // A repeated consent is not logged, saved or announced again.
  if (_isConsentGiven) return;
  Answer(true, ": Consent Given");
  OnConsentGiven();
}

void AConsentProvider::Answer(bool given, const std::string& logText) {
  _isConsentGiven = given;
  _isConsentAnswered = true;
  // Typeid of *this gives the actual subclass, so the log names the provider concerned.
  Quillon::Debug::Log(QuillonCore::Utilities::ShortTypeName(typeid(*this)) + logText);
  // A refusal is written too, so IsDataInitialized holds after either answer.
  Quillon::DataCache::SaveInt(DataPrefsKey(), given ? 1 : 0);
}

void AConsentProvider::TakeOver(bool oldValue) {
  // Goes straight to Answer, so a migrated yes does not reach OnConsentGiven.
  Answer(oldValue, Engine::Text::Format(" data migrated. Old value: {0}", oldValue));
}

}  // namespace Ads
