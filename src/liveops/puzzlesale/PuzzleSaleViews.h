/*
 * Ties the sale to its panel and its tester menu, which both work through the controller: the
 * panel prepares the sale when shown and has the pieces released when closed, the menu steps
 * through the weeks.
 */
#pragma once

#include "liveops/puzzlesale/PuzzleSaleController.h"
#include "liveops/puzzlesale/PuzzleSaleJigsawCreator.h"
#include "liveops/puzzlesale/PuzzleSaleWeekLoader.h"
#include "liveops/sales/SaleViews.h"
#include "liveops/views/ChallengeMainPanel.h"

namespace LiveOps {

class PuzzleSaleViewMain final : public ChallengeMainPanel {
 protected:
  void OnBeforeShow() override {
    Controller<PuzzleSaleController>().SetView();
    Controller<PuzzleSaleController>().BlockGame(false);
  }
  void OnAfterClose() override { Controller<PuzzleSaleController>().jigsawCreator->ReleaseActivePieces(); }
};

class PuzzleSaleDevMenu final : public SaleDevMenu {
 protected:
  void OnInitialize() override {
    SaleDevMenu::OnInitialize();
    AddText([this] { return "Week " + std::to_string(Sale().Data().GetWeekIndex()); });
    AddButton("Week -", [this] { ChangeWeek(-1); });
    AddButton("Week +", [this] { ChangeWeek(1); });
  }

 private:
  PuzzleSaleController& Sale() const { return *GetController<PuzzleSaleController>(); }

  void ChangeWeek(int change) {
    int week = Sale().Data().GetWeekIndex() + change;
    // Weeks wrap at both ends: 1 - 1 = 0 becomes 52, and 53 becomes 1. Letting 0 through would
    // make the loader take the current week instead.
    if (week < 1) week = PuzzleSaleWeekLoader::Weeks;
    if (week > PuzzleSaleWeekLoader::Weeks) week = 1;
    Sale().Data().SetWeekIndex(week);
    Sale().jigsawCreator->UpdatePiecesFace(week);
  }
};

}  // namespace LiveOps
