/*
 * Builds a collectable kind in memory and wraps it with an amount.
 */
#pragma once

#include "metagame/collectables/CollectableData.h"

// Tokens of a kind that is made up for one test.
inline std::shared_ptr<Metagame::CollectableData> Tokens(std::string name, int amount,
                                                         Engine::Image gameplayIcon,
                                                         Engine::Image icon = {}) {
  // Each call makes a new kind, so two calls with the same name don't share one.
  auto kind = std::make_shared<Metagame::Collectable>();
  kind->recordName = std::move(name);
  kind->gameplayIcon = std::move(gameplayIcon);
  // The list has one entry even when no icon is passed: a default image.
  kind->iconVariations = {std::move(icon)};
  return std::make_shared<Metagame::CollectableData>(Metagame::CollectableGameplayData{kind, amount});
}
