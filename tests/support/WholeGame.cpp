/*
 * Plays the whole game as a player would, over one or several runs on the same stage. Launch puts
 * saved files back, applies the setup and begins a run; ReachThePlayer then steps frames until the
 * game has started. The playing methods tap by name, wait for the flow's state and move pieces
 * with the drags from Solutions. Where the game doesn't get on, several of them throw with the
 * texts in sight. Quit and Kill take the files into memory before the run is gone, which carries
 * progress into the next Start.
 */
#include "support/WholeGame.h"

#include <algorithm>
#include <filesystem>

#include "app/StartUp.h"
#include "engine/base/Application.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Screen.h"
#include "engine/input/Pointer.h"
#include "engine/storage/Files.h"
#include "engine/storage/Preferences.h"
#include "engine/storage/Profile.h"
#include "engine/storage/Records.h"
#include "engine/ui/Interface.h"
#include "engine/ui/Label.h"
#include "framework/QuillonInitializer.h"
#include "metagame/DataManager.h"
#include "metagame/config/GameFeatures.h"
#include "metagame/progress/UserData.h"
#include "metagame/streak/AWinningStreakBehaviour.h"
#include "metagame/tutorial/TutorialStep.h"
#include "platform/ads/LocalAdNetwork.h"
#include "platform/ads/TestAdPanel.h"
#include "platform/firebase/LocalRemoteConfigService.h"
#include "play/RuvGamePlayManager.h"
#include "play/powerups/RuvPowerUpButton.h"
#include "play/tutorial/RuvTutorialController.h"
#include "puzzle/LevelController.h"
#include "puzzle/elements/Piece.h"
#include "puzzle/grid/GridUtility.h"
#include "puzzle/movement/PieceInputManager.h"
#include "screens/LoomwickView.h"
#include "screens/booster/BoosterTutorial.h"
#include "screens/community/CommunityDataManager.h"
#include "screens/startup/LoomwickController.h"
#include "support/OwnValues.h"
#include "support/Solutions.h"

using namespace Engine;
using Metagame::DataManager;
using Metagame::GameFlowState;
using RUV::Core::LevelController;

