#pragma once

#include "engine/flow/Task.h"
#include "engine/flow/Waits.h"
#include "engine/storage/Records.h"

// Include this in source files only.

namespace Engine {

// Whatever a record can name, by that key and on a later frame. Fails when the key leads nowhere.
//   Image icon = co_await LoadLater<Image>("icons/coin");
//   Record<Theme> theme = co_await LoadLater<Record<Theme>>("Winter");
template <class T>
Task<T> LoadLater(std::string key, CancellationToken token = {}) {
  co_await NextFrame(token);
  co_return Json::FromValue<T>(JsonValue(key));
}

}  // namespace Engine
