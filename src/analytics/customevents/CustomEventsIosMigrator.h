#pragma once

#include "analytics/customevents/Data.h"
#include "framework/migration/ABaseIosMigrator.h"

namespace Quillon::CustomEvents {

// Takes over the counts and sent events of the earlier app. The start-up does not make one.
class CustomEventsIosMigrator final : public ABaseIosMigrator {
 public:
  static constexpr const char* PrefsKey = "customEvents_ios_conversion";

  static void Initialize(Engine::Ref<ICustomEventLibIosMig> customEvents);  // the first call counts
  static CustomEventsIosMigrator* Instance();                               // nullptr before that

  explicit CustomEventsIosMigrator(Engine::Ref<ICustomEventLibIosMig> customEvents)
      : _customEvents(customEvents) {}

  std::string MigrationKey() const override { return PrefsKey; }
  bool HasData() const override;
  void Migrate(bool deleteKey, bool force) override;
  void ClearMigrationKey() override;
  std::string GetStateString() const override;

 private:
  void MigrateDispatchedEvents();
  void OnMigrateIntKey(const std::string& key, std::optional<std::int32_t> value) override;
  void OnMigrateDoubleKey(const std::string& key, std::optional<double> value) override;
  void OnMigrateStringKey(const std::string& key, const std::string& value) override;

  Engine::Ref<ICustomEventLibIosMig> _customEvents;
};

}  // namespace Quillon::CustomEvents
