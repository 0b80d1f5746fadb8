/*
 * Turns typed reads and writes into text operations on one storage client, checking the key first.
 * A read goes from the typed getter through GetString to the client, and its text comes back
 * through a parser. A write turns its value into text and goes through Save. An empty key ends
 * either path before the client is reached.
 */
#include "cloudsave/stores/Keychain.h"

#include "cloudsave/stores/KeychainStorage.h"
#include "engine/base/Run.h"
#include "engine/values/Text.h"
#include "framework/Debug.h"

namespace Brisoka::CloudData {

namespace Text = Engine::Text;

namespace {

// Made on first use and then reused: a client may hold its data in the object itself, so a new one
// for each call would not find what an earlier call saved.
IKeychainStorage& KeychainClient() {
  static Engine::RunLocal<std::unique_ptr<IKeychainStorage>> client;
  if (!*client) *client = KeychainStorageFactory::CreateClient();
  return **client;
}

bool IsKeychainKey(const std::string& key, const std::string& complaint) {
  if (key.empty()) Quillon::Debug::LogError(complaint);
  return !key.empty();
}

// A missing text gives none without a log; only a text that is there but does not parse is logged.
// For GetInt, "12" gives 12, while "abc" is logged and gives none.
template <class Parse>
auto ParsedFromKeychain(const std::optional<std::string>& text, const std::string& key, const char* kind,
                        Parse parse) {
  const auto value = text ? parse(*text) : std::nullopt;
  if (text && !value) {
    Quillon::Debug::LogError(
        Text::Format("Can't parse {0} from value:{1} and key:{2} from keychain", kind, *text, key));
  }
  return value;
}

}  // namespace

bool Keychain::IsLoggedInICloud() {
  return KeychainClient().LoggedInCloud();
}

bool Keychain::Has(Key key, Place place) {
  return IsKeychainKey(key, "Can't check existence of null key in keychain") &&
         KeychainClient().Has(key, place == Place::Local);
}

// The client's flag has two senses: here and in Save true means the cloud, but in Has and
// GetString it means this device. Both are plain bools, so the compiler does not notice a mix-up.
bool Keychain::Delete(Key key, Place place) {
  return IsKeychainKey(key, "Can't delete null key from keychain") &&
         KeychainClient().Delete(key, place == Place::Cloud);
}

std::optional<std::string> Keychain::GetString(Key key, Place place, const char* noKey) {
  return IsKeychainKey(key, noKey) ? KeychainClient().GetString(key, place == Place::Local) : std::nullopt;
}

std::optional<int> Keychain::GetInt(Key key, Place place) {
  return ParsedFromKeychain(GetString(key, place, "Can't get int with null key from keychain"), key, "int",
                            Text::TryParseInt);
}

std::optional<double> Keychain::GetDouble(Key key, Place place) {
  return ParsedFromKeychain(GetString(key, place, "Can't get double from keychain with null key"), key,
                            "double", [](std::string_view text) { return Text::TryParseDouble(text); });
}

std::optional<bool> Keychain::GetBool(Key key, Place place) {
  return ParsedFromKeychain(GetString(key, place, "Can't get bool with null key from keychain"), key, "bool",
                            Text::TryParseBool);
}

// The text fills {0} of the complaint: saving 5 under an empty key logs "Can't save int 5 with
// null key to keychain". The complaint of SaveString has no {0}, which keeps its text out.
bool Keychain::Save(Key key, const std::string& text, Place place, const char* noKey) {
  return IsKeychainKey(key, Text::Format(noKey, text)) &&
         KeychainClient().SaveString(key, text, place == Place::Cloud);
}

// What goes into a keychain may be a secret: the log does not get it.
bool Keychain::SaveString(Key key, const std::string& value, Place place) {
  return Save(key, value, place, "Can't save string with null key to keychain");
}

bool Keychain::SaveInt(Key key, int value, Place place) {
  return Save(key, std::to_string(value), place, "Can't save int {0} with null key to keychain");
}

// The invariant culture keeps the stored text independent of the device's language, so 1.5 is not
// written with a decimal comma.
bool Keychain::SaveDouble(Key key, double value, Place place) {
  return Save(key, Text::Of(value, {}, Engine::Culture::Invariant()), place,
              "Can't save double{0} to keychain with null key");
}

bool Keychain::SaveBool(Key key, bool value, Place place) {
  return Save(key, Text::Of(value), place, "Can't save bool {0} with null key to keychain");
}

}  // namespace Brisoka::CloudData
