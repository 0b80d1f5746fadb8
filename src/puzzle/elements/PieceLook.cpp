/*
 * Builds a piece from its level record and draws it from then on: cells, first state, icon,
 * arrows, the piece it carries, and its lift while dragged. Initialize sets these up in an order
 * that matters, since later steps read the structure and the state that earlier ones set. Lift and
 * sideways offset are kept as separate fields and joined in PlaceModels, so that either can change
 * without losing the other. The break effects run as a routine and report back through a callback.
 */
#include "engine/base/Errors.h"
#include "engine/base/Log.h"
#include "engine/draw/PictureRenderer.h"
#include "engine/draw/WorldLabel.h"
#include "engine/flow/Waits.h"
#include "engine/motion/Moves.h"
#include "engine/physics/BoxCollider.h"
#include "framework/Debug.h"
#include "framework/HandledException.h"
#include "metagame/collectables/CollectableData.h"
#include "presentation/audio/LwkAudioManager.h"
#include "puzzle/ILevelController.h"
#include "puzzle/elements/Piece.h"
#include "puzzle/elements/PieceCell.h"
#include "puzzle/elements/states/HiddenColorState.h"
#include "puzzle/elements/states/IceState.h"
#include "puzzle/elements/states/KeyForLockState.h"
#include "puzzle/elements/states/LockState.h"
#include "puzzle/elements/states/PlainState.h"
#include "puzzle/elements/states/RopeState.h"
#include "puzzle/elements/states/ScissorState.h"
#include "puzzle/elements/states/ScrewState.h"
#include "puzzle/elements/states/StarState.h"
#include "puzzle/levels/PieceStructures.h"
#include "puzzle/movement/PieceInputManager.h"
#include "puzzle/movement/PieceMovement.h"
#include "puzzle/themes/ScrewSpriteLibrary.h"
#include "puzzle/themes/VNTheme.h"

