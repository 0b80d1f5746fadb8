#pragma once

#include "debug/menu/DebugMenuPage.h"

namespace Quillon::Modules::Rating {

// The module's record, and each step of the question by force.
class AppRatingDebugMenu final : public QuillonCore::DebugSystem::DebugMenuPage {
 public:
  std::string PageTitle() const override { return "App Rating"; }
  void OnStart() override;

 private:
  void AddButtonThatLeaves(const std::string& label, Engine::Callback<> action);
};

}  // namespace Quillon::Modules::Rating
