/*
 * Gives tests a whole game whose level is already open, with short ways to the inventory, the
 * clock and the board. The helpers look things up anew at each call, so they follow the game when
 * it changes level.
 */
#pragma once

#include "engine/draw/Camera.h"
#include "metagame/DataManager.h"
#include "metagame/level/LevelRuntimeData.h"
#include "puzzle/LevelController.h"
#include "puzzle/elements/Piece.h"
#include "support/WholeGame.h"

// The whole game with a level open.
struct OpenLevelGame : WholeGame {
  explicit OpenLevelGame(Setup how) : WholeGame(std::move(how)) {
    if (!Data().LevelIsActive()) OpenLevel();
    Play(0.6);
  }

  static Metagame::DataManager& Data() { return *Metagame::DataManager::Get(); }
  static int Owns(const char* key) { return Data().GetInventoryAmountOf(key); }
  static float TimeLeft() { return Data().CurrentLevelRuntimeData()->TimeRemaining(); }
  RUV::Core::LevelController& Board() { return Find<RUV::Core::LevelController>(); }
  int Pieces() { return static_cast<int>(Board().GetPieces().size()); }

  // Measures by playing 0.3 seconds, so each call costs level time; take exact readings of
  // TimeLeft() before it.
  bool ClockRuns() {
    const float before = TimeLeft();
    Play(0.3);
    return TimeLeft() < before;
  }
  void TapPiece() {
    // Half a unit right and down from the piece's position lies inside it, not on its corner.
    // Throws if the board is empty.
    const Engine::Vector3 corner = Board().GetPieces().at(0)->Object().Position();
    finger.Tap(Engine::Camera::Main()->WorldToScreen(corner + Engine::Vector3{0.5f, -0.5f}).XY());
    Play(1);
  }
};
