/*
 * Assembles the gameplay scene: game manager, board driver, camera, board, the bars on a canvas, a
 * curtain that eases the change from home to level, and the freeze, lesson and lock-out layers.
 * The order of building matters, because later steps read references set by earlier ones: bars and
 * curtain need the board's camera and level controller, and the lessons need the finished power-up
 * bar. Level openings and input switches arrive through the hub channels. The camera and bounds
 * helpers serve other scenes with a board too.
 */
#include "play/look/BoardScene.h"

#include "engine/draw/Camera.h"
#include "engine/motion/Views.h"
#include "engine/ui/Layout.h"
#include "kit/Kit.h"
#include "metagame/DataManager.h"
#include "metagame/events/HubChannels.h"
#include "metagame/events/Listen.h"
#include "play/BoardDriver.h"
#include "play/GameplayBounds.h"
#include "play/RuvGamePlayManager.h"
#include "play/WayOutOffer.h"
#include "play/hud/FreezePowerUpAnimation.h"
#include "play/hud/TopHud.h"
#include "play/look/BoardOverlays.h"
#include "play/look/Hud.h"
#include "play/look/Lessons.h"
#include "play/tutorial/RuvTutorialController.h"
#include "presentation/common/SafeArea.h"
#include "puzzle/look/BoardTemplate.h"
#include "puzzle/look/Themes.h"
#include "puzzle/themes/ThemeController.h"

namespace Play::Look {

using namespace Engine;
using RUV::Core::LevelController;

namespace {

// A new board and its bars come out of the scene as it was without them.
class Curtain final : public Component {
 public:
  Ref<Camera> camera;
  Ref<LevelController> board;
  Ref<Picture> scene;

  // Runs when a level opens. It relies on what LateUpdate saved in the frame before: whether
  // pieces lay on the table, and which backdrop the camera had.
  void Open() {
    if (_hadBoard || !scene->image) return;  // the level begins anew, or had no scene
    // The image was checked above, so its size can be divided: 1200 by 2400 gives an aspect of
    // 0.5.
    scene->Need<AspectFitter>().aspect = scene->image.Size().x / scene->image.Size().y;
    scene->Box().SetPivot(scene->image.Pivot());  // so that it lies where the camera shows it
    scene->Object().SetActive(true);
    // The previous fade left the alpha at 0, so it has to be restored before fading again.
    scene->color.a = 1;
    Fade(*scene, 0, 0.3f).OnComplete(this, [this] { scene->Object().SetActive(false); });
  }

  void LateUpdate() override {
    _hadBoard = !board->GetPieces().empty();
    // While the picture is showing, its image is left alone; otherwise a backdrop changed for the
    // new level would replace the old one in the middle of the fade.
    if (!scene->Object().ActiveSelf()) scene->image = camera->backdrop;
  }

