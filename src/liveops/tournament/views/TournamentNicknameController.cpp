/*
 * Runs the popup that asks for the player's name. TryShow opens it unasked and only once, while
 * OnShow opens it whenever called. OnShow bans medium rectangle ads and OnClose lifts that ban, so
 * every way out has to pass through OnClose, as a confirmed name does.
 */
#include "liveops/tournament/views/TournamentNicknameController.h"

#include "ads/AdVisibilityBanManager.h"
#include "core/threading/PlayerPrefsSaver.h"
#include "engine/motion/Moves.h"
#include "engine/storage/Preferences.h"
#include "engine/values/Text.h"
#include "liveops/tournament/TournamentMachine.h"

namespace LiveOps::Tournament {

using Ads::AdVisibilityBanManager;
using Quillon::QZAdType;

void TournamentNicknameController::OnCreate() {
  PanelWithBackground::OnCreate();
  closeButton->onClick.Add(this, &TournamentNicknameController::OnClose);
  confirmButton->onClick.Add(this, &TournamentNicknameController::OnConfirm);
  // Enter clicks the button instead of calling OnConfirm, so both take the same path.
  inputField->onEnter.Add(this, [this] { confirmButton->Click(); });
}

void TournamentNicknameController::TryShow() {
  if (Engine::Preferences::GetInt(NicknameShownDataKey) == 1) return;
  // Stored before the popup opens, so it counts as shown even if the game ends while it is open.
  Engine::Preferences::SetInt(NicknameShownDataKey, 1);
  QuillonCore::PlayerPrefs::PlayerPrefsSaver::Save();
  OnShow();
}

void TournamentNicknameController::OnShow() {
  // The field starts with the present name, so confirming it unchanged keeps it.
  inputField->SetText(tournamentMachine->PlayerName());
  AdVisibilityBanManager::AddBan(QZAdType::MediumRect, _ban);
  ShowPanel();
}

void TournamentNicknameController::OnClose() {
  AdVisibilityBanManager::RemoveBan(QZAdType::MediumRect, _ban);
  HidePanel();
}

void TournamentNicknameController::OnConfirm() {
  // A name of nothing but spaces becomes empty here; it shakes the field, and the popup stays open
  // with the old name kept.
  const std::string name(Engine::Text::Trim(inputField->Text()));
  if (name.empty()) {
    _shake.Complete();  // they would add up
    _shake = Engine::ShakePosition(*newNameInputFieldParent, shakeDuration, shakeStrength,
                                   {.vibrato = shakeVibrato, .randomness = 0})
                 .Ease(Engine::Ease::Linear)
                 .Unscaled();
    return;
  }
  tournamentMachine->SetPlayerName(name);
  OnClose();
}

}  // namespace LiveOps::Tournament
