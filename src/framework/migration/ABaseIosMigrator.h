#pragma once

#include <memory>

#include "framework/migration/IiOSNativeSystemPreferences.h"

namespace Quillon {

// Base of those who turn what the earlier app saved into records of this one, once an installation. Without
// such an app everything reads as absent.
class ABaseIosMigrator {
 public:
  // Shared by all migrators; nullptr where there never was an earlier app. Making a migrator chooses it anew.
  static std::shared_ptr<IiOSNativeSystemPreferences> PreferencesSystem();
  static void SetPreferencesSystem(std::shared_ptr<IiOSNativeSystemPreferences> preferences);

  ABaseIosMigrator();
  virtual ~ABaseIosMigrator() = default;

  virtual std::string MigrationKey() const = 0;  // of the flag that it is done
  virtual bool HasData() const = 0;
  virtual void Migrate(bool deleteKey, bool force) = 0;
  virtual void ClearMigrationKey() = 0;
  virtual std::string GetStateString() const = 0;  // for the debug page
  bool HasMigrated() const;

 protected:
  virtual void OnMigrateDoubleKey(const std::string& /*key*/, std::optional<double> /*value*/) {}
  virtual void OnMigrateIntKey(const std::string& /*key*/, std::optional<std::int32_t> /*value*/) {}
  virtual void OnMigrateBoolKey(const std::string& /*key*/, std::optional<bool> /*value*/) {}
  virtual void OnMigrateStringKey(const std::string& /*key*/, const std::string& /*value*/) {}

  // Hands the value to the hook above.
  void MigrateDoubleKey(const std::string& key, bool deleteKey);
  void MigrateIntKey(const std::string& key, bool deleteKey);
  void MigrateBoolKey(const std::string& key, bool deleteKey);
  void MigrateStringKey(const std::string& key, bool deleteKey);

  static bool HasKey(const std::string& key);
  static void RemoveKey(const std::string& key);
  static std::optional<double> GetDoubleKey(const std::string& key);
  static std::optional<std::int32_t> GetIntKey(const std::string& key);
  static std::optional<bool> GetBoolKey(const std::string& key);
  static std::string GetStringKey(const std::string& key);

  // Lines for GetStateString.
  static std::string DumpIntKey(const std::string& name, const std::string& key);
  static std::string DumpBoolKey(const std::string& name, const std::string& key);
  static std::string DumpStringKey(const std::string& name, const std::string& key);
  static std::string DumpDoubleTimeDateKey(const std::string& name,
                                           const std::string& key);  // seconds since 1970
  static std::string DumpStringTimeDateKey(const std::string& name, const std::string& key);  // yyyyMMdd

 private:
  static void Finish(const std::string& key, bool deleteKey);
};

}  // namespace Quillon
