#pragma once

#include <future>
#include <unordered_map>
#include <vector>

#include "engine/draw/ImageSource.h"
#include "engine/draw/Texture.h"

namespace Engine {

// Keeps images at the sizes at which they were drawn; what was unused for longest goes first.
//
// A frame that is in a hurry never waits long: while the size of a picture changes a kept neighbour is scaled
// instead, and a large picture, or one too many in a frame, is drawn by a worker while a coarse one stands
// in.
class Textures {
 public:
  using Source = std::shared_ptr<const ImageSource>;
  using Shared = std::shared_ptr<const Texture>;

  explicit Textures(bool premultiply) : _premultiply(premultiply) {}

  Shared For(const Source& source, Vector2 size);
  Shared Make(SdlPtr<SDL_Surface> surface) const;
  void Clear();
  void NextFrame();

  enum class Pace {
    Hurried,  // a frame that the player sees
    Thrifty,  // neighbours serve, but nothing is left to workers
    Exact     // a picture to keep
  };
  Pace pace = Pace::Thrifty;
  std::size_t capacity = 0;  // bytes; what one frame needs stays in any case

  std::size_t Bytes() const { return _bytes; }
  int DrawnCount() const { return _drawnCount; }  // how often an image was drawn anew

 private:
  struct Wish {
    int width = 0, height = 0, frames = 0;
    std::int64_t lastFrame = -1;
  };
  struct Drawn {
    Shared texture;
    std::int64_t lastUse = 0;
  };
  struct Kept {
    std::weak_ptr<const ImageSource> source;
    std::vector<Drawn> sizes;
    std::vector<Wish> wishes;
    std::future<Shared> coming;
  };

  bool WantedForLong(Kept& kept, int width, int height);
  Shared DrawAnew(Kept& kept, const Source& source, int width, int height);
  Shared DrawNow(Kept& kept, const Source& source, int width, int height);
  Shared DrawMeanwhile(Kept& kept, const Source& source, int width, int height);
  void TakeWhatCame(Kept& kept);
  Shared Keep(Kept& kept, Shared texture);
  Shared Use(Drawn& drawn) const;
  void MakeRoom();

  bool _premultiply;
  std::unordered_map<std::uint64_t, Kept> _kept;
  std::size_t _bytes = 0;
  std::int64_t _frame = 0;
  int _pixelsThisFrame = 0;  // drawn anew by the main thread
  int _drawnCount = 0;
};

}  // namespace Engine
