#pragma once

#include "engine/ui/Picture.h"

// How a button of the home screen says that it is not unlocked yet.
namespace Screens::LockHint {

void Tint(Engine::Picture& icon, bool unlocked);
void Show(Engine::SceneObject& bubble);  // pops up for a second

}  // namespace Screens::LockHint
