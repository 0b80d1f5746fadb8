/*
 * Shows the level and the number of players above the river, and swaps them for a loss text. The
 * player count is either set at once or run towards its new value, and playersAmount holds the
 * last settled number from which the next run starts.
 */
#include "liveops/river/board/RiverAdventureHeader.h"

#include "engine/values/Format.h"
#include "engine/values/Rounding.h"

namespace LiveOps {

namespace {

void ShowRiverCount(const RiverAdventureHeader::Text& label, const char* fallback, int count) {
  // Copied first, because the call below changes the label that holds the key.
  const std::string key = label->localizationKey;
  label->SetLocalizationKey(key, Engine::Text::Format(fallback, count), {std::to_string(count)});
}

}  // namespace

void RiverAdventureHeader::ShowLoss(bool lost) {
  levelsObj->SetActive(!lost);
  playersObj->SetActive(!lost);
  descriptionText->Object().SetActive(!lost);
  lossDescriptionText->Object().SetActive(lost);
}

void RiverAdventureHeader::SeLevelText(int level) {
  ShowRiverCount(levelText, "LEVEL {0}/21", level);
}

void RiverAdventureHeader::ShowPlayers(int players) {
  ShowRiverCount(playerText, "PLAYERS {0}/100", players);
}

void RiverAdventureHeader::SetPlayersText(int players) {
  _counting.Kill();
  ShowPlayers(playersAmount = players);
}

void RiverAdventureHeader::AnimatePlayersText(int currentPlayers) {
  // The earlier run is completed, not just stopped: if 100 to 80 is interrupted by a change to 70,
  // playersAmount becomes 80 and the new run starts there.
  _counting.Kill(true);
  _counting = Engine::Animate(this, static_cast<float>(playersAmount), static_cast<float>(currentPlayers),
                              0.5f, [this](float players) { ShowPlayers(Engine::RoundToWhole(players)); })
                  .Unscaled()
                  .OnComplete(this, [this, currentPlayers] { ShowPlayers(playersAmount = currentPlayers); });
}

}  // namespace LiveOps
