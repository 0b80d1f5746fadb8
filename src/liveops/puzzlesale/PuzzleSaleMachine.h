#pragma once

#include <vector>

#include "engine/ui/Picture.h"
#include "liveops/puzzlesale/PuzzleSaleBigCoinReward.h"

namespace LiveOps {

class PuzzleSaleController;

struct PuzzleSaleCheckPoint {
  Engine::Ref<Engine::SceneObject> unclaimedObj, claimedObj;

  void SetClaimed(bool claimed) const {
    unclaimedObj->SetActive(!claimed);
    claimedObj->SetActive(claimed);
  }
};

// Shows how far the puzzle has come, on the bar and on the board.
class PuzzleSaleMachine final : public Engine::Component {
 public:
  Engine::Ref<PuzzleSaleController> controller;
  Engine::Ref<PuzzleSaleBigCoinReward> coinsReward;
  Engine::Ref<Engine::Picture> sliderFill;
  std::vector<PuzzleSaleCheckPoint> checkPoints;

  void SetCheckPoints(int piecesClaimed);
};

}  // namespace LiveOps
