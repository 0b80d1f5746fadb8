#pragma once

#include <map>
#include <mutex>
#include <optional>
#include <set>

#include "platform/StandIn.h"
#include "platform/firebase/RemoteConfigService.h"

namespace Platform {

// The stand-in: its server holds the files of assets/remote, the name of each being the key. What was
// activated is kept for the next runs; the "remote" values of a profile lie over whatever is in force, and
// are not kept.
class LocalRemoteConfigService final : public RemoteConfigService, public StandIn {
 public:
  using Values = std::map<std::string, std::string>;

  static LocalRemoteConfigService& Instance();
  LocalRemoteConfigService();  // through Instance

  // What the server answers from now on; without it, the files.
  void Serve(Values values);
  // Valid at once, as though they had been fetched and activated.
  void PutInForce(Values values);
  std::set<std::string> KeysAskedFor() const;

  bool activationFails = false;

  Engine::Task<void> SetDefaults(Values defaults) override;
  Engine::Task<void> Fetch(Engine::TimeSpan cacheExpiration) override;
  Engine::Task<bool> Activate() override;
  std::optional<FetchInfo> Info() const override;
  FetchSettings Settings() const override;
  std::vector<std::string> Keys() const override;
  RemoteConfigValue GetValue(const std::string& key) const override;
  bool HasFetchedValues() const override;

 private:
  Engine::Task<void> FetchUnlessFresh(Engine::TimeSpan cacheExpiration);
  void NoteFetch(FetchStatus status, Engine::TimeSpan cacheExpiration);
  static Values ReadFiles();
  RemoteConfigValue InForce(const std::string& key) const;
  bool IsFresh(std::int64_t now, Engine::TimeSpan cacheExpiration) const;
  void ReadKept();
  void Keep() const;

  mutable std::mutex _mutex;
  mutable std::set<std::string> _asked;
  std::optional<Values> _served;
  Values _defaults, _active;
  std::optional<Values> _fetched;          // until it is activated
  std::optional<std::int64_t> _fetchedAt;  // ticks, UTC
  std::optional<FetchStatus> _fetchStatus;
  FetchSettings _settings;  // it waits for ever, so there is no time-out
};

}  // namespace Platform
