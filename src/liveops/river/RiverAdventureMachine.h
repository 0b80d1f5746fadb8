#pragma once

#include <vector>

#include "engine/objects/ObjectTemplate.h"
#include "liveops/river/RiverBot.h"
#include "liveops/river/board/RiverAdventureBot.h"
#include "liveops/river/board/RiverAdventureHeader.h"
#include "liveops/river/board/RiverAdventureMovingBoat.h"
#include "liveops/river/board/RiverAdventureScroll.h"
#include "liveops/river/board/RiverAdventureTierCircle.h"

namespace LiveOps {

class RiverAdventureBotController;
class RiverAdventureController;
class RiverAdventureViewCheckpoint;
class RiverAdventureViewWinner;

// The board: the river with its islands and tokens. The main and the ended view take turns in holding it.
// Tokens carry their own data, so a show goes on whatever happens to the record meanwhile.
class RiverAdventureMachine final : public Engine::Component {
 public:
  static constexpr int MostTokensInSight = 27;

  Engine::Ref<RiverAdventureController> controller;
  Engine::Ref<RiverAdventureBotController> botController;
  Engine::Ref<RiverAdventureViewCheckpoint> checkpointView;
  Engine::Ref<RiverAdventureViewWinner> winnerView;
  Engine::Ref<RiverAdventureScroll> adventureScroll;
  Engine::Ref<RiverAdventureHeader> header;
  Engine::Ref<RiverAdventureMovingBoat> boat7, boat14;
  std::vector<Engine::Ref<RiverAdventureIsland>> islands;  // both by the island's number
  std::vector<Engine::Ref<RiverAdventureTierCircle>> tierCircles;
  Engine::ObjectTemplate riverBotPrefab;

  std::vector<RiverBot> riverBots;  // the player first, as in the next list
  RiverTokens riverBotObjects;

  const RiverBot& GetPlayerData() const { return riverBots.at(0); }
  void UpdateSavedEntries();
  void LoadData(bool /*haveInternet*/) { UpdateSavedEntries(); }  // the opponents need no clock
  void CreateNewEntries();                                        // when it throws, nothing has changed

  // Ends what it was showing, moves into a panel, and stands there as the player last saw it.
  void PresentIn(Engine::SceneObject& panelContainer);
  void ShowBotsOnBoard(int islandIndex);
  // A move of the running adventure, and what follows it: a decision, the prize, or the closing of the view.
  Engine::Routine MoveBots(int lastVisitedIndex, int currentIslandIndex);
  // The show alone, with the tokens that stand on the board.
  Engine::Routine PlayMove(int from, int to);
  Engine::Routine KickPlayer(int island);
  void CheckCheckPoint(int currentIslandIndex);
  void DebugSnapToSection(int islandIndex);

 private:
  Engine::Routine FollowToSection(int from, int to);
  Engine::Routine Hop(RiverTokens opponents, int island, int firstIndex);
  Engine::Routine Eliminate(RiverTokens tokens, int from, int to);
  void Decide(int checkpoint, bool stay);
  RiverTokens TakeLeavers(int checkpoint);
  Engine::Routine SailAway(RiverTokens leavers, int checkpoint, bool stay);
  RiverAdventureMovingBoat& GetCurrentBoat(int index) const;
  void CountPlayers();

  RiverTokens _handedOut;  // since the last layout, the sinking and the sailing ones too
};

}  // namespace LiveOps
