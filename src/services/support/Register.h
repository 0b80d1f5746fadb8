#pragma once

namespace Quillon::Support {

void Register();

}  // namespace Quillon::Support
