/*
 * Adds the platform to the init record before the base checks for required fields.
 */
#include "eventservice/records/TervaskGeneral.h"

#include "eventservice/sessions/TervaskDefaults.h"

namespace EventService::TervaskGeneral {

void Init::Fill(Send send) {
  // Sending the same record twice would otherwise log an overwrite.
  if (!Platform.IsSet()) Platform = TervaskDefaults::Platform();
  EventRecord::Fill(std::move(send));
}

}  // namespace EventService::TervaskGeneral
