#pragma once

#include <optional>
#include <string>

#include "engine/flow/Task.h"

namespace Platform {

struct Mail {
  struct File {
    std::string name, content;
  };

  std::string senderName, sender, recipient;
  std::string subject, body;  // UTF-8
  std::optional<File> attachment;
};

// Sends mail without the player's mail program.
class MailService {
 public:
  virtual ~MailService() = default;

  // Ends when the server has taken the mail; with an IoError when it hasn't, cancelled when the game quits.
  virtual Engine::Task<void> Send(Mail mail) = 0;
};

}  // namespace Platform
