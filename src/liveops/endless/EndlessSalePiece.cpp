/*
 * Shows one offer as a card with its rewards, or a chest when there are too many to list, and a
 * buy button. The machine sets up the content first, then opens or locks the card, and at last
 * plays ShowClaim on it.
 */
#include "liveops/endless/EndlessSalePiece.h"

#include "engine/motion/Moves.h"

namespace LiveOps {

using namespace Engine;
using Loomwick::ColorPaletteCore::LwkButtonStyle;

void EndlessSalePiece::SetUpPieceBuyView(const Metagame::SaleItem& saleItem, Callback<> onTaken) {
  const bool inChest = saleItem.items.size() > MostRewardsListed;
  chestObject->SetActive(inChest);
  rewardsHolder->Object().SetActive(!inChest);
  if (inChest) {
    collectedRewardHolder->rewardSize = 104;  // four fit the card
  } else {
    rewardsHolder->Show(saleItem.items);
  }
  checkMark->SetActive(false);
  buyButton->Sell(saleItem, StoreType, std::move(onTaken));
}

void EndlessSalePiece::SetPiecesView(bool active) {
  // A locked piece still shows its offer, but in grey and with a lock.
  buyButton->button->interactable = active;
  buttonStyle->ChangeStyle(active ? LwkButtonStyle::GreenSmall : LwkButtonStyle::GraySmall);
  pieceBG->color = active ? activeNowColor : inactiveColor;
  lockIcon->SetActive(!active);
}

// The sky is an object outside the piece, because the machine destroys the piece as soon as this
// sequence completes.
Tween EndlessSalePiece::ShowClaim(const Metagame::Rewards& rewards, SceneObject& sky) {
  // Disabled at once, before the animation starts, so a second tap cannot take the offer again.
  buyButton->button->interactable = false;
  return Sequence()
      .Append(Scale(buyButton->Object(), 0.9f, 0.1f))
      .AppendCallback(
          this,
          [this] {
            checkMark->SetActive(true);
            for (SceneObject* offer : {&buyButton->Object(), &rewardsHolder->Object(), chestObject.Get()})
              offer->SetActive(false);
          })
      .Append(collectedRewardHolder->PopUp(rewards))
      .AppendInterval(0.2f)
      .Append(Scale(Object(), 1.2f, 0.2f))
      .AppendCallback(this, [this, sky = Ref<SceneObject>(sky)] { collectedRewardHolder->FloatAway(*sky); })
      .Append(Scale(Object(), 0, 0.1f));
}

}  // namespace LiveOps
