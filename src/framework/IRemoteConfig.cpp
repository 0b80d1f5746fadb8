/*
 * Each waiting getter polls until the values can be read, then answers through the plain getter of
 * the same kind.
 */
#include "framework/IRemoteConfig.h"

#include "engine/flow/Waits.h"

namespace Quillon {

using Engine::Task;

// Looks before it sleeps, so a ready config costs no delay; 100 milliseconds become 0.1 seconds.
// There is no time limit.
Task<void> IRemoteConfig::IsReadyAsync(int delay) {
  while (!IsReady())
    co_await Engine::RealSeconds(delay / 1000.0);
}

// The key is taken by value because the caller's string may be gone when the wait ends.
Task<IRemoteConfig::Value> IRemoteConfig::GetValueAsync(std::string key) {
  co_await IsReadyAsync();
  co_return GetValue(key);
}

Task<bool> IRemoteConfig::GetBooleanAsync(std::string key) {
  co_await IsReadyAsync();
  co_return GetBoolean(key);
}

Task<std::string> IRemoteConfig::GetStringAsync(std::string key) {
  co_await IsReadyAsync();
  co_return GetString(key);
}

Task<std::int64_t> IRemoteConfig::GetLongAsync(std::string key) {
  co_await IsReadyAsync();
  co_return GetLong(key);
}

Task<double> IRemoteConfig::GetDoubleAsync(std::string key) {
  co_await IsReadyAsync();
  co_return GetDouble(key);
}

Task<Engine::Bytes> IRemoteConfig::GetByteArrayAsync(std::string key) {
  co_await IsReadyAsync();
  co_return GetByteArray(key);
}

}  // namespace Quillon
