#pragma once

namespace Quillon {

// Three settings that earlier versions kept as texts become numbers, once an installation.
class DataCacheIntMigrator {
 public:
  static constexpr const char* DataCacheIntMigration = "DataCacheIntLongMigration";

  // Start-up step: code loaded.
  static void MigrateData();
};

}  // namespace Quillon
