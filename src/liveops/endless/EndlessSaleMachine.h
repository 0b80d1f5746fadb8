#pragma once

#include <vector>

#include "engine/motion/Tween.h"
#include "engine/objects/ObjectTemplate.h"
#include "engine/ui/Group.h"
#include "metagame/config/SaleItems.h"

namespace LiveOps {

class EndlessSaleController;
class EndlessSalePiece;

// The page of the next offers, for as long as the main panel is open.
class EndlessSaleMachine final : public Engine::Component {
 public:
  Engine::Ref<EndlessSaleController> controller;
  Engine::Ref<Engine::Group> canvasGroup;
  std::vector<Engine::Ref<Engine::SceneObject>> prefabHolders;  // in the order of the chain
  Engine::ObjectTemplate prefab;

  void CreateNewPieces();
  void ReleaseActivePieces();

 private:
  EndlessSalePiece& AddNextPiece();
  void SuccessBuy(const Metagame::SaleItem& item);
  void MoveRestOfPieces();

  std::vector<Engine::Ref<EndlessSalePiece>> _activePrefabs;
  Engine::Tween _motion;
};

}  // namespace LiveOps
