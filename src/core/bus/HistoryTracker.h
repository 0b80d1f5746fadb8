#pragma once

#include "core/bus/IHistoryTracker.h"

namespace QuillonCore {

// Keeps every message for the rest of the run.
template <class TService>
class HistoryTracker final : public IHistoryTracker<TService> {
 public:
  using History = typename IHistoryTracker<TService>::History;

  const History& GetCompleteHistory() const override { return _history; }
  void EraseData() override { _history.Clear(); }

 private:
  History* WritableHistory() override { return &_history; }

  History _history;
};

}  // namespace QuillonCore
