#pragma once

namespace Screens {

// The panels that deal with lives, and the footer's page of free ones.
void RegisterLives();

}  // namespace Screens
