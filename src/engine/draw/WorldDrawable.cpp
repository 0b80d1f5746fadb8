/*
 * Keeps lists of the enabled drawables and masks and paints them for the main camera. DrawWorld
 * clears the target, paints the backdrop or gradient, then collects what lies far enough away and
 * draws it from far to near. Each object's matrix is projected into pixels by Project, and
 * DrawMasked limits it to the masks of its group.
 */
#include "engine/draw/WorldDrawable.h"

#include <algorithm>

#include "engine/base/Errors.h"
#include "engine/base/Log.h"
#include "engine/base/Run.h"
#include "engine/draw/Camera.h"

namespace Engine {
// The camera of one frame.
struct Eye {
  Vector3 position;
  Vector2 middle;
  Vector2 pixelsPerUnit;  // at a distance of one
};

namespace {

struct Shown {
  std::vector<WorldDrawable*> drawables;
  std::vector<PictureMask*> masks;
};
RunLocal<Shown> shown;

// Divides by the distance along z, which must not be zero; DrawWorld leaves out drawables nearer
// than the near distance. With 1000 pixels per unit at distance one, a unit at distance ten covers
// 100. Signs of y turn because pixels count downwards.
Projection Project(const Eye& eye, const Matrix& place) {
  const Vector3 away = place.origin - eye.position;
  // One scale for the whole object: a card that turns over stays even.
  const float scale = eye.pixelsPerUnit.y / away.z;
  return {eye.middle + Vector2{away.x * eye.pixelsPerUnit.x / away.z, -away.y * scale},
          Vector2{place.right.x, -place.right.y} * scale, Vector2{place.up.x, -place.up.y} * scale, away.z};
}

// Fills the target and keeps its shape; what lies around its pivot stays in sight.
void DrawBackdrop(Painter& painter, const Image& backdrop) {
  const Vector2 target = painter.TargetSize(), own = backdrop.Size();
  // The larger factor covers the target both ways: a picture of 100 by 100 on 1000 by 500 grows to
  // 1000 by 1000. With its pivot at half height, 250 pixels are cut off above and below.
  const Vector2 size = own * std::max(target.x / own.x, target.y / own.y);
  const Vector2 corner = (target - size) * Vector2{backdrop.Pivot().x, 1 - backdrop.Pivot().y};
  painter.Draw(backdrop, Quad::Of({corner.x, corner.y, size.x, size.y}));
}

}  // namespace

void WorldDrawable::OnEnable() {
  shown->drawables.push_back(this);
}
void WorldDrawable::OnDisable() {
  std::erase(shown->drawables, this);
}
void PictureMask::OnEnable() {
  shown->masks.push_back(this);
}
void PictureMask::OnDisable() {
  std::erase(shown->masks, this);
}

// Draws once for each mask of the group, so a group without an enabled mask shows nothing.
void WorldDrawable::DrawMasked(Painter& painter, const Eye& eye, WorldDrawable& drawable) {
  Projection projection = Project(eye, drawable.Object().WorldMatrix());
  if (drawable.maskGroup.empty()) {
    drawable.Draw(painter, projection);
    return;
  }
  for (PictureMask* mask : shown->masks) {
    if (mask->group == drawable.maskGroup) {
      painter.PushClip(Project(eye, mask->Object().WorldMatrix()).Place(mask->area).Bounds());
      // Takes the clip off even when Draw throws; otherwise it would also cut the drawables that
      // follow.
      Finally restore([&] { painter.PopClip(); });
      drawable.Draw(painter, projection);
    }
  }
}

void WorldDrawable::DrawWorld(Painter& painter) {
  Camera* camera = Camera::Main();
  if (!camera) {
    return;
  }
  Vector2 size = painter.TargetSize();
  painter.Clear(camera->background);
  if (camera->backdrop) {
    DrawBackdrop(painter, camera->backdrop);
  } else {
    painter.Gradient({0, 0, size.x, size.y}, camera->gradient);
  }
  struct Entry {
    float depth;
    int order;
    WorldDrawable* drawable;
  };
  std::vector<Entry> entries;
  entries.reserve(shown->drawables.size());
  float nearest = camera->Object().Position().z + camera->nearDistance;
  for (WorldDrawable* drawable : shown->drawables) {
    float depth = drawable->Object().WorldMatrix().origin.z;
    if (depth >= nearest && drawable->Shows()) {
      entries.push_back({depth, drawable->sortingOrder, drawable});
    }
  }
  // Nearer things paint over farther ones. Stable, so that equal depth and order keep the sequence
  // in which the drawables were enabled.
  std::ranges::stable_sort(entries, [](const Entry& a, const Entry& b) {
    return a.depth != b.depth ? a.depth > b.depth : a.order < b.order;
  });
  // If 2 units fill a target 1920 pixels wide at distance one, a unit there is 960 pixels.
  const Vector2 seen = camera->WorldSizeAt(1);
  const Eye eye{camera->Object().Position(), size / 2, {size.x / seen.x, size.y / seen.y}};
  for (const Entry& entry : entries) {
    Log::Guarded(entry.drawable->Name(), [&] { DrawMasked(painter, eye, *entry.drawable); });
  }
}

Bounds WorldDrawable::BoundsOf(Rect local) const {
  const Matrix& place = Object().WorldMatrix();
  Vector3 first = place.Point(local.Min());
  Bounds bounds{first, first};
  // All four corners are needed, since in a turned plane any of them may be the outermost.
  for (Vector2 corner : {local.Max(), Vector2{local.x, local.Max().y}, Vector2{local.Max().x, local.y}}) {
    bounds.Include(place.Point(corner));
  }
  return bounds;
}

}  // namespace Engine
