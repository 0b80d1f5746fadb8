/*
 * Keeps the current step of a level and lets it move only along a table of allowed steps. A
 * request is logged and looked up under the current state. If it is allowed, the new state is
 * stored, copied to a Firebase custom key and then announced through LoomwickEventsManager; if
 * not, it is reported as a handled exception and the caller gets false.
 */
#include "metagame/flow/GameFlowStateMachine.h"

#include <fmt/format.h>
#include <fmt/ranges.h>

#include <algorithm>

#include "analytics/events/FirebaseCustomKeys.h"
#include "engine/base/EnumName.h"
#include "engine/values/Format.h"
#include "framework/Debug.h"
#include "metagame/config/GameConfiguration.h"
#include "metagame/events/LoomwickEventsManager.h"

namespace Metagame {

using Engine::EnumName;
using Quillon::Debug;

GameFlowStateMachine::StatesMap GameFlowStateMachine::CreateDefaultStatesMap() {
  using enum GameFlowState;
  // Each entry lists the states that may come next. A revived loss, for example, runs LevelLost,
  // LevelVisuallyCompleted, Revive, LevelTimerRunning. No state lists itself, so asking for the
  // current state again is refused.
  StatesMap map = {
      {Home, {LevelOpened}},
      {LevelOpened, {LevelTimerRunning, LevelTimerPaused}},
      {LevelTimerRunning, {LevelTimerPaused, LevelLost, LevelWon, LevelRestart}},
      {LevelTimerPaused, {LevelTimerRunning, LevelAbandoned, LevelRestart}},
      {LevelWon, {LevelVisuallyCompleted}},
      {LevelLost, {LevelVisuallyCompleted}},
      {LevelAbandoned, {LevelOpened, Home}},
      {Revive, {LevelTimerRunning, LevelWon}},
      {LevelVisuallyCompleted, {Home, Results, LevelAbandoned, Revive}},
      {Results, {Home, LevelOpened}},
      {LevelRestart, {LevelTimerRunning, LevelOpened}},
  };
  // Where no life is at stake the revive offer can replay the level.
  if (GameConfiguration::Get().MonetizationStrategy == MonetizationStrategy::AD) {
    // Under other strategies LevelVisuallyCompleted reaches LevelOpened only through another
    // state, such as Results.
    map[LevelVisuallyCompleted].push_back(LevelOpened);
  }
  return map;
}

GameFlowStateMachine::GameFlowStateMachine(StatesMap statesMap) : _statesMap(std::move(statesMap)) {
  SetCurrentState(GameFlowState::Home);
}

bool GameFlowStateMachine::TransitionToState(GameFlowState newState) {
  const std::string request = Engine::Text::Format("Transition requested from {0} to {1}",
                                                   EnumName(_currentState), EnumName(newState));
  Debug::Log(request);
  // A state without an entry gets an empty list here, so every step out of it is refused.
  if (std::ranges::count(_statesMap[_currentState], newState) == 0) {
    const Engine::InvalidOperationError error(
        fmt::format("{} which is not allowed {}", request, fmt::join(Debug::CallStack(), "\n")));
    Debug::LogHandledException(Quillon::HandledException(std::make_exception_ptr(error), this, ""));
    return false;
  }
  SetCurrentState(newState);
  // Comes after the state is stored, so that a listener that asks for CurrentState sees the new
  // one.
  LoomwickEventsManager::Get()->OnGameFlowChanged(newState);
  return true;
}

void GameFlowStateMachine::SetCurrentState(GameFlowState state) {
  _currentState = state;
  Analytics::FirebaseCustomKeys::SetLwkStateValue(EnumName(state));
}

}  // namespace Metagame
