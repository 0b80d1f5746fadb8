/*
 * Decides whether the local or the remote record survives a merge, and tells the caller through a
 * flag whether to adopt it. One side is taken whole; nothing is combined by key.
 */
#pragma once

#include "cloudsave/record/CloudDataDictionary.h"

namespace Brisoka::CloudData {

struct Resolution {
  CloudDataDictionary result;
  bool dataHasChanged = false;  // the result is not the local record, and is to be adopted
};

class IConflictResolutionStrategy {
 public:
  virtual ~IConflictResolutionStrategy() = default;

  virtual Resolution Resolve(const CloudDataDictionary& local, const CloudDataDictionary& remote) const = 0;
};

class TakeLatestModifiedConflictResolutionStrategy final : public IConflictResolutionStrategy {
 public:
  Resolution Resolve(const CloudDataDictionary& local, const CloudDataDictionary& remote) const override {
    // On a tie the remote wins: 500 against 500 adopts it.
    const bool remoteWins = remote.LastModified() >= local.LastModified();
    return {remoteWins ? remote : local, remoteWins};
  }
};

}  // namespace Brisoka::CloudData
