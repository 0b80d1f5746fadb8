#pragma once

#include <any>

#include "engine/base/OrderedMap.h"
#include "eventservice/client/TransmitResponse.h"

namespace EventService {

// Keeps what the service has said about each player, from run to run, and announces the current player's.
// The client owns it.
class ServerContentPersistence {
 public:
  static constexpr const char* FileName = "SCP.data";
  // What is beyond is not kept.
  static constexpr std::size_t MostContents = 1000, LongestContent = 4096;

  explicit ServerContentPersistence(const std::string& saveDirectory);
  ServerContentPersistence(const ServerContentPersistence&) = delete;

  void OnUserIdChanged();

 private:
  using Contents = std::vector<std::shared_ptr<ServerContent>>;
  using ContentsByKey = Engine::OrderedMap<std::string, std::shared_ptr<ServerContent>>;  // type and name

  void OnServerResponse(const std::string& name, const std::vector<std::any>& arguments);
  void OnServerContentUpdate(const std::shared_ptr<ServerContent>& content, const std::string& userId);
  bool Store(const std::shared_ptr<ServerContent>& content, const std::string& userId);  // false: no room
  void DispatchAndRemoveDeactivatedContents(const std::string& userId);
  Contents ContentsOf(const std::string& userId) const;  // a copy: listeners may change the store
  void Save();
  void Load();

  Engine::OrderedMap<std::string, ContentsByKey> _serverContentsByUserId;
  std::string _savePath;
  std::string _savedText;
};

}  // namespace EventService
