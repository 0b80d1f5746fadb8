#pragma once

namespace LiveOps {

void RegisterWheel();

}  // namespace LiveOps
