#pragma once

namespace LiveOps {

// What the events share, and each of them.
void Register();

}  // namespace LiveOps
