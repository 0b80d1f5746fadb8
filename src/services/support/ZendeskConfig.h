#pragma once

#include "engine/base/OrderedMap.h"
#include "platform/helpdesk/HelpDeskRecords.h"

namespace Quillon::Support {

namespace HelpDesk = Platform::HelpDesk;

// Which help desk the game talks to, and the numbers that it has given the fields of a ticket.
struct ZendeskConfig {
  static const ZendeskConfig& Get();

  HelpDesk::CustomField Field(const std::string& name, std::string value) const {
    return {fieldIds.at(name), std::move(value)};
  }

  HelpDesk::Account account;
  Engine::OrderedMap<std::string, std::int64_t> fieldIds;
  std::vector<std::string> categories;  // of the contact form: keys of texts
};
BOOST_DESCRIBE_STRUCT(ZendeskConfig, (), (account, fieldIds, categories))

}  // namespace Quillon::Support
