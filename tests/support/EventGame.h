#pragma once

#include <functional>
#include <map>
#include <optional>
#include <string>
#include <vector>

#include "engine/values/DateTime.h"
#include "support/WholeGame.h"

// Goods as a designer record lists them, for a profile: R"({"reward": {)" + Goods("coins", 50) + "}}".
std::string Goods(const std::string& item, int amount);

// The whole game at a date and a level, with only the named events in it, which keep to days of their own:
// see OwnWeek in the source file.
//   EventGame game({.events = {"DailyReward"}, .date = "2026-03-04T12:00", .level = 10});
//   game.Tap("Claim");
//   game.ReturnAt("2026-03-05T08:00");
// 2 March 2026 is a Monday.
class EventGame : public WholeGame {
 public:
  using Belongings = std::map<std::string, int>;

  struct Options {
    std::vector<std::string> events;  // by their names in the gallery; {"*"}: all
    std::string date = "2026-03-02T12:00";
    int level = 10;
    std::vector<std::string> profiles;
    std::map<std::string, int> items;
    std::function<void()> saved, prepare;  // as WholeGame's
    bool drawsEveryFrame = false;
    bool asShipped = false;      // as WholeGame's, but for the days
    bool onShippedDays = false;  // asShipped, and the days, too
  };

  explicit EventGame(Options options);

  // The clocks jump there while the game stays open: for midnight, and the end of a window.
  void StayUntil(const std::string& date);
  // The game is closed meanwhile. The date may be an earlier one.
  void ReturnAt(const std::string& date);
  // False when it doesn't become pressable in that time.
  bool TapIfOffered(std::string_view nameOrText, double patience = 2);

  // Opens the chests that come and taps their rewards away, until the condition holds or it gives up.
  void TapThroughChestsUntil(const std::function<bool()>& isOver);

  // Goes on through whatever the events open by themselves, until the home screen stays free.
  void DismissPopups();

  // All that is not 0, by item; under "KEY_unlimited" the minutes, rounded to five.
  static Belongings Owned();
  static Belongings GainedSince(const Belongings& before);
};

// One way in which an event pays.
struct Claim {
  EventGame::Options game;
  std::function<void(EventGame&)> reach;  // plays until the claim is at hand; may be empty
  // What the player taps, from the home screen on and in order; each is passed over when it isn't offered in
  // time. After a kill they try all of it again.
  std::vector<std::string> taps;
  std::function<void(EventGame&)> play;  // in place of the taps, and under the same terms
  double patience = 2;                   // seconds for each tap, and for what follows the last
  std::optional<double> chance;          // 0 to 1: where every random draw falls, for a reward that is drawn
};

// Plays the claim through and notes the disk after every frame. Then starts the game from each state that a
// kill could have left, lets the player try again, and expects them to own the same as without a kill. Costs
// one start for each different state, not for each frame. Gives what the claim pays.
//   ExpectPaidOnce({.game = {.events = {"Wheel"}}, .taps = {"WheelButton", "Spin"}});
EventGame::Belongings ExpectPaidOnce(const Claim& claim);
