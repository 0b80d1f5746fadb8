#pragma once

#include "engine/flow/Task.h"
#include "platform/helpdesk/HelpDeskRecords.h"

namespace Platform::HelpDesk {

// Tickets and help articles. A task fails with the reason. Lists of ids and statuses are joined by commas.
class HelpDeskService {
 public:
  template <class T>
  using Task = Engine::Task<T>;

  static HelpDeskService& Current();
  virtual ~HelpDeskService() = default;

  virtual Task<Settings> Connect(Account account, std::string locale) = 0;
  virtual void SetAnonymousIdentity(Identity identity) = 0;
  virtual void DeleteUserInfo() = 0;
  virtual bool IsAuthenticated() const = 0;
  virtual bool HasReaders() const = 0;  // false: nobody receives what players write

  virtual Task<std::string> Upload(std::string fileName, std::string content) = 0;  // its token
  virtual Task<Request> CreateRequest(Request request) = 0;
  virtual Task<Request> UpdateRequest(std::string id, Comment comment) = 0;
  virtual Task<Rating> Rate(std::string id, Rating rating) = 0;
  virtual Task<std::vector<Request>> GetAllRequests(std::string statuses, std::string sideLoad) = 0;
  virtual Task<std::vector<Request>> GetManyRequests(std::string ids, std::string statuses,
                                                     std::string sideLoad) = 0;
  virtual Task<Request> GetRequest(std::string id, std::string sideLoad) = 0;
  virtual Task<std::vector<Comment>> GetComments(std::string id, std::int64_t since) = 0;
  virtual Task<std::string> GetImage(std::string contentUrl, bool useAuthentication) = 0;  // the file's bytes

  virtual Task<HelpCenter> GetHelpCenter(std::string locale) = 0;
};

}  // namespace Platform::HelpDesk
