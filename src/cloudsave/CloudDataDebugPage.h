/*
 * Declares the debug page of the cloud save, which is filled on enabling and keeps one text
 * control for its dump.
 */
#pragma once

#include "debug/menu/DebugMenuPage.h"

namespace Loomwick::CloudSave {

class CloudDataDebugPage final : public QuillonCore::DebugSystem::DebugMenuPage {
 public:
  std::string PageTitle() const override { return "Cloud Data"; }
  void OnEnable() override;

 private:
  void AddServiceInfo();
  void AddMigrationInfo();
  void ShowRelevantLogs();

  // Null until the dump is first asked for, and again after OnEnable.
  Engine::Ref<QuillonCore::DebugSystem::TextControl> _loggerText;
};

}  // namespace Loomwick::CloudSave
