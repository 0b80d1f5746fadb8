#pragma once

#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "engine/base/Callback.h"
#include "engine/objects/Component.h"
#include "screens/community/Request.h"

namespace Screens {
class LivesBankController;
}

namespace LiveRequestsSystem {

struct LiveRequestSystemProperties;
using RequestPtr = std::shared_ptr<Request>;

enum class UserLifeRequestState {
  CAN_ASK_FOR_LIVES = 0,
  IS_WAITING_FOR_LIVES = 1,
  IS_WAITING_FOR_THE_NEXT_AVAILABLE_REQUEST_TIME = 2,
  IS_FULL_LIVES = 3,  // the page can show it, but full lives keep nobody from asking
  LIVE_BANK_FULL = 4,
};

// Simulates a community without a server: others ask for lives and answer the player's request. All answers
// to a request are drawn when it is made, and counted when an update finds that their moments have passed.
class LiveRequestController final : public Engine::Component {
 public:
  static constexpr const char* KEY_FOR_SAVE = "LIVE_REQUEST_SAVE_KEY";

  int MaxActiveRequests = 5;
  int MaxRequestStartLeftOffsetMinutes = 60, MaxRequestStartRightOffsetMinutes = 60;  // around the full hour
  int NumEventsPerTimeline = 60;  // possible answers in a whole day
  int MaxResponsesPerRequest = 5;
  Engine::Ref<Screens::LivesBankController> livesBank;

  // A request that is full and expired at once is deleted twice.
  Engine::CallbackList<const RequestPtr&> OnRequestCreatedEvent, OnRequestUpdatedEvent, OnRequestDeletedEvent;
  Engine::CallbackList<> OnCoinsAdded;

  void Load();
  void Save() const;
  // Brings all requests up to now. The first update in an hour of the clock makes new ones.
  void DoUpdate();
  bool IsUpdateDue() const;  // it brings the player an answer or new requests, or follows a clock put back

  const RequestPtr& PlayerRequest() const { return _playerRequest; }  // null while none is open
  const std::vector<RequestPtr>& BotRequests() const { return _botRequests; }
  std::vector<RequestPtr> GetAllBotAndPlayerRequestsList() const;

  UserLifeRequestState GetCurrentPlayerRequestState() const;
  bool CheckUserCanDoAnotherRequest() const;
  void GeneratePlayerRequest();
  // Both are negative once past.
  Engine::TimeSpan TimeUntilPlayerRequestExpires() const;
  Engine::TimeSpan TimeUntilPlayerCanGenerateAnotherRequest() const;

  void UserHelpedRequest(const RequestPtr& request);

  int D_GetEarnedCoins() const { return _coins; }  // in this run
  static Engine::DateTime SimulationDateTime();

 private:
  static const LiveRequestSystemProperties& Properties();

  bool IsTimeToGenerate(Engine::DateTime now) const;
  void GenerateBotRequests(Engine::DateTime now);
  RequestPtr GenerateRequestForDate(Engine::DateTime now, bool isPlayer) const;
  Engine::DateTime DrawBotRequestStart(Engine::DateTime now) const;
  void SetRequestResponseTimestamps(Request& request) const;
  std::vector<std::string> CurrentBotNames() const;

  void FollowClock(Engine::DateTime now);
  void MoveMoments(Engine::TimeSpan by);
  void UpdateRequests(Engine::DateTime now);
  bool CatchUp(const RequestPtr& request, Engine::DateTime now);  // true when it has changed
  void AddLifeToBank();

  RequestPtr _playerRequest;
  std::vector<RequestPtr> _botRequests;
  std::vector<std::string> _latestSenders;  // oldest first
  std::optional<Engine::DateTime> _lastRequestGenerationDateTime, _lastRequestUpdateDateTime;
  Engine::DateTime _lastPlayerRequestTime;
  std::optional<Engine::TimeSpan> _localOffset;  // the time zone of all these moments
  int _coins = 0;
};

}  // namespace LiveRequestsSystem
