/*
 * Converts levels to JSON and back. The struct descriptions name the members that take part, the
 * two JsonForm specialisations shorten cells and walls to pairs, and Json does the conversion.
 * Writing takes three steps: the record becomes a JsonValue, members equal to those of a default
 * record are dropped, and Lines lays out the text. The dropping relies on the reader leaving
 * absent members at their defaults.
 */
#include "puzzle/levels/LevelText.h"

#include "engine/storage/Json.h"
#include "puzzle/levels/VocabularyNames.h"

namespace Puzzle {

// A member that isn't listed is not stored: `collectable` belongs to one attempt, and a level's
// `name` comes from its file. Walls aren't described, since they have a JsonForm of their own.
BOOST_DESCRIBE_STRUCT(BaseElementConfiguration, (), (position))
BOOST_DESCRIBE_STRUCT(PieceScrewModel, (), (index, color))
BOOST_DESCRIBE_STRUCT(PieceConfiguration, (BaseElementConfiguration),
                      (shape, color, movementConstraint, rotation, isCarrying, carryingPieceColor,
                       hiddenColorCount, iceCount, lockCount, hasKeyForLock, hasStar, hasScissor,
                       scissorColor, ropes, hasScrew, dymamiteCount, lockedJoinedGroup, hasBlockingLoop,
                       isBlockingLoopOn))
BOOST_DESCRIBE_STRUCT(ExitConfiguration, (BaseElementConfiguration),
                      (colorsList, length, exitType, hasStar, exitHasBlockingLoop, IsBlockingLoopOn, iceCount,
                       lockCount, hasSizeChanger))
BOOST_DESCRIBE_STRUCT(InGameObstacleConfiguration, (BaseElementConfiguration), (color))
BOOST_DESCRIBE_STRUCT(CrateConfiguration, (BaseElementConfiguration), (shape, rotation, blockCount))
BOOST_DESCRIBE_STRUCT(LevelDataScriptable, (),
                      (gridSize, pieces, exits, obstacles, inGameObstacles, crates, totalNumberOfPieces,
                       emptyCellsBlackList))
BOOST_DESCRIBE_STRUCT(LevelInProgression, (), (duration, minDuration, hardnessInt, levelId))

}  // namespace Puzzle

namespace Engine {

template <>
struct JsonForm<Puzzle::Cell> {
  static JsonValue Write(Puzzle::Cell cell, const JsonStyle&) { return JsonValue::List{cell.x, cell.y}; }
  static void Read(const JsonValue& from, Puzzle::Cell& to) {
    if (from.AsList().size() != 2) {
      throw JsonError("a cell is a pair of numbers");
    }
    Json::Fill(to.x, from.AsList()[0]);
    Json::Fill(to.y, from.AsList()[1]);
  }
};

// A wall is written as its bare cell, so a list of walls reads [[0, 1], [0, 2]].
template <>
struct JsonForm<Puzzle::ObstacleConfiguration> {
  static JsonValue Write(const Puzzle::ObstacleConfiguration& wall, const JsonStyle& style) {
    return Json::ToValue(wall.position, style);
  }
  static void Read(const JsonValue& from, Puzzle::ObstacleConfiguration& to) {
    Json::Fill(to.position, from);
  }
};

}  // namespace Engine

namespace Puzzle {
namespace {

using Engine::Json;
using Engine::JsonValue;

// Compares one level deep with a default record: a lockedJoinedGroup of -1 is left out, while 0 is
// written.
template <class T>
JsonValue WithoutDefaults(const T& record) {
  const Engine::JsonStyle style{.enumNames = true};
  const JsonValue defaults = Json::ToValue(T(), style);
  const JsonValue all = Json::ToValue(record, style);
  JsonValue::Object members;
  for (const auto& [name, value] : all.AsObject()) {
    // Find is followed without a null check; this relies on both objects having the same names, as
    // they come from the same type.
    if (value != *defaults.Find(name)) {
      members[name] = value;
    }
  }
  return members;
}

template <class T>
JsonValue WithoutDefaults(const std::vector<T>& records) {
  JsonValue::List items;
  for (const T& record : records) {
    items.push_back(WithoutDefaults(record));
  }
  return items;
}

// A line for each element of the board.
std::string Lines(const JsonValue::Object& object, const std::string& indent) {
  std::string text = "{";
  for (const auto& [name, value] : object) {
    text += (text == "{" ? "\n" : ",\n") + indent + "  \"" + name + "\": ";
    // The first item speaks for the whole list. Lists of pairs, colours or numbers stay on one
    // line.
    const bool isListOfRecords = value.Is<JsonValue::List>() && !value.AsList().empty() &&
                                 value.AsList().front().Is<JsonValue::Object>();
    if (value.Is<JsonValue::Object>()) {
      text += Lines(value.AsObject(), indent + "  ");
    } else if (isListOfRecords) {
      const char* separator = "[\n";
      for (const JsonValue& item : value.AsList()) {
        text += separator + indent + "    " + item.ToText();
        separator = ",\n";
      }
      text += "\n" + indent + "  ]";
    } else {
      text += value.ToText();
    }
  }
  return text + "\n" + indent + "}";
}

}  // namespace

std::string LevelText::Write(const LevelInProgression& entry) {
  JsonValue root = WithoutDefaults(entry);
  // Without a level there is just the entry's own data; LevelsLibrary::Load would refuse such a
  // file.
  if (entry.levelId) {
    const LevelDataScriptable& level = *entry.levelId;
    JsonValue record = WithoutDefaults(level);
    auto shorten = [&record](const char* name, const auto& records) {
      // Replaces the full records by trimmed ones. An empty list was dropped already and must not
      // come back.
      if (!records.empty()) record[name] = WithoutDefaults(records);
    };
    shorten("pieces", level.pieces);
    shorten("exits", level.exits);
    shorten("inGameObstacles", level.inGameObstacles);
    shorten("crates", level.crates);
    // Puts the trimmed level in place of the full one from WithoutDefaults(entry).
    root["levelId"] = record;
  }
  return Lines(root.AsObject(), "") + "\n";
}

LevelInProgression LevelText::Read(std::string_view text) {
  return Json::Read<LevelInProgression>(text);
}

LevelInProgression LevelText::ReadFile(const std::string& path) {
  return Json::FromValue<LevelInProgression>(JsonValue::ReadFile(path));
}

}  // namespace Puzzle
