#pragma once

namespace LiveOps {

void RegisterMonthlyPass();

}  // namespace LiveOps
