#include "engine/draw/WorldDrawable.h"

#include <array>

#include "engine/base/Errors.h"
#include "engine/base/Log.h"
#include "engine/base/Run.h"
#include "engine/draw/Camera.h"

namespace Engine {
namespace {

struct Shown {
  std::vector<WorldDrawable*> drawables;
  std::vector<PictureMask*> masks;
};
RunLocal<Shown> shown;

Projection Project(const Camera& camera, const Matrix& place) {
  Vector3 origin = camera.WorldToScreen(place.origin);
  float scale = camera.PixelsPerUnit(origin.z), height = Painter::Current().TargetSize().y;
  // One scale for the whole object: a card that turns over stays even.
  return {{origin.x, height - origin.y},
          Vector2{place.right.x, -place.right.y} * scale,
          Vector2{place.up.x, -place.up.y} * scale,
          origin.z};
}

Rect PixelBounds(const Quad& place) {
  auto [left, right] = std::minmax({0.f, place.right.x, place.down.x, place.right.x + place.down.x});
  auto [top, bottom] = std::minmax({0.f, place.right.y, place.down.y, place.right.y + place.down.y});
  return {place.corner.x + left, place.corner.y + top, right - left, bottom - top};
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

void WorldDrawable::DrawMasked(Painter& painter, const Camera& camera, WorldDrawable& drawable) {
  Projection projection = Project(camera, drawable.Object().WorldMatrix());
  if (drawable.maskGroup.empty()) {
    drawable.Draw(painter, projection);
    return;
  }
  for (PictureMask* mask : shown->masks) {
    if (mask->group == drawable.maskGroup) {
      painter.PushClip(PixelBounds(Project(camera, mask->Object().WorldMatrix()).Place(mask->area)));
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
  if (camera->gradient.empty()) {
    painter.Clear(camera->background);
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
  std::ranges::stable_sort(entries, [](const Entry& a, const Entry& b) {
    return a.depth != b.depth ? a.depth > b.depth : a.order < b.order;
  });
  for (const Entry& entry : entries) {
    try {
      DrawMasked(painter, *camera, *entry.drawable);
    } catch (...) {
      Log::Exception(std::current_exception(), entry.drawable->Name());
    }
  }
}

Bounds WorldDrawable::BoundsOf(Rect local) const {
  const Matrix& place = Object().WorldMatrix();
  Vector3 first = place.Point(local.Min());
  Bounds bounds{first, first};
  for (Vector2 corner : {local.Max(), Vector2{local.x, local.Max().y}, Vector2{local.Max().x, local.y}}) {
    bounds.Include(place.Point(corner));
  }
  return bounds;
}

std::optional<Bounds> VisibleBounds(const SceneObject& object) {
  std::optional<Bounds> all;
  for (WorldDrawable* drawable : object.GetAllInChildren<WorldDrawable>()) {
    std::optional<Bounds> bounds = drawable->Enabled() ? drawable->WorldBounds() : std::nullopt;
    if (bounds && all) {
      all->Include(*bounds);
    } else if (bounds) {
      all = bounds;
    }
  }
  return all;
}

}  // namespace Engine
