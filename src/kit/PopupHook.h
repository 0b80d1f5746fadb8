#pragma once

#include "engine/base/Callback.h"

namespace Kit {

struct Popup;

// For what a higher floor adds to every popup. Raised while its template is built.
Engine::CallbackList<const Popup&>& OnPopupMade();

}  // namespace Kit
