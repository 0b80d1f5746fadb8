#pragma once

#include "debug/menu/DebugMenuPage.h"

namespace Quillon::Modules::InAppUpdates {

// Takes an update step by step: each button comes when its step is possible.
class InAppUpdateDebugPage final : public QuillonCore::DebugSystem::DebugMenuPage {
 public:
  std::string PageTitle() const override { return "InAppUpdate"; }
  void OnStart() override;

 private:
  void AddCheckButton();
  void AddDownloadButton();
  void AddCompleteButton();
  void Download();

  Engine::Ref<QuillonCore::DebugSystem::ButtonControl> _downloadButton;
  Engine::Ref<QuillonCore::DebugSystem::TextControl> _downloadProgress;
};

}  // namespace Quillon::Modules::InAppUpdates
