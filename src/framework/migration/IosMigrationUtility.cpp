/*
 * Turns the two time forms of the earlier app, a yyyyMMdd text and a count of seconds, into
 * DateTime values, and builds a fixed sample of that app's saved data. Nothing is kept between
 * calls: GetData assembles a new Data each time, from which MockiOSPrefsSystem takes its first
 * content and its event names.
 */
#include "framework/migration/IosMigrationUtility.h"

#include "engine/values/Culture.h"
#include "framework/extensions/TimeHelper.h"

namespace Quillon {

using Engine::DateTime;

namespace {

constexpr const char* DispatchedEvents[] = {
    "evt_LD3_OpenAppD5",
    "evt_LD4_OpenAppD10",
    "evt_OpenAppD1",
    "evt_OpenAppD2",
    "evt_OpenAppD3",
    "evt_OpenAppD5",
    "evt_OpenAppD7",
    "evt_OpenAppD10",
    "evt_OpenAppD15",
    "evt_OpenAppD20",
    "evt_OpenAppD25",
    "evt_OpenAppD30",
    "evt_EGS1_LimitD1",
    "evt_EGS2_LimitD1",
    "evt_EGS2_LimitD2",
    "evt_EGS1_LimitD2",
    "event_5EndGame_BeforeD8",
    "evt_EGS5_LimitD8",
    "evt_MP30_LimitD2",
    "evt_LD2_IR75_LimitD2",
    "evt_LD6_IR75_LimitD8",
    "evt_IR75_LimitM60",
    "evt_IR5_LimitM60",
    "evt_EGS6_LimitD2",
    "L2_LimitD2",
    "evt_L5_IR75_LimitD10",
    "evt_L2_IR75_LimitD3",
    "evt_L2_IR75_LimitD5",
    "evt_LD2_IR01_LimitD2",
    "evt_LD5_IR75_AR75_LimitM120",
    "evt_LD5_L7_MP60_LimitD11",
    "evt_L2_EGS6_LimitD2",
    "evt_L2_MP30_LimitD2",
    "evt_L2_IR75_LimitD2",
    "evt_MP45_LimitD2",
};

}  // namespace

DateTime IosMigrationUtility::ParseFromYyyyMmDd(const std::string& value) {
  // The invariant culture makes the result independent of the device's language and calendar:
  // "20190918" is 18 September 2019 everywhere.
  return DateTime::ParseExact(value, "yyyyMMdd", Engine::Culture::Invariant());
}

DateTime IosMigrationUtility::ParseFrom1970(std::int64_t unixTimeStamp) {
  // Whole seconds, so 1568735559 gives 17 September 2019, 15:52:39 UTC.
  return TimeHelper::ToDateTime(unixTimeStamp);
}

MockiOSPrefsSystem::Data IosMigrationUtility::GetData() {
  // The fields have to be named in the order in which Data declares them, or this doesn't compile.
  return {
      .CustomEventsValues = {std::begin(DispatchedEvents), std::end(DispatchedEvents)},
      .Integers =
          {{"QZApStNOK", 1}, {"QZApStNdpK", 1}, {"QZApStmpk", 1}, {"QZApStNGSK", 1}, {"QZApStNGFK", 1}},
      .Strings = {{"QZApStLDOk", "20190918"}},
      .Booleans = {},
      .Doubles = {{"QZApStIDk", 1568735559.0}},
  };
}

}  // namespace Quillon
