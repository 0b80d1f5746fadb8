/*
 * Turns the shared event parameters into JSON text.
 */
#include "eventservice/client/GlobalParameters.h"

#include "core/corelib/Json.h"

namespace EventService {

std::string GlobalParameters::Serialize() const {
  Engine::JsonValue::Object all;
  if (CustomGlobalParameters) all = CustomGlobalParameters->ToDictionary();
  // Set after the custom members, so these two replace custom ones of the same name.
  all["user_id"] = UserId;
  all["session_id"] = SessionId;
  return Corvanto::Core::Json::Serialize(std::move(all));
}

}  // namespace EventService