namespace {

// Gives the board only while a finger can move its pieces: it has some, its input is in the normal
// state and no interface object lies over the middle of the screen. Otherwise the answer is
// nullptr, so the function also serves as a condition for PlayUntil.
LevelController* PlayableBoard() {
  auto* board = Scenes::Find<LevelController>();
  const bool playable =
      board && !board->GetPieces().empty() &&
      board->Need<RUV::Core::Movement::PieceInputManager>().CurrentState() == Puzzle::InputState::Normal &&
      !Interface::Current().ObjectAt(Screen::Size() / 2);  // such as the splash
  return playable ? board : nullptr;
}

// Those within levels: of tokens, mechanics and power-ups.
void MarkLessonsAsSeen() {
  for (const auto& step : Records::All<Metagame::TutorialStep>()) {
    if (step->StepLocalizationString.starts_with("ruv_tutorial_"))
      Preferences::SetString(step->save_key(), R"({"IsTutorialComplete": true})");
  }
}

// A structure's cells are relative to the piece's grid position: a piece at (2, 3) with the cell
// (1, 0) covers (3, 3).
bool HasPieceOn(const LevelController& board, Puzzle::Cell cell) {
  return std::ranges::any_of(board.GetPieces(), [&](const auto& piece) {
    return std::ranges::count(piece->Structure(), cell - piece->GridPosition()) > 0;
  });
}

// GridToWorld gives a corner of the cell; half a unit right and half a unit down lies its middle.
Vector2 OnScreen(Puzzle::Cell cell, Vector3 gridOrigin) {
  const Vector3 corner = RUV::Core::Grid::GridUtility::GridToWorld(cell, gridOrigin);
  return Camera::Main()->WorldToScreen(corner + Vector3{0.5f, -0.5f}).XY();
}

// None when it doesn't take drags: the lightning may hold it for a moment.
LevelController* SettledBoard(WholeGame& game) {
  // One look isn't enough: after two more frames the board must be playable again within 2 s. If
  // it isn't, PlayUntil fails the test and the answer is nullptr.
  const Ref<LevelController> board = PlayableBoard();
  game.Frames(2);
  return game.PlayUntil(PlayableBoard, 2) ? board.Get() : nullptr;
}

void MakeDrags(WholeGame& game, const Ref<LevelController>& board, const Solutions::Solution& drags) {
  // Read once before the loop, because the pieces leave during it. The board must have at least
  // one piece here.
  const Vector3 origin = board->GetPieces().front()->GridOrigin();
  for (const Solutions::Drag& drag : drags) {
    game.Play(game.thinkingTime);
    // Looked at again before each drag: the board may be gone by now, and a stored solution still
    // holds the drags of a struck piece.
    if (!board || !HasPieceOn(*board, drag.from)) continue;  // it has gone sooner
    Puzzle::Cell at = drag.from;
    game.finger.Press(OnScreen(at, origin));
    game.Play(game.thinkingTime / 10);
    // The finger goes cell by cell: from (2, 3) the steps RRD lead over (3, 3) and (4, 3) to (4,
    // 4). A straight move to the end would cut the corner.
    for (char letter : drag.steps) {
      at = at + Solutions::StepOf(letter);
      game.finger.MoveEvenly(OnScreen(at, origin), 5);
      game.Frames(4);
    }
    game.finger.Release();
    game.Frames(3);
  }
}

// Calls itself for each name in a folder, so files at any depth end up in the map under their
// path.
void ReadFiles(const std::string& path, WholeGame::Disk& disk) {
  if (Files::Size(path)) disk[path] = Files::ReadAll(path);
  for (const std::string& name : Files::List(path))
    ReadFiles(path + "/" + name, disk);
}

// Each block puts its profile at the front, so the order is the reverse of the code: own values,
// chosen events, prompts, then the profiles of the setup. An event list of just "*" adds no
// profile.
std::vector<std::string> ProfilesOf(const WholeGame::Setup& setup) {
  std::vector<std::string> profiles = setup.profiles;
  if (!setup.prompts) {
    profiles.insert(profiles.begin(), R"({"records": {"AppDeclinationAndroid": {
      "IsGameHandlingAppRatingManually": true, "IsGameHandlingNotificationsManually": true}}})");
  }
  if (setup.events != std::vector<std::string>{"*"}) {
    JsonValue chosen;
    chosen["records"]["GameConfiguration"]["onlyEvents"] =
        JsonValue::List(setup.events.begin(), setup.events.end());
    profiles.insert(profiles.begin(), chosen.ToText());
  }
  if (!setup.asShipped) profiles.insert(profiles.begin(), OwnValues());
  return profiles;
}

}  // namespace

// The base begins no run yet, because the launch needs the setup. The clock is set before Start,
// so the first run already sees the chosen time.
WholeGame::WholeGame(Setup how) : Stage(NotBegun()), setup(std::move(how)) {
  clock.utcTicks = setup.utcTicks;
  Start();
}

// --- life ---

void WholeGame::Start() {
  Launch();
  ReachThePlayer();
}

void WholeGame::Launch() {
  RunOptions options = App::Options(setup.scene);
  options.drawsEveryFrame = setup.drawsEveryFrame;
  options.startUp.insert(options.startUp.begin(), {StartPhase::CodeLoaded, "test", [this] { Prepare(); }});
  // Asked before Begin, because Prepare sets _hasRun while the run starts.
  const bool isFirst = !_hasRun;
  options = Profile(ProfilesOf(setup)).Over(std::move(options));
  // Inserted last and therefore first in the list, ahead of "test": the files must be back before
  // Prepare touches the preferences.
  options.startUp.insert(options.startUp.begin(),
                         {StartPhase::CodeLoaded, "disk", [this] { RestoreDisk(); }});
  Begin(std::move(options));
  if (isFirst) GiveItems();
}

// First of all: the player's identifier is among the saved values.
void WholeGame::RestoreDisk() {
  for (const auto& [path, content] : _files)
    Files::WriteAtomically(path, content);
}

