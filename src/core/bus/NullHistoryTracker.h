#pragma once

#include "core/bus/IHistoryTracker.h"

namespace QuillonCore {

// The history of a bus that keeps none.
template <class TService>
class NullHistoryTracker final : public IHistoryTracker<TService> {
 public:
  using History = typename IHistoryTracker<TService>::History;

  const History& GetCompleteHistory() const override {
    static const History none;
    return none;
  }
  void EraseData() override {}

 private:
  History* WritableHistory() override { return nullptr; }
};

}  // namespace QuillonCore
