#pragma once

#include "debug/menu/DebugMenuPage.h"

namespace QuillonCore::DebugSystem::inline Pages {

// A page that is added while the game runs and filled by whoever asked for it.
class ExternalPage final : public DebugMenuPage {
 public:
  std::string pageTitle;
  bool pageEnabled = false;

  std::string PageTitle() const override { return pageTitle; }
  bool ShouldCreatePage() const override { return pageEnabled; }
};

}  // namespace QuillonCore::DebugSystem::inline Pages
