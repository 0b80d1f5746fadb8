/*
 * Gives board elements their shared data and ties them to the grid. Initialize copies the level
 * record, stores the structure, colours the renderers and then registers the cells; later moves go
 * through UnregisterSelf and then ChangePosition. Registration reads position and structure from
 * the element, so both must be set before it. GridElement adds a game colour on top.
 */
#pragma once

#include <memory>
#include <vector>

#include "engine/objects/Component.h"
#include "puzzle/Utilities.h"
#include "puzzle/grid/GridManager.h"
#include "puzzle/grid/IElementBase.h"

namespace RUV::Core::Grid {

// What every board element is: cells on the grid, a level record, and renderers to colour.
template <class T>
class GridElementBase : public Engine::Component, public IElementBase {
 public:
  std::vector<Ref<Engine::PictureRenderer>> MeshRenderers;  // empty: all below `modelsParent`
  Ref<Engine::SceneObject> modelsParent;

  const std::vector<Ref<Engine::PictureRenderer>>& GetMeshRenderers() const final { return MeshRenderers; }
  Cell GridPosition() const final { return _gridPosition; }
  const CellList& Structure() const final { return _structure; }
  const CellRect& PieceStructureRect() const { return _pieceStructureRect; }
  Vector3 GridOrigin() const { return _gridOrigin; }
  // Valid only after Initialize.
  const T& Configuration() const { return *_configuration; }

  void OnCreate() override {
    // Must happen before Initialize, which colours the renderers collected here.
    if (MeshRenderers.empty() && modelsParent) {
      MeshRenderers = Utilities::GetRenderersBelow(*modelsParent);
    }
  }

  virtual void ChangePrimaryMeshRendererColor(Engine::Color color, int textureIndex) {
    Utilities::ChangeMeshRendererColorAndTexture(color, textureIndex, MeshRenderers);
  }
  virtual GridObjectType GetGridObjectType() const = 0;
  virtual void RegisterSelf() { gridManager->RegisterElement(*this, GetGridObjectType(), _configuration); }
  virtual void UnregisterSelf() { gridManager->UnregisterElement(*this); }

 protected:
  void Initialize(const T& elementConfig, std::shared_ptr<GridManager> manager, Vector3 origin,
                  CellList structure, Engine::Color elementColor) {
    // A copy shared with the grid's cells, which may keep it after the element is gone.
    _configuration = std::make_shared<T>(elementConfig);
    gridManager = std::move(manager);
    _gridOrigin = origin;
    _structure = std::move(structure);
    _pieceStructureRect = Utilities::GetStructureRect(_structure);
    // An override sees the record and the structure here, but not yet the grid position.
    ChangePrimaryMeshRendererColor(elementColor, 0);
    _gridPosition = elementConfig.position;
    RegisterSelf();
  }
  // Doesn't clear the old cells: a moving element unregisters first.
  void ChangePosition(Cell position) {
    // Unregistering works from the current position, so doing it after this would clear the new
    // cells and leave the old ones. The position in the record stays as it was.
    _gridPosition = position;
    RegisterSelf();
  }

  std::shared_ptr<T> _configuration;
  std::shared_ptr<GridManager> gridManager;

 private:
  Vector3 _gridOrigin;
  CellList _structure;
  Cell _gridPosition;
  CellRect _pieceStructureRect;
};

// An element with a colour of the game. Its cells are registered before it has that colour.
template <class T>
class GridElement : public GridElementBase<T> {
 public:
  Puzzle::ElementColor ElementColor() const { return _elementColor; }

 protected:
  void Initialize(const T& elementConfig, std::shared_ptr<GridManager> manager, Vector3 origin,
                  Puzzle::ElementColor elementColor, CellList structure) {
    // Virtual methods called in here still get the default from ElementColor().
    GridElementBase<T>::Initialize(elementConfig, std::move(manager), origin, std::move(structure),
                                   Utilities::GetGridElementColor(elementColor, 1));
    _elementColor = elementColor;
  }

  Puzzle::ElementColor _elementColor{};
};

}  // namespace RUV::Core::Grid
