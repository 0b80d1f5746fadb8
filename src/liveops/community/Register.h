#pragma once

namespace LiveOps {

// The footer's community page and the simulation behind it.
void RegisterCommunity();

}  // namespace LiveOps
