/*
 * Sends one POST through the engine's HTTP client and turns a thrown engine error into an ordinary
 * response, so a caller looks for such failures in one place. When asked to announce, it also
 * publishes a start and an end message that share a request id.
 */
#include "eventservice/client/Post.h"

#include <limits>

#include "core/corelib/EventDispatcher.h"
#include "engine/net/Http.h"
#include "eventservice/TervaskEndpoints.h"

namespace EventService {

using Engine::HttpError;
using Engine::HttpResponse;

namespace {

// With the counter at 1 after the increment, the id is "-9223372036854775807"; each later id is
// one higher.
std::string NextRequestId() {
  static Engine::RunLocal<std::int64_t> requests;
  return std::to_string(std::numeric_limits<std::int64_t>::min() + ++*requests);
}

Engine::Task<HttpResponse> SendOrTellWhyNot(Engine::HttpRequest request) {
  try {
    co_return co_await Engine::Http::Send(std::move(request));
  } catch (const Engine::Error& error) {
    co_return HttpResponse{.error = HttpError::BadRequest, .errorText = error.what()};
  }
}

}  // namespace

Engine::Task<HttpResponse> Post(std::string url, Engine::HttpHeaders headers, std::string body,
                                bool announce) {
  headers.emplace_back("Content-Type", "text/plain; charset=utf-8");
  // The url is copied, not moved, because the outcome below names it again.
  Engine::HttpRequest request{.url = url,
                              .method = "POST",
                              .headers = std::move(headers),
                              .body = std::move(body),
                              .timeout = TervaskEndpoints::Get().TimeoutSeconds,
                              .followRedirects = false,
                              .largestBody = 1 << 20};
  if (!announce) co_return co_await SendOrTellWhyNot(std::move(request));

  auto& dispatcher = Corvanto::Core::EventDispatcher<>::GlobalInstance();
  const std::string id = NextRequestId();
  dispatcher.Publish("NetworkRequestStart", {id});
  const HttpResponse response = co_await SendOrTellWhyNot(std::move(request));
  HttpRequestResponse outcome{.url = url, .method = "POST", .exception = response.errorText};
  // Any answer without a transport error is carried, even one with status 404.
  if (response.error == HttpError::None) outcome.responseMessage = response;
  dispatcher.Publish("NetworkRequestEnd", {outcome, id});
  co_return response;
}

}  // namespace EventService
