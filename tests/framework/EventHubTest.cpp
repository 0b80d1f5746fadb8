/*
 * Checks the event manager's queue of pop-ups and its counts of ads. When the manager announces
 * that the user can be distracted, it asks the queued pop-ups from the highest priority down until
 * one shows itself, and that one leaves the queue. Pop-ups note their names when asked, so the
 * tests can compare the order.
 */
#include <gmock/gmock.h>

#include "framework/EventManager.h"
#include "support/Stage.h"

namespace {

using namespace Quillon;
using testing::ElementsAre;

// Outlives a single test, so the fixture and each round empty it first.
std::vector<std::string> asked;

struct PopUp : Engine::Component {
  std::string name;
  bool shows = false;
  bool leaves = false;  // takes itself out and comes back while it is asked

  bool TryShow() {
    asked.push_back(name);
    if (leaves) {
      EventManager::Instance().DequeueDistraction(Distraction(this, &PopUp::TryShow));
      EventManager::Instance().EnqueueDistraction(Distraction(this, &PopUp::TryShow), 0);
    }
    return shows;
  }
};

class EventHub : public testing::Test {
 protected:
  EventHub() { asked.clear(); }

  PopUp& Queue(std::string name, int priority, bool shows = false) {
    PopUp& popUp = stage.Add<PopUp>();
    popUp.name = std::move(name);
    popUp.shows = shows;
    hub.EnqueueDistraction(Distraction(&popUp, &PopUp::TryShow, "TryShow"), priority);
    return popUp;
  }
  std::vector<std::string> Distract() {
    asked.clear();
    hub.EmitOnCanDistractUser();
    return asked;
  }

  Stage stage;
  EventManager& hub = EventManager::Instance();
};

TEST_F(EventHub, TheLatestOfEqualPopUpsIsOfferedFirst) {
  Queue("a", 0);
  Queue("b", 1);
  Queue("c", 0);  // 0 and 1 are taken
  // The largest 32-bit int leaves no higher number to move to, yet the later of the two must still
  // be asked first.
  Queue("update", 2147483647);
  Queue("newer update", 2147483647);
  EXPECT_THAT(Distract(), ElementsAre("newer update", "update", "c", "b", "a"));
  EXPECT_EQ(Distract().size(), 5u);  // none was shown, so all stay
  EXPECT_THAT(hub.Distractions().LogOfDistractions(), testing::HasSubstr("\nPriority: 1 Name: TryShow\n"));
}

TEST_F(EventHub, OnePopUpAtATimeAndEachOnce) {
  Queue("a", 0, true);
  Queue("b", 0, true);
  Queue("shy", 0);
  // "shy" is asked first and declines, "b" shows itself and ends the round; "a" has to wait for
  // the next one.
  EXPECT_THAT(Distract(), ElementsAre("shy", "b"));
  EXPECT_THAT(Distract(), ElementsAre("shy", "a"));
  EXPECT_THAT(Distract(), ElementsAre("shy"));
}

TEST_F(EventHub, PopUpsAreTakenOutByEquality) {
  PopUp& a = Queue("a", 0);
  PopUp& b = Queue("b", 0);
  Queue("c", 0);
  // Queued again with another priority and without the name that Queue gives. One removal must
  // still leave nothing of it behind.
  hub.EnqueueDistraction(Distraction(&a, &PopUp::TryShow), 5);
  hub.DequeueDistraction(Distraction(&a, &PopUp::TryShow));
  Engine::DestroyNow(&b.Object());
  EXPECT_THAT(Distract(), ElementsAre("c"));
}

TEST_F(EventHub, APopUpMayQueueItselfAgainWhileItIsAsked) {
  Queue("a", 0).leaves = true;
  EXPECT_THAT(Distract(), ElementsAre("a"));
  // Once per round, although it is back in the queue before the round ends.
  EXPECT_THAT(Distract(), ElementsAre("a"));
}

TEST_F(EventHub, CountsTheAdsOfThisRun) {
  hub.EmitImpressionBanner();
  hub.EmitImpressionInterstitial();
  hub.OnImpressionInterstitial();  // whoever raises it
  hub.EmitImpressionFastRewardedVideo();
  hub.EmitClickMrec();
  // One banner, two interstitials and one rewarded video; the click doesn't count as an
  // impression.
  EXPECT_EQ(hub.SumOfAdsImpressions(), 4);
  EXPECT_EQ(hub.AllRewardedVideoImpressions(), 1);
  EXPECT_EQ(hub.ClickMrec, 1);
}

}  // namespace
