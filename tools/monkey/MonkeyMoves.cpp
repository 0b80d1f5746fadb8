/*
 * Carries out the single moves of the simulated player and the steering they share. HeadFor looks
 * at the buttons in sight, taps the one that promises most and loses faith in those that don't
 * help; HeadForALevel and HeadHome aim it at a level or at home. Taps on buttons are counted in
 * _taps, which lets TapAround and Visit favour what is little known. Game time passes in frames,
 * any of which may throw Ended, so a move can break off in the middle and must not count on
 * reaching its end.
 */
#include <fmt/format.h>

#include "Monkey.h"
#include "engine/base/Device.h"
#include "engine/draw/Screen.h"
#include "metagame/DataManager.h"
#include "platform/StandIn.h"
#include "platform/ads/LocalAdNetwork.h"

using namespace Engine;
using Metagame::DataManager;

namespace {

// Parts of the names of buttons that lead there, the most promising first.
constexpr std::string_view TowardsALevel[] = {"StartLevel", "PlayButton", "GotIt",  "Stay",
                                              "Claim",      "Continue",   "Resume", "Close",
                                              "Ok",         "Cancel",     "Home"};
// The position is the cost that HeadFor starts from: "Quit" costs 0 and "PlayButton" 9.
constexpr std::string_view TowardsHome[] = {"Quit", "GotIt", "Claim",       "Close",  "Continue",
                                            "Home", "Ok",    "PauseButton", "Cancel", "PlayButton"};

}  // namespace

void Monkey::WinALevel() {
  if (!HeadForALevel()) return;
  // Read before the pieces move, since a higher index afterwards is the only sign of a win here.
  const int level = DataManager::Get()->GlobalLevelIndex();
  _game.DragOutThePieces();
  // The kill strikes in one of the next 30 frames, and Wait(2) below supplies about 40.
  if (OneIn(8) && !IsInLongStay()) _framesToLive = Below(30);  // while the last piece is on its way out
  if (OneIn(8)) OneIn(2) ? PressBack() : HideTheWindow();
  Wait(2);
  if (DataManager::Get()->GlobalLevelIndex() > level) return Wait(Between(0, 8));
  // Leaving the level keeps the next try from meeting the same spoilt board, which TryTheGame
  // needs for its repeated tries.
  QuitALevel();  // earlier moves have spoilt the board
}

// As far as its finish: that takes 21 levels without a loss.
void Monkey::FollowTheRiver() {
  if (!HeadHome()) return;
  const auto buttons = Sight::EventButtons();
  const auto river = std::ranges::find_if(
      buttons, [](const auto& button) { return button.path.find("River") != std::string::npos; });
  if (river == buttons.end()) return;
  Tap(*river);
  // Ends early at the lives panel, where HeadForALevel gives false.
  for (int level = 0; level < 21 && HeadForALevel(); ++level) {
    _game.DragOutThePieces();
    Wait(2);
  }
  HeadHome();
  Wait(5);
  HeadHome();
}

// Until the board is lost, where the level has traps, and with boosters until there are none left.
void Monkey::PlayCarelessly() {
  // Comes before heading for the level, as boosters may be on offer only on the way there.
  TakeABooster();
  if (!HeadForALevel()) return;
  // If the board can't be brought to a standstill, the level is won instead.
  if (!_game.GetStuck(_dice())) return WinALevel();
  _referee.Note("stuck");
  ++_tally["stuck"];
  Wait(1);
  TapAround();
}

void Monkey::RunOutOfTime() {
  if (!HeadForALevel()) return;
  Swipe();
  // Ten frames of 0.1 make a second of game time. The bound of 400 rounds keeps a level whose time
  // doesn't run out from holding the monkey forever.
  for (int second = 0; second < 400 && Sight::LevelRuns(); ++second) {
    for (int i = 0; i < 10; ++i)
      _game.Frame(0.1);
    if (DataManager::Get()->CurrentState() == Metagame::GameFlowState::LevelOpened) Swipe();
  }
  Wait(Between(0, 4));
}

