#pragma once

#include "engine/flow/Task.h"
#include "engine/net/HttpMessage.h"

namespace Engine {

class HttpTwin;

// Asks servers without holding up the game. Certificates are always checked.
class Http {
 public:
  // Ends on the main thread, with a response even when the server can't be reached; a cancelled request ends
  // as a cancelled task. Headers that could change the request raise an ArgumentError.
  static Task<HttpResponse> Send(HttpRequest request);

  // From now on the twin answers and nothing reaches the network; nullptr undoes it. The caller keeps
  // ownership.
  static void Replace(HttpTwin* twin);
};

}  // namespace Engine
