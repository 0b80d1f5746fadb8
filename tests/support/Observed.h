#pragma once

#include <string>

#include "metagame/flow/GameFlowState.h"

class WholeGame;

// What tests of many features ask of the running game.

Metagame::GameFlowState FlowState();
bool ComesTo(WholeGame& game, Metagame::GameFlowState state);  // plays until it is there

int AmountOwned(const std::string& item);
bool BannersAreBannedFor(const std::string& reason);

// Of the analytics events with that name.
int TimesReported(const std::string& event);
std::string LastReported(const std::string& event);  // with its parameters
inline std::string LastChallengeEnd() {
  return LastReported("qz_challenge_end");
}
