#pragma once

namespace LiveOps {

void RegisterRiver();

}  // namespace LiveOps
