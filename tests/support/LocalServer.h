#pragma once

#include <atomic>
#include <functional>
#include <string>
#include <thread>
#include <vector>

#include "support/Loopback.h"

// A small HTTP server on this machine. It gives every request, as it came in, to a function and sends back
// what that answers, as it is; an empty answer keeps the client waiting.
class LocalServer {
 public:
  using Answer = std::function<std::string(const std::string& request)>;

  explicit LocalServer(Answer answer);
  // Speaks TLS, with a certificate that nobody has reason to trust.
  static LocalServer Untrusted() { return LocalServer(nullptr); }
  ~LocalServer();
  LocalServer(const LocalServer&) = delete;
  LocalServer& operator=(const LocalServer&) = delete;

  std::string Url(const std::string& path = "/") const;  // https for an untrusted server

 private:
  void Serve();
  void Talk(int client);

  Answer _answer;
  LoopbackSocket _socket;
  std::atomic<bool> _ending{false};
  std::vector<int> _waiting;
  std::thread _thread;
};
