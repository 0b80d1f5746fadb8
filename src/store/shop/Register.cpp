/*
 * Makes the shop's parts known to the engine: the order record, the templates of its screens and
 * the listener that notes a sold beginner pack. It only registers builders under names; none of
 * them is called here.
 */
#include "store/shop/Register.h"

#include "engine/objects/Templates.h"
#include "engine/storage/Records.h"
#include "store/LwkMarket.h"
#include "store/panels/look/PanelsLook.h"
#include "store/shop/BeginnerBundle.h"
#include "store/shop/StoreOrder.h"
#include "store/shop/UserProfile.h"
#include "store/shop/look/StoreLook.h"

namespace Store {

using Engine::Templates;

namespace {

void BuildUserProfile(Engine::SceneObject& root) {
  auto& profile = root.Add<UserProfile>();
  // The two lists share no name and together hold the thirteen packs of the full lists in
  // StoreOrderRules. A pack added there belongs to neither group until it is named here.
  profile.lowSpenderProductIds = {"beginner", "mini",   "find",  "extra",
                                  "small",    "medium", "large", "extralarge"};
  profile.highSpenderProductIds = {"pro", "ultra", "legendary", "huge", "mega"};
}

}  // namespace

void RegisterShop() {
  // Gets product ids of every kind; NotePurchase itself picks out the beginner pack.
  LwkMarket::OnGrantedWithoutOffer().Add(&BeginnerBundle::NotePurchase);
  Engine::Records::Register<StoreOrder>();
  Templates::Register("UserProfile", BuildUserProfile);
  Templates::Register("FullScreenStorePanel", Look::BuildFullScreenStore);
  Templates::Register("PurchaseDone", Look::BuildPurchaseDone);
  Templates::Register("StoreLoadingScreen", Look::BuildLoadingScreen);
  Templates::Register("ConsumablesStorePanel", Look::BuildConsumablesStore);
  Templates::Register("NeedMoreCoinsPanel", Look::BuildNeedMoreCoins);
}

}  // namespace Store
