#pragma once

#include <optional>

#include "services/support/ZendeskConfig.h"

namespace Quillon::Support {

// The player's tickets as they were last seen. It lasts for the run: every start is a new anonymous user.
class ZendeskLocalStorage {
 public:
  using RequestUpdates = Engine::OrderedMap<std::string, int>;  // unread comments by ticket

  static constexpr double UpdatesValidSeconds = 3600;

  void Store(const HelpDesk::Request& request, bool read);
  bool MarkAsRead(const std::string& id);  // false: it isn't here
  std::vector<std::string> Ids() const;
  RequestUpdates Updates() const;

  bool AreUpdatesValid() const;
  void NoteRefresh();

 private:
  struct Seen {
    int comments = 0, read = 0;
  };

  Engine::OrderedMap<std::string, Seen> _requests;
  std::optional<double> _refreshedAt;
};

}  // namespace Quillon::Support
