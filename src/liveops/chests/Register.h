#pragma once

namespace LiveOps {

void RegisterChests();

}  // namespace LiveOps
