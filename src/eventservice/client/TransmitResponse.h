#pragma once

#include <memory>
#include <optional>
#include <set>
#include <string>
#include <vector>

#include "engine/base/Callback.h"

namespace EventService {

class ServerContent;

// What the service answered to a package that it took.
struct ServerResponse {
  static constexpr const char* EventDispatcherEventName = "tervask_server_response";

  std::string userId;
  std::vector<std::shared_ptr<ServerContent>> contents;
  std::set<std::string> originClientEvents;  // the types in the package
};

enum class TransmitResponseError {
  None = 0,
  FailedToParseResponseFromServer = 1,
  FailedToTransmit = 2,
  InvalidRequest = 3,
  FailedToTransmitPendingUserId = 4,
  FailedToCreateEventBeforeTransmitting = 5,
};

struct TransmitResponse {
  TransmitResponseError error = TransmitResponseError::None;
  std::optional<ServerResponse> response;
};

using TransmitResponseCallback = Engine::Callback<const TransmitResponse&>;

}  // namespace EventService
