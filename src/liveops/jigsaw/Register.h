#pragma once

namespace LiveOps {

void RegisterJigsaw();

}  // namespace LiveOps
