/*
 * Gives a test an inventory that can be dropped and built anew while the stage goes on, so that
 * what was saved can be told from what was only held in memory.
 */
#pragma once

#include <memory>

#include "engine/storage/Preferences.h"
#include "engine/storage/Profile.h"
#include "metagame/config/GameConfiguration.h"
#include "metagame/inventory/InventoryManager.h"
#include "metagame/rewards/RewardViewDatabase.h"
#include "support/OwnValues.h"
#include "support/Stage.h"

// A small stage with the game's own items.
class EconomyStage : public Stage {
 public:
  explicit EconomyStage(Engine::RunOptions options = {})
      : Stage(Engine::Profile({OwnValues()}).Over(std::move(options))) {
    Metagame::GameConfiguration::Get().RewardsViewDatabase->Init();
    Reload();
  }

  // As a new start does: from what is saved.
  void Reload() {
    const auto& game = Metagame::GameConfiguration::Get();
    // The new manager is built before the old one is destroyed, so for a moment both exist.
    inventory =
        std::make_unique<Metagame::InventoryManager>(*game.InventoryDatabase, *game.RewardsViewDatabase);
  }
  void PassMinutes(double minutes) { PassTime(minutes * 60); }

  std::unique_ptr<Metagame::InventoryManager> inventory;
};
