#pragma once

namespace LiveOps {

void RegisterDailyReward();

}  // namespace LiveOps
