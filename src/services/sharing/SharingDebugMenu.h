/*
 * A debug page for trying out sharing by hand, with its buttons added in OnStart.
 */
#pragma once

#include "debug/menu/DebugMenuPage.h"

namespace Quillon::Modules::Sharing {

class SharingDebugMenu final : public QuillonCore::DebugSystem::DebugMenuPage {
 public:
  std::string PageTitle() const override { return "Sharing"; }
  void OnStart() override;
};

}  // namespace Quillon::Modules::Sharing
