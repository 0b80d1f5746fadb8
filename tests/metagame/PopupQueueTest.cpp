/*
 * Drives the popup queue with small fake features and records the order in which they open. A
 * feature registers itself as a handler, a pass works through the registered ones, and each Close
 * then reports the open popup as closed and runs one frame, in which the next one can open. The
 * task returned by Pass ends once the last popup of the pass has been closed.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <deque>

#include "metagame/popups/PopupManager.h"
#include "platform/crashes/LocalCrashReports.h"
#include "support/Economy.h"

namespace {

using Presentation::RewardsScreenOrigin;
using Presentation::SequencePriority;
using testing::ElementsAre;
using testing::HasSubstr;

class PopupQueue : public testing::Test {
 protected:
  struct Feature final : Presentation::IPopup, Presentation::IPopupHandler {
    Feature(std::vector<int>& shown, int priority) : shown(shown), priority(priority) {}
    void Show() override {
      if (broken) throw Engine::Error("can't open");
      shown.push_back(priority);
    }
    Presentation::SequencePriority SequencePriority() const override { return pass; }
    int Priority() const override { return priority; }
    void SendMyselfToPopup() override { Metagame::PopupManager::Instance().AddPopupHandler(this); }
    IPopup* HandlePopupToShow() override { return this; }

    std::vector<int>& shown;
    int priority;
    Presentation::SequencePriority pass = SequencePriority::BeforeChest;
    bool broken = false;
  };

  Feature& Join(int priority) {
    features.emplace_back(shown, priority).SendMyselfToPopup();
    return features.back();
  }
  Engine::Task<void> Pass(bool afterChest = false) {
    return queue.InitialisePopupOrder(afterChest, RewardsScreenOrigin::Home);
  }
  void Close(const Metagame::Rewards& rewards = {}) {
    queue.OnPopupClosed(rewards);
    stage.Frame();
  }

  EconomyStage stage;
  Metagame::IPopupManager& queue = Metagame::PopupManager::Instance();
  // Handlers are registered by address, so the elements must not move: a deque keeps references
  // valid through emplace_back, where a growing vector would not.
  std::deque<Feature> features;
  std::vector<int> shown;
};

TEST_F(PopupQueue, ShowsThoseOfThePassOnceEachByPriorityAndFollowUpsFirst) {
  Join(5).SendMyselfToPopup();  // twice
  // -1 never reaches the shown list although -3 does, so this one value keeps a feature out, not
  // negative numbers as such.
  Join(-1);
  Join(-3);
  Join(1).pass = SequencePriority::AfterChest;
  queue.RemovePopupHandler(&Join(2));
  Feature followUp(shown, 77);

  const auto pass = Pass();
  EXPECT_THAT(shown, ElementsAre(-3));
  // Index 0 puts the follow-up ahead of the waiting 5; its 77 only labels it in the record.
  queue.ForceAddToQueue(&followUp, 0);
  EXPECT_THROW(queue.ForceAddToQueue(&followUp, 3), Engine::OutOfRangeError);
  Close();
  Close();
  EXPECT_FALSE(pass.Done());
  Close();
  EXPECT_TRUE(pass.Succeeded());

  Pass(true);
  EXPECT_THAT(shown, ElementsAre(-3, 77, 5, 1));
}

TEST_F(PopupQueue, TwoPassesAtOnceBothEnd) {
  Join(1);
  Join(2);
  const auto ofDay = Pass(), ofHour = Pass();
  Close();
  Close();
  EXPECT_THAT(shown, ElementsAre(1, 2));
  EXPECT_TRUE(ofDay.Succeeded() && ofHour.Succeeded());
}

TEST_F(PopupQueue, GoesOnAfterAFailedFlightAndAPopupThatCannotOpen) {
  Join(1);
  Join(2).broken = true;
  Join(3);
  const auto pass = Pass();
  // This one Close gets through two failures: the flight fails and is logged, 2 throws while
  // opening, and 3 opens. A second Close is then enough to end the pass.
  Close({Metagame::BaseReward::Of("coins", 5)});  // this stage has no screen to fly to
  Close();
  EXPECT_THAT(shown, ElementsAre(1, 3));
  EXPECT_TRUE(pass.Succeeded());
  EXPECT_TRUE(stage.Logged("can't open") && stage.Logged(Engine::NullReferenceError().what()));
  EXPECT_THAT(Platform::LocalCrashReports::Instance().Exceptions(), ElementsAre(HasSubstr("can't open")));
}

TEST_F(PopupQueue, ClearingEndsThePass) {
  Join(1);
  Join(2);
  const auto pass = Pass();
  queue.ClearQueue();
  Close();
  EXPECT_THAT(shown, ElementsAre(1));
  EXPECT_TRUE(pass.Succeeded());
}

}  // namespace
