#pragma once

#include "liveops/puzzlesale/PuzzleSaleDataManager.h"
#include "liveops/puzzlesale/PuzzleSaleProperties.h"
#include "liveops/sales/SaleController.h"

namespace LiveOps {

class PuzzleSaleJigsawCreator;
class PuzzleSaleMachine;

// A picture in four pieces, each an offer. They are taken in order, and the whole picture pays a bonus.
class PuzzleSaleController final
    : public SaleControllerOf<PuzzleSaleController, PuzzleSaleProperties, PuzzleSaleDataManager> {
 public:
  static constexpr const char* PropertiesMissing = "Puzzle Sale Properties is null";
  static constexpr const char* AdBanReason = "Puzzle Sale";
  static constexpr int PieceCount = 4, BonusCoins = 500;

  Engine::Ref<PuzzleSaleJigsawCreator> jigsawCreator;
  Engine::Ref<PuzzleSaleMachine> machine;
  Engine::Ref<Engine::SceneObject> blocker;
  std::string fakeCoins = "coins";  // the item of the bonus

  std::string AdBansName() const override { return AdBanReason; }
  void DevelopmentReset() override;

  void SetView();
  void BlockGame(bool block) { blocker->SetActive(block); }
  void TakePiece(const Metagame::SaleItem& item);  // the next one
  void PayBonusIfDue();

 protected:
  bool Sells(const std::string& productId) const override { return PositionOf(productId) > 0; }
  void CountAsTaken(const std::string& productId) override;
  void CountWithoutWindow(const std::string& productId) override;
  void PayWhatIsOwed() override;

 private:
  void PayBonus();
  static int PositionOf(const std::string& productId);  // 0: none
};

}  // namespace LiveOps
