#pragma once

namespace LiveOps {

void RegisterGems();

}  // namespace LiveOps
