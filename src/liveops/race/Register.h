#pragma once

namespace LiveOps {

void RegisterRace();

}  // namespace LiveOps
