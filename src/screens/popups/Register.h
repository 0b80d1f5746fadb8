#pragma once

namespace Screens {

// What lies over the home and the results screen: flights, chests, messages and the tutorial's presenters.
void RegisterPopups();

}  // namespace Screens
