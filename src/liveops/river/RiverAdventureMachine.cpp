/*
 * Lays out the river board from the record and plays what happens on it. PresentIn seats the
 * tokens at the island last shown; MoveBots then records the new island, plays the hop and the
 * falls, and opens a checkpoint or the finish, or closes the panel. At a checkpoint, Decide
 * updates the record before the boat sails. Throughout, riverBotObjects holds the tokens still in
 * the race, with the player's first for as long as the player is among them.
 */
#include "liveops/river/RiverAdventureMachine.h"

#include <algorithm>

#include "engine/flow/Waits.h"
#include "engine/values/Format.h"
#include "liveops/river/RiverAdventureBotController.h"
#include "liveops/river/RiverAdventureController.h"
#include "liveops/river/views/RiverAdventureViewCheckpoint.h"
#include "liveops/river/views/RiverAdventureViewWinner.h"
#include "presentation/audio/LwkAudioManager.h"
#include "presentation/common/PoolManager.h"

namespace LiveOps {

using Engine::Routine;
using Engine::Tween;

namespace {

constexpr float RiverJourneySeconds = 2.5f, RiverLingerSeconds = 1.5f, RiverBoardingHeight = 300;

// The list is taken by value because a coroutine keeps its own copy of such a parameter, while a
// reference could outlive the caller's list.
Routine AllRiverTweensEnded(std::vector<Tween> tweens) {
  for (const Tween& tween : tweens)
    co_await tween.Ended();
}

}  // namespace

void RiverAdventureMachine::UpdateSavedEntries() {
  riverBots = RiverAdventureBotController::LoadSavedEntries(controller->Data());
}

// The number of winners and the whole cast are worked out before the record is written, so a throw
// in either leaves the old opponents in place.
void RiverAdventureMachine::CreateNewEntries() {
  const int winners = controller->GetCastProperties().GetNumberOfBotsBasedOnProbability();
  controller->Data().SetRiverBots(botController->GenerateBotData(winners));
  UpdateSavedEntries();
}

// --- laying out ---

void RiverAdventureMachine::PresentIn(Engine::SceneObject& panelContainer) {
  // A move still under way has to end first, or it would go on with tokens that the new layout
  // gives back to the pool.
  StopAllRoutines();
  Object().SetParent(&panelContainer, false);
  Object().MoveFirst();
  adventureScroll->DisableScrolling(true);
  UpdateSavedEntries();
  // The layout uses the last visited island and not the score, so that the move between the two
  // can still be played.
  ShowBotsOnBoard(controller->Data().lastStageVisited);
}

void RiverAdventureMachine::ShowBotsOnBoard(int islandIndex) {
  for (const auto& token : _handedOut)
    token->PoolThis();
  riverBotObjects.clear();
  boat7->Moor(!controller->Data().boat7Left);
  boat14->Moor(!controller->Data().boat14Left);

  // Load bounds the number by the finish, not by the length of this list, so a board with fewer
  // islands shows its last one.
  islandIndex = std::min(islandIndex, static_cast<int>(islands.size()) - 1);
  for (int island = 0; island < std::ssize(islands); ++island) {
    // Islands already passed are hidden while the current one stays: at island 7, islands 7 to 21
    // are shown, and the circles get true from 8 on.
    islands[island]->ShowHide(island >= islandIndex);
    tierCircles[island]->SetView(island > islandIndex);
  }

  const RiverAdventureBotPlacementHandler& seats = islands[islandIndex]->GetSpawnPoint();
  for (const RiverBot& entrant : riverBots) {
    if (entrant.roundLimit < islandIndex) continue;
    // The index counts tokens and not entrants, so those who are out leave no gap in the seats or
    // in the number kept in sight.
    const int index = static_cast<int>(riverBotObjects.size());
    auto& token = Loomwick::LWKPoolManager::Scripts::PoolManager::InstantiatePooledObject<RiverAdventureBot>(
        riverBotPrefab, &seats.SeatOnIsland(index));
    token.Object().SetName(Engine::Text::Format("bot-{0}-{1}", entrant.botNumber, entrant.botName));
    // Later tokens go behind earlier ones, which keeps the first in front where several share a
    // seat.
    token.Object().MoveFirst();
    token.SetData(entrant);
    // From the 28th on, tokens are hidden but stay in the list, so the header still counts them.
    token.Object().SetActive(index < MostTokensInSight);
    riverBotObjects.emplace_back(token);
  }
  _handedOut = riverBotObjects;
  header->SetPlayersText(static_cast<int>(riverBotObjects.size()));
  header->SeLevelText(islandIndex);
}

void RiverAdventureMachine::DebugSnapToSection(int islandIndex) {
  controller->Data().SetLastVisitedStage(islandIndex);
  adventureScroll->SnapToPosition(islandIndex);
  controller->ShowMainPanel();  // anew, which ends a move and opens what waits there
}

void RiverAdventureMachine::CountPlayers() {
  header->AnimatePlayersText(static_cast<int>(riverBotObjects.size()));
}

// --- moves ---

Routine RiverAdventureMachine::MoveBots(int lastVisitedIndex, int currentIslandIndex) {
  if (lastVisitedIndex == currentIslandIndex) co_return;
  // Recorded before the show, so a panel closed halfway opens next time at the new island and
  // doesn't play the move again.
  controller->Data().SetLastVisitedStage(currentIslandIndex);
  co_await PlayMove(lastVisitedIndex, currentIslandIndex);

  // A move to island 7, 14 or 21 leads to a decision or the prize; one to island 4, for example,
  // lingers for 1.5 seconds and closes the panel.
  if (IsRiverStop(currentIslandIndex)) {
    co_await adventureScroll->ScrollToSection(currentIslandIndex, RiverJourneySeconds);
    CheckCheckPoint(currentIslandIndex);
  } else {
    co_await Engine::RealSeconds(RiverLingerSeconds);
    controller->CloseMainPanel(false);
  }
}

// Survival is measured against the target alone: in a move from 3 to 5, a token whose limit is 4
// falls from island 3 and never stands on 4. A player whose own limit is too low falls with the
// others.
Routine RiverAdventureMachine::PlayMove(int from, int to) {
  const auto player = riverBotObjects.at(0);
  const bool playerMoves = player->GetData().roundLimit >= to;
  RiverTokens successful, dead;
  for (const auto& token : riverBotObjects)
    (token->GetData().roundLimit >= to ? successful : dead).push_back(token);
  // The board's list holds only survivors from here on, but the header keeps the old number until
  // the falls are over and CountPlayers runs.
  riverBotObjects = successful;

  co_await FollowToSection(from, to);
  if (playerMoves) {
    for (int island = from + 1; island <= to; ++island)
      tierCircles[island]->MoveToReached();
    co_await player->MoveBot(islands[to]->GetSpawnPoint().SeatOnIsland(0), 0, 0).Ended();
    // Only the local copy loses the player, who has already jumped; the board's list keeps the
    // player in front.
    successful.erase(successful.begin());
  }
  co_await Hop(successful, to, playerMoves ? 1 : 0);
  co_await Eliminate(dead, from, to);
  CountPlayers();
  header->SeLevelText(to);
}

// Several wins at once can lead past a checkpoint, and so out of sight.
Routine RiverAdventureMachine::FollowToSection(int from, int to) {
  // The target counts as seen from the island before it, since a checkpoint belongs to the next
  // section. From 6 to 7 both sides give section 0 and nothing scrolls; from 6 to 8 it is 0
  // against 1, and the view goes to 7.
  if (RiverSectionOf(from) != RiverSectionOf(to - 1)) co_await adventureScroll->ScrollToSection(to - 1, 1);
}

Routine RiverAdventureMachine::Hop(RiverTokens opponents, int island, int firstIndex) {
  std::vector<Tween> jumps;
  for (int number = 0; number < std::ssize(opponents); ++number) {
    // Seat 0 is left to the player, even when the player isn't coming along.
    Engine::SceneObject& seat = islands[island]->GetSpawnPoint().SeatOnIsland(number + 1);
    // After the player's own jump the index starts at 1, so 26 opponents jump and the rest are
    // seated at once, unseen.
    if (const int index = firstIndex + number; index < MostTokensInSight) {
      jumps.push_back(opponents[number]->MoveBot(seat, index, 0));
    } else {
      opponents[number]->PlaceBot(seat);
    }
  }
  co_await AllRiverTweensEnded(jumps);
}

Routine RiverAdventureMachine::Eliminate(RiverTokens tokens, int from, int to) {
  std::vector<Tween> falls;
  // The size is read before the push, so the first token gets death point 0, the second 1, and so
  // on.
  for (const auto& token : tokens)
    falls.push_back(token->KillBot(islands[from]->DeathPoint(falls.size()), islands[from]->Object()));
  Presentation::LwkAudioManager::Get()->RiverAdventureCardOut();
  // The island reached stays afloat: a move from 3 to 5 sinks 3 and 4.
  for (int island = from; island < to; ++island)
    islands[island]->Sink();
  co_await AllRiverTweensEnded(falls);
}

// Needs the player's token at the front of the list, and takes it out only after the fall, so that
// the count drops once it is gone.
Routine RiverAdventureMachine::KickPlayer(int island) {
  co_await riverBotObjects.at(0)->KillBot(islands[island]->DeathPoint(0), islands[island]->Object()).Ended();
  riverBotObjects.erase(riverBotObjects.begin());
  CountPlayers();
}

// --- checkpoints and the finish ---

void RiverAdventureMachine::CheckCheckPoint(int currentIslandIndex) {
  if (currentIslandIndex == RiverFinish) return winnerView->ShowAndReward(riverBotObjects);
  if (!IsRiverCheckpoint(currentIslandIndex)) return;
  checkpointView->ShowAndApplyAction(
      {this, [this, currentIslandIndex](bool stay) { Decide(currentIslandIndex, stay); }},
      controller->GetCastProperties().GetRewardBasedOnLevel(currentIslandIndex));
}

// Boat, reward and the end of the adventure are all saved in this frame.
void RiverAdventureMachine::Decide(int checkpoint, bool stay) {
  // Returning here leaves the boat's flag and the saved opponents untouched.
  if (stay && controller->TimeIsUp()) return controller->ShowEndAfterBoard();  // there the boat pays
  // The mark is made on the token's own copy, so that TakeLeavers picks the player out by the same
  // test as an opponent who leaves here.
  if (!stay) riverBotObjects.at(0)->myData.dropOutLevel = checkpoint;
  const RiverTokens leavers = TakeLeavers(checkpoint);
  // This comes after TakeLeavers, which writes the boat's flag and the opponents, so that the end
  // of the adventure is written last.
  if (!stay) controller->QuitAtCheckpoint(controller->GetCastProperties().GetRewardBasedOnLevel(checkpoint));
  StartRoutine(SailAway(leavers, checkpoint, stay));
}

RiverTokens RiverAdventureMachine::TakeLeavers(int checkpoint) {
  RiverTokens leavers;
  std::vector<RiverBot> botsToSave;
  // The old list is moved out, so the loop can refill the member while it runs; the order is kept,
  // and with it the player's place in front.
  for (const auto& token : std::exchange(riverBotObjects, {})) {
    const RiverBot& entrant = token->GetData();
    const bool leaves = entrant.dropOutLevel == checkpoint;
    (leaves ? leavers : riverBotObjects).push_back(token);
    // The record holds opponents only. Those who fell earlier are no longer on the board, so they
    // drop out of the saved list here too.
    if (!leaves && !entrant.isPlayer) botsToSave.push_back(entrant);
  }
  RiverAdventureDataManager& record = controller->Data();
  (checkpoint == RiverFirstCheckpoint ? record.boat7Left : record.boat14Left) = true;
  // This call also saves the flag set just above, which is a plain assignment.
  record.SetRiverBots(std::move(botsToSave));
  UpdateSavedEntries();
  return leavers;
}

Routine RiverAdventureMachine::SailAway(RiverTokens leavers, int checkpoint, bool stay) {
  adventureScroll->DisableScrolling(true);
  RiverAdventureMovingBoat& boat = GetCurrentBoat(checkpoint);
  std::vector<Tween> jumps;
  // All leavers jump, including those hidden until now, as MoveBot shows its token.
  for (int index = 0; index < std::ssize(leavers); ++index)
    jumps.push_back(
        leavers[index]->MoveBot(boat.GetSpawnPoint().SeatInBoat(index), index, RiverBoardingHeight));
  co_await AllRiverTweensEnded(jumps);
  CountPlayers();
  co_await boat.MoveBoat(leavers).Ended();

  if (!stay)
    co_await controller->ShowVisualReward(controller->GetCastProperties().GetRewardBasedOnLevel(checkpoint));
  controller->CloseMainPanel(false);
  adventureScroll->DisableScrolling(false);
}

RiverAdventureMovingBoat& RiverAdventureMachine::GetCurrentBoat(int index) const {
  if (!IsRiverCheckpoint(index)) throw Engine::Error("index should be either 7 or 14");
  return index == RiverFirstCheckpoint ? *boat7 : *boat14;
}

}  // namespace LiveOps
