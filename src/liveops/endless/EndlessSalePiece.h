#pragma once

#include "engine/ui/Picture.h"
#include "liveops/sales/FloatingClaim.h"
#include "liveops/sales/OfferButton.h"
#include "liveops/views/RewardList.h"
#include "metagame/config/SaleItems.h"
#include "presentation/themes/LWKChallengeButtonStyle.h"

namespace LiveOps {

// One offer of the chain.
class EndlessSalePiece final : public Engine::Component {
 public:
  static constexpr const char* StoreType = "endless_sale";
  static constexpr std::size_t MostRewardsListed = 3;  // more come in a chest

  Engine::Ref<Engine::Picture> pieceBG;
  Engine::Color activeNowColor, inactiveColor;
  Engine::Ref<Engine::SceneObject> chestObject, lockIcon, checkMark;
  Engine::Ref<RewardList> rewardsHolder;
  Engine::Ref<FloatingClaim> collectedRewardHolder;
  Engine::Ref<OfferButton> buyButton;
  Engine::Ref<Loomwick::ColorPaletteCore::LWKChallengeButtonStyle> buttonStyle;

  void SetUpPieceBuyView(const Metagame::SaleItem& saleItem, Engine::Callback<> onTaken);
  void SetPiecesView(bool active);
  // A sequence that ends with the piece shrunk away; its rewards float on below `sky`.
  Engine::Tween ShowClaim(const Metagame::Rewards& rewards, Engine::SceneObject& sky);
};

}  // namespace LiveOps
