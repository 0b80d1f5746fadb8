/*
 * Keeps the pick-one sale's progress under a save key of its own, adding no fields to the
 * inherited ones.
 */
#pragma once

#include "liveops/ChallengeDataManager.h"

namespace LiveOps {

class PickOneDataManager final : public ChallengeDataManager {
 public:
  static constexpr const char* KEY_FOR_SAVE = "PICK_ONE_SALE_SAVE_KEY";

 protected:
  std::string SaveKey() const override { return KEY_FOR_SAVE; }
  void Describe(SavedFields& fields) override;
};

}  // namespace LiveOps
