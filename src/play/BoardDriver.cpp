#include "play/BoardDriver.h"

#include <fmt/format.h>

#include "engine/base/Log.h"
#include "engine/draw/PictureRenderer.h"
#include "engine/draw/Screen.h"
#include "framework/Debug.h"
#include "play/CameraLevelFitter.h"
#include "play/GameplayBounds.h"
#include "puzzle/Utilities.h"
#include "puzzle/grid/IElementBase.h"
#include "puzzle/levels/LevelsLibrary.h"

namespace Play {

using RUV::Core::Utilities;

void BoardDriver::OnCreate() {
  Engine::Screen::Resized().Add(this, &BoardDriver::FitAgain);
}

// A banner that comes or goes moves the lower bar.
void BoardDriver::LateUpdate() {
  const float bottom = gameplayBounds->bottomBound->Object().Position().y;
  if (std::exchange(_lastBottom, bottom) != bottom) FitAgain();
}

void BoardDriver::FitAgain() {
  if (!levelController->GetPieces().empty()) AdjustCameraToFitGrid(*levelController->LevelRecord());
}

const Puzzle::LevelsLibrary& BoardDriver::Library() const {
  return Puzzle::LevelsLibrary::BuiltIn();
}

void BoardDriver::PutOnBoard(int level, bool invertX, bool invertY, int colorSeed) {
  levelController->ResetLevel(false);
  const Puzzle::LevelInProgression& entry = Library().GetLevel(level - 1);
  auto clone = std::make_shared<Puzzle::LevelDataScriptable>();
  try {
    Utilities::CreateLevelVariant(*entry.levelId, *clone, invertX, invertY, colorSeed);
  } catch (const std::exception&) {
    const std::string text = fmt::format("Trying to create variant for level {},gli: {}.Invert: [{}{}]",
                                         entry.name, level, invertX ? "X" : "", invertY ? "Y" : "");
    Framework::Debug::LogHandledException({std::current_exception(), text});
    Utilities::CreateLevelVariant(*entry.levelId, *clone, false, false, -1);
  }
  Engine::Log::Info(fmt::format("Loading level {}: {}", level, entry.name));
  levelController->LoadLevel(clone, {}, *myCamera, PieceMoveSpeed, level, theme);
  AdjustCameraToFitGrid(*clone);
  levelController->TutorialsFinished();
}

void BoardDriver::AdjustCameraToFitGrid(const Puzzle::LevelDataScriptable& levelDataScriptable) {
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
