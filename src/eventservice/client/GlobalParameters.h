#pragma once

#include <memory>
#include <string>

#include "engine/storage/JsonValue.h"

namespace EventService {

class ICustomGlobalParameters {
 public:
  virtual ~ICustomGlobalParameters() = default;
  virtual Engine::JsonValue::Object ToDictionary() const = 0;
};

// What every event is stamped with when it is made.
struct GlobalParameters {
  std::shared_ptr<ICustomGlobalParameters> CustomGlobalParameters;
  std::string UserId, SessionId;

  std::string Serialize() const;
};

}  // namespace EventService
