/*
 * Shows one puzzle piece, sells it and plays its change from unclaimed to claimed. SetPieceData
 * must run first, because it stores the controller and the cell and loads the outline that
 * UpdateMyFace cuts with; SetUpPieceBuyView then binds the offer. A purchase arrives in
 * SuccessBuy, which blocks the game, has the controller take the piece, and unblocks only when the
 * whole animation has ended.
 */
#include "liveops/puzzlesale/PuzzleSaleJigsawPiece.h"

#include <algorithm>

#include "engine/motion/Moves.h"
#include "engine/motion/Views.h"
#include "engine/values/Format.h"
#include "liveops/puzzlesale/PuzzleSaleController.h"
#include "liveops/puzzlesale/PuzzleSaleMachine.h"
#include "metagame/inventory/ConstantsLWK.h"
#include "presentation/audio/LwkAudioManager.h"

namespace LiveOps {

using namespace Engine;
using Loomwick::ColorPaletteCore::LwkButtonStyle;
using Text::Format;

namespace {

bool IsCoinReward(const Metagame::BaseReward& reward) {
  // Only the first content of a reward decides, and at() throws if there is none.
  return reward.RewardContents.at(0).ItemIdToReward->ItemId == Metagame::ConstantsLWK::COINS_KEY;
}

}  // namespace

void PuzzleSaleJigsawPiece::SetPieceData(const PuzzleSaleEdges::Piece& pieceData,
                                         PuzzleSaleController& controller) {
  _controller = controller;
  _cell = {static_cast<float>(pieceData.X), static_cast<float>(pieceData.Y)};
  Object().SetName(pieceData.PieceName);
  // Cells count from the top but anchors from the bottom, so y is turned round: cell (1,0) gets
  // the corner (0.5, 0.5) and fills the upper right quarter, cell (0,1) gets (0, 0) and fills the
  // lower left.
  const Vector2 corner{_cell.x / 2, (1 - _cell.y) / 2};
  Need<Rectangle>().SetAnchors(corner, corner + Vector2{0.5f, 0.5f});
  const auto [x, y] = pieceData.MaskIndex;
  background->image = Image::Load(Format("{0}#shape-{1}-{2}", outlineSheet, x, y));
  outline->image = Image::Load(Format("{0}#line-{1}-{2}", outlineSheet, x, y));
}

void PuzzleSaleJigsawPiece::SetUpPieceBuyView(const Metagame::PuzzleSaleSaleItem& saleItem) {
  _item = saleItem;
  discountIcon->SetActive(_item.isDiscounted);
  discountText->SetLocalizationKey("lwk_sale_puzzle_discount", "{0}%\nOFF",
                                   {std::to_string(_item.discountAmount)});
  buyButton->Sell(_item, StoreType, {this, &PuzzleSaleJigsawPiece::SuccessBuy});
  // Coins are left out because they have their own label below, whose parent is hidden when the
  // offer has none.
  rewardsHolder->Show(AllButCoins());
  const auto coins = std::ranges::find_if(_item.items, IsCoinReward);
  coinText->Object().Parent()->SetActive(coins != _item.items.end());
  if (coins != _item.items.end()) coinText->text = std::to_string(coins->RewardContents[0].RewardAmount);
}

Metagame::Rewards PuzzleSaleJigsawPiece::AllButCoins() const {
  Metagame::Rewards rewards = _item.items;
  // Erases from the copy; _item keeps its coins, and SuccessBuy passes it whole to TakePiece.
  std::erase_if(rewards, IsCoinReward);
  return rewards;
}

void PuzzleSaleJigsawPiece::SetThisClaimed(bool claimed) {
  claimedView->SetActive(claimed);
  unclaimedView->SetActive(!claimed);
  // SuccessBuy fades this group to 0, so a piece shown as unclaimed again needs its alpha back.
  if (!claimed) unclaimedCanvasGroup->alpha = 1;
}

void PuzzleSaleJigsawPiece::SetLocked(bool locked) {
  // A locked piece keeps its offer in view but cannot be bought until those before it are taken.
  buyButton->button->interactable = !locked;
  buttonStyle->ChangeStyle(locked ? LwkButtonStyle::GraySmall : LwkButtonStyle::GreenSmall);
  background->color = locked ? unclaimedLockedPieceColor : unclaimedUnlockedPieceColor;
  outline->color.a = locked ? 0.5f : 0;
  lockIcon->SetActive(locked);
}

void PuzzleSaleJigsawPiece::UpdateMyFace(const Image& picture) {
  // Each cell is half the picture wide, and the cut reaches past it on both sides by Overhang,
  // measured in cells, to cover the knobs. If Overhang were 0.25, Side would be 0.75, and the cut
  // would start at -0.125 for cell 0 and at 0.375 for cell 1.
  constexpr float Side = (1 + 2 * Overhang) / 2;
  foreground->image =
      picture.Cut(background->image, {(_cell.x - Overhang) / 2, (_cell.y - Overhang) / 2, Side, Side});
}

void PuzzleSaleJigsawPiece::SuccessBuy() {
  // Held until the last step of the sequence below, so nothing else can be started while the piece
  // is animated.
  _controller->BlockGame(true);
  Presentation::LwkAudioManager::Get()->ClaimDailyGift();
  // The piece is taken before any motion starts, so the purchase does not depend on the animation
  // reaching its end.
  _controller->TakePiece(_item);
  buyButton->button->interactable = false;

  // PlacePieces goes by the creator's own list, so the new child order does not disturb it.
  Object().MoveLast();  // its rewards float over its neighbours
  const Tween popUp = collectedRewardsHolder->PopUp(AllButCoins());
  Sequence()
      .Target(this)
      .Unscaled()
      .Append(Scale(buyButton->Object(), 0.9f, 0.15f))
      .Append(Scale(buyButton->Object(), 1, 0.07f))
      .Append(popUp)
      .Append(Fade(*unclaimedCanvasGroup, 0, 0.4f))
      .AppendCallback(this, [this] { collectedRewardsHolder->FloatAway(Object()); })
      .AppendInterval(collectedRewardsHolder->SecondsUntilAllFloat())
      .Append(FlipThis())
      .OnComplete(this, [this] {
        // The claimed count already includes this piece, but the machine is told only after the
        // flip, so its progress follows what the player sees.
        _controller->machine->SetCheckPoints(_controller->Data().GetPiecesClaimed());
        _controller->BlockGame(false);
      });
}

Tween PuzzleSaleJigsawPiece::FlipThis() {
  // The views are swapped at -89 degrees, when the piece is almost edge-on and the change hardly
  // shows. It then turns back to 0 instead of going on round, which would leave the picture
  // mirrored.
  return Sequence()
      .Append(Rotate(*flippable, Vector3{0, -89, 0}, 0.15f).Ease(Ease::Linear))
      .AppendCallback(this, [this] { SetThisClaimed(true); })
      .Append(Rotate(*flippable, Vector3{0, 0, 0}, 0.15f).Ease(Ease::Linear));
}

}  // namespace LiveOps
