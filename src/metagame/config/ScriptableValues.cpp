/*
 * Looks up shared one-value records by type and name, afresh on each call. Callers get a reference
 * to the record itself, so a write through it changes what others read. The record must exist
 * before the call.
 */
#include "metagame/config/ScriptableValues.h"

#include "engine/storage/Records.h"

namespace Metagame {

ScriptableFloatValue& SharedValues::TimeMultiplier() {
  return *Engine::Records::Get<ScriptableFloatValue>("TimeMultiplier");
}

ScriptableIntValue& SharedValues::LivesRegenerationInterval() {
  return *Engine::Records::Get<ScriptableIntValue>("LivesRegenerationInterval");
}

ScriptableIntValue& SharedValues::IapCatLevelLimit() {
  return *Engine::Records::Get<ScriptableIntValue>("IapCatLevelLimit");
}

ScriptableBoolValue& SharedValues::EnableAllSaleModes() {
  return *Engine::Records::Get<ScriptableBoolValue>("EnableAllSaleModes");
}

}  // namespace Metagame
