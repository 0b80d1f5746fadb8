/*
 * Binds the consent interface to UmpConsent, one object for the run, so callers need to know only
 * IConsentBridge.
 */
#include "ads/consent/ConsentBridge.h"

#include "ads/consent/UmpConsent.h"
#include "engine/base/Run.h"

namespace Ads {

IConsentBridge& ConsentBridge::Instance() {
  static Engine::RunLocal<UmpConsent> implementation;
  return *implementation;
}

}  // namespace Ads