 private:
  bool _hadBoard = false;
};

void AddCurtain(Canvas& canvas, const BoardDriver& board) {
  // The component sits on the canvas and not on the picture, so it keeps updating while the
  // picture is inactive.
  auto& curtain = canvas.Object().Add<Curtain>();
  curtain.camera = board.myCamera;
  curtain.board = board.levelController;
  auto& scene = AddWidget<Picture>(canvas, "Curtain", Place::Fill());
  scene.blocksTouches = false;
  scene.Add<AspectFitter>();
  scene.Object().SetActive(false);
  curtain.scene = scene;
  Metagame::Listen(Metagame::HubChannels::Get().onLevelOpened, &curtain, &Curtain::Open);
}

// The two bars; the board has the room between them.
PowerUpsManager& AddBars(Canvas& canvas, RuvGamePlayManager& game) {
  // One group holds both bars, so fading it, or acting on the top bar's canvasGroup, affects the
  // power-ups as well.
  auto& bars = AddWidget<Group>(canvas, "Hud", Place::Fill());
  bars.greysControls = false;
  TopHud& top = AddTopHud(bars, game);
  top.canvasGroup = bars;
  // With the cleared tray; the results that cover them would show them once more when they leave.
  game.board->levelController->OnLevelFinished.Add(&bars, [&bars](bool) { Fade(bars, 0, 0.25f); });

  // The hint, the lower bound and the power-ups all hang on this area, so they rise together when
  // a banner takes room.
  Presentation::SafeArea& foot = AddRoomAboveBanner(bars);
  game.board->levelController->outOfMovesPopup = AddOutOfMovesHint(foot);

  GameplayBounds& bounds = AddGameplayBounds(canvas, TopHudHeight, PowerUpBarHeight);
  // Replaces the fixed line made by AddGameplayBounds with the bar's own edge, so the board's room
  // shrinks when the bar grows by the notch.
  bounds.topBound = top.topHudBound;
  bounds.bottomBound->Object().SetParent(&foot.Object(), false);
  game.board->gameplayBounds = bounds;
  return AddPowerUps(foot);
}

}  // namespace

// The bounds are zero-sized marker widgets whose positions count. With 340 above, the upper marker
// lies 340 units under the canvas's upper edge, hence the minus sign.
Play::GameplayBounds& AddGameplayBounds(Canvas& canvas, float above, float below) {
  auto& bounds = canvas.Object().Add<Play::GameplayBounds>();
  auto& area = AddWidget<Rectangle>(canvas, "Bounds", Place::Fill());
  bounds.boundsRect = area;
  bounds.centerRect = AddWidget<Rectangle>(area, "Center", Place::Center({}));
  bounds.topBound = AddWidget<Rectangle>(canvas, "Above", Place::At({0.5f, 1}, {}, {0, -above}));
  bounds.bottomBound = AddWidget<Rectangle>(canvas, "Below", Place::At({0.5f, 0}, {}, {0, below}));
  return bounds;
}

Camera& AddDuskCamera(SceneObject& eye) {
  auto& camera = eye.Add<Camera>();
  camera.backdrop = Image::Load("board/backdrop");
  return camera;
}

void BuildGameplayScene(SceneObject& (*make)(std::string name)) {
  auto& game = make("Game").Add<Play::RuvGamePlayManager>();
  auto& board = game.Add<Play::BoardDriver>();
  game.board = board;
  game.pieceMoveSpeed = BoardDriver::PieceMoveSpeed;
  // Both cases get the same extra time, so a revive gives the same amount on either side of the
  // threshold.
  game.ExtraTimeForReviveAboveLevelCompletionThreshold =
      game.ExtraTimeForReviveBelowLevelCompletionThreshold = Metagame::DataManager::SecondsForCoinRevive;
  game.themeController = game.Add<Puzzle::ThemeController>();
  game.themeController->vnThemes = {Puzzle::Look::Dusk()};
  Metagame::Listen(Metagame::HubChannels::Get().onEnableInput, &game, &RuvGamePlayManager::EnableInput);
  Metagame::Listen(Metagame::HubChannels::Get().onDisableInput, &game, &RuvGamePlayManager::DisableInput);
  // Camera and level controller have to be set before AddBars and AddCurtain, which use them at
  // once.
  board.myCamera = AddDuskCamera(make("Camera"));
  board.levelController = Instantiate<LevelController>(Puzzle::Look::BoardTemplate(), &make("Table"));

  Canvas& canvas = Kit::AddCanvas(make("Canvas"));
  // Kept for MakeLessons, which reads the bar's buttons and covers its rectangle.
  const PowerUpsManager& powerUps = AddBars(canvas, game);
  AddCurtain(canvas, board);
  game.freezeAnimation = MakeFreezeOverlay(make("Freeze"));
  game.tutorialController = MakeLessons(make("Lessons"), powerUps);
  game.tutorialController->gameCamera = board.myCamera;

  game.wayOutOffer = game.Add<WayOutOffer>();
  game.wayOutOffer->board = board.levelController;
  game.wayOutOffer->panel = MakeLockOutPanel(make("LockedOut"));
}

}  // namespace Play::Look
