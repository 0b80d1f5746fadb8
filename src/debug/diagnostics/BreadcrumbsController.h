#pragma once

#include "engine/base/Describe.h"
#include "engine/flow/Task.h"

namespace Quillon {

// Remote record.
struct BreadcrumbsData {
  bool Enabled = false, AddOnTopOfDebugLog = false;
};
BOOST_DESCRIBE_STRUCT(BreadcrumbsData, (), (Enabled, AddOnTopOfDebugLog))

// Sets Debug's two breadcrumb switches from afar. They are stored, so that they hold from the very beginning
// of the next run.
class BreadcrumbsController {
 public:
  // Of the preferences and of crash reports.
  static constexpr const char* BreadcrumbsEnabled = "crumbs_enabled";
  static constexpr const char* BreadcrumbsOnTopOfLogs = "crumbs_on_top_of_logs";
  static constexpr const char* BreadcrumbsRc = "BreadcrumbsConfig";

  // Start-up step.
  static void BeforeSceneLoad();
  static Engine::Task<void> ApplyRemoteConfigAsync();

 private:
  static void ApplyStored();
};

}  // namespace Quillon
