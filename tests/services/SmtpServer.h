#pragma once

#include <openssl/ssl.h>

#include <string>
#include <thread>

#include "support/Loopback.h"
#include "support/TemporaryFolder.h"

// A mail server on this machine for one client, with a certificate of its own.
class SmtpServer {
 public:
  explicit SmtpServer(bool offersTls = true);
  ~SmtpServer();

  int Port() const { return _socket.Port(); }
  std::string CertificateFile() const { return _folder.Path() + "/server.pem"; }

  struct Heard {
    std::string inTheClear, encrypted;
  };
  const Heard& WhatItHeard();  // waits until the client has gone

 private:
  void Talk();
  bool ReadLine(std::string& line);
  void Say(const std::string& line);

  bool _offersTls;
  TemporaryFolder _folder;
  SSL_CTX* _context = SSL_CTX_new(TLS_server_method());
  SSL* _tls = nullptr;
  LoopbackSocket _socket;
  int _client = -1;
  Heard _heard;
  std::thread _thread;
};
