/*
 * Picks one mediation's settings. The pointer leads into this AdsData and must not outlive it.
 */
#include "framework/AppDeclination.h"

namespace Quillon {

const MediationData* AdsData::For(AdsMediationType type) const {
  switch (type) {
    case AdsMediationType::Admob:
      return &Admob;
    case AdsMediationType::Max:
      return &Max;
    case AdsMediationType::None:
      break;
  }
  return nullptr;
}

}  // namespace Quillon
