#pragma once

namespace Store {

// The store's screens.
void RegisterShop();

}  // namespace Store
