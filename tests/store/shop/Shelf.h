/*
 * Finds the open store of the wanted kind and buys from it by a pack's name.
 */
#pragma once

#include <stdexcept>

#include "engine/objects/Scenes.h"
#include "store/shop/StoreItem.h"
#include "store/shop/StorePopup.h"
#include "support/WholeGame.h"

// Of the store that was opened last: the compact one, or the other.
inline Store::StorePopup& OpenStore(bool compact = false) {
  for (auto* store : Engine::Scenes::FindAll<Store::StorePopup>()) {
    // Only the compact store has a More button, which tells the two apart.
    if (bool(store->moreButton) == compact) return *store;
  }
  throw std::runtime_error("That store is not open.");
}

inline void TapPrice(WholeGame& game, const std::string& pack, bool compact = false) {
  game.Play(0.7);
  const Store::StorePopup& store = OpenStore(compact);
  for (auto* card : store.Object().GetAllInChildren<Store::StoreItem>()) {
    // A card further down can't be tapped until it is scrolled into view.
    if (card->Name() == pack) store.scrollRect->ScrollTo(card->Need<Engine::Rectangle>());
  }
  game.Tap(pack + "/Price");
}
