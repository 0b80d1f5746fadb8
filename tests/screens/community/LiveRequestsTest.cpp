/*
 * Drives the live request and lives bank controllers without any page around them, by setting a
 * clock and calling the update by hand. Time moves only when a test moves it, so the chosen
 * moments lie just before or after an hour, an answer or the end of a request. Answers to the
 * player's request end up as lives in the bank, while answers to others only raise their counts.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <set>

#include "engine/base/Random.h"
#include "framework/storage/UnreadableRecords.h"
#include "liveops/views/ChallengeDevMenu.h"
#include "screens/community/CommunityBadgeController.h"
#include "screens/community/LiveRequestController.h"
#include "screens/lives/LivesBankController.h"
#include "screens/lives/LivesBankLifePrefab.h"
#include "screens/lives/LivesBankProperties.h"
#include "screens/lives/LivesBankViewMain.h"
#include "support/Economy.h"

namespace {

using namespace Engine;
using namespace Screens;
using namespace LiveRequestsSystem;
using enum UserLifeRequestState;

class LiveRequests : public testing::Test, public EconomyStage {
 protected:
  LiveRequests() {
    bank.properties = std::make_shared<LivesBankProperties>();
    bank.challengeDataManager = bank.Add<LivesBankDataManager>();
    requests.livesBank = bank;
  }

  // Hours count from midnight of 2 March and may exceed 23: 48 is midnight of 4 March. The clock
  // is set, not advanced, so it can also go back.
  void UpdateAt(int hour, int minute = 0) {
    clock.utcTicks = DateTime(2026, 3, 2).AddHours(hour).AddMinutes(minute).Ticks();
    requests.DoUpdate();
  }
  const std::vector<ReceivedLifeInfo>& Held() { return bank.challengeDataManager->GetLivesHeld(); }

  LivesBankController& bank = Add<LivesBankController>();
  LiveRequestController& requests = Add<LiveRequestController>();
};

TEST_F(LiveRequests, OthersAskOnceAnHourAsFarAsThereIsRoom) {
  requests.NumEventsPerTimeline = 0;  // nobody answers
  // Three ask at 10:00. Neither 10:59 in the same hour nor the step back to 9:00 adds any. At
  // 11:00 only two more fit, and at 12:00 those five are still open.
  const struct {
    int hour, minute;
    std::size_t open;
  } steps[] = {{4, 0, 0}, {5, 30, 0}, {10, 0, 3}, {10, 59, 3}, {9, 0, 3}, {11, 0, 5}, {12, 0, 5}};
  Random::Replace([] { return 0.99; });  // they start late in the hour
  for (const auto& step : steps) {
    UpdateAt(step.hour, step.minute);
    EXPECT_EQ(requests.BotRequests().size(), step.open) << step.hour << ":" << step.minute;
  }
  std::set<std::string> names;
  for (const RequestPtr& request : requests.BotRequests())
    names.insert(request->Name);
  EXPECT_EQ(names.size(), 5u);
}

TEST_F(LiveRequests, ARequestStartsCountsItsAnswersAndLeavesWhenFullOrExpired) {
  requests.MaxActiveRequests = 2;
  Random::Replace([] { return 0.755; });
  UpdateAt(10);
  // With no room for others, the updates at 11:00 and 14:30 add no requests, so the list can be
  // empty at the end.
  requests.MaxActiveRequests = 0;
  const RequestPtr helped = requests.BotRequests().at(0), unlucky = requests.BotRequests().at(1);
  ASSERT_EQ(helped->StartDateTime, DateTime(2026, 3, 2, 10, 30, 0));
  // Counted from 10:30, three answers are due by 10:33 and the user's help makes four. By 11:00
  // all five are due, but together with the user's they still count as 5. The other's single
  // answer falls on 14:30, as it ends, and still counts.
  helped->BotResponsesInSecondsSinceStart = {60, 120, 180, 600, 660};
  unlucky->BotResponsesInSecondsSinceStart = {4 * 3600};
  std::string events;
  requests.OnRequestUpdatedEvent.Add([&](const RequestPtr& one) { events += one == helped ? "U" : "u"; });
  requests.OnRequestDeletedEvent.Add([&](const RequestPtr& one) { events += one == helped ? "D" : "d"; });

  UpdateAt(10, 29);
  EXPECT_FALSE(helped->IsActive);
  UpdateAt(10, 33);
  requests.UserHelpedRequest(helped);
  EXPECT_EQ(helped->GetTheNumberOfResponses(), 4);
  UpdateAt(11);
  EXPECT_EQ(helped->GetTheNumberOfResponses(), 5);
  UpdateAt(14, 30);
  EXPECT_EQ(unlucky->GetTheNumberOfResponses(), 1);
  // Both start by 10:33 (Uu), the user helps (U), 11:00 fills and removes the first (UD), 14:30
  // answers and removes the second (ud).
  EXPECT_EQ(events, "UuUUDud");
  EXPECT_TRUE(requests.BotRequests().empty());
  EXPECT_TRUE(Held().empty());
}

TEST_F(LiveRequests, AnswersThatCameWhileTheGameWasClosedFillEvenAFullBank) {
  requests.NumEventsPerTimeline = 600;
  UpdateAt(23);  // the request reaches over midnight
  EXPECT_EQ(requests.GetCurrentPlayerRequestState(), CAN_ASK_FOR_LIVES);
  requests.GeneratePlayerRequest();
  EXPECT_EQ(requests.GetCurrentPlayerRequestState(), IS_WAITING_FOR_LIVES);
  EXPECT_THAT(requests.PlayerRequest()->BotResponsesInSecondsSinceStart,
              testing::AllOf(testing::SizeIs(5),
                             testing::Each(testing::AllOf(testing::Ge(0), testing::Le(4 * 3600)))));

  inventory->Grant(Metagame::BaseReward::Of("lives_bank", 9));
  inventory->Grant(Metagame::BaseReward::Of("lives_bank", 3));
  inventory->Grant(Metagame::BaseReward::Of("lives_bank", 3));
  ASSERT_EQ(Held().size(), 12u) << "the limit is tested once for each reward";

  // The second round shows that answers are not paid twice: 12 + 5 stays 17. Hour 48 is 25 hours
  // after the request was made, well past its end.
  for (int start = 0; start < 2; ++start) {
    requests.Load();
    UpdateAt(48);
  }
  EXPECT_FALSE(requests.PlayerRequest());
  EXPECT_EQ(requests.GetCurrentPlayerRequestState(), LIVE_BANK_FULL);
  ASSERT_EQ(Held().size(), 17u);
  std::set<std::string> senders;
  for (const ReceivedLifeInfo& life : Held())
    senders.insert(life.sender);
  EXPECT_EQ(senders.size(), 1u + 5u);
}

TEST_F(LiveRequests, ReadsItsStoredFormAndSetsNonsenseAside) {
  const std::string key = LiveRequestController::KEY_FOR_SAVE;
  requests.Load();
  EXPECT_FALSE(Preferences::Has(key));

  const std::string stored =
      R"({"BotRequests":[{"IsActive":true,"Name":"Mia","StartDateTimeTicks":10,"EndDateTimeTicks":20,)"
      R"("BotResponsesInSecondsSinceStart":[1,2],"ValidatedResponsesCount":1,"UserResponded":true,)"
      R"("ForceUpdate":false}],"PlayerRequest":null,"LastPlayerRequestDateInTicks":5,)"
      R"("LastRequestGenerationDateInTicks":-9223372036854775808,"LastRequestUpdatedEventInTicks":7,)"
      R"("LastBotNamesThatGaveHeartToUser":["Pim"]})";
  Preferences::SetString(key, stored);
  requests.Load();
  // Deleted so that the text compared below can only come from Save.
  Preferences::Delete(key);
  requests.Save();
  EXPECT_EQ(Preferences::GetString(key),
            stored.substr(0, stored.size() - 1) + R"(,"LocalOffsetInTicks":null})");

  Allow(key);
  // Two of these put a request beside the bad value, so an empty list shows that the whole record
  // is set aside and not just one field.
  for (const char* nonsense : {"{]", R"({"BotRequests":[{}],"LastPlayerRequestDateInTicks":-5})",
                               R"({"PlayerRequest":{"ValidatedResponsesCount":-1}})",
                               R"({"BotRequests":[{}],"LocalOffsetInTicks":-9223372036854775808})"}) {
    Preferences::SetString(key, nonsense);
    requests.Load();
    EXPECT_TRUE(requests.GetAllBotAndPlayerRequestsList().empty()) << nonsense;
    EXPECT_EQ(Preferences::GetString(Quillon::UnreadableRecords::SideKey(key)), nonsense);
  }
}

}  // namespace
