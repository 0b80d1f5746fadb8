/*
 * Declares a debug page that also acts as a named location for analytics when the mini store is
 * opened from it.
 */
#pragma once

#include "analytics/events/CrossPromo.h"
#include "debug/menu/DebugMenuPage.h"

namespace Quillon::CrossPromotion {

class CrossPromoDebugMenu final : public QuillonCore::DebugSystem::DebugMenuPage,
                                  public ::Analytics::ICrossPromoLocationDefiner {
 public:
  std::string PageTitle() const override { return "Cross Promo"; }
  std::string LocationName() const override { return "CpDebugMenu"; }
  void OnStart() override;

 private:
  void OpenMiniStore();
  void DumpSortingRecord();
  // Static, so the text callback from OnStart does not depend on the page object.
  static std::string DataText();
};

}  // namespace Quillon::CrossPromotion
