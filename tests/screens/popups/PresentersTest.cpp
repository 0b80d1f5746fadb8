/*
 * Checks the presenters that work on top of the screens: flights of coins and rewards, a toast,
 * messages, the tutorial's text and hand, and the notice that saving fails. The fixture's tests
 * build one presenter from its template, start it and step the stage's clock to see when things
 * appear and go. The tests of the notice break the disk instead, then mend it and watch which
 * messages reach the player.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <set>

#include "engine/objects/Templates.h"
#include "engine/storage/BadDisk.h"
#include "engine/storage/Files.h"
#include "engine/storage/Preferences.h"
#include "kit/Panels.h"
#include "metagame/events/HubChannels.h"
#include "metagame/events/LoomwickEventsManager.h"
#include "metagame/popups/PopupManager.h"
#include "metagame/progress/UserData.h"
#include "presentation/common/BlackNotificationSystem.h"
#include "presentation/common/GenericModals.h"
#include "screens/economy/RewardView.h"
#include "screens/flights/CoinsAnimationController.h"
#include "screens/flights/MovingCoinView.h"
#include "screens/flights/RewardsAnimationController.h"
#include "screens/flights/look/Targets.h"
#include "screens/messages/GenericMessagePopup.h"
#include "screens/tutorial/TutorialMessagesModule.h"
#include "screens/tutorial/TutorialPointerModule.h"
#include "support/Economy.h"
#include "support/Finger.h"
#include "support/TemporaryFolder.h"
#include "support/WholeGame.h"

namespace {

using Engine::Place;
using Presentation::RewardsScreenOrigin;

class Presenters : public testing::Test {
 protected:
  // The component is chosen by T and not by the name: "Flights" serves both the coins and the
  // rewards controller.
  template <class T>
  T& Make(const char* name) {
    return Engine::Instantiate<T>(Engine::Templates::Get(name));
  }

  // The finger and the screen are both made from the stage, so it has to be declared first.
  EconomyStage stage;
  Finger finger{stage};
  Engine::Canvas& screen = Kit::AddCanvas(stage.Make());
};

TEST_F(Presenters, CoinsReachTheCounterLongBeforeTheLastHasFlown) {
  auto& coins = Make<Screens::CoinsAnimationController>("Flights");
  // Nothing is registered for Results yet. The flight then ends at once and successfully, with a
  // line in the log, so that a caller who waits for it isn't held up.
  EXPECT_TRUE(coins.AnimateCoinsEarned(RewardsScreenOrigin::Results, {}, 5).Succeeded());
  EXPECT_TRUE(stage.Logged("Target animation not found for Results"));
  coins.AddAnimationOrigin(RewardsScreenOrigin::Home, Screens::Look::AddCoinsTarget(Kit::AddIcon(
                                                          screen, "coin", Place::At({0, 1}, {90, 90}))));

  // One coin flies as 1 object for 0.9 seconds, 25 coins as 10 objects for 1.35. In both cases the
  // callback comes exactly once, after about 0.72 seconds, so a counter can start before the last
  // coin lands.
  for (const auto& [amount, count, seconds] : {std::tuple{1, 1, 0.9}, {25, 10, 1.35}}) {
    const double start = Engine::Time::Now();
    std::vector<double> arrivals;
    const auto flight = coins.AnimateCoinsEarned(RewardsScreenOrigin::Home, {200, 200}, amount,
                                                 [&] { arrivals.push_back(Engine::Time::Now() - start); });
    EXPECT_EQ(coins.coinsParent->ChildCount(), count);
    stage.PlayUntil([&] { return flight.Done(); });
    EXPECT_THAT(arrivals, testing::ElementsAre(testing::DoubleNear(0.72, 0.05)));
    EXPECT_NEAR(Engine::Time::Now() - start, seconds, 0.05);
    EXPECT_EQ(coins.coinsParent->ChildCount(), 0);
  }
}

TEST_F(Presenters, RewardsGatherInRowsAndLeaveNothingBehind) {
  auto& flights = Make<Screens::RewardsAnimationController>("Flights");
  auto& target = Screens::Look::AddRewardsTarget(screen, Place::Center({}, {0, 330}));
  flights.AddAnimationTarget(screen.Object(), target);
  const Engine::SceneObject &below = target.startPositionBelow->Object(),
                            &above = target.startPositionAbove->Object();
  const Engine::Vector3 rest = below.Position();

  // Four rewards fit into the lower row, five are split into 3 below and 2 above, and none at all
  // still ends in success. The reversed case moves the lower row away from its place as soon as
  // the flight starts, and it must be back there at the end, or the next flight would start from
  // the wrong spot.
  for (const auto& [count, inLowerRow, reversed] : {std::tuple{4, 4, false}, {5, 3, true}, {0, 0, false}}) {
    const Metagame::Rewards rewards(count, Metagame::BaseReward::Of("freeze", 1));
    const auto flight = flights.TravelRewardsToDestination(screen.Object(), rewards, reversed, reversed);
    EXPECT_EQ(below.ChildCount(), inLowerRow);
    EXPECT_EQ(above.ChildCount(), count - inLowerRow);
    EXPECT_EQ(below.Position() != rest, reversed);
    stage.PlayUntil([&] { return flight.Done(); });
    EXPECT_TRUE(flight.Succeeded());
    EXPECT_EQ(below.ChildCount() + above.ChildCount(), 0);
    EXPECT_EQ(below.Position(), rest);
  }
}

TEST_F(Presenters, AToastRunsWhilePausedAndDropsASecondOne) {
  auto& toast = Make<Presentation::BlackNotificationSystem>("Toast");
  Engine::Time::SetScale(0);
  // The first text is due to go after 1 second. The second arrives at 0.5 and is dropped: had it
  // been queued or restarted the wait, the toast would still be visible at 1.5, where its alpha
  // has to be 0.
  toast.ShowNotificationWithText("none", "First", 1);
  stage.Play(0.5);
  toast.ShowNotificationWithText("none", "Second", 1);
  EXPECT_EQ(toast.notificationText->Need<Engine::Label>().text, "First");
  EXPECT_EQ(toast.wholeNotificationCanvasGroup->alpha, 1);
  stage.Play(1);
  EXPECT_EQ(toast.wholeNotificationCanvasGroup->alpha, 0);
}

TEST_F(Presenters, AMessageRunsItsActionOnceAfterItHasClosed) {
  auto& popup = Make<Screens::GenericMessagePopup>("GenericMessagePopup");
  stage.Frame();
  int confirmed = 0;
  Metagame::HubChannels::Get().onShowGenericModal.Invoke(
      Presentation::GenericModals::ShowRewardedInfo([&] { ++confirmed; }, "none", "Watch this", {}), &popup);
  stage.Play(0.3);
  EXPECT_FALSE(popup.titleRibbon->IsActive());
  EXPECT_TRUE(popup.messageLocalization->Object().IsActive());
  finger.Tap("Confirm");
  // Calls the handler directly while the popup is closing, like a second tap that got through. The
  // action must still run just once.
  popup.confirmButton->onClick();
  stage.Play(0.3);
  EXPECT_EQ(confirmed, 1);
  EXPECT_FALSE(popup.IsOpen());

  // Neither message is confirmed. The second takes the place of the first, whose action runs at
  // that moment and brings the count from 1 to 2, while the action of the second is still pending.
  for (int message = 0; message < 2; ++message) {
    Metagame::HubChannels::Get().onShowGenericModal.Invoke(
        Presentation::GenericModals::NothingIsSaved([&] { ++confirmed; }), &popup);
    stage.Play(0.3);
  }
  EXPECT_EQ(confirmed, 2) << "nobody waits for the one whose place another has taken";
}

TEST(SavingNoticeTest, ThePlayerLearnsOnceThatNothingIsSavedAndThatAllIsWellAgain) {
  const TemporaryFolder folder;
  // A file lies where the data folder should be, so the folder can't be made and nothing can be
  // saved.
  folder.Write("data", "in the way");
  EconomyStage stage({.dataFolder = folder.Path() + "/data"});
  stage.Allow("Could not make the folder");
  stage.Add<Metagame::LoomwickEventsManager>();
  auto& popup =
      Engine::Instantiate<Screens::GenericMessagePopup>(Engine::Templates::Get("GenericMessagePopup"));
  Finger finger{stage};
  // Plays one arrival at home: returns the text of the message that comes up, after confirming it,
  // or an empty string if none does. Calling it twice in a row therefore shows that a notice isn't
  // repeated.
  const auto messageAtHome = [&] {
    Metagame::PopupManager::Instance().InitialisePopupOrder(false, RewardsScreenOrigin::Home).Detach();
    stage.Play(0.5);
    if (!popup.IsOpen()) return std::string();
    const std::string message = popup.messageLocalization->Need<Engine::Label>().text;
    finger.Tap("Confirm");
    stage.Play(0.5);
    return message;
  };
  stage.WaitFor([] { return !Engine::Preferences::ReachDisk(); });
  EXPECT_THAT(messageAtHome(), testing::HasSubstr("can’t be saved"));
  EXPECT_EQ(messageAtHome(), "");

  // Only the obstacle goes away and no preference is set, so the game has to find out by itself
  // that the disk can be written again.
  Engine::Files::Delete(folder.Path() + "/data");
  stage.PassTime(60);  // nobody touches the game any more
  stage.WaitFor([] { return Engine::Preferences::ReachDisk(); });
  EXPECT_THAT(messageAtHome(), testing::HasSubstr("saved again"));
  EXPECT_EQ(messageAtHome(), "");
}

TEST(SavingNoticeTest, APlayerAtHomeHearsOfADiskThatFills) {
  WholeGame game({.level = 5});
  game.Play(5);
  game.Allow("Could not write");
  // Writing fails from here on while reading still works. The next line gives the game something
  // to write, without which the failure would go unnoticed.
  Engine::BadDisk::Fail(false, true);
  Engine::Preferences::SetInt("a gift", 1);
  EXPECT_TRUE(game.PlayUntil([&] { return game.Sees("can’t be saved"); }));
  game.Tap("Confirm");
  Engine::BadDisk::Fail(false, false);
  EXPECT_TRUE(game.PlayUntil([&] { return game.Sees("being saved again"); }));
  game.Tap("Confirm");
}

TEST(SavingNoticeTest, WhatCantBeReadAtOneStartIsThereAtTheNext) {
  WholeGame game({.level = 5});
  game.Allow("can't be read");
  game.Allow("Could not read");
  // Runs as part of the restart, so the saved data is already unreadable when the game first asks
  // for it. That run must not write its blank state over the file: the level 5 has to be there
  // after the second restart.
  game.setup.prepare = [] { Engine::BadDisk::Fail(true, false); };
  game.Restart();
  EXPECT_TRUE(game.PlayUntil([] { return !Engine::Preferences::ReachDisk(); }));
  Engine::BadDisk::Fail(false, false);
  game.setup.prepare = {};
  game.Restart();
  EXPECT_EQ(Engine::Preferences::GetInt(Metagame::UserData::Data::GameDataCacheKey), 5);
}

TEST_F(Presenters, ATutorialMessageSpellsItselfOutAndAnswersOneTap) {
  auto& messages = Make<Screens::TutorialMessagesModule>("TutorialMessages");
  messages.rectText->fallbackValue = "Für <b>dich</b> da!";
  int taps = 0;
  messages.ShowRectMessage("none", 100, true, true, [&] { ++taps; });
  std::set<int> steps;
  // insert returns the place of the value whether or not it is new, so this records each count of
  // visible characters and stops at -1, where the whole text is shown. The text has 12 characters
  // without its tags, and the bold word comes in one piece, from 4 to 8.
  stage.PlayUntil([&] { return *steps.insert(messages.rectTextComponent->visibleCharacters).first < 0; });
  EXPECT_THAT(steps, testing::ElementsAre(-1, 0, 1, 2, 3, 4, 8, 9, 10, 11, 12));

  // The second tap comes too late for the first message, and the last one hits a message that is
  // already being hidden. Neither may count, so one tap is left of three.
  finger.Tap("TutorialMessage");
  finger.Tap("TutorialMessage");
  messages.ShowRectMessage("none", 100, false, false, [&] { ++taps; });
  stage.Play(0.5);
  messages.HideAll();
  finger.Tap("TutorialMessage");
  EXPECT_EQ(taps, 1);
  stage.Play(1.1);
  EXPECT_FALSE(messages.rectParent->Object().IsActive());
}

TEST_F(Presenters, TheHandStaysOnScreenForATargetBesideIt) {
  auto& camera = stage.Add<Engine::Camera>();
  camera.Object().SetPosition({0, 0, -10});
  Engine::SceneObject& target = stage.Make();
  // Far to the right of what the camera sees, so the hand has to be held back at the edge of the
  // screen.
  target.SetPosition({50, 0});
  auto& hand = Make<Screens::TutorialPointerModule>("TutorialPointer");
  using Hand = Screens::TutorialPointerModule;
  hand.Play(target, Hand::PointerDirection::RIGHT, camera, Hand::PointerOffset::BIG, 0);

  // The camera stands 10 units in front of the target's plane and is centred on zero, so half the
  // world width at that distance is the right edge. The hand must end 0.36 inside it.
  const Engine::Vector3 tip = camera.ScreenToWorld(hand.pointerTransform->Position().XY(), 10);
  EXPECT_NEAR(tip.x, camera.WorldSizeAt(10).x / 2 - 0.36, 0.01);
  EXPECT_NEAR(tip.y, -0.5, 0.01);
}

}  // namespace
