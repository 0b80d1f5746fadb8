#include "services/SmtpServer.h"

#include <arpa/inet.h>
#include <openssl/pem.h>
#include <sys/socket.h>
#include <unistd.h>

#include <csignal>
#include <cstdlib>
#include <stdexcept>

SmtpServer::SmtpServer(bool offersTls) : _offersTls(offersTls), _socket(::socket(AF_INET, SOCK_STREAM, 0)) {
  std::signal(SIGPIPE, SIG_IGN);
  ::setenv("no_proxy", "127.0.0.1", 1);
  MakeCertificate();
  sockaddr_in address{};
  address.sin_family = AF_INET;
  address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
  socklen_t size = sizeof address;
  if (::bind(_socket, reinterpret_cast<sockaddr*>(&address), size) != 0 || ::listen(_socket, 1) != 0)
    throw std::runtime_error("The mail server could not be started.");
  ::getsockname(_socket, reinterpret_cast<sockaddr*>(&address), &size);
  _port = ntohs(address.sin_port);
  _thread = std::thread([this] { Talk(); });
}

SmtpServer::~SmtpServer() {
  WhatItHeard();
  ::close(_socket);
  SSL_free(_tls);
  SSL_CTX_free(_context);
}

const SmtpServer::Heard& SmtpServer::WhatItHeard() {
  ::shutdown(_socket, SHUT_RDWR);
  if (_thread.joinable()) _thread.join();
  return _heard;
}

void SmtpServer::MakeCertificate() {
  EVP_PKEY* key = EVP_EC_gen("P-256");
  X509* certificate = X509_new();
  X509_NAME* name = X509_get_subject_name(certificate);
  X509_NAME_add_entry_by_txt(name, "CN", MBSTRING_ASC, reinterpret_cast<const unsigned char*>("127.0.0.1"),
                             -1, -1, 0);
  X509_set_issuer_name(certificate, name);
  X509_gmtime_adj(X509_getm_notBefore(certificate), -60);
  X509_gmtime_adj(X509_getm_notAfter(certificate), 3600);
  X509_set_pubkey(certificate, key);
  X509_sign(certificate, key, EVP_sha256());
  SSL_CTX_use_certificate(_context, certificate);
  SSL_CTX_use_PrivateKey(_context, key);
  BIO* file = BIO_new_file(CertificateFile().c_str(), "w");
  PEM_write_bio_X509(file, certificate);
  BIO_free(file);
  X509_free(certificate);
  EVP_PKEY_free(key);
}

void SmtpServer::Talk() {
  _client = ::accept(_socket, nullptr, nullptr);
  if (_client < 0) return;
  Say("220 ready");
  for (std::string line; ReadLine(line);) {
    if (line.starts_with("EHLO")) {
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
