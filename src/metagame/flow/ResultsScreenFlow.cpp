/*
 * Replaces the settings of the results screen with those from remote configuration; a missing or
 * empty value leaves them as they are.
 */
#include "metagame/flow/ResultsScreenFlow.h"

#include "engine/storage/Json.h"
#include "framework/Debug.h"
#include "framework/DeserializedRemoteConfigExtensions.h"
#include "framework/RemoteConfig.h"

namespace Metagame {

BOOST_DESCRIBE_STRUCT(ResultsScreenFlow, (), (showGoalReached, useTapToSkip))

void ResultsScreenFlow::UpdateFromRemoteConfig() {
  const auto& remote = Quillon::RemoteConfig::Instance();
  if (!remote.HasValue(RcKey)) return;
  const std::string text = remote.GetString(RcKey);
  if (text.empty()) return;
  try {
    Engine::Json::Faults unknown(true);
    // The text is read into a separate object first, so a read that throws or yields nothing
    // leaves the current settings whole.
    if (const auto fetched = Engine::Json::Read<std::optional<ResultsScreenFlow>>(text)) *this = *fetched;
    Quillon::DeserializedRemoteConfigExtensions::ReportUnknown(RcKey, "NOTAG", unknown);
  } catch (const std::exception& error) {
    Quillon::Debug::LogError(std::string("(HANDLED) Error deserializing ResultsScreenFlow: ") + error.what());
  }
}

}  // namespace Metagame
