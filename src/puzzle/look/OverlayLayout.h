#pragma once

#include "puzzle/elements/Piece.h"

namespace Puzzle::Look {

// Makes room on a piece that shows the arrows of its axis beside something else.
class OverlayLayout final : public Engine::Component {
 public:
  Engine::Ref<RUV::Core::GridElements::Piece> piece;

  void OnStart() override;

 private:
  bool HasIcon() const;
  void PutOnTwoCells(Engine::SceneObject& arrows);
  void PutOnOneCell(Engine::SceneObject& arrows);
  void Place(Engine::SceneObject& arrows, Engine::Vector3 arrowsPlace, Engine::Vector3 iconPlace,
             float arrowsScale, float iconScale);
};

}  // namespace Puzzle::Look
