/*
 * Turns the faults met while reading JSON records into log lines, graded by whose data is at
 * fault. Missing or unreadable remote values are warnings that also go to Crashlytics, unknown
 * remote members are warnings in the log alone, and slips in the shipped record are errors.
 */
#include "framework/DeserializedRemoteConfigExtensions.h"

#include "engine/base/Log.h"
#include "engine/values/Format.h"
#include "framework/Debug.h"
#include "framework/firebase/Firebase.h"

namespace Quillon {

using Engine::Text::Format;

namespace {

void Warn(const std::string& message) {
  // A player's build drops warnings from the log, so the second call is what still reports them
  // from there.
  Debug::LogWarning(message);
  Firebase::Crashlytics().LogAsync(message);
}

}  // namespace

void DeserializedRemoteConfigExtensions::ReportMissing(const std::string& key, const std::string& logTag) {
  Warn(Format("[{0}] Key `{1}` not found or contents empty.", logTag, key));
}

// No error: they may be meant for newer games.
void DeserializedRemoteConfigExtensions::ReportUnknown(const std::string& key, const std::string& logTag,
                                                       const Engine::Json::Faults& unknown) {
  // One line for each member; an empty list logs nothing.
  for (const Engine::JsonError& member : unknown.found)
    Debug::LogWarning(Format("[{0}] The remote {1}: {2}", logTag, key, member.what()));
}

void DeserializedRemoteConfigExtensions::ReportSlips(const std::string& key,
                                                     const Engine::Json::Faults& slips) {
  // As errors, these pass the log's filter in a player's build too.
  for (const Engine::JsonError& slip : slips.found)
    Debug::LogError("The shipped " + key + ": " + slip.what());
}

void DeserializedRemoteConfigExtensions::ReportUnreadable(const std::string& key, const std::string& logTag,
                                                          std::exception_ptr error) {
  Warn(Format("[{0}] Error deserializing RC value for {1}: {2}", logTag, key, Engine::TextOf(error)));
}

}  // namespace Quillon
