#pragma once

namespace LiveOps {

void RegisterWeekly();

}  // namespace LiveOps
