/*
 * Plain records for a level of the second format, from SlideLevelData down to the states of a
 * shape, each described field by field so that it can be filled by name.
 */
#pragma once

#include <string>
#include <vector>

#include "engine/base/Describe.h"

// A level in the second format, as its JSON has it. SlideCodes.h says what its codes mean.
namespace RUV::Competitor::Slide {

struct ShapeState {
  int RequireNumber = 0, State = 0, ColorType = 0;
};
BOOST_DESCRIBE_STRUCT(ShapeState, (), (RequireNumber, State, ColorType))

struct PlacedShape {
  std::string shapeName;
  // Width and height are needed beside variantType, because MigrateSlidePieceShape tells the bars
  // apart by the longer side.
  int posX = 0, posY = 0, width = 0, height = 0;
  // The colour is a name here but a number in ShapeState, and SlideCodes.h has a function for each
  // kind.
  std::string objectType, colorType;
  int variantType = 0;
  std::vector<bool> flatGridPattern;
  int direction = 0;
  std::string iType;
  std::vector<std::string> state;
  std::string texturePath;
  std::vector<ShapeState> parsedStates;
};
BOOST_DESCRIBE_STRUCT(PlacedShape, (),
                      (shapeName, posX, posY, width, height, objectType, colorType, variantType,
                       flatGridPattern, direction, iType, state, texturePath, parsedStates))

struct SlideLevelData {
  std::string levelName;
  int gridWidth = 0, gridHeight = 0, timePlay = 0, levelType = 0;
  std::vector<bool> gridState;
  std::vector<PlacedShape> placedShapes;
};
BOOST_DESCRIBE_STRUCT(SlideLevelData, (),
                      (levelName, gridWidth, gridHeight, timePlay, levelType, gridState, placedShapes))

using SlideLevelJson = SlideLevelData;

}  // namespace RUV::Competitor::Slide
