#pragma once

#include "engine/base/Callback.h"
#include "engine/base/Math.h"
#include "engine/objects/Ref.h"
#include "puzzle/levels/ElementRecords.h"

namespace Engine {
class Camera;
class PictureRenderer;
class SceneObject;
class WorldLabel;
struct Material;
}  // namespace Engine

// Designer assets of the board's look.
namespace Puzzle {
class ExitLibrary;
class PieceLibrary;
class ScrewSpriteLibrary;
struct VnqPiecesPalette;
struct VNTheme;
}  // namespace Puzzle

// What the board's classes name plainly, and the classes that their headers only mention.
namespace RUV::Core {

using namespace Puzzle;
using Engine::Callback;
using Engine::CallbackList;
using Engine::Ref;
using Engine::Vector2;
using Engine::Vector3;

class ILevelController;
class LevelController;

namespace Grid {
class GridManager;
struct GridCell;
class IElementBase;
}  // namespace Grid

namespace GridElements {
class Piece;
class Exit;
class Crate;
class InGameObstacle;
class SuperObstacle;

namespace States {
class IPieceState;
}
}  // namespace GridElements

namespace Movement {
class IMovementController;
class PieceInputManager;
class PieceMovement;
}  // namespace Movement

}  // namespace RUV::Core
