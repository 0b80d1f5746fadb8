/*
 * Implements two remote stores for a developer's machine, one in the preferences and one in a file
 * on the desktop. Both work synchronously, so the callback has run before the call returns. The
 * file store uses one path and one format for reading and writing, both chosen by the same flag.
 */
#include "cloudsave/stores/DesktopProviders.h"

#include <cstdlib>

#include "cloudsave/record/ObjectSerializationExtension.h"
#include "engine/base/Application.h"
#include "engine/base/Run.h"
#include "engine/storage/Files.h"
#include "engine/storage/Preferences.h"

namespace Brisoka::CloudData {

using Engine::Files;
using Engine::Preferences;

namespace {

// HOME is asked only if the run has a data folder; without either, the path starts at the
// persistent folder. For HOME=/home/x, the product Game and the ending .bin, the file is
// Game_cloud_data_save.bin in /home/x/Desktop.
std::string PathOnDesktop(const char* ending) {
  const char* home = Engine::Run::Current().Options().dataFolder.empty() ? nullptr : std::getenv("HOME");
  return Files::Join((home ? home : Files::PersistentFolder()) + "/Desktop",
                     Engine::Application::Current().productName + "_cloud_data_save" + ending);
}

}  // namespace

std::string DesktopSaver::DesktopBinaryPath() {
  return PathOnDesktop(".bin");
}

std::string DesktopSaver::DesktopJsonPath() {
  return PathOnDesktop(".txt");
}

// --- in the preferences ---

void PlayerPrefsRemoteProvider::GetData(DataCallback dataCallback) {
  dataCallback(ObjectSerializationExtension::DeserializeBase64(Preferences::GetString(DATA_CLOUD_KEY)));
}

void PlayerPrefsRemoteProvider::SaveData(const CloudDataDictionary& cloudDataDictionary) {
  Preferences::SetString(DATA_CLOUD_KEY,
                         ObjectSerializationExtension::SerializeToBase64(cloudDataDictionary));
  // A readable copy only: GetData takes the record from the preferences, so edits to this file
  // have no effect.
  Files::WriteAtomically(DesktopSaver::DesktopJsonPath(), _serializer->Serialize(cloudDataDictionary));
}

void PlayerPrefsRemoteProvider::ClearData(Engine::Callback<> OnSuccess, Engine::Callback<>) {
  Preferences::Delete(DATA_CLOUD_KEY);
  OnSuccess();
}

// --- in a file ---

std::string DesktopFileRemoteProvider::Path() const {
  return _shouldSaveInBinary ? DesktopSaver::DesktopBinaryPath() : DesktopSaver::DesktopJsonPath();
}

void DesktopFileRemoteProvider::GetData(DataCallback dataCallback) {
  // A missing file and an empty one both count as no record, and neither gets to the deserializer.
  const std::string content = Files::Exists(Path()) ? Files::ReadAll(Path()) : "";
  if (content.empty()) return dataCallback({});
  dataCallback(_shouldSaveInBinary ? *ObjectSerializationExtension::Deserialize(content)
                                   : _serializer->Deserialize(content));
}

void DesktopFileRemoteProvider::SaveData(const CloudDataDictionary& cloudDataDictionary) {
  Files::WriteAtomically(
      Path(), _shouldSaveInBinary
                  ? Engine::ToText(ObjectSerializationExtension::SerializeToByteArray(cloudDataDictionary))
                  : _serializer->Serialize(cloudDataDictionary));
}

void DesktopFileRemoteProvider::ClearData(Engine::Callback<> OnSuccess, Engine::Callback<>) {
  // Both formats go, whichever is in use, or a store with the other flag would still find its old
  // record.
  Files::Delete(DesktopSaver::DesktopBinaryPath());
  Files::Delete(DesktopSaver::DesktopJsonPath());
  OnSuccess();
}

}  // namespace Brisoka::CloudData
