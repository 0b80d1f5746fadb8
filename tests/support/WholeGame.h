#pragma once

#include <map>

#include "engine/net/HttpTwin.h"
#include "support/Finger.h"
#include "support/Stage.h"

// The game, started as `main` starts it in a player's build: in English, on a stage's clock, with saved files
// that outlast a restart and without the real network. Nothing is drawn until a picture is asked for.
//   WholeGame game({.profiles = {"tester", R"({"remote": {"some_key": 3}})"}});
//   game.WinLevel();
//   game.Tap("Continue");
//   game.Kill();
//   game.PassDays(2);
//   game.Start();
// What a step can't do, it throws, with the reason.
class WholeGame : public Stage {
 public:
  using Disk = std::map<std::string, std::string>;  // files by path

  struct Setup {
    std::vector<std::string> profiles;  // names, files or JSON texts
    int level = 0;  // the player has come so far; from 3 on the game starts at home. 0: as saved
    std::map<std::string, int> items;  // what they own at the first start: {{"coins", 500}, {"lives", 1}}
    std::function<void()> saved;       // before the first start: sets the preferences of an earlier day
    std::function<void()> prepare;     // before every start: sets stand-ins up
    std::map<std::string, std::string> remote;  // the server's whole records; a profile only changes members
    bool lessons = false;                       // with a `level`: the player has not seen what levels teach
    std::string scene;                          // in place of the game's first one
    std::vector<std::string> events;  // none unless named, so that no popup is in the way; {"*"}: all
    std::int64_t utcTicks = HandClock::Beginning;  // of the first start
    bool interstitials = false;  // otherwise the ad network has none, and nothing interrupts the test
    bool prompts = false;  // otherwise the results never ask for a rating or for the permission to notify
    bool drawsEveryFrame = false;  // for measurements
    bool asShipped = false;        // for who judges the records: the tests' own values don't lie over them
  };

  WholeGame() : WholeGame(Setup()) {}
  explicit WholeGame(Setup how);  // starts it

  Setup setup;  // a change counts from the next start

  // --- life ---
  void Start();           // accepts the terms when asked, and plays until the splash has gone
  void Launch();          // only starts: no frame has run yet
  void ReachThePlayer();  // the rest of Start
  void Quit();
  void Kill();  // between two frames: what was not flushed is gone
  static Disk ReadDisk();
  void KillLeaving(Disk disk);  // as if it had happened when that was read
  void Restart();
  // The player switches to another app and comes back.
  void Leave(double seconds);
  void PassDays(double days) { PassTime(days * 24 * 3600); }

  // --- playing ---
  // An object by name or path, or a text on the screen. Waits until it can be pressed.
  void Tap(std::string_view nameOrText, double atMost = 10);
  void Back();
  // From the home screen, past the boosters, until the level has opened.
  void OpenLevel();
  // Taps through all that the open level teaches; a power-up that it has to take up is put back.
  void SitThroughLessons();
  // Opens one when at home, waits until it can be played, and drags its pieces out.
  void WinLevel();
  static bool BoardTakesDrags();
  // Makes the drags that win the open level from its start or from the lightning's strike, whatever comes of
  // them.
  void DragOutThePieces();
  // Drags as somebody who doesn't think ahead until no piece can leave, and then tries the ones that are
  // left. False, with nothing moved, when the open level has no such end. Each number plays differently.
  bool GetStuck(unsigned game = 0);
  double thinkingTime = 0;  // seconds before each of these drags: a person needs one or two
  // The finger is this many cells ahead of the open level's first piece, which stays in the hand.
  void FlingFirstPiece(Engine::Vector2 cells);
  // Declines the boosters, which leads to the home screen; in a game without them the next level opens.
  void LeaveResults();
  void GiveUpLevel();  // through the pause panel, as far as the home screen

  // Waits for a full-screen advertisement, sits through it and closes it.
  void WatchAd();

  // --- looking ---
  bool Sees(std::string_view text) const;  // as a part of a label in sight
  std::string Texts() const;               // all in sight, a line each
  void SavePicture(const std::string& path);

  // Answers in place of the network; new with every start.
  static Engine::HttpTwin& Net();

  Finger finger{*this};

 private:
  void RestoreDisk();
  void Prepare();
  void GiveItems();
  void TapWhile(const std::function<bool()>& isUnderWay, std::initializer_list<const char*> buttons);
  void AgreeToWhatIsAsked();

  Disk _files;  // between two runs
  bool _hasRun = false;
};
