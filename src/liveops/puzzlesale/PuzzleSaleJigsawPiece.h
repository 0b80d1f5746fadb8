#pragma once

#include <string>

#include "engine/ui/Group.h"
#include "engine/ui/Label.h"
#include "engine/ui/Picture.h"
#include "liveops/puzzlesale/PuzzleSaleEdges.h"
#include "liveops/sales/FloatingClaim.h"
#include "liveops/sales/OfferButton.h"
#include "liveops/views/RewardList.h"
#include "metagame/config/SaleItems.h"
#include "presentation/themes/LWKChallengeButtonStyle.h"

namespace LiveOps {

class PuzzleSaleController;

// A quarter of the board: an offer on one face, its part of the picture on the other.
class PuzzleSaleJigsawPiece final : public Engine::Component {
 public:
  static constexpr const char* StoreType = "puzzle_sale";
  static constexpr float Overhang = 0.2f;  // room for the knobs on every side, as a share of the cell

  std::string outlineSheet;  // a drawing with the groups "shape-X-Y" and "line-X-Y"
  Engine::Ref<Engine::SceneObject> flippable, unclaimedView, claimedView;
  Engine::Ref<Engine::Group> unclaimedCanvasGroup;
  Engine::Ref<Engine::Picture> background, outline, foreground;
  Engine::Color unclaimedUnlockedPieceColor, unclaimedLockedPieceColor;
  Engine::Ref<RewardList> rewardsHolder;
  Engine::Ref<FloatingClaim> collectedRewardsHolder;
  Engine::Ref<OfferButton> buyButton;
  Engine::Ref<Loomwick::ColorPaletteCore::LWKChallengeButtonStyle> buttonStyle;
  Engine::Ref<Engine::Label> coinText;  // its parent object hides in an offer without coins
  Engine::Ref<Brisoka::Localization::Components::LocalizedTextMeshPro> discountText;
  Engine::Ref<Engine::SceneObject> discountIcon, lockIcon;

  void SetPieceData(const PuzzleSaleEdges::Piece& pieceData, PuzzleSaleController& controller);
  void SetUpPieceBuyView(const Metagame::PuzzleSaleSaleItem& saleItem);
  void SetThisClaimed(bool claimed);
  void SetLocked(bool locked);
  void UpdateMyFace(const Engine::Image& picture);

 private:
  Metagame::Rewards AllButCoins() const;
  void SuccessBuy();
  Engine::Tween FlipThis();

  Engine::Ref<PuzzleSaleController> _controller;
  Metagame::PuzzleSaleSaleItem _item;
  Engine::Vector2 _cell;  // column and row, from the upper left
};

}  // namespace LiveOps
