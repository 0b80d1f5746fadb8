#pragma once

#include <functional>
#include <map>
#include <string>
#include <vector>

#include "engine/flow/Task.h"
#include "engine/net/HttpMessage.h"

namespace Engine {

// Stands in for the network while it lives: notes every request and answers it on a later frame.
//   HttpTwin net;
//   net.answers["https://time.example/"] = {.status = 200, .body = "noon"};
class HttpTwin {
 public:
  using Answer = std::function<HttpResponse(const HttpRequest&)>;

  HttpTwin();
  ~HttpTwin();
  HttpTwin(const HttpTwin&) = delete;
  HttpTwin& operator=(const HttpTwin&) = delete;

  // By the beginning of the address; the longest that fits answers. Without one there is no connection.
  std::map<std::string, HttpResponse> answers;
  Answer answer;       // asked first when set
  double seconds = 0;  // how long an answer takes; a request with a shorter time-out fails
  std::vector<HttpRequest> requests;

  Task<HttpResponse> Send(HttpRequest request);

 private:
  HttpResponse Find(const HttpRequest& request) const;
};

}  // namespace Engine
