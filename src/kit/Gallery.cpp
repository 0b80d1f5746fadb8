#include "kit/Gallery.h"

#include "engine/base/Run.h"
#include "engine/draw/Camera.h"
#include "engine/objects/Scenes.h"
#include "kit/Kit.h"

namespace Kit {

using namespace Engine;

namespace {

RunLocal<std::vector<std::string>> galleryNames;

// Waits for the scene to be awake, so that an entry can open what it has made.
class GalleryEntry final : public Component {
 public:
  std::function<void(Canvas&)> show;

  void OnStart() override { show(Need<Canvas>()); }
};

}  // namespace

void Gallery::Add(const std::string& name, std::function<void(Canvas&)> show) {
  galleryNames->push_back(name);
  Scenes::Register(SceneOf(name), [show](SceneObject& (*make)(std::string name)) {
    make("Camera").Add<Camera>();
    Canvas& canvas = AddCanvas(make("Canvas"));
    AddBackground(canvas);
    canvas.Object().Add<GalleryEntry>().show = show;
  });
}

const std::vector<std::string>& Gallery::Names() {
  return *galleryNames;
}

}  // namespace Kit
