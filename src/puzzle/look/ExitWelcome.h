#pragma once

#include "engine/objects/Component.h"
#include "puzzle/ILevelController.h"

namespace Puzzle::Look {

// Lights up the bar of an exit, like the piece itself, while the player holds one that it would take,
// and gulps when it gets it.
class ExitWelcome final : public Engine::Component {
 public:
  Engine::Ref<RUV::Core::GridElements::Exit> exit;

  void OnStart() override;

 private:
  void OnPieceBeginDrag(RUV::Core::GridElements::Piece& piece);
  void OnPieceSnapped(RUV::Core::GridElements::Piece& piece);
  void OnPieceRemoved(RUV::Core::GridElements::Piece& piece, RUV::Core::GridElements::Exit* through,
                      const std::vector<RUV::Core::RemainingColor>& colors);
  void Light();
  void Gulp();

  Engine::Ref<RUV::Core::GridElements::Piece> _held;
};

}  // namespace Puzzle::Look
