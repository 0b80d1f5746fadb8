#pragma once

#include <array>
#include <string>

#include "engine/ui/Picture.h"
#include "liveops/tournament/views/TournamentGiftButton.h"

namespace LiveOps::Tournament {

// A row of the leaderboard.
class TournamentLeaderboardEntry final : public Engine::Component {
 public:
  static constexpr int MAX_CHARACTERS_FOR_NAME = 15;

  Engine::Ref<Engine::Rectangle> rectTransform;
  // All that is seen: the player's leaves its row to stay in sight.
  Engine::Ref<Engine::Rectangle> mainContent;
  Engine::Ref<Engine::Button> nameButton;
  std::array<Engine::Ref<Engine::SceneObject>, 3> top3Ranks;
  Engine::Ref<Engine::SceneObject> universalRank;
  Engine::Ref<Engine::Label> universalRankText, playerName, tokensHeld;
  Engine::Ref<TournamentGiftButton> gift;
  Engine::Ref<Engine::Picture> giftImage, gradient, rim;
  std::array<Engine::Image, 4> giftSprites;  // of the first three ranks, and of the others
  std::array<Engine::Color, 3> top3Rims;
  Engine::Color player1, player2, playerRim, nonPlayer1, nonPlayer2, nonPlayerRim;

  // `rank` from 1.
  void ApplyData(int rank, const std::string& player, int tokens, TournamentTooltip* tooltip,
                 const TooltipDescriptions& description, bool isPlayer,
                 const Engine::Callback<>& onEntryClicked);
  void ChangeName(const std::string& value) { playerName->text = TruncateName(value); }
  static std::string TruncateName(const std::string& name);
  bool IsPlayer() const { return _isPlayer; }
  void PutContentInto(Engine::Rectangle& parent);

 private:
  void ShowRank(int rank);

  bool _isPlayer = false;
};

}  // namespace LiveOps::Tournament
