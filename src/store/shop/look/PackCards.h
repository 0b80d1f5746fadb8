#pragma once

namespace Store {
class StorePopup;
}

namespace Store::Look {

// A card for everything that the store can sell, on its shelf. What they hold comes from the catalogue.
void AddPackCards(StorePopup& store);

}  // namespace Store::Look
