/*
 * Takes a request to whoever answers it. Send checks the headers, then picks one of three ways: a
 * ready error when the device has no network, the twin when one is set, or else the run's
 * HttpThread. Twin and thread are kept per run.
 */
#include "engine/net/Http.h"

#include "engine/base/Device.h"
#include "engine/base/Errors.h"
#include "engine/base/Run.h"
#include "engine/flow/Waits.h"
#include "engine/net/HttpThread.h"
#include "engine/net/HttpTwin.h"
#include "engine/values/Text.h"

namespace Engine {
namespace {

struct Replacement {
  HttpTwin* twin = nullptr;
};

RunLocal<Replacement>& Current() {
  static RunLocal<Replacement> replacement;
  return replacement;
}

// A line break in a header would let its value add headers of its own.
void Check(const HttpRequest& request) {
  for (const auto& [name, value] : request.headers) {
    // The length of 3 is given because the text ends in a zero character, at which a plain literal
    // would be cut to two.
    if (name.empty() || (name + value).find_first_of(std::string_view("\r\n\0", 3)) != std::string::npos) {
      throw ArgumentError("The header \"" + name + "\" can't be sent: it is empty or holds a line break.");
    }
  }
}

Task<HttpResponse> AnswerWithoutNetwork(CancellationToken token) {
  co_await NextFrame(token);
  co_return HttpResponse{.error = HttpError::NoConnection, .errorText = "The device has no network."};
}

}  // namespace

std::string HttpResponse::Header(std::string_view name) const {
  for (const auto& [given, value] : headers) {
    if (Text::EqualsIgnoreCase(given, name)) {
      return value;
    }
  }
  return {};
}

Task<HttpResponse> Http::Send(HttpRequest request) {
  Check(request);
  // Comes before the twin, so a device without a network gets NoConnection even while a twin is
  // set.
  if (Device::Current().network == Device::Network::None) {
    return AnswerWithoutNetwork(request.token);
  }
  if (HttpTwin* twin = Current()->twin) {
    return twin->Send(std::move(request));
  }
  static RunLocal<HttpThread> thread;
  return thread->Send(std::move(request));
}

void Http::Replace(HttpTwin* twin) {
  Current()->twin = twin;
}

}  // namespace Engine
