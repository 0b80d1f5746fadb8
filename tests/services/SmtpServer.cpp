/*
 * Plays the server's half of a mail conversation on a thread of its own and keeps apart what it
 * read in the clear and what it read under TLS. WhatItHeard shuts the socket and joins the thread,
 * so _heard is handed out only when nothing writes to it any more.
 */
#include "services/SmtpServer.h"

#include <sys/socket.h>
#include <unistd.h>

#include <csignal>

SmtpServer::SmtpServer(bool offersTls) : _offersTls(offersTls) {
  // SSL_write cannot be given MSG_NOSIGNAL, so without this a client that hangs up would end the
  // whole test process.
  std::signal(SIGPIPE, SIG_IGN);
  UseOwnCertificate(*_context, CertificateFile());
  _thread = std::thread([this] { Talk(); });
}

SmtpServer::~SmtpServer() {
  // The thread uses both objects below, so it has to be joined before they are freed.
  WhatItHeard();
  SSL_free(_tls);
  SSL_CTX_free(_context);
}

const SmtpServer::Heard& SmtpServer::WhatItHeard() {
  _socket.ShutDown();
  if (_thread.joinable()) _thread.join();
  return _heard;
}

void SmtpServer::Talk() {
  _client = _socket.Accept();
  if (_client < 0) return;
  Say("220 ready");
  for (std::string line; ReadLine(line);) {
    if (line.starts_with("EHLO")) {
      // Once encrypted, STARTTLS is no longer offered, and the client's second EHLO sees only
      // AUTH.
      Say(_offersTls && !_tls ? "250-here\r\n250-STARTTLS\r\n250 AUTH PLAIN" : "250-here\r\n250 AUTH PLAIN");
    } else if (line.starts_with("STARTTLS")) {
      Say("220 go ahead");
      _tls = SSL_new(_context);
      SSL_set_fd(_tls, _client);
      if (SSL_accept(_tls) <= 0) break;
    } else if (line.starts_with("AUTH")) {
      Say("334 ");
      ReadLine(line);
      Say("235 welcome");
    } else if (line.starts_with("DATA")) {
      Say("354 go ahead");
      while (ReadLine(line) && line != ".\r\n") {
      }
      Say("250 taken");
    } else {
      Say(line.starts_with("QUIT") ? "221 bye" : "250 fine");
    }
  }
  ::close(_client);
}

bool SmtpServer::ReadLine(std::string& line) {
  line.clear();
  for (char letter = 0; letter != '\n'; line += letter) {
    if ((_tls ? SSL_read(_tls, &letter, 1) : ::recv(_client, &letter, 1, 0)) <= 0) return false;
  }
  (_tls ? _heard.encrypted : _heard.inTheClear) += line;
  return true;
}

void SmtpServer::Say(const std::string& line) {
  const std::string text = line + "\r\n";
  if (_tls) {
    SSL_write(_tls, text.data(), static_cast<int>(text.size()));
  } else {
    ::send(_client, text.data(), text.size(), MSG_NOSIGNAL);
  }
}
