/*
 * Brings a row of the settings list into view by its object's name, and can tap it there.
 */
#pragma once

#include "engine/ui/ScrollView.h"
#include "support/WholeGame.h"

// At home it opens the settings first.
inline void ScrollInSettings(WholeGame& game, const std::string& row) {
  // The close button can be tapped only while the settings are open.
  if (!game.finger.CanTap("CloseSettings")) game.Tap("SettingsButton");
  game.Play(1);
  auto& list = *game.Find("SettingsModal").GetInChildren<Engine::ScrollView>();
  list.ScrollTo(list.content->Object().Find(row)->Need<Engine::Rectangle>());
}
inline void TapInSettings(WholeGame& game, const std::string& row) {
  ScrollInSettings(game, row);
  game.Tap(row);
}
