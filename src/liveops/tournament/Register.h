#pragma once

namespace LiveOps {

void RegisterTournament();

}  // namespace LiveOps