void WholeGame::Prepare() {
  Application::Current().isDevelopmentBuild = false;
  Application::Current().version = "1.0.0";  // whatever the next release is called
  Net();
  if (!setup.interstitials)
    Platform::LocalAdNetwork::Instance().Set(Platform::AdFormat::Interstitial, Platform::AdBehaviour::NoFill);
  // std::exchange sets the flag and hands back its old value, so this block runs in the first run
  // only. Writing these values again after a restart would undo the player's progress.
  if (!std::exchange(_hasRun, true)) {
    if (setup.level > 0) Preferences::SetInt(Metagame::UserData::Data::GameDataCacheKey, setup.level);
    if (setup.level >= 24)  // the community has opened
      Preferences::SetString(Screens::CommunityDataManager::KEY_FOR_SAVE, R"({"Activated":true})");
    if (setup.level >= 27)  // the streak was announced with the win before
      Preferences::SetString(Metagame::AWinningStreakBehaviour::RewardsDataCacheKey,
                             R"({"activationPopupShowed":true})");
    if (setup.level > 0 && !setup.lessons) MarkLessonsAsSeen();
    // Comes after the defaults above, so a test can overwrite them, and before the flush, so its
    // values are stored too.
    if (setup.saved) setup.saved();
    Preferences::Flush();
  }
  // Unlike the saved values, the remote ones and setup.prepare are applied again in every run.
  if (!setup.remote.empty()) Platform::LocalRemoteConfigService::Instance().Serve(setup.remote);
  if (setup.prepare) setup.prepare();
}

// Brings each item to the wanted amount: 5 wanted and 3 owned buys 2. Launch calls it in the first
// run only, so what a player has used up stays used up after a restart.
void WholeGame::GiveItems() {
  for (const auto& [key, amount] : setup.items) {
    DataManager::Get()->BuyItemFromStore(key, amount - DataManager::Get()->GetInventoryAmountOf(key));
  }
}

void WholeGame::ReachThePlayer() {
  Frame();
  const auto start = Screens::LoomwickController::Get();  // other scenes have none
  // The framework must be initialized and, in scenes with a start controller, that must have
  // started too.
  const auto isReady = [&] {
    const auto framework = Quillon::QuillonInitializer::Instance();
    return framework && framework->AsyncInitialized() && (!start || start->HasStarted());
  };
  // Gives up after 60 s on the stage's clock. The questions are answered inside the loop because
  // they may come up on any frame.
  for (const double end = clock.steady + 60; !isReady(); Frame()) {
    if (clock.steady > end) throw std::runtime_error("The game has not started. In sight:\n" + Texts());
    if (start) AgreeToWhatIsAsked();
  }
}

void WholeGame::AgreeToWhatIsAsked() {
  // The terms have one of two looks, and in some countries a form follows them.
  for (const char* button : {"OptIn/Accept", "OptOut/Play", "Consent", "Einwilligen"}) {
    if (finger.CanTap(button)) finger.Tap(button);
  }
}

// Closes the run before Kill reads the files, so what the game saves on closing is kept. Kill
// alone reads them first. End then calls Close on the same run again.
void WholeGame::Quit() {
  Run::Current().Close();
  Kill();
}

// The run still closes in order, but what it writes then goes with it.
void WholeGame::Kill() {
  KillLeaving(ReadDisk());
}

// The given files replace all that were held, so a test can decide what the next Start finds.
void WholeGame::KillLeaving(Disk disk) {
  _files = std::move(disk);
  End();
}

// Only what is collected here survives a restart: the persistent folder and the two folders beside
// the data.
WholeGame::Disk WholeGame::ReadDisk() {
  Disk disk;
  ReadFiles(Files::PersistentFolder(), disk);
  for (const char* name : {"system", "store"})
    ReadFiles(Files::FolderBesideTheData(name), disk);
  return disk;
}

void WholeGame::Restart() {
  Quit();
  Start();
}

// Focus is lost before the pause and comes back after it. A frame on each side lets the game
// react, while the time away passes without any.
void WholeGame::Leave(double seconds) {
  Application& application = Application::Current();
  application.SetFocus(false);
  application.SetPaused(true);
  Frame();
  PassTime(seconds);
  application.SetPaused(false);
  application.SetFocus(true);
  Frame();
}

// --- playing ---

