#pragma once

#include <curl/curl.h>

#include <memory>
#include <mutex>
#include <thread>
#include <vector>

#include "engine/flow/Task.h"
#include "engine/net/HttpMessage.h"

namespace Engine {

// The one thread on which all requests of a run go on side by side. Gone with the run, answered or not.
class HttpThread {
 public:
  HttpThread();
  ~HttpThread();
  Task<HttpResponse> Send(HttpRequest request);

 private:
  struct Transfer;
  struct Waker;
  using Transfers = std::vector<std::unique_ptr<Transfer>>;

  void Work();
  void TakeNew();
  void DropCancelled();
  void TakeFinished();
  void Finish(Transfers::iterator place);

  CURLM* _curl;
  std::shared_ptr<Waker> _waker;
  Transfers _running;  // the thread's own
  std::mutex _mutex;
  Transfers _new;
  bool _ending = false;
  std::thread _thread;
};

}  // namespace Engine
