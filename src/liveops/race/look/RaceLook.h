#pragma once

#include "kit/Kit.h"

namespace LiveOps {
class CarRaceMachine;
class RaceCar;
}  // namespace LiveOps

namespace LiveOps::Look {

void BuildCarRaceController(Engine::SceneObject& root);
void BuildCarRaceButton(Engine::SceneObject& root);
void BuildCarRaceFooter(Engine::SceneObject& root);
void BuildCarRacePage(Engine::SceneObject& root);

// By the middle's place in the drawing of the track, whose y runs down.
inline Engine::Place OnRaceStage(Engine::Vector2 size, float x, float y) {
  return Engine::Place::Center(size, {x - 540, 960 - y});
}

// The car of a lane, from 0. It stands on the middle of its parent.
RaceCar& AddRaceCar(Kit::Parent parent, int lane);
// The desert, the lanes and the winner's banner, in a parent of 1080 x 1920.
void AddRaceBoard(Kit::Parent parent, CarRaceMachine& machine);

}  // namespace LiveOps::Look
