/*
 * Fits the camera anew when the screen is resized or the lower bar moves. Both ways lead through
 * FitAgain to AdjustCameraToFitGrid, which gathers a box around the visible meshes and leaves the
 * placing to CameraLevelFitter.
 */
#include "play/BoardDriver.h"

#include "engine/draw/PictureRenderer.h"
#include "engine/draw/Screen.h"
#include "play/CameraLevelFitter.h"
#include "play/GameplayBounds.h"
#include "puzzle/grid/IElementBase.h"

namespace Play {

void BoardDriver::OnCreate() {
  Engine::Screen::Resized().Add(this, &BoardDriver::FitAgain);
}

// A banner that comes or goes moves the lower bar.
void BoardDriver::LateUpdate() {
  const float bottom = gameplayBounds->bottomBound->Object().Position().y;
  if (std::exchange(_lastBottom, bottom) != bottom) FitAgain();
}

void BoardDriver::FitAgain() {
  // A board without pieces is passed over before its record is dereferenced.
  if (!levelController->GetPieces().empty()) AdjustCameraToFitGrid(*levelController->LevelRecord());
}

void BoardDriver::AdjustCameraToFitGrid(const Puzzle::LevelDataScriptable& levelDataScriptable) {
  // Rows run downwards, so y is negative: a grid of 6 by 8 has its centre at (3, -4). The box
  // starts as this point and therefore stays valid even if no mesh is visible.
  const Engine::Vector3 center{static_cast<float>(levelDataScriptable.gridSize.x) / 2,
                               -static_cast<float>(levelDataScriptable.gridSize.y) / 2};
  Engine::Bounds bounds{center, center};
  for (const auto& element : levelController->LevelBounds()) {
    for (const auto& renderer : element->GetMeshRenderers()) {
      if (!renderer || !renderer->Object().IsActive()) continue;
      if (auto box = renderer->WorldBounds()) bounds.Include(*box);
    }
  }
  CameraLevelFitter::MoveCameraToLevel(*myCamera, bounds, gameplayBounds->GetCustomGameplayAspectRatio(), 0,
                                       &gameplayBounds->centerRect->Object());
}

}  // namespace Play
