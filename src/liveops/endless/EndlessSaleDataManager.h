/*
 * Declares the saved record of the endless sale.
 */
#pragma once

#include "liveops/ChallengeDataManager.h"

namespace LiveOps {

class EndlessSaleDataManager final : public ChallengeDataManager {
 public:
  static constexpr const char* KEY_FOR_SAVE = "ENDLESS_SALE_SAVE_KEY";

  // Also serves as the index of the next offer, and returns to 0 after the last one.
  int GetPiecesClaimed() const { return _piecesClaimed; }  // in this round of the chain
  void SetPiecesClaimed(int pieces) { Set(_piecesClaimed, pieces); }

 protected:
  std::string SaveKey() const override { return KEY_FOR_SAVE; }
  void Describe(SavedFields& fields) override;

 private:
  int _piecesClaimed = 0;
};

}  // namespace LiveOps
