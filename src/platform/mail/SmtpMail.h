#pragma once

#include "platform/mail/MailService.h"

namespace Platform {

// A real mail server. Nothing is said to it before the connection is encrypted and its certificate checked.
class SmtpMail final : public MailService {
 public:
  struct Server {
    std::string host;  // empty: the stand-in takes the mail
    int port = 587;
    std::string account, password;
    std::string trustedCertificates;  // a PEM file in place of the system's
    int timeoutSeconds = 30;
  };

  explicit SmtpMail(Server server) : _server(std::move(server)) {}

  // ArgumentError for an address that could change the commands or the headers.
  Engine::Task<void> Send(Mail mail) override;

 private:
  Server _server;
};

}  // namespace Platform
