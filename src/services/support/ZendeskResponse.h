#pragma once

#include <optional>
#include <string>

#include "engine/base/Callback.h"

namespace Quillon::Support {

// A result, or why there is none.
template <class T>
struct ZendeskResponse {
  std::optional<T> result;
  std::string error;
  int errorCode = 0;

  bool IsError() const { return !result; }
};

template <class T>
using ZendeskCallback = Engine::Callback<const ZendeskResponse<T>&>;

}  // namespace Quillon::Support
