#pragma once

namespace LiveOps {

void RegisterRenovation();

}  // namespace LiveOps
