#pragma once

#include "kit/Basics.h"

namespace Store {
class StorePopup;
}

namespace Store::Look {

// The bare list for a popup, with a button to the whole store.
StorePopup& AddCompactStore(Kit::Parent parent, const Kit::Place& place);
// The market stall with the list below it, as large as the screen; the bars are the caller's.
StorePopup& AddStall(Kit::Parent parent, float signBelowTop, float footerHeight);

void BuildFullScreenStore(Engine::SceneObject& root);

}  // namespace Store::Look
