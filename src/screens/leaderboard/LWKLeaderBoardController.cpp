/*
 * Keeps the player's star total and name in the preferences and exchanges them with the
 * leaderboard service. The service is set up on creation and signed in on start; later calls work
 * with whatever state it has reached. The name has two keys, one for the name the service reports
 * and one for a local name that is drawn when first needed, and GetPlayerName prefers the first.
 * Changes made here are saved to disk at once.
 */
#include "screens/leaderboard/LWKLeaderBoardController.h"

#include <fmt/format.h>

#include "core/threading/PlayerPrefsSaver.h"
#include "engine/base/Random.h"
#include "engine/flow/Waits.h"
#include "engine/storage/Preferences.h"
#include "engine/values/Text.h"
#include "framework/AppDeclinationManager.h"
#include "framework/Debug.h"
#include "framework/TestDevice.h"
#include "services/leaderboard/LeaderboardManager.h"
#include "store/panels/StoreLoadingScreenController.h"

namespace Screens {
namespace {

using Engine::Preferences;
using Quillon::Modules::Leaderboard::LeaderboardManager;

constexpr const char* TrackedStarsKey = "TrackedStars";
constexpr const char* PlayerNameKey = "playerLeaderBoardName";
constexpr const char* FakeNameKey = "playerLeaderBoardNameFake";
constexpr std::string_view MadeUpName = "Player_";

void KeepName(const char* key, const std::string& name) {
  Preferences::SetString(key, name);
  QuillonCore::PlayerPrefs::PlayerPrefsSaver::Save();
}

}  // namespace

void LWKLeaderBoardController::OnCreate() {
  LeaderboardManager::Instance().Setup({}, {});
}

void LWKLeaderBoardController::OnStart() {
  LeaderboardManager::Instance().SignIn({}, {});
}

// Test devices get a board of their own, which keeps their scores off the public one. Without an
// app declination the id is empty.
std::string LWKLeaderBoardController::LeaderBoardId() {
  const auto* app = Quillon::AppDeclinationManager::AppDeclination();
  if (!app) return {};
  return Quillon::TestDevice::Instance().IsEnabled() ? app->DevLeaderboardId : app->LeaderboardId;
}

int LWKLeaderBoardController::TrackedStars() {
  return Preferences::GetInt(TrackedStarsKey);
}

// The total is stored before the service is asked, so stars earned while it isn't ready are not
// lost. With 40 stored, adding 3 keeps 43 and only starts the setup; adding 2 more once it is
// ready submits 45.
void LWKLeaderBoardController::IncreaseStarsAndAddThemToLeaderBoard(int value) {
  Preferences::SetInt(TrackedStarsKey, TrackedStars() + value);
  QuillonCore::PlayerPrefs::PlayerPrefsSaver::Save();
  LeaderboardManager& service = LeaderboardManager::Instance();
  service.IsInitialized() ? service.SubmitScore(LeaderBoardId(), TrackedStars(), {}, {})
                          : service.Setup({}, {});
}

Engine::Routine LWKLeaderBoardController::SignInAndShow(TimeScope timeScope, UserScope scope) {
  Quillon::Debug::Log("[QHXLEADER] leaderboard should open now");
  LeaderboardManager::Instance().SignIn({}, {});
  if (const auto overlay = Store::StoreLoadingScreenController::Get()) overlay->ActivateAndAutoDisable(2);
  // The sign-in is called without callbacks, so nothing here learns when it is done; the half
  // second is the time it gets before the board is asked for. The loading overlay may be absent.
  co_await Engine::Seconds(0.5);
  LeaderboardManager::Instance().ShowNativeLeaderboard(LeaderBoardId(), timeScope, scope, {}, {});
}

std::string LWKLeaderBoardController::GetPlayerName() {
  const std::string name = Preferences::GetString(PlayerNameKey);
  return Engine::Text::IsBlank(name) ? GetFakePlayerId() : name;
}

// Returns the name known at this moment. If the service answers later, the callback stores its
// name and the next call returns it.
std::string LWKLeaderBoardController::GetNameFromLeaderboard() {
  LeaderboardManager::Instance().GetPlayerDisplayName(
      [](const std::string& name) { KeepName(PlayerNameKey, name); }, {});
  return GetPlayerName();
}

// The number is padded to six digits, so 42 becomes Player_000042. HasChosenName counts on this
// fixed length.
std::string LWKLeaderBoardController::DrawPlayerId() {
  return fmt::format("{}{:06}", MadeUpName, Engine::Random::Range(0, 1'000'000));
}

// A chosen name takes the made-up one's place on the disk, so only its form tells.
bool LWKLeaderBoardController::HasChosenName() {
  // This may draw and store a name if there is none yet. Player_000042 has the prefix and 7 + 6
  // characters and so counts as made up, while Player_One is too short and counts as chosen.
  const std::string name = GetPlayerName();
  return !name.starts_with(MadeUpName) || name.size() != MadeUpName.size() + 6;
}

std::string LWKLeaderBoardController::GetFakePlayerId() {
  // A blank entry is the sign that no name was drawn yet; afterwards the stored one is returned
  // unchanged. SetPlayerName writes to the same key, so the result can also be a chosen name.
  if (Engine::Text::IsBlank(Preferences::GetString(FakeNameKey))) {
    KeepName(FakeNameKey, DrawPlayerId());
  }
  return Preferences::GetString(FakeNameKey);
}

void LWKLeaderBoardController::SetPlayerName(const std::string& playerName) {
  KeepName(FakeNameKey, playerName);
  const auto* app = Quillon::AppDeclinationManager::AppDeclination();
  // With leaderboards on, the other key is left to the name from the service, which GetPlayerName
  // puts first. Without them nobody else would fill it, so the chosen name goes there too.
  if (!app || !app->LeaderboardsEnabled) KeepName(PlayerNameKey, playerName);
}

}  // namespace Screens
