#pragma once

#include <vector>

#include "platform/StandIn.h"
#include "platform/mail/MailService.h"

namespace Platform {

// Takes mail in place of a server, and only keeps it.
class LocalMail final : public MailService, public StandIn {
 public:
  static LocalMail& Instance();
  LocalMail() : StandIn("Mail") {}

  Engine::Task<void> Send(Mail mail) override;

  std::vector<Mail> sent;
};

}  // namespace Platform
