/*
 * Simulates the players who ask for lives and who answer, without timers of its own. Each request
 * carries its start, its end and the seconds at which answers fall due, all drawn when it is
 * created. An update compares these with the clock, counts the answers that have come due, gives
 * lives for the player's own request and drops what is finished. DoUpdate also creates new
 * requests once per clock hour. Each pass first calls FollowClock, so that the stored moments fit
 * the present clock before anything is compared with it.
 */
#include "screens/community/LiveRequestController.h"

#include <algorithm>
#include <utility>

#include "engine/base/Random.h"
#include "framework/Debug.h"
#include "metagame/bots/DataFromCSV.h"
#include "metagame/config/GameConfiguration.h"
#include "metagame/config/LiveRequestSystemProperties.h"
#include "metagame/time/AppTime.h"
#include "presentation/localization/LocalizationController.h"
#include "screens/community/GenerationParameters.h"
#include "screens/lives/LivesBankController.h"

namespace LiveRequestsSystem {

using Engine::DateTime;
using Engine::TimeSpan;

namespace {

// Keeps the date, so hours of different days compare correctly: 14:37 becomes 14:00 of the same
// day.
DateTime FullHourOf(DateTime moment) {
  return moment.Date().AddHours(moment.Hour());
}

// The count of answers already given is also the index of the next one. This relies on the list
// being sorted.
bool HasAnswerDue(const Request& request, DateTime now) {
  const std::vector<int>& answers = request.BotResponsesInSecondsSinceStart;
  const auto next = static_cast<std::size_t>(request.ValidatedBotResponsesCount);
  return next < answers.size() && (now - request.StartDateTime).TotalSeconds() >= answers[next];
}

// One of the taken ones only when the table has no other.
std::string DrawBotName(const std::vector<std::string>& taken) {
  std::vector<std::string> all = Metagame::DataFromCSV::PlayerNames().dataList.at(0).columns, free;
  // A name that stands in the table twice enters the free list once, so it is no likelier than the
  // others.
  for (const std::string& name : all) {
    if (!std::ranges::count(taken, name) && !std::ranges::count(free, name)) free.push_back(name);
  }
  return Metagame::TakeRandomName(free.empty() ? all : free);
}

}  // namespace

DateTime LiveRequestController::SimulationDateTime() {
  return Metagame::AppTime::Get().CurrentDateTime();
}

const LiveRequestSystemProperties& LiveRequestController::Properties() {
  return *Metagame::GameConfiguration::Get().liveRequestProperties;
}

// Copies the pointers, not the requests: changes made through this list reach the stored ones.
std::vector<RequestPtr> LiveRequestController::GetAllBotAndPlayerRequestsList() const {
  std::vector<RequestPtr> all = _botRequests;
  if (_playerRequest) all.push_back(_playerRequest);
  return all;
}

// --- the player ---

UserLifeRequestState LiveRequestController::GetCurrentPlayerRequestState() const {
  using enum UserLifeRequestState;
  // A full bank comes before everything else, even before a request that is still open.
  if (livesBank->IsFull()) return LIVE_BANK_FULL;
  if (_playerRequest) return IS_WAITING_FOR_LIVES;
  return CheckUserCanDoAnotherRequest() ? CAN_ASK_FOR_LIVES : IS_WAITING_FOR_THE_NEXT_AVAILABLE_REQUEST_TIME;
}

bool LiveRequestController::CheckUserCanDoAnotherRequest() const {
  return _lastPlayerRequestTime == DateTime::MinValue() ||
         TimeUntilPlayerCanGenerateAnotherRequest() <= TimeSpan::Zero();
}

void LiveRequestController::GeneratePlayerRequest() {
  // Has to come before the new moments are set. Otherwise the next update would move them by a
  // change of offset that they already contain.
  FollowClock(SimulationDateTime());
  _lastPlayerRequestTime = SimulationDateTime();
  _playerRequest = GenerateRequestForDate(_lastPlayerRequestTime, true);
  Save();
}

// An open request keeps its end when the lifetime is changed remotely.
TimeSpan LiveRequestController::TimeUntilPlayerRequestExpires() const {
  const DateTime end = _playerRequest ? _playerRequest->EndDateTime
                                      : _lastPlayerRequestTime.AddHours(Properties().RequestLifeTimeHours);
  return end - SimulationDateTime();
}

TimeSpan LiveRequestController::TimeUntilPlayerCanGenerateAnotherRequest() const {
  return _lastPlayerRequestTime.AddHours(Properties().HoursTillNextUserRequest) - SimulationDateTime();
}

void LiveRequestController::UserHelpedRequest(const RequestPtr& request) {
  // ForceUpdate makes the update below report this request even when no answer has come due.
  request->UserResponded = request->ForceUpdate = true;
  ++_coins;
  OnCoinsAdded();
  UpdateRequests(SimulationDateTime());
  Save();
}

// --- new requests ---

void LiveRequestController::DoUpdate() {
  const DateTime now = SimulationDateTime();
  // The first pass removes finished requests and so makes room for new ones. The second one
  // catches up the requests just created, whose start may already lie in the past.
  UpdateRequests(now);
  if (IsTimeToGenerate(now)) {
    GenerateBotRequests(now);
    UpdateRequests(now);
  }
  Save();
}

bool LiveRequestController::IsUpdateDue() const {
  const DateTime now = SimulationDateTime();
  // The first test finds a clock that was put back; before the first update it is false, as an
  // empty optional is less than any date. Due answers count here only for the player's request;
  // those of the others wait for the next update.
  return _lastRequestUpdateDateTime > now || IsTimeToGenerate(now) ||
         (_playerRequest && HasAnswerDue(*_playerRequest, now));
}

bool LiveRequestController::IsTimeToGenerate(DateTime now) const {
  // Compares clock hours, not elapsed time: after 13:59 it is due again at 14:00, but after 14:01
  // not until 15:00.
  return !_lastRequestGenerationDateTime || FullHourOf(now) > FullHourOf(*_lastRequestGenerationDateTime);
}

void LiveRequestController::GenerateBotRequests(DateTime now) {
  const int room = MaxActiveRequests - static_cast<int>(_botRequests.size());
  // With 4 drawn and room for 1, one is created. With no room the loop does nothing, yet the hour
  // still counts as used.
  const int count = std::min(GenerationParameters::GetNumRequestsToGenerate(now.Hour()), room);
  for (int i = 0; i < count; ++i) {
    const RequestPtr request = GenerateRequestForDate(now, false);
    _botRequests.push_back(request);
    OnRequestCreatedEvent(request);
  }
  // Set after the loop, because DrawBotRequestStart may fall back on the previous generation's
  // moment.
  _lastRequestGenerationDateTime = now;
}

RequestPtr LiveRequestController::GenerateRequestForDate(DateTime now, bool isPlayer) const {
  auto request = std::make_shared<Request>();
  request->Name = DrawBotName(CurrentBotNames());
  request->StartDateTime = isPlayer ? now : DrawBotRequestStart(now);
  request->EndDateTime = request->StartDateTime.AddHours(Properties().RequestLifeTimeHours);
  SetRequestResponseTimestamps(*request);
  return request;
}

DateTime LiveRequestController::DrawBotRequestStart(DateTime now) const {
  const DateTime start = FullHourOf(now).AddMinutes(
      Engine::Random::Range(-MaxRequestStartLeftOffsetMinutes, MaxRequestStartRightOffsetMinutes));
  // DoUpdate has just stamped the last update, so a start drawn before the present moment is
  // replaced by that of the previous generation, or kept if there was none.
  const bool isPast = _lastRequestUpdateDateTime && start < *_lastRequestUpdateDateTime;
  return isPast ? _lastRequestGenerationDateTime.value_or(start) : start;
}

void LiveRequestController::SetRequestResponseTimestamps(Request& request) const {
  std::vector<int>& answers = request.BotResponsesInSecondsSinceStart;
  for (int i = 0; i < NumEventsPerTimeline; ++i) {
    const DateTime thatDay = request.StartDateTime.Date() + GenerationParameters::DrawTimeOfDay();
    // Each time of day is tried on the first day and the next. For a request from 20:00 to 20:00
    // the day after, 21:15 fits only the first day and gives 4500 seconds, while 09:00 fits only
    // the second and gives 46800.
    for (const DateTime moment : {thatDay, thatDay.AddDays(1)}) {
      if (moment < request.StartDateTime || moment > request.EndDateTime) continue;
      answers.push_back(static_cast<int>((moment - request.StartDateTime).TotalSeconds()));
    }
  }
  // Sorted before the cut, so the earliest answers are the ones kept.
  std::ranges::sort(answers);
  if (std::cmp_greater(answers.size(), MaxResponsesPerRequest)) answers.resize(MaxResponsesPerRequest);
}

std::vector<std::string> LiveRequestController::CurrentBotNames() const {
  std::vector<std::string> names;
  for (const RequestPtr& request : _botRequests)
    names.push_back(request->Name);
  return names;
}

// --- time passes ---

// A traveller takes all moments along: no wait grows or shrinks on the way. When the clock itself has been
// put back they go with it, and new requests still come once an hour.
void LiveRequestController::FollowClock(DateTime now) {
  const TimeSpan offset = Metagame::AppTime::Get().CurrentOnlineTime().LocalOffset();
  // Going from an offset of +1 to +3 hours gives a journey of 2 hours, and an end at 15:00 becomes
  // 17:00. The first call has no earlier offset and gives zero.
  const TimeSpan journey = offset - _localOffset.value_or(offset);
  _localOffset = offset;
  if (!_lastRequestUpdateDateTime) return;
  if (journey != TimeSpan::Zero()) MoveMoments(journey);
  if (*_lastRequestUpdateDateTime <= now) return;
  const std::optional<DateTime> generation = _lastRequestGenerationDateTime;
  MoveMoments(now - *_lastRequestUpdateDateTime);
  // Last update at 12:00, generation at 11:30, clock now at 10:00: moved along, the generation
  // would be at 9:30 and new requests would be due at once. Taking the earlier of 11:30 and 10:00
  // makes them wait until 11:00.
  if (generation) _lastRequestGenerationDateTime = std::min(*generation, now);
}

// Needs a last update to be set, which FollowClock checks first. The clamp keeps a moment at the
// very start of the calendar from going below zero.
void LiveRequestController::MoveMoments(TimeSpan by) {
  std::vector<DateTime*> moments{&_lastPlayerRequestTime, &*_lastRequestUpdateDateTime};
  if (_lastRequestGenerationDateTime) moments.push_back(&*_lastRequestGenerationDateTime);
  for (const RequestPtr& request : GetAllBotAndPlayerRequestsList()) {
    moments.push_back(&request->StartDateTime);
    moments.push_back(&request->EndDateTime);
  }
  for (DateTime* moment : moments)
    *moment =
        DateTime(std::clamp<std::int64_t>(moment->Ticks() + by.Ticks(), 0, DateTime::MaxValue().Ticks()));
}

// A request that has expired gets all its answers before it goes.
void LiveRequestController::UpdateRequests(DateTime now) {
  FollowClock(now);
  std::vector<RequestPtr> leaving;
  // Loops over a copy, which also keeps the player's request alive after its pointer is cleared
  // below.
  for (const RequestPtr& request : GetAllBotAndPlayerRequestsList()) {
    const bool changed = CatchUp(request, now);
    const bool isPlayers = request == _playerRequest;
    const bool expired = request->EndDateTime <= now;
    const bool full = request->GetTheNumberOfResponses() >= MaxResponsesPerRequest;
    if (expired && !isPlayers) leaving.push_back(request);
    if (full) leaving.push_back(request);
    if (isPlayers && (expired || full)) _playerRequest = nullptr;
    if (changed || request->ForceUpdate) OnRequestUpdatedEvent(request);
    request->ForceUpdate = false;
  }
  for (const RequestPtr& request : leaving)
    std::erase(_botRequests, request);
  for (const RequestPtr& request : leaving)
    OnRequestDeletedEvent(request);
  _lastRequestUpdateDateTime = now;
}

bool LiveRequestController::CatchUp(const RequestPtr& request, DateTime now) {
  // Counts as a change only the first time the start is reached; before that IsActive is left
  // alone.
  bool changed = now >= request->StartDateTime && !std::exchange(request->IsActive, true);
  // With answers at 600, 4000 and 9000 seconds, an update after 5000 passes two of them and leaves
  // the third for later.
  while (HasAnswerDue(*request, now)) {
    if (request == _playerRequest) AddLifeToBank();
    ++request->ValidatedBotResponsesCount;
    Quillon::Debug::LogFormat("Request Responses updated to  : {0} <= {1}",
                              {request->ValidatedBotResponsesCount, request->EndDateTime.ToString()});
    changed = true;
    if (request->GetTheNumberOfResponses() >= MaxResponsesPerRequest) break;
  }
  return changed;
}

void LiveRequestController::AddLifeToBank() {
  using Brisoka::Localization::Core::LocalizationController;
  // Avoids the latest senders, of whom at most MaxResponsesPerRequest are remembered; beyond that
  // the oldest is dropped and may be drawn again.
  const std::string name = DrawBotName(_latestSenders);
  _latestSenders.push_back(name);
  if (std::cmp_greater(_latestSenders.size(), MaxResponsesPerRequest))
    _latestSenders.erase(_latestSenders.begin());
  const std::string sender =
      LocalizationController::Get("lwk_lives_request_sent_you", "{0} sent you", {name});
  livesBank->GiveOneLifeToBank({.sender = sender, .amount = 1}, true);
}

}  // namespace LiveRequestsSystem
