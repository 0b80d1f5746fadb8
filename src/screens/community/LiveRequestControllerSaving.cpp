/*
 * Turns the controller's state into one record of plain numbers and strings, and back. Save copies
 * the fields into a LiveRequestSaveData, with moments as ticks, and writes it under KEY_FOR_SAVE.
 * Load reads that record, rebuilds its requests as new shared objects and replaces what the
 * controller held. A record that is absent gives an empty state; one that fails to convert is set
 * aside first and then gives the same empty state.
 */
#include <cstdint>
#include <limits>
#include <utility>

#include "engine/base/Describe.h"
#include "metagame/progress/SavedRecords.h"
#include "screens/community/LiveRequestController.h"

namespace LiveRequestsSystem {

using Engine::DateTime;
using Engine::TimeSpan;
using Metagame::SavedRecords;

namespace {

// Stands for an empty optional moment. Zero can't serve, because DateTime(0) is a value of its own
// and the default of LastPlayerRequestDateInTicks.
constexpr std::int64_t NoMoment = std::numeric_limits<std::int64_t>::min();

struct SerializedRequest {
  bool IsActive = false;
  std::string Name;
  std::int64_t StartDateTimeTicks = 0, EndDateTimeTicks = 0;
  std::vector<int> BotResponsesInSecondsSinceStart;
  int ValidatedResponsesCount = 0;
  bool UserResponded = false, ForceUpdate = false;
};
// Lists the members by name for compile-time reflection. A new member must be added here too, or
// code that walks the description won't see it.
BOOST_DESCRIBE_STRUCT(SerializedRequest, (),
                      (IsActive, Name, StartDateTimeTicks, EndDateTimeTicks, BotResponsesInSecondsSinceStart,
                       ValidatedResponsesCount, UserResponded, ForceUpdate))

struct LiveRequestSaveData {
  std::vector<SerializedRequest> BotRequests;
  std::optional<SerializedRequest> PlayerRequest;
  std::int64_t LastPlayerRequestDateInTicks = 0;
  std::int64_t LastRequestGenerationDateInTicks = NoMoment, LastRequestUpdatedEventInTicks = NoMoment;
  std::vector<std::string> LastBotNamesThatGaveHeartToUser;
  // What the local time of these moments was ahead of UTC; older records don't say, and take today's time
  // zone.
  std::optional<std::int64_t> LocalOffsetInTicks;
};
BOOST_DESCRIBE_STRUCT(LiveRequestSaveData, (),
                      (BotRequests, PlayerRequest, LastPlayerRequestDateInTicks,
                       LastRequestGenerationDateInTicks, LastRequestUpdatedEventInTicks,
                       LastBotNamesThatGaveHeartToUser, LocalOffsetInTicks))

SerializedRequest GetSerializedRequest(const Request& request) {
  // Filled by position, so the order must follow SerializedRequest. The last two are both bools,
  // and swapping them would still compile.
  return {request.IsActive,
          request.Name,
          request.StartDateTime.Ticks(),
          request.EndDateTime.Ticks(),
          request.BotResponsesInSecondsSinceStart,
          request.ValidatedBotResponsesCount,
          request.UserResponded,
          request.ForceUpdate};
}

RequestPtr GenerateRequestFromModel(const SerializedRequest& saved) {
  // Load catches this, so a single request with a count of -1 sets the whole record aside instead
  // of being skipped.
  if (saved.ValidatedResponsesCount < 0)
    throw Engine::OutOfRangeError("A request has fewer than no answers.");
  return std::make_shared<Request>(
      Request{saved.IsActive, saved.Name, DateTime(saved.StartDateTimeTicks),
              DateTime(saved.EndDateTimeTicks), saved.BotResponsesInSecondsSinceStart,
              saved.ValidatedResponsesCount, saved.UserResponded, saved.ForceUpdate});
}

std::optional<TimeSpan> OffsetOrNone(const std::optional<std::int64_t>& ticks) {
  if (!ticks) return std::nullopt;
  // Both ends are excluded: two hours ahead passes, exactly 24 hours throws. An offset that was
  // never saved stays empty and isn't checked.
  if (*ticks <= -TimeSpan::TicksPerDay || *ticks >= TimeSpan::TicksPerDay)
    throw Engine::OutOfRangeError("No time zone is a day away.");
  return TimeSpan(*ticks);
}

std::int64_t TicksOrNoMoment(const std::optional<DateTime>& moment) {
  return moment ? moment->Ticks() : NoMoment;
}

std::optional<DateTime> MomentOrNone(std::int64_t ticks) {
  return ticks == NoMoment ? std::nullopt : std::optional(DateTime(ticks));
}

}  // namespace

void LiveRequestController::Save() const {
  // Requests and offset are missing from this list and keep their defaults until the lines below
  // fill them.
  LiveRequestSaveData saved{
      .LastPlayerRequestDateInTicks = _lastPlayerRequestTime.Ticks(),
      .LastRequestGenerationDateInTicks = TicksOrNoMoment(_lastRequestGenerationDateTime),
      .LastRequestUpdatedEventInTicks = TicksOrNoMoment(_lastRequestUpdateDateTime),
      .LastBotNamesThatGaveHeartToUser = _latestSenders};
  if (_localOffset) saved.LocalOffsetInTicks = _localOffset->Ticks();
  for (const RequestPtr& request : _botRequests)
    saved.BotRequests.push_back(GetSerializedRequest(*request));
  if (_playerRequest) saved.PlayerRequest = GetSerializedRequest(*_playerRequest);
  SavedRecords::Write(KEY_FOR_SAVE, saved);
}

void LiveRequestController::Load() {
  // Writes straight into the members, so a throw midway leaves some new and some old. The handler
  // below runs it again with an empty record, which sets each of them anew.
  const auto take = [this](const LiveRequestSaveData& saved) {
    _botRequests.clear();
    for (const SerializedRequest& request : saved.BotRequests) {
      // With the default limit of 5, a sixth saved request is dropped. cmp_equal compares the
      // unsigned size with the int without a sign conversion.
      if (std::cmp_equal(_botRequests.size(), MaxActiveRequests)) break;  // each gets a card
      _botRequests.push_back(GenerateRequestFromModel(request));
    }
    _playerRequest = saved.PlayerRequest ? GenerateRequestFromModel(*saved.PlayerRequest) : nullptr;
    _latestSenders = saved.LastBotNamesThatGaveHeartToUser;
    _lastPlayerRequestTime = DateTime(saved.LastPlayerRequestDateInTicks);
    _lastRequestGenerationDateTime = MomentOrNone(saved.LastRequestGenerationDateInTicks);
    _lastRequestUpdateDateTime = MomentOrNone(saved.LastRequestUpdatedEventInTicks);
    _localOffset = OffsetOrNone(saved.LocalOffsetInTicks);
  };
  try {
    take(SavedRecords::Read<LiveRequestSaveData>(KEY_FOR_SAVE).value_or(LiveRequestSaveData()));
  } catch (const Engine::Error&) {  // a moment outside the calendar, or the like
    // The old record goes aside before anything is saved again under the same key.
    // current_exception has to be called here, while the exception is still being handled.
    SavedRecords::SetAside(KEY_FOR_SAVE, std::current_exception());
    take({});
  }
}

}  // namespace LiveRequestsSystem
