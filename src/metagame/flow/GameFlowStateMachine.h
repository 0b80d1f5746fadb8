#pragma once

#include <map>
#include <vector>

#include "metagame/flow/GameFlowState.h"

namespace Metagame {

// Says which step of a level may follow which. The data manager owns it; others hear of changes on the event
// hub.
class GameFlowStateMachine {
 public:
  using StatesMap = std::map<GameFlowState, std::vector<GameFlowState>>;

  // The steps of this game's monetization strategy.
  static StatesMap CreateDefaultStatesMap();

  explicit GameFlowStateMachine(StatesMap statesMap);  // begins at home, without telling the hub

  GameFlowState CurrentState() const { return _currentState; }
  // A step that is not allowed is reported, and nothing changes.
  bool TransitionToState(GameFlowState newState);

 private:
  void SetCurrentState(GameFlowState state);

  StatesMap _statesMap;
  GameFlowState _currentState = GameFlowState::None;
};

}  // namespace Metagame
