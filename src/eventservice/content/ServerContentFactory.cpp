/*
 * Turns one JSON element into a content object, chosen by its "type" member. Both accepted types
 * become a UserProperty; anything else is logged and gives null, which the caller can skip.
 */
#include "eventservice/content/ServerContentFactory.h"

#include "core/corelib/Json.h"
#include "eventservice/client/TervaskLogger.h"
#include "eventservice/client/TextMember.h"
#include "eventservice/content/UserProperty.h"

namespace EventService {

using Corvanto::Core::Json;

std::shared_ptr<ServerContent> ServerContentFactory::FromDictionary(const Engine::JsonValue& dictionary) {
  // Both members must be present as text, otherwise the result is null; an empty text is accepted.
  const auto propertyOf = [&](const char* nameKey, const char* valueKey) {
    const auto name = TextMember(dictionary, nameKey), value = TextMember(dictionary, valueKey);
    return name && value ? std::make_shared<UserProperty>(*name, *value) : nullptr;
  };
  const auto type = TextMember(dictionary, "type");
  if (!type) {
    Logger().Error("type field missing on Tervask server content: " + Json::Serialize(dictionary));
  } else if (*type == UserProperty::TypeName) {
    if (auto property = propertyOf("name", "value")) return property;
    Logger().Error("Invalid user property content: " + Json::Serialize(dictionary));
  } else if (*type == "cms") {
    // For example, {"type":"cms","model":"shop","segment":"b"} becomes the property "shop" with
    // the value "b".
    if (auto property = propertyOf("model", "segment")) return property;
    Logger().Warning("Failed to convert legacy CMS to user_property due to Invalid CMS content: " +
                     Json::Serialize(dictionary));
  } else {
    Logger().Warning("Unknown Tervask server content type: " + *type);
  }
  return nullptr;
}

}  // namespace EventService
