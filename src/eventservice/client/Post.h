#pragma once

#include <optional>

#include "engine/flow/Task.h"
#include "engine/net/HttpMessage.h"

namespace EventService {

// What "NetworkRequestEnd" carries, before the request's id.
struct HttpRequestResponse {
  std::string url, method;
  std::optional<Engine::HttpResponse> responseMessage;
  std::string exception;  // why there is no response
};

// Posts a text, with the time-out of the settings and without following redirects; every failure is told by
// the response. With `announce`, the core event dispatcher hears of the request's start and end.
Engine::Task<Engine::HttpResponse> Post(std::string url, Engine::HttpHeaders headers, std::string body,
                                        bool announce);

}  // namespace EventService
