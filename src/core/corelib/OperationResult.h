/*
 * Pairs a result with whether it was obtained; the default is failure.
 */
#pragma once

namespace Corvanto::Core {

template <class T>
struct OperationResult {
  bool Success = false;
  T Result{};

  static OperationResult FailedOperationResult() { return {}; }
};

}  // namespace Corvanto::Core