void WholeGame::Tap(std::string_view nameOrText, double atMost) {
  // Looks again every 3 frames. When the time is up the tap is made all the same, so a missing
  // button is left to the finger to deal with.
  const double end = clock.steady + atMost;
  while (!finger.CanTap(nameOrText) && clock.steady < end)
    Frames(3);
  finger.Tap(nameOrText);
}

void WholeGame::Back() {
  Pointer::InjectBack();
  Frame();
}

// Needs a play button that can be tapped. The booster panel, where it is enabled, comes between
// that button and the level, and its tutorial has to be moved on before the level is started.
void WholeGame::OpenLevel() {
  Tap("PlayButton");
  if (Metagame::GameFeatures::BoosterPanelEnabled()) {
    const auto panel = Screens::LoomwickView::Get()->boosterPanel;
    PlayUntil([&] { return panel->IsOpen(); });
    panel->tutorial->ContinueTutorial();  // without choosing the booster that it may be teaching
    Tap("StartLevel");
  }
  if (!PlayUntil([] { return DataManager::Get()->LevelIsActive(); }))
    throw std::runtime_error("No level has opened. In sight:\n" + Texts());
}

void WholeGame::SitThroughLessons() {
  const Ref<::Play::RuvTutorialController> lessons = Scenes::Find<::Play::RuvTutorialController>();
  if (!lessons) return;
  Frames(2);  // they begin when the bars stand
  // Answers whether a lesson goes on, and taps the power-up that it waits for on the way. That
  // button's name comes from the step, so it can't be in the fixed list given to TapWhile.
  const auto isUnderWay = [&] {
    for (const auto& step : lessons->powerUpSteps) {
      const std::string button = "PowerUp/" + step.powerUpButton->button->Name();
      if (step.powerUpButton->State() == ::Play::PowerUpButtonState::Tutorial && finger.CanTap(button))
        finger.Tap(button);
    }
    return lessons->IsTeaching() || ::Play::RuvGamePlayManager::Get()->IsInPowerUpMode();
  };
  // Tapping a power-up can leave the game in power-up mode after the teaching is over. That mode
  // counts as under way, so CancelPowerUp is tapped until it has ended.
  if (lessons->IsTeaching()) TapWhile(isUnderWay, {"GotIt", "CancelPowerUp"});
}

// Opens a level only when the player is at home; otherwise it plays the one that is already open.
void WholeGame::WinLevel() {
  if (const auto flow = DataManager::Get(); flow && flow->CurrentState() == GameFlowState::Home) OpenLevel();
  SitThroughLessons();
  if (!PlayUntil(PlayableBoard, 20))
    throw std::runtime_error("No level can be played. In sight:\n" + Texts());
  const Ref<LevelController> board = PlayableBoard();
  DragOutThePieces();
  // The last pieces may still be on their way out, so they get 2 s more. A board that is gone by
  // then counts as won.
  if (board && board->PiecesDestroyed() < board->TotalNumberOfPieces() &&
      !PlayUntil([&] { return !board || board->PiecesDestroyed() >= board->TotalNumberOfPieces(); }, 2)) {
    throw std::runtime_error("The level was not won. In sight:\n" + Texts());
  }
}

bool WholeGame::BoardTakesDrags() {
  return PlayableBoard() != nullptr;
}

void WholeGame::DragOutThePieces() {
  if (const Ref<LevelController> board = SettledBoard(*this))
    MakeDrags(*this, board, Solutions::Find(*board));
}

bool WholeGame::GetStuck(unsigned game) {
  const Ref<LevelController> board = SettledBoard(*this);
  const auto drags = board ? Solutions::FindDeadEnd(*board, game) : Solutions::Solution();
  // False means that nothing was dragged: there was no playable board, the order of its pieces
  // doesn't matter, or no dead end was found.
  if (drags.empty()) return false;
  MakeDrags(*this, board, drags);
  Play(2);  // until the last one has left
  // Taps the pieces that are left, one after the other. The board is asked for before each tap, so
  // the loop ends once something covers it, and the size is read anew because pieces may go.
  for (std::size_t i = 0; BoardTakesDrags() && i < board->GetPieces().size(); ++i) {
    const auto& piece = *board->GetPieces()[i];
    finger.Tap(OnScreen(piece.GridPosition() + piece.Structure().front(), piece.GridOrigin()));
  }
  return true;
}