namespace RUV::Core::GridElements {

using Engine::SceneObject;

namespace {

// Which texture of its material a piece shows.
enum Texture { PlainTexture = 0, StarTexture = 1, HiddenTexture = 3, BlockerTexture = 4 };

constexpr float CarriedDepth = 0.003f;  // above the one that carries it; more would be seen as a shift
constexpr float CollectableWidth = 0.65f;
constexpr float LiftHeight = 0.1f;
constexpr int AboveOthers = 30;  // in the order of drawing

void Show(const Ref<SceneObject>& object, bool shown) {
  if (object) {
    object->SetActive(shown);
  }
}

}  // namespace

void Piece::Initialize(ILevelController& levelController, std::shared_ptr<Grid::GridManager> manager,
                       Vector3 origin, const PieceConfiguration& pieceConfiguration, float speed,
                       const VNTheme& currentTheme, const ScrewSpriteLibrary& screwsLibrary) {
  for (const auto& renderer : MeshRenderers) {
    renderer->material = currentTheme.pieceMaterial;
  }
  // Has to come before MakeCells and MakeFirstState, which read the structure and the record
  // through this element.
  GridElement::Initialize(
      pieceConfiguration, manager, origin, pieceConfiguration.color,
      PieceStructures::GetStructure(pieceConfiguration.shape, pieceConfiguration.rotation));
  // PlaceModels adds its offsets to this place, so it has to be read before a lift or an offset
  // moves the models.
  if (modelsParent) _modelsPlace = modelsParent->LocalPosition();
  MakeCells();
  _levelController = levelController;
  levelController.OnPieceRemovedFromBoard.Add(this, &Piece::OnPieceRemovedFromBoard);
  moveSpeed = speed;
  _pieceMovement = Get<Movement::PieceMovement>();
  // With no earlier state, SetState only enters this one, so the look of a hidden piece isn't
  // painted over. InitializeMovement below needs the state to be set already, as it is given
  // StateType.
  SetState(MakeFirstState(currentTheme, screwsLibrary));
  ShowCollectable();
  ShowMovementArrows();
  ShowCarriedPiece();
  if (_pieceMovement) {
    _pieceMovement->InitializeMovement(manager, MovementConstraint(), StateType(), {});
  }
  MakeClickHelper();
}

// The texture argument is ignored: a blocker comes before a star, and a star before the plain
// look.
void Piece::ChangePrimaryMeshRendererColor(Engine::Color color, int) {
  const bool isBlocker = Configuration().color == Puzzle::ElementColor::BlockedPiece;
  GridElement::ChangePrimaryMeshRendererColor(color, isBlocker   ? BlockerTexture
                                                     : HasStar() ? StarTexture
                                                                 : PlainTexture);
}

std::shared_ptr<States::IPieceState> Piece::MakeFirstState(const VNTheme& theme,
                                                           const ScrewSpriteLibrary& screwsLibrary) {
  using namespace States;
  const PieceConfiguration& record = Configuration();
  // The first match wins, so the order of these checks is a ranking. A record with an iceCount of
  // 2 and a star starts in IceState; the star state comes only when SetFree is called.
  if (record.hiddenColorCount >= 1) {
    // The base method is called by name, because the override above would replace HiddenTexture
    // with the plain, star or blocker one.
    GridElement::ChangePrimaryMeshRendererColor(hiddenPieceColor, HiddenTexture);
    return std::make_shared<HiddenColorState>(*this, record.hiddenColorCount, hiddenColorText);
  }
  if (record.iceCount >= 1) {
    return std::make_shared<IceState>(*this, record.iceCount, theme.pieceMaterial, theme.iceMaterial, iceText,
                                      iceHighlight);
  }
  if (record.lockCount >= 1) {
    return std::make_shared<LockState>(*this, record.lockCount, lockRenderer, locksText);
  }
  if (record.hasKeyForLock) {
    return std::make_shared<KeyForLockState>(*this, keyForLockSpriteRenderer);
  }
  if (record.hasScissor) {
    return std::make_shared<ScissorState>(*this, screwsLibrary.GetScrewdriver(record.scissorColor),
                                          scissorRenderer);
  }
  if (record.hasStar) {
    return std::make_shared<StarState>(*this);
  }
  if (!record.ropes.empty()) {
    return std::make_shared<RopeState>(*this, screwsController, record.ropes, screwsLibrary);
  }
  if (record.hasScrew) {
    return std::make_shared<ScrewState>(*this, screwSpriteRenderer);
  }
  return std::make_shared<PlainState>(*this);
}

void Piece::SetFree() {
  if (HasStar()) {
    SetState(std::make_shared<States::StarState>(*this));
  } else {
    SetState(std::make_shared<States::PlainState>(*this));
  }
}

void Piece::MakeCells() {
  _cells.clear();
  for (Cell offset : Structure()) {
    auto& cell = Engine::Instantiate<PieceCell>(pieceCellPrefab, cellsParent);
    // Rows of the structure count downwards while y points up, so the offset (1, 2) lands at (1,
    // -2, 0).
    cell.Object().SetLocalPosition({static_cast<float>(offset.x), static_cast<float>(-offset.y), 0});
    _cells.emplace_back(cell);
  }
}

void Piece::ShowCollectable() {
  if (!collectableRenderer) {
    return;
  }
  // Hidden first, so that every early way out below leaves no icon showing.
  collectableRenderer->Object().SetActive(false);
  if (!Collectable()) {
    return;
  }
  try {
    const Engine::Image gameplayIcon = Collectable()->GameplayIcon();
    const Engine::Image icon = gameplayIcon ? gameplayIcon : Collectable()->Icon();
    if (!icon) {
      Engine::Log::Exception(Engine::Error("Collectable sprite is null for " + Collectable()->Name()),
                             Name());
      return;
    }
    collectableRenderer->image = icon;
    // Brings the icon to one fixed width whatever its image: 130 wide at 100 per world unit is
    // 1.3, and 0.65 / 1.3 gives a scale of 0.5. Using the same factor for the height keeps its
    // proportions.
    const float scale = CollectableWidth / (icon.Size().x / collectableRenderer->unitsPerWorld);
    collectableRenderer->Object().SetLocalScale({scale, scale, 1});
    collectableRenderer->Object().SetActive(true);
  } catch (const std::exception&) {
    // The exception ends here, so a collectable that fails costs the piece its icon and Initialize
    // goes on.
    Framework::Debug::LogHandledException({std::current_exception(), ""});
  }
}

void Piece::ShowMovementArrows() {
  Show(movementConstraintHorizontalRenderer, MovementConstraint() == Puzzle::MovementConstraint::Horizontal);
  Show(movementConstraintVerticalRenderer, MovementConstraint() == Puzzle::MovementConstraint::Vertical);
}

void Piece::ShowCarriedPiece() {
  if (!carriedMeshRenderer) {
    return;
  }
  SceneObject& carried = carriedMeshRenderer->Object();
  carried.SetActive(IsCarrying());
  if (!IsCarrying()) {
    return;
  }
  const std::vector<Ref<Engine::PictureRenderer>> only{carriedMeshRenderer};
  Utilities::ChangeMeshRendererColorAndTexture(Utilities::GetGridElementColor(CarryingPieceColor(), 1),
                                               HasStar() ? StarTexture : PlainTexture, only);
  const Vector3 place = carried.LocalPosition();
  // A smaller z is nearer to the camera. The overlays then move by the same depth, or the carried
  // piece could hide them.
  carried.SetLocalPosition({place.x, place.y, -CarriedDepth});
  RaiseOverlays(CarriedDepth);
}

void Piece::HideCarriedPiece() {
  // The check keeps the overlays from being lowered when they were never raised, or from being
  // lowered a second time.
  if (carriedMeshRenderer && carriedMeshRenderer->Object().ActiveSelf()) {
    carriedMeshRenderer->Object().SetActive(false);
    RaiseOverlays(-CarriedDepth);
  }
}

void Piece::RaiseOverlays(float depth) {
  for (const auto& parent : {spriteRenderersParent, cellsParent}) {
    if (parent) parent->SetLocalPosition(parent->LocalPosition() + Vector3{0, 0, -depth});
  }
}

// Nearer to the camera than the piece, its triggers make a larger target for the finger.
void Piece::MakeClickHelper() {
  // Gathered before the helper exists, so its own triggers aren't among those that are copied.
  const auto colliders = Object().GetAllInChildren<Engine::BoxCollider>(true);
  SceneObject& helper = Object().AddChild("ClickHelper");
  for (const auto* collider : colliders) {
    auto& target = helper.Add<Engine::BoxCollider>();
    target.offset = collider->offset;
    target.size = collider->size;
    target.edgeRadius = collider->edgeRadius;
    target.isTrigger = true;
    helper.SetLocalPosition(collider->Object().LocalPosition());
    helper.SetLocalAngles(collider->Object().LocalAngles());
    helper.SetLocalScale(collider->Object().LocalScale());
  }
  const Vector3 place = helper.LocalPosition();
  helper.SetLocalPosition({place.x, 0, place.z - 1});
  helper.tag = Movement::PieceInputManager::HelperTag;
}

Vector3 Piece::GetHammerHitPoint() const {
  return hammerHitPoint ? hammerHitPoint->Position() : Object().Position();
}

SceneObject* Piece::GetCollectableRenderer() const {
  return collectableRenderer ? &collectableRenderer->Object() : nullptr;
}

std::vector<SceneObject*> Piece::GetSpriteRenderersToBeMaskedForExit() const {
  return {movementConstraintVerticalRenderer, movementConstraintHorizontalRenderer};
}

void Piece::ToggleHighlight(bool highlightEnabled) {
  for (const auto& renderer : MeshRenderers) {
    renderer->outlined = highlightEnabled;
  }
}

void Piece::ToggleHighlightForCollectableTutorial(bool highlightEnabled) {
  ToggleHighlight(highlightEnabled);
  SetLifted(highlightEnabled);
}

void Piece::SetLifted(bool lifted) {
  // Lifting twice in a row must not add 30 twice, or putting the piece down once would leave it
  // drawn above the others.
  if (lifted != _isLifted) {
    _isLifted = lifted;
    for (auto* drawable : Object().GetAllInChildren<Engine::WorldDrawable>(true)) {
      drawable->sortingOrder += lifted ? AboveOthers : -AboveOthers;
    }
  }
  // The new move starts from the height reached so far, so a piece let go halfway up comes down
  // from there without a jump.
  _lifting.Kill();
  _lifting = Engine::Animate(this, _lift, lifted ? LiftHeight : 0, lifted ? 0.12f : 0.08f,
                             [this](float height) { SetLift(height); });
}

void Piece::SetLift(float height) {
  _lift = height;
  PlaceModels();
}

void Piece::ShowAwayFromPlace(Vector2 away) {
  _away = away;
  PlaceModels();
}

void Piece::PlaceModels() {
  // With _away at (0.2, 0) and _lift at 0.1 the models stand (0.2, 0.1) from their resting place.
  // The piece's own position isn't touched.
  if (modelsParent) modelsParent->SetLocalPosition(_modelsPlace + Vector3(_away + Vector2{0, _lift}));
}

void Piece::PlayIceBreakEffect(Callback<> callback) {
  StartRoutine(PlayBreakEffect(std::move(callback)));
}

void Piece::PlayHiddenColorBreakEffect(Callback<> callback) {
  StartRoutine(PlayBreakEffect(std::move(callback)));
}

// The callback is taken by value, so it lives on in the routine across the wait, after the caller
// has returned.
Engine::Routine Piece::PlayBreakEffect(Callback<> callback) {
  if (auto audio = Presentation::LwkAudioManager::Get()) {
    audio->PlaySoundOneShot(iceBreakAudioClip);
  }
  Show(iceBreakEffect, true);
  co_await Engine::Seconds(0.1f);
  // The growth starts first, so the callback runs while the model is still at the start of it; the
  // label of a hidden piece thus goes as the revealed piece appears.
  PlayScaleUpSpawnAnimation();
  callback();
}

void Piece::PlayScaleUpSpawnAnimation(Callback<> callback) {
  // Needs at least one mesh renderer. The model grows from 0 to 1.1 in 0.15 seconds and settles at
  // 1 in another 0.1, so the callback comes after about 0.25 seconds.
  SceneObject& model = MeshRenderers.front()->Object();
  model.SetLocalScale(0);
  Engine::Sequence()
      .Append(Engine::Scale(model, 1.1f, 0.15f))
      .Append(Engine::Scale(model, 1, 0.1f))
      .OnComplete(std::move(callback));
}

}  // namespace RUV::Core::GridElements
