/*
 * Shows the next offers of the chain, one in each holder, with only the front one open for buying.
 * A purchase plays the front piece's claim animation; then that piece is destroyed, the others
 * move up and a new one fills the last holder.
 */
#include "liveops/endless/EndlessSaleMachine.h"

#include <utility>

#include "engine/motion/Moves.h"
#include "liveops/endless/EndlessSaleController.h"
#include "liveops/endless/EndlessSalePiece.h"
#include "presentation/audio/LwkAudioManager.h"

namespace LiveOps {

using namespace Engine;

void EndlessSaleMachine::CreateNewPieces() {
  ReleaseActivePieces();
  while (_activePrefabs.size() < prefabHolders.size())
    AddNextPiece();
  canvasGroup->interactable = true;
}

void EndlessSaleMachine::ReleaseActivePieces() {
  // Stopped before the pieces go, since its callbacks use them.
  _motion.Kill();
  for (const auto& piece : std::exchange(_activePrefabs, {}))
    DestroyNow(&piece->Object());
}

EndlessSalePiece& EndlessSaleMachine::AddNextPiece() {
  const std::size_t slot = _activePrefabs.size();
  // The slot is also the distance from the current offer. With three holders the newcomer is 2
  // ahead, which is the right offer only once the chain has advanced.
  const Metagame::SaleItem& item = controller->OfferAt(static_cast<int>(slot));
  auto& piece = Instantiate<EndlessSalePiece>(prefab, prefabHolders[slot]);
  // The callback keeps its own copy of the item.
  piece.SetUpPieceBuyView(item, {this, [this, item] { SuccessBuy(item); }});
  piece.SetPiecesView(slot == 0);
  _activePrefabs.emplace_back(piece);
  return piece;
}

void EndlessSaleMachine::SuccessBuy(const Metagame::SaleItem& item) {
  Presentation::LwkAudioManager::Get()->ClaimDailyGift();
  controller->TakeOffer(item);
  _motion = _activePrefabs.front()->ShowClaim(item.items, Object());
  _motion.Target(this).Unscaled().OnComplete(this, &EndlessSaleMachine::MoveRestOfPieces);
}

void EndlessSaleMachine::MoveRestOfPieces() {
  // Blocks taps while pieces are between holders.
  canvasGroup->interactable = false;
  DestroyNow(&_activePrefabs.front()->Object());
  _activePrefabs.erase(_activePrefabs.begin());

  _motion = Sequence().Target(this).Unscaled();
  for (std::size_t slot = 0; const auto& piece : _activePrefabs) {
    piece->Object().SetParent(prefabHolders[slot]);
    // The moves run one after the other, 0.12 seconds each.
    _motion.Append(MoveLocal(piece->Object(), {}, 0.12f));
    // The new front piece opens once it has arrived.
    if (slot++ == 0) _motion.AppendCallback(this, [piece] { piece->SetPiecesView(true); });
  }
  SceneObject& newcomer = AddNextPiece().Object();
  newcomer.SetLocalScale(0);
  _motion.Append(Scale(newcomer, 1.1f, 0.2f)).Append(Scale(newcomer, 1, 0.05f)).OnComplete(this, [this] {
    canvasGroup->interactable = true;
  });
}

}  // namespace LiveOps
