#pragma once

#include <optional>
#include <string>

#include "engine/values/DateTime.h"

namespace Engine {
struct HttpResponse;
}

namespace Metagame {

// A server that tells the time.
class IOnlineTimeService {
 public:
  explicit IOnlineTimeService(std::string url) : _url(std::move(url)) {}
  virtual ~IOnlineTimeService() = default;

  const std::string& OnlineTimeUrl() const { return _url; }
  // In universal time; none when the answer doesn't say. Throws when it is unreadable.
  virtual std::optional<Engine::DateTime> OnlineTimeParser(const Engine::HttpResponse& response) const = 0;

 private:
  std::string _url;
};

// Any web site, also behind a cache: its answers carry a "Date" header.
class OnlineTimeHeaderService final : public IOnlineTimeService {
 public:
  using IOnlineTimeService::IOnlineTimeService;
  std::optional<Engine::DateTime> OnlineTimeParser(const Engine::HttpResponse& response) const override;
};

// A service that answers with a JSON object and its member "datetime".
class WorldTimeAPI final : public IOnlineTimeService {
 public:
  explicit WorldTimeAPI(const std::string& server) : IOnlineTimeService(server + "/api/timezone/Etc/GMT") {}
  std::optional<Engine::DateTime> OnlineTimeParser(const Engine::HttpResponse& response) const override;
};

}  // namespace Metagame
