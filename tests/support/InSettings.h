#pragma once

#include "engine/ui/ScrollView.h"
#include "support/WholeGame.h"

// Taps a row of the settings; at home it opens them first.
inline void TapInSettings(WholeGame& game, const std::string& row) {
  if (!game.finger.CanTap("CloseSettings")) game.Tap("SettingsButton");
  game.Play(1);
  auto& list = *game.Find("SettingsModal").GetInChildren<Engine::ScrollView>();
  list.ScrollTo(list.content->Object().Find(row)->Need<Engine::Rectangle>());
  game.Tap(row);
}
