/*
 * Builds the object templates of pieces from the shape table, one for each shape and turn. Pieces
 * fills the library; PieceTemplate describes a single piece, with its logic, body and colliders at
 * the root and what is seen under a model. The model stands at the centre of the shape, so
 * whatever hangs below it is shifted back by CenterOf. From bottom to top lie the body, a carried
 * piece, the glow and arrows, the marks, and then the badges.
 */
#include "puzzle/look/PieceTemplates.h"

#include <algorithm>

#include "engine/draw/ParticleEmitter.h"
#include "engine/physics/Body.h"
#include "engine/physics/BoxCollider.h"
#include "puzzle/elements/Piece.h"
#include "puzzle/elements/PieceCell.h"
#include "puzzle/levels/PieceStructures.h"
#include "puzzle/look/CellPlaces.h"
#include "puzzle/look/Labels.h"
#include "puzzle/look/PieceArt.h"
#include "puzzle/look/PieceMarks.h"
#include "puzzle/look/PieceScrews.h"
#include "puzzle/movement/PieceMovement.h"

namespace Puzzle::Look {

using Engine::ObjectTemplate;
using Engine::SceneObject;
using Engine::ShapeRenderer;
using Engine::Vector2;
using Engine::Vector3;
using RUV::Core::GridElements::Piece;
using RUV::Core::GridElements::PieceCell;

namespace {

constexpr float ColliderSize = 0.88f, ColliderEdge = 0.08f;

// Turns the cells of the game into those of the engine, which the renderers take.
std::vector<Engine::Cell> Drawn(const CellList& cells) {
  std::vector<Engine::Cell> drawn;
  for (Cell cell : cells) {
    drawn.push_back({cell.x, cell.y});
  }
  return drawn;
}

// On an object that stands at the shape's centre, so that it grows from there.
ShapeRenderer& AddShape(SceneObject& object, const CellList& cells, int order) {
  auto& shape = object.Add<ShapeRenderer>();
  // Undoes the shift of the object to the centre, so that the cells are drawn where the colliders
  // are.
  shape.offset = -CenterOf(cells).XY();
  shape.cells = Drawn(cells);
  shape.sortingOrder = order;
  return shape;
}

const ObjectTemplate& CellTemplate() {
  static const ObjectTemplate cell("Cell", [](SceneObject& root) {
    auto& mark = AddPicture(root, "Target", "target", LabelOrder);
    // The middle of a cell whose origin is its upper left corner, as y grows upwards here.
    mark.Object().SetLocalPosition({0.5f, -0.5f, 0});
    mark.Object().SetActive(false);
    root.Add<PieceCell>().powerUpRenderer = mark.Object();
  });
  return cell;
}

void AddColliders(SceneObject& root, const CellList& cells) {
  // One box for each cell, all on one object and told apart by their offsets, so a bent shape
  // stays open where it has no cell.
  SceneObject& colliders = root.AddChild("Colliders");
  for (Cell cell : cells) {
    auto& box = colliders.Add<Engine::BoxCollider>();
    box.offset = MiddleOf(cell).XY();
    box.size = {ColliderSize, ColliderSize};
    box.edgeRadius = ColliderEdge;
  }
}

// What lies on the piece. Each thing sleeps until the piece wakes it.
void AddBadges(Piece& piece, SceneObject& badges) {
  piece.iceText = AddCount(badges, Badge::Ice);
  piece.hiddenColorText = AddCount(badges, Badge::Hidden);
  piece.locksText = AddPadlock(badges);
  // AddPadlock returns the digits, and the lock is the object above them. Waking the digits alone
  // would show nothing while the lock sleeps.
  piece.lockRenderer = piece.locksText->Object().Parent();
  piece.keyForLockSpriteRenderer = AddPicture(badges, "Key", "key").Object();
  piece.scissorRenderer = AddPicture(badges, "Screwdriver", "");
  piece.screwSpriteRenderer = AddPicture(badges, "Bolt", "bolt").Object();
  // Only the direct children are put to sleep; the digits of the lock and the pictures behind the
  // counts go with them.
  for (SceneObject* badge : badges.Children()) {
    badge->SetActive(false);
  }
}

SceneObject& AddSleepingShape(SceneObject& parent, const std::string& name, const CellList& cells,
                              std::shared_ptr<Engine::Material> material) {
  SceneObject& object = parent.AddChild(name);
  // Above the body and a carried piece, but below the marks at PieceOrder + 3.
  AddShape(object, cells, PieceOrder + 2).material = std::move(material);
  object.SetActive(false);
  return object;
}

void AddOverlays(Piece& piece, SceneObject& model, const CellList& cells) {
  SceneObject& overlays = model.AddChild("Overlays");
  piece.spriteRenderersParent = overlays;
  piece.iceHighlight = AddSleepingShape(overlays, "Glow", cells, PieceArt::IceGlow());
  piece.movementConstraintHorizontalRenderer =
      AddSleepingShape(overlays, "Horizontal", cells, PieceArt::Arrow(false));
  piece.movementConstraintVerticalRenderer =
      AddSleepingShape(overlays, "Vertical", cells, PieceArt::Arrow(true));

  // On a single cell the badge moves aside for the colour's symbol.
  const bool isSingle = cells.size() == 1;
  const Vector3 place = BadgePlace(cells) + (isSingle ? Vector3{0.1f, 0.1f, 0} : Vector3{0, 0.04f, 0});
  SceneObject& badges = overlays.AddChild("Badges");
  // `place` is measured from the origin of the piece, while the badges hang below the centred
  // model.
  badges.SetLocalPosition(place - CenterOf(cells));
  badges.SetLocalScale(isSingle ? 0.84f : 1);
  AddBadges(piece, badges);
  // Hangs beside the badges and not among them, so the scale of 0.84 for single cells doesn't
  // reach it. For the same reason AddBadges doesn't put it to sleep, and without an image it
  // starts out empty.
  piece.collectableRenderer = AddPicture(overlays, "Collectable", "");  // as wide on every piece
  piece.collectableRenderer->outlined = true;  // or a token is lost on a block of its own colour
  piece.collectableRenderer->Object().SetLocalPosition(badges.LocalPosition());

  auto& marks = overlays.AddChild("Marks").Add<PieceMarks>();
  marks.piece = piece;
  marks.cells = Drawn(cells);
  // The drawing has y downwards and counts in its own units: a place of (0.5, -0.46) becomes 0.5
  // and 0.46 times Drawing::Cell. It must not be centred, because PieceMarks compares it with cell
  // corners that aren't either.
  marks.badgePlace = Vector2{place.x, -place.y} * Drawing::Cell;
  marks.offset = -CenterOf(cells).XY();
  marks.sortingOrder = PieceOrder + 3;
}

void AddShards(Piece& piece, const CellList& cells) {
  SceneObject& object = piece.Object().AddChild("Shards");
  // The shards hang on the piece itself and not on the model, so they need the centre as their own
  // position.
  object.SetLocalPosition(CenterOf(cells));
  object.SetActive(false);
  auto& shards = object.Add<Engine::ParticleEmitter>();
  shards.sortingOrder = LabelOrder;
  // Larger pieces break into more shards: 16 for one cell, 22 for two.
  shards.bursts = {{0, 10 + 6 * static_cast<int>(cells.size())}};
  shards.shape = Engine::ParticleEmitter::Shape::Box;
  // Finds the box around the shape, in cells: x from 0 to 1 and y from 0 to 2 give 2 by 3. The
  // list must not be empty, as minmax has no answer for an empty range.
  auto [left, right] = std::ranges::minmax(cells, {}, &Cell::x);
  auto [top, bottom] = std::ranges::minmax(cells, {}, &Cell::y);
  shards.extent = {static_cast<float>(right.x - left.x + 1), static_cast<float>(bottom.y - top.y + 1)};
  shards.duration = 0.1f;
  shards.life = {0.35f, 0.7f};
  shards.speed = {1, 3.5f};
  shards.gravity = 6;
  shards.size = {0.08f, 0.2f};
  shards.endSize = 0.3f;
  shards.startColor = Engine::Color::Hex(0xffffff);
  shards.otherStartColor = Engine::Color::Hex(0xb4e2fb);
  piece.iceBreakEffect = object;
}

ObjectTemplate PieceTemplate(PieceShape shape, const PieceStructures::Turn& turn) {
  const std::string name = NameOf(shape) + " " + std::to_string(static_cast<int>(turn.rotation));
  // The function keeps a copy of the cells, so it doesn't depend on the table's entry later on.
  return {name, [cells = turn.cells](SceneObject& root) {
            auto& piece = root.Add<Piece>();
            root.Add<Engine::Body>();
            root.Add<RUV::Core::Movement::PieceMovement>();
            SceneObject& model = root.AddChild("Model");
            model.SetLocalPosition(CenterOf(cells));
            piece.modelsParent = model;
            // The body must be the first renderer in this list: PieceMarks reads colour, variant
            // and opacity from the front one.
            piece.MeshRenderers = {AddShape(model, cells, PieceOrder)};
            piece.hiddenPieceColor = Engine::Color::Hex(0xb4acbe);
            // The object is a child of the model without a position of its own, so the offset from
            // AddShape fits here as well.
            auto& carried = AddShape(model.AddChild("Carried"), cells, PieceOrder + 1);
            carried.material = PieceArt::Carried();
            piece.carriedMeshRenderer = carried;
            AddColliders(root, cells);
            piece.cellsParent = root.AddChild("Cells");
            piece.pieceCellPrefab = CellTemplate();
            AddOverlays(piece, model, cells);
            AddScrews(piece);
            AddShards(piece, cells);
            SceneObject& hitPoint = root.AddChild("HitPoint");
            // The depth brings effects at this point nearer to the camera than the piece.
            hitPoint.SetLocalPosition(IconPlace(cells) + Vector3{0, 0, EffectDepth});
            piece.hammerHitPoint = hitPoint;
            piece.iceBreakAudioClip.audioToPlay = "break";
          }};
}

}  // namespace

std::shared_ptr<const PieceLibrary> Pieces() {
  // Built on the first call; later calls share the same library.
  static const auto library = [] {
    auto made = std::make_shared<PieceLibrary>();
    for (const auto& [shape, turns] : PieceStructures::AllStructures()) {
      // Find hands out a const entry, but the library is still being filled here and nobody else
      // holds it yet. Shapes that it has no entry for are skipped.
      if (auto* config = const_cast<PieceVariantConfig*>(made->Find(shape))) {
        // The table lists the turns in an order of its own.
        auto variant = std::make_shared<PieceVariant>();
        // The index is the rotation divided by 90, so 270 goes to the fourth place. Rotations have
        // to be 0, 90, 180 or 270, or the index would miss the array.
        ObjectTemplate* const byTurn[] = {&variant->prefab_0, &variant->prefab_90, &variant->prefab_180,
                                          &variant->prefab_270};
        for (const auto& turn : turns) {
          *byTurn[static_cast<int>(turn.rotation) / 90] = PieceTemplate(shape, turn);
        }
        config->variant = variant;
      }
    }
    return made;
  }();
  return library;
}

}  // namespace Puzzle::Look