void Monkey::QuitALevel() {
  // Opens a level first if none is active, so there is something to quit. At the lives panel
  // nothing happens.
  if (DataManager::Get()->LevelIsActive() || HeadForALevel())
    HeadFor([] { return !DataManager::Get()->LevelIsActive(); }, TowardsHome);
}

// All is spent, and often no video brings more: what it taps in the level it can't have.
void Monkey::PlayPenniless() {
  using Platform::AdBehaviour;
  // Videos come in one case of three, and otherwise there is no fill.
  Platform::LocalAdNetwork::Instance().Set(Platform::AdFormat::Rewarded,
                                           OneIn(3) ? AdBehaviour::Serves : AdBehaviour::NoFill);
  if (!HeadForALevel()) return;
  // Spends only once the level runs, so that the way there isn't blocked by empty pockets.
  _referee.SpendAll();
  TapAround();
  if (OneIn(2)) RunOutOfTime();
  TapAround();
}

// Of two buttons it takes the one that it knows less, and so gets into the corners.
void Monkey::TapAround() {
  for (int taps = 1 + Below(10); taps > 0; --taps) {
    const auto targets = _windowJudge.Look();
    if (targets.empty() || OneIn(15)) {
      const Vector2 point = AnyPoint();
      _referee.Note(fmt::format("tap at {:.0f}, {:.0f}", point.x, point.y));
      _game.finger.Tap(point);
    } else {
      // Both draws may hit the same button. A button without an entry counts as 0 taps, so unknown
      // ones win.
      const auto &one = targets[Below(targets.size())], &other = targets[Below(targets.size())];
      const auto& chosen = _taps[one.path] <= _taps[other.path] ? one : other;
      Tap(chosen);
      // Taps again with no wait between, as an impatient finger does.
      if (OneIn(6)) Tap(chosen);
    }
    // A quarter of the pauses are very short, 3 in 32 last six seconds, and the rest lie between
    // 0.3 and 1.5.
    Wait(OneIn(4) ? Between(0, 0.2) : OneIn(8) ? 6 : Between(0.3, 1.5));
  }
}

void Monkey::Visit(bool all) {
  if (DataManager::Get()->LevelIsActive() || !HeadHome()) return;
  Wait(1);
  for (const Sight::Target& button : Sight::EventButtons()) {
    // Looked up before the tap, which raises the count. A new event is visited for certain, a
    // known one in one case of four unless all are wanted.
    const bool isNew = _taps[button.path] == 0;
    if (!all && !isNew && !OneIn(4)) continue;
    // The last visit may have left a panel open, so each button needs a fresh way home.
    if (!HeadHome()) return;
    Tap(button);
    Wait(1);
    if (!all && OneIn(2)) TapAround();
  }
}

void Monkey::Swipe() {
  _game.finger.Drag(AnyPoint(), AnyPoint(), 2 + Below(20));
  Wait(Between(0, 1));
}

void Monkey::PressBack() {
  for (int presses = 1 + Below(3); presses > 0; --presses) {
    _game.Back();
    Wait(Between(0, 0.8));
  }
}

void Monkey::HideTheWindow() {
  // In seconds: half the time up to ten, otherwise up to an hour.
  _game.Leave(OneIn(2) ? Between(0.1, 10) : Between(10, 3600));
}

void Monkey::ResizeTheWindow() {
  static constexpr std::pair<int, int> Shapes[] = {
      {540, 960}, {450, 1050}, {720, 960}, {360, 640}, {900, 800}};
  const auto [width, height] = Shapes[Below(std::size(Shapes))];
  Screen::Resize(width, height);
  Wait(0.2);
  Screen::Read();  // the only drawing
}

void Monkey::SwitchTheNetwork() {
  Device::Network& network = Device::Current().network;
  // From offline it goes back online for certain; from online it goes offline half the time. So no
  // two such moves in a row leave the game offline.
  network = network != Device::Network::None && OneIn(2) ? Device::Network::None : Device::Network::Local;
  _referee.Note(network == Device::Network::None ? "offline" : "online");
}

