#pragma once

#include <array>
#include <deque>
#include <map>
#include <mutex>
#include <optional>
#include <set>
#include <string>
#include <vector>

#include "platform/store/LocalStoreAccount.h"
#include "support/EventGame.h"

// Watches the game while the monkey plays, and says what does not hold. Each finding is printed once, with
// the last moves and a picture.
class Referee {
 public:
  // `name`: of this run, for what it prints and for its pictures.
  Referee(std::string name, std::string pictureFolder)
      : _name(std::move(name)), _pictureFolder(std::move(pictureFolder)) {}

  // For a game that was spoilt on purpose: an error counts only when it comes again and again.
  void BeginTrial(std::string name);
  void HearTheLog();  // at every start
  void Note(std::string move);
  void AfterFrame(WholeGame& game);
  void Report(WholeGame& game, const std::string& finding);

  // Around a kill or a quit that is followed by a start in the same moment.
  void BeforeTheEnd();
  void BeforeAnotherKill();  // while that start is still under way: the first level opens behind the splash
  void AfterTheStart(WholeGame& game);
  void ForgetTheLevel() { _level = 0; }
  void SpendAll();  // coins and power-ups, as if the player had used them

  // Once a day of a stay without a restart, at rest on the home screen.
  void TakeCensus();
  void JudgeGrowth(WholeGame& game);

  int Findings() const { return static_cast<int>(_findings.size()); }
  int Purchases() const { return static_cast<int>(_payments); }
  const std::set<std::string>& EventsMet() const { return _met; }
  std::vector<std::string> EventsNotMet() const;
  std::string Growth() const;

 private:
  using Census = std::map<std::string, double>;

  void CheckCounts(WholeGame& game);
  void WatchPayments(WholeGame& game);
  void WatchLives(WholeGame& game);
  // The least that was counted in the second last and in the last third of the stay.
  std::array<double, 2> LowsOf(const std::string& what) const;

  std::string _name, _pictureFolder;
  std::deque<std::string> _moves;
  std::set<std::string> _findings, _met;
  std::mutex _errorsMutex;
  std::vector<std::string> _errors;  // since the last frame

  bool _isTrial = false;
  std::map<std::string, int> _repeats;  // of each error
  int _frames = 0, _level = 0, _coins = 0, _lives = 0;
  std::size_t _payments = 0;
  // Paid for, and not granted yet.
  std::optional<Platform::LocalStoreAccount::Transaction> _awaited;
  EventGame::Belongings _owned;  // before the end
  bool _hadPaid = false;         // and still waited for the goods
  int _welcomeGifts = 0;
  int _levelsLeftOpen = 0;  // each may cost a life
  bool _chestWasOpen = false;
  std::vector<Census> _censuses;
};
