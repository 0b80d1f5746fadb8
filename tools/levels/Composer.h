#pragma once

#include <functional>
#include <optional>
#include <vector>

#include "Outline.h"
#include "Recipe.h"
#include "puzzle/levels/LevelDataScriptable.h"

namespace LevelTools {

// Composes boards after a recipe: a tray with a form, pieces packed in a mirrored or turned order, exits all
// around. Nobody has tried yet whether they can be won.
class Composer {
 public:
  Composer(const Recipe& recipe, std::uint64_t seed) : _recipe(recipe), _dice(seed) {}

  // None when this attempt didn't work out.
  std::optional<Puzzle::LevelDataScriptable> Compose();

 private:
  using Piece = Puzzle::PieceConfiguration;

  bool IsFree(const Puzzle::CellList& cells) const;
  bool IsWall(Puzzle::Cell cell) const;
  void Take(const Puzzle::CellList& cells);
  int CountNeighbours(const Puzzle::CellList& cells) const;
  void DrawOutline();
  bool FloorIsWhole() const;
  void DrawGates();
  bool PlaceCrate();
  void PlacePieces();
  bool PlaceBestOf(int tries);
  void AddPiece(const Piece& piece, int pair);
  void ColorPieces();
  bool Equip(Mechanic mechanic);
  bool EquipPair(const std::function<void(Piece&)>& change, const std::function<bool(const Piece&)>& suits);
  bool EquipPairs(int count, const std::function<void(Piece&)>& change,
                  const std::function<bool(const Piece&)>& suits);
  void BindToAxis(Piece& piece);
  void LoadWithPiece(Piece& piece);
  bool AddLock(int keys);
  bool AddScrews(int drivers);
  std::vector<std::size_t> PlainPieces();
  bool GatesMatter() const;
  bool PlaceExits();
  bool FitsRing(const Puzzle::ExitConfiguration& exit) const;
  int ValueOf(const Puzzle::ExitConfiguration& exit, const std::vector<Piece>& users) const;
  bool PlaceExit(const std::vector<Puzzle::ElementColor>& colors, bool hasStar);
  bool IsConnected(Puzzle::Cell from, Puzzle::Cell to, Puzzle::ElementColor color) const;
  bool Reaches(const Puzzle::ExitConfiguration& exit, const Piece& piece, Puzzle::ElementColor color) const;
  bool EquipExits(Mechanic mechanic);

  bool Wants(Mechanic mechanic) const;

  const Recipe& _recipe;
  Dice _dice;
  Symmetry _symmetry{};
  Puzzle::LevelDataScriptable _level;
  std::vector<char> _taken;  // by walls, pieces, gates and crates
  std::vector<int> _pairs;   // of the pieces: equal numbers belong together
  std::vector<Puzzle::ElementColor> _colors;
  std::vector<char> _ring;  // exits
};

}  // namespace LevelTools
