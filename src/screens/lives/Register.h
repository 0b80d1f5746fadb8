#pragma once

namespace Screens {

// The two panels that deal with lives.
void RegisterLives();

}  // namespace Screens
