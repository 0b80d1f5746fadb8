/*
 * Saves and loads an event's record as text under SaveKey, with Describe naming the fields for
 * both directions.
 */
#include "liveops/ChallengeDataManager.h"

#include "engine/storage/Preferences.h"
#include "liveops/SavedFields.h"
#include "metagame/progress/SavedRecords.h"

namespace LiveOps {

using Engine::Preferences;
using Metagame::SavedRecords;

void ChallengeDataManager::OnStart() {
  if (initialiseSelf) Initialise();
}

void ChallengeDataManager::Save() {
  SavedFields fields;
  Describe(fields);
  SavedRecords::Write(SaveKey(), fields.Write());
}

void ChallengeDataManager::Load() {
  if (!Preferences::Has(SaveKey())) return Save();
  SavedFields fields;
  Describe(fields);
  try {
    fields.Read(Engine::JsonValue::Parse(Preferences::GetString(SaveKey())));
  } catch (const Engine::Error& error) {
    OnUnreadable(error);
    // Must precede Save, which writes the current field values under the same key.
    SavedRecords::SetAside(SaveKey(), std::current_exception());
    Save();
  }
}

}  // namespace LiveOps
