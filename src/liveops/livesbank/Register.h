#pragma once

namespace LiveOps {

// The footer's page of free lives.
void RegisterLivesBank();

}  // namespace LiveOps
