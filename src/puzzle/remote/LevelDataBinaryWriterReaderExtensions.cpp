#include "puzzle/remote/LevelDataBinaryWriterReaderExtensions.h"

#include <type_traits>

#include "engine/base/Errors.h"

namespace Puzzle {
namespace {

// The fields in their stored order, for reading and writing alike. `Size` is the fewest bytes that an item
// takes.
//
// Players' games read these bytes, so no field may move, change its size or go, and no item may grow. What is
// new follows all of LevelDataScriptable, as a list of its own: written when it holds something, and read
// when bytes are left. Games that don't know it pass over it and play the level without; a level that needs
// it may only be served to those that do.
template <class T>
struct Stored;

template <>
struct Stored<ElementColor> {
  static constexpr std::size_t Size = 4;
};

template <>
struct Stored<Cell> {
  static constexpr std::size_t Size = 8;
  static void Visit(auto& visit, auto& cell) { visit(cell.x, cell.y); }
};

template <>
struct Stored<PieceScrewModel> {
  static constexpr std::size_t Size = 8;
  static void Visit(auto& visit, auto& screw) { visit(screw.index, screw.color); }
};

template <>
struct Stored<PieceConfiguration> {
  static constexpr std::size_t Size = 63;
  static void Visit(auto& visit, auto& piece) {
    visit(piece.position, piece.shape, piece.color, piece.movementConstraint, piece.rotation,
          piece.isCarrying, piece.carryingPieceColor, piece.hiddenColorCount, piece.iceCount, piece.lockCount,
          piece.hasKeyForLock, piece.hasStar, piece.hasScissor, piece.scissorColor, piece.ropes,
          piece.hasScrew, piece.dymamiteCount, piece.lockedJoinedGroup, piece.hasBlockingLoop,
          piece.isBlockingLoopOn);
  }
};

template <>
struct Stored<ExitConfiguration> {
  static constexpr std::size_t Size = 32;
  static void Visit(auto& visit, auto& exit) {
    visit(exit.position, exit.colorsList, exit.length, exit.exitType, exit.hasStar, exit.exitHasBlockingLoop,
          exit.IsBlockingLoopOn, exit.iceCount, exit.lockCount, exit.hasSizeChanger);
  }
};

template <>
struct Stored<ObstacleConfiguration> {
  static constexpr std::size_t Size = 8;
  static void Visit(auto& visit, auto& wall) { visit(wall.position); }
};

template <>
struct Stored<InGameObstacleConfiguration> {
  static constexpr std::size_t Size = 12;
  static void Visit(auto& visit, auto& gate) { visit(gate.position, gate.color); }
};

template <>
struct Stored<CrateConfiguration> {
  static constexpr std::size_t Size = 20;
  static void Visit(auto& visit, auto& crate) {
    visit(crate.position, crate.shape, crate.rotation, crate.blockCount);
  }
};

template <>
struct Stored<LevelDataScriptable> {
  static void Visit(auto& visit, auto& level) {
    visit(level.gridSize, level.pieces, level.exits, level.obstacles, level.inGameObstacles, level.crates,
          level.emptyCellsBlackList);
  }
};

struct WriteFields {
  RuvLevelBinaryWriter& writer;

  template <class... T>
  void operator()(const T&... fields) {
    (Write(fields), ...);
  }

 private:
  template <class T>
  void Write(const T& field) {
    if constexpr (std::is_same_v<T, bool> || std::is_same_v<T, int>) {
      writer.Write(field);
    } else if constexpr (std::is_enum_v<T>) {
      writer.Write(static_cast<std::int32_t>(field));
    } else {
      Stored<T>::Visit(*this, field);
    }
  }
  template <class T>
  void Write(const std::vector<T>& list) {
    writer.Write(static_cast<std::int32_t>(list.size()));
    for (const T& item : list) {
      Write(item);
    }
  }
};

struct ReadFields {
  RuvLevelBinaryReader& reader;

  template <class... T>
  void operator()(T&... fields) {
    (Read(fields), ...);
  }

 private:
  template <class T>
  void Read(T& field) {
    if constexpr (std::is_same_v<T, bool>) {
      field = reader.ReadBool();
    } else if constexpr (std::is_same_v<T, int> || std::is_enum_v<T>) {
      field = static_cast<T>(reader.ReadInt());
    } else {
      Stored<T>::Visit(*this, field);
    }
  }
  template <class T>
  void Read(std::vector<T>& list) {
    const std::int32_t count = reader.ReadInt();
    if (count < 0 || static_cast<std::size_t>(count) > reader.BytesLeft() / Stored<T>::Size) {
      throw Engine::FormatError("A list of the level promises " + std::to_string(count) +
                                " items, more than its bytes can hold.");
    }
    list.resize(static_cast<std::size_t>(count));
    for (T& item : list) {
      Read(item);
    }
  }
};

}  // namespace

void LevelDataBinaryWriterReaderExtensions::WriteLevel(RuvLevelBinaryWriter& writer,
                                                       const LevelDataScriptable& level) {
  WriteFields visit{writer};
  visit(level);
}

std::shared_ptr<LevelDataScriptable> LevelDataBinaryWriterReaderExtensions::ReadLevel(
    RuvLevelBinaryReader& reader, std::shared_ptr<LevelDataScriptable> levelDataToOverride) {
  LevelDataScriptable level;
  ReadFields visit{reader};
  visit(level);
  if (!levelDataToOverride) {
    return std::make_shared<LevelDataScriptable>(std::move(level));
  }
  level.totalNumberOfPieces = levelDataToOverride->totalNumberOfPieces;
  *levelDataToOverride = std::move(level);
  return levelDataToOverride;
}

}  // namespace Puzzle
