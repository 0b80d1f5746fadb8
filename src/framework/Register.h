#pragma once

namespace Quillon {

// The records that the modules read.
void Register();

}  // namespace Quillon
