#pragma once

#include <openssl/ssl.h>

#include <string>

// What the tests' servers share.

// A socket that listens on a free port of this machine. Clients reach it past any proxy.
class LoopbackSocket {
 public:
  LoopbackSocket();
  ~LoopbackSocket();
  LoopbackSocket(const LoopbackSocket&) = delete;
  LoopbackSocket& operator=(const LoopbackSocket&) = delete;

  int Port() const { return _port; }
  bool HasClientWithin(int milliseconds) const;
  int Accept() const;  // waits for a client; negative once the socket is shut down
  void ShutDown() const;

 private:
  int _socket, _port = 0;
};

// A fresh self-signed certificate for 127.0.0.1; a client that is to trust it gets it through the file.
void UseOwnCertificate(SSL_CTX& context, const std::string& pemFile = {});
