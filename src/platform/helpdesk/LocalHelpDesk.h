#pragma once

#include <optional>

#include "platform/StandIn.h"
#include "platform/helpdesk/HelpDeskService.h"

namespace Platform::HelpDesk {

// Keeps tickets as JSON files in "help-desk" of the data folder, and has the articles of assets/helpdesk/.
// Since nobody reads the tickets, no article asks for one.
class LocalHelpDesk final : public HelpDeskService, public StandIn {
 public:
  static LocalHelpDesk& Instance();
  LocalHelpDesk() : StandIn("HelpDesk") {}

  Settings settings;

  std::vector<Request> Tickets() const;  // oldest first

  Task<Settings> Connect(Account account, std::string locale) override;
  void SetAnonymousIdentity(Identity identity) override { _identity = std::move(identity); }
  void DeleteUserInfo() override { _identity.reset(); }
  bool IsAuthenticated() const override { return _identity.has_value(); }
  bool HasReaders() const override { return false; }
  Task<std::string> Upload(std::string fileName,
                           std::string content) override;  // the token is its address too
  Task<Request> CreateRequest(Request request) override;
  Task<Request> UpdateRequest(std::string id, Comment comment) override;
  Task<Rating> Rate(std::string id, Rating rating) override;
  Task<std::vector<Request>> GetAllRequests(std::string statuses, std::string sideLoad) override;
  Task<std::vector<Request>> GetManyRequests(std::string ids, std::string statuses,
                                             std::string sideLoad) override;
  Task<Request> GetRequest(std::string id, std::string sideLoad) override;
  Task<std::vector<Comment>> GetComments(std::string id, std::int64_t since) override;
  Task<std::string> GetImage(std::string contentUrl, bool useAuthentication) override;
  Task<HelpCenter> GetHelpCenter(std::string locale) override;

 private:
  std::optional<Identity> _identity;
};

}  // namespace Platform::HelpDesk
