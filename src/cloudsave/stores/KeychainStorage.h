/*
 * Defines the text storage behind the keychain, a version of it in memory, and the factory that
 * picks which one is used. Callers see only the interface and own the client they get.
 */
#pragma once

#include <map>
#include <memory>
#include <optional>
#include <string>

namespace Brisoka::CloudData {

class IKeychainStorage {
 public:
  // Virtual because the factory hands out clients that are deleted through this interface.
  virtual ~IKeychainStorage() = default;

  virtual bool LoggedInCloud() const = 0;
  // True for localStorage looks on this device, whereas true for sync in Delete and SaveString
  // means the cloud.
  virtual bool Has(const std::string& key, bool localStorage) const = 0;
  virtual bool Delete(const std::string& key, bool sync) = 0;  // whether it was there
  virtual std::optional<std::string> GetString(const std::string& key, bool localStorage) const = 0;
  virtual bool SaveString(const std::string& key, const std::string& value, bool sync) = 0;
};

// One map in memory for the device and the cloud alike. One thread at a time may use it.
class MockKeychainStorage final : public IKeychainStorage {
 public:
  // The place flags are ignored here: a text saved for the device is also found in the cloud, and
  // deleting it from one removes it from both.
  bool LoggedInCloud() const override { return true; }
  bool Has(const std::string& key, bool) const override { return _data.contains(key); }
  bool Delete(const std::string& key, bool) override { return _data.erase(key) > 0; }
  std::optional<std::string> GetString(const std::string& key, bool) const override {
    return _data.contains(key) ? std::optional(_data.at(key)) : std::nullopt;
  }
  bool SaveString(const std::string& key, const std::string& value, bool) override {
    _data[key] = value;
    return true;
  }

 private:
  std::map<std::string, std::string> _data;
};

struct KeychainStorageFactory {
  static std::unique_ptr<IKeychainStorage> CreateClient() { return std::make_unique<MockKeychainStorage>(); }
};

}  // namespace Brisoka::CloudData