// Takes the first piece half a unit inside its corner and moves it by the given cells in one go.
// The finger isn't lifted, so the release is left to the caller.
void WholeGame::FlingFirstPiece(Vector2 cells) {
  PlayUntil(PlayableBoard);
  const Vector3 grip = PlayableBoard()->GetPieces().front()->Object().Position() + Vector3{0.5f, -0.5f};
  finger.Press(Camera::Main()->WorldToScreen(grip).XY());
  finger.Move(Camera::Main()->WorldToScreen(grip + Vector3(cells)).XY());
}

void WholeGame::LeaveResults() {
  PlayUntil([] { return DataManager::Get()->CurrentState() == GameFlowState::Results; });
  // Besides the ways on, the list names popups that can lie over the results; whichever can be
  // tapped is tapped until the flow has left them.
  TapWhile([] { return DataManager::Get()->CurrentState() == GameFlowState::Results; },
           {"CloseRating", "Don't allow", "NextLevel/PlayButton", "Continue",
            "WinningStreakTierActivationPanel/Container/Panel/Close"});
  if (!Metagame::GameFeatures::BoosterPanelEnabled()) return;
  const auto boosters = Screens::LoomwickView::Get()->boosterPanel;
  // The booster panel is expected within 1 s after the results. It is closed again here, so no new
  // level begins.
  if (!PlayUntil([&] { return boosters->IsOpen(); }, 1)) return;
  boosters->tutorial->ContinueTutorial();
  Tap("BoosterPanel/Container/Panel/Close");
  PlayUntil([&] { return !boosters->IsOpen(); });
}

// Giving up has two stages: the pause panel is quit until the level is no longer active, then the
// panel of the failed level is closed until the flow is at Home.
void WholeGame::GiveUpLevel() {
  SitThroughLessons();
  Tap("PauseButton");
  TapWhile([] { return DataManager::Get()->LevelIsActive(); }, {"Quit", "QuitLevel"});
  TapWhile([] { return DataManager::Get()->CurrentState() != GameFlowState::Home; },
           {"LevelFailedLivesPanel/Container/Panel/Close"});
}

void WholeGame::WatchAd() {
  using Platform::TestAdPanel;
  // Waits until the advertisement is over, not just until it shows, before the close button is
  // tapped.
  if (!PlayUntil([] { return TestAdPanel::OnScreen() && TestAdPanel::OnScreen()->IsOver(); }, 20))
    throw std::runtime_error("No advertisement has played. In sight:\n" + Texts());
  Tap("CloseAd");
  Frames(5);
}

// For ways with several pages, or with a popup now and then.
void WholeGame::TapWhile(const std::function<bool()>& isUnderWay,
                         std::initializer_list<const char*> buttons) {
  // Each round asks the condition once and then taps every listed button within reach, in list
  // order, so one round can make several taps. After 60 s on the stage's clock it throws.
  for (const double end = clock.steady + 60; isUnderWay(); Frame()) {
    if (clock.steady > end) throw std::runtime_error("The player is stuck. In sight:\n" + Texts());
    for (const char* button : buttons) {
      if (finger.CanTap(button)) finger.Tap(button);
    }
  }
}

// --- looking ---

bool WholeGame::Sees(std::string_view text) const {
  return Texts().find(text) != std::string::npos;
}

// Each label ends in a line break, so Sees doesn't find words that are spread over two labels
// unless the break is part of the search.
std::string WholeGame::Texts() const {
  std::string texts;
  for (const Label* label : Finger::LabelsInSight())
    texts += Finger::PlainText(*label) + "\n";
  return texts;
}

void WholeGame::SavePicture(const std::string& path) {
  // A bare file name has no parent path; made absolute, it gets the current folder.
  std::filesystem::create_directories(std::filesystem::absolute(path).parent_path());
  Screen::Save(path);
}

HttpTwin& WholeGame::Net() {
  static RunLocal<HttpTwin> net;
  return *net;
}