void Monkey::SilenceAService() {
  const auto services = Platform::StandIn::All();
  Platform::StandIn& service = *services[Below(services.size())];
  _referee.Note(service.ServiceName() + " falls silent");
  service.FallSilent();
  // There is one end for all services: a second silence moves it, and AfterFrame then lets every
  // service speak.
  _silenceEnds = _game.clock.steady + Between(2, 120);
}

void Monkey::AwaitAKill() {
  // Only sets the countdown; the kill strikes during later moves. At the 0.05 seconds a frame of
  // Wait, 200 frames are 10 seconds and 1500 are 75.
  if (!IsInLongStay()) _framesToLive = Below(OneIn(2) ? 200 : 1500);
}

bool Monkey::HeadFor(const std::function<bool()>& isThere, std::span<const std::string_view> likings) {
  std::map<std::string, int> tried;
  const auto doubtAbout = [&](const Sight::Target& target) {
    // Only the last part of the path is matched, so a panel's name can't make its buttons
    // attractive.
    const std::string_view name = std::string_view(target.path).substr(target.path.rfind('/'));
    const auto liking =
        std::ranges::find_if(likings, [&](auto part) { return name.find(part) != name.npos; });
    const int tries = tried[target.path];  // some panels have several pages behind one button
    // The least doubt wins. Tries add 0, 0, 1, 2, 4, 6, 9, so a favourite may be tapped twice at
    // no cost. Among the 10 names towards home, a button matching none starts at 10 + 8 = 18,
    // which "Quit" exceeds only after 9 taps, with 81 / 4 = 20.
    return liking - likings.begin() + (liking == likings.end() ? 8 : 0) + tries * tries / 4;
  };
  // A silent store keeps a buyer under its overlay for a minute.
  for (const double end = _game.clock.steady + 75; !isThere(); Wait(0.4)) {
    if (_game.clock.steady > end) return false;
    const auto targets = _windowJudge.Look();
    if (targets.empty()) {
      // With no button to be seen, a tap in the middle may still move things on.
      _game.finger.Tap(Screen::Size() / 2);
    } else {
      const Sight::Target& best = *std::ranges::min_element(targets, {}, doubtAbout);
      ++tried[best.path];
      Tap(best);
    }
  }
  return true;
}

bool Monkey::HeadForALevel() {
  const auto isThere = [&] {
    if (!Sight::LevelRuns()) return Sight::LivesPanelIsOpen();
    Wait(0.3);  // a lesson may be about to begin
    return Sight::LevelRuns();
  };
  // HeadFor also succeeds at the lives panel, so the answer has to be asked for again.
  if (HeadFor(isThere, TowardsALevel)) return Sight::LevelRuns();
  _referee.Report(_game, "stuck on the way to a level, with this in sight:\n" + _game.Texts());
  // Callers thus needn't handle being stuck: SitDown starts the game again, and Holds ends the
  // trial.
  throw Ended();
}

void Monkey::TakeABooster() {
  // The result is ignored, because being stuck is judged by the HeadForALevel that follows in
  // PlayCarelessly.
  HeadFor([] { return Sight::LevelRuns() || Sight::LivesPanelIsOpen() || !Sight::Boosters().empty(); },
          TowardsALevel);
  if (const auto boosters = Sight::Boosters(); !boosters.empty()) Tap(boosters[Below(boosters.size())]);
  Wait(1);
}

bool Monkey::HeadHome() {
  if (HeadFor(Sight::IsAtHome, TowardsHome)) return true;
  // Only tallied, not reported as a finding, unlike the way to a level.
  ++_tally["home not found"];
  return false;
}

void Monkey::Tap(const Sight::Target& target) {
  _referee.Note("tap " + target.path);
  // Counted before the tap, so the count holds even if the tap ends the game.
  ++_taps[target.path];
  _tapJudge.Tap(target.point);
}

// In the frames of a slow phone, which makes the days short.
void Monkey::Wait(double seconds) {
  // Measured on the game's steady clock, so it takes as long as the frames need: Wait(2) is about
  // 40 of them.
  for (const double end = _game.clock.steady + seconds; _game.clock.steady < end;)
    _game.Frame(0.05);
}

Vector2 Monkey::AnyPoint() {
  return {float(Between(0, Screen::Size().x)), float(Between(0, Screen::Size().y))};
}
