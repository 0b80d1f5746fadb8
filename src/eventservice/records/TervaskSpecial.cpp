/*
 * Adds the platform to the init record, unless it is set, before the base's checks.
 */
#include "eventservice/records/TervaskSpecial.h"

#include "eventservice/sessions/TervaskDefaults.h"

namespace EventService::TervaskSpecial {

void Init::Fill(Send send) {
  if (!Platform.IsSet()) Platform = TervaskDefaults::Platform();
  EventRecord::Fill(std::move(send));
}

}  // namespace EventService::TervaskSpecial
