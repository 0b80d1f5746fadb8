#pragma once

#include <cstddef>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "engine/flow/Cancellation.h"

namespace Engine {

using HttpHeaders = std::vector<std::pair<std::string, std::string>>;

struct HttpRequest {
  std::string url;  // http or https
  std::string method = "GET";
  HttpHeaders headers;
  std::string body;
  double timeout = 30;  // seconds, for the whole exchange
  bool followRedirects = true;
  std::size_t largestBody = 32 << 20;  // a longer answer is an error; a refusal's is cut far earlier
  CancellationToken token;
};

enum class HttpError { None, BadRequest, NoConnection, TimedOut, Certificate, TooLarge, Broken };

// An answer of any status, or the reason why there is none.
struct HttpResponse {
  int status = 0;
  std::string body;
  HttpHeaders headers;
  HttpError error = HttpError::None;
  std::string errorText;

  bool Succeeded() const { return error == HttpError::None && status >= 200 && status < 300; }
  // By name in any letter case; empty when it is missing.
  std::string Header(std::string_view name) const;
};

}  // namespace Engine
