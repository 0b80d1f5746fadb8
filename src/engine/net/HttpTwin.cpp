/*
 * Puts itself in the network's place while it lives. Send notes the request, lets Find choose a
 * response and delivers it after the set delay, or a time-out when the request allows less.
 */
#include "engine/net/HttpTwin.h"

#include "engine/base/Run.h"
#include "engine/flow/Waits.h"
#include "engine/net/Http.h"

namespace Engine {
namespace {

// Everything comes by value, since the coroutine runs on after Send has returned.
Task<HttpResponse> AnswerLater(HttpResponse response, double seconds, CancellationToken token) {
  co_await RealSeconds(seconds, token);
  co_return response;
}

}  // namespace

HttpTwin::HttpTwin() {
  Http::Replace(this);
}
HttpTwin::~HttpTwin() {
  if (Run::Exists()) {
    Http::Replace(nullptr);
  }
}

Task<HttpResponse> HttpTwin::Send(HttpRequest request) {
  requests.push_back(request);
  // With 40 seconds and a time-out of 30 the error comes after 30; equal times still get their
  // answer.
  if (seconds > request.timeout) {
    return AnswerLater({.error = HttpError::TimedOut, .errorText = "Timeout was reached"}, request.timeout,
                       request.token);
  }
  return AnswerLater(Find(request), seconds, request.token);
}

HttpResponse HttpTwin::Find(const HttpRequest& request) const {
  if (answer) {
    return answer(request);
  }
  const HttpResponse* best = nullptr;
  for (const auto& [beginning, response] : answers) {  // sorted: a longer beginning comes later
    if (request.url.starts_with(beginning)) {
      best = &response;
    }
  }
  return best ? *best
              : HttpResponse{.error = HttpError::NoConnection, .errorText = "No answer for " + request.url};
}

}  // namespace Engine
