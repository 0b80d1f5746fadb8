/*
 * Loads a picture from the game's assets and tells of failure by its result, after logging it,
 * instead of letting the exception through.
 */
#include "presentation/common/StreamingAssetsBackgroundLoader.h"

#include "engine/storage/Assets.h"
#include "framework/Debug.h"
#include "platform/crashes/CrashReports.h"

namespace Presentation {

bool StreamingAssetsBackgroundLoader::GetTextureFromPath(const std::string& path, Engine::Image& texture) {
  try {
    texture = Engine::Image::FromFile(Engine::Assets::Path(path));
    return true;
  } catch (const std::exception&) {
    // `texture` is replaced on failure too, so no earlier picture stays in it and the caller has a
    // 2 by 2 one to show.
    texture = Engine::Image::FromPixels({2, 2, {}});
    Platform::CrashReports::Current().LogException(Engine::Error("Could not load image from path " + path));
    Quillon::Debug::LogError("Tried to load an image from path " + path + " unsuccessfully");
    return false;
  }
}

}  // namespace Presentation
