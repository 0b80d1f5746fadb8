#pragma once

namespace LiveOps {

// What the sales share, and the four of them.
void RegisterSales();

}  // namespace LiveOps
