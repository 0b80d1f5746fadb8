#pragma once

#include <string>

#include "engine/base/Describe.h"

namespace DebugMenu {

// A designer record.
struct DebugSettings {
  std::string TestersEmail;

  // Opens the e-mail composer; false when there is none.
  static bool MailToTesters(const std::string& subject, const std::string& body);
};
BOOST_DESCRIBE_STRUCT(DebugSettings, (), (TestersEmail))

}  // namespace DebugMenu
