/*
 * Takes the metallicGates switch from a JSON record in the remote config, and on request takes it
 * again whenever a config is fetched.
 */
#include "puzzle/BlockedUserRewardedVideoPopups.h"

#include "engine/base/Errors.h"
#include "engine/base/Log.h"
#include "engine/storage/JsonValue.h"
#include "framework/RemoteConfig.h"

namespace Puzzle {

BlockedUserRewardedVideoPopups::BlockedUserRewardedVideoPopups(bool subscribeToRc) {
  if (subscribeToRc) {
    Framework::RemoteConfig::Instance().OnConfigFetched.Add(this,
                                                            &BlockedUserRewardedVideoPopups::OnConfigFetched);
    // Reads what the config already holds, without waiting for the next fetch.
    OnConfigFetched();
  }
}

void BlockedUserRewardedVideoPopups::OnConfigFetched() {
  const std::string text = Framework::RemoteConfig::Instance().GetString(RcKey);
  // An empty text, like an unreadable record or one without the key, leaves metallicGates as it
  // was.
  if (text.empty()) {
    return;
  }
  try {
    const Engine::JsonValue record = Engine::JsonValue::Parse(text);
    if (const Engine::JsonValue* value = record.Find("metallicGates")) {
      metallicGates = value->AsBool();
    }
  } catch (const Engine::Error& fault) {
    Engine::Log::Warning(std::string("The setting ") + RcKey + " can't be read: " + fault.what());
  }
}

}  // namespace Puzzle
