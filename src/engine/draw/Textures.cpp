/*
 * Finds or makes the texture for a picture at a wanted size and keeps it within a budget of bytes.
 * For first takes in what a worker has finished, then looks for the exact size or a near one, and
 * else has the picture drawn at once or by a worker. Whatever is handed out passes through Use,
 * which notes the frame, and MakeRoom frees by that note. The maps and counters have no lock and
 * belong to one thread; workers hand over their result through a future. NextFrame must follow
 * each frame, or budgets and ages stand still.
 */
#include "engine/draw/Textures.h"

#include <algorithm>
#include <cmath>

#include "engine/base/Errors.h"
#include "engine/base/Log.h"
#include "engine/flow/Workers.h"

namespace Engine {

namespace {

// So many frames in a row must ask for a size before it is drawn exactly.
constexpr int FramesUntilExact = 4;
constexpr float SizeStep = 1.25f;

// In pixels. An SVG picture takes about a millisecond for every 20,000 of them.
constexpr int PixelsAFrame = 240'000, AlwaysAtOnce = 4'000, MostForACoarseOne = 36'000;

// Rounds up to a power of 1.25, so that a growing picture is drawn anew only now and then: 100
// becomes 109, which then serves for widths from 44 to 121.
int NextStep(int size) {
  return int(std::ceil(std::pow(SizeStep, std::ceil(std::log(float(size)) / std::log(SizeStep)))));
}

// Shows where a picture is missing.
SdlPtr<SDL_Surface> GlaringSurface(int width, int height) {
  SdlPtr<SDL_Surface> surface(SDL_CreateRGBSurfaceWithFormat(0, width, height, 32, SurfaceFormat));
  SDL_FillRect(surface.get(), nullptr, 0xffe0218a);
  return surface;
}

}  // namespace

Textures::Shared Textures::For(const Source& source, Vector2 size) {
  int width = std::clamp(int(std::lround(size.x)), 1, 4096),
      height = std::clamp(int(std::lround(size.y)), 1, 4096);
  // Enlarging such a picture would add no detail, so it is kept at its own size at the most.
  if (!source->Scalable()) {
    width = std::min(width, int(source->Size().x));
    height = std::min(height, int(source->Size().y));
  }
  Kept& kept = _kept[source->Id()];
  TakeWhatCame(kept);
  Drawn* neighbour = nullptr;
  for (Drawn& drawn : kept.sizes) {
    const int w = drawn.texture->Width(), h = drawn.texture->Height();
    if (w == width && h == height) {
      return Use(drawn);
    }
    // Slightly too small or up to 2.5 times too large will do: for a width of 100, from 90 to 250.
    // The narrowest of these is taken.
    bool near = w >= width * 0.9f && h >= height * 0.9f && w <= width * 2.5f && h <= height * 2.5f;
    if (near && (!neighbour || w < neighbour->texture->Width())) {
      neighbour = &drawn;
    }
  }
  // A picture seen for the first time gets its exact size, as it may well stay like that.
  // WantedForLong comes last since it counts the request.
  if (kept.sizes.empty() || pace == Pace::Exact || WantedForLong(kept, width, height)) {
    return DrawAnew(kept, source, width, height);
  }
  return neighbour ? Use(*neighbour) : DrawAnew(kept, source, NextStep(width), NextStep(height));
}

bool Textures::WantedForLong(Kept& kept, int width, int height) {
  // A wish that was not repeated in the previous frame or this one is dropped, so its count starts
  // over.
  std::erase_if(kept.wishes, [&](const Wish& wish) { return wish.lastFrame < _frame - 1; });
  auto wish = std::ranges::find_if(kept.wishes,
                                   [&](const Wish& w) { return w.width == width && w.height == height; });
  if (wish == kept.wishes.end()) {
    kept.wishes.push_back({width, height, 1, _frame});
    return false;
  }
  // Counts a frame once, however often it asks. Wished for in frames 10 to 13, a size is granted
  // in 13.
  wish->frames += wish->lastFrame != _frame;
  wish->lastFrame = _frame;
  return wish->frames >= FramesUntilExact;
}

Textures::Shared Textures::DrawAnew(Kept& kept, const Source& source, int width, int height) {
  kept.source = source;
  const int pixels = width * height;
  // With 200,000 pixels drawn in this frame, another 40,000 still fit; small pictures pass even
  // beyond the limit.
  const bool hasTime = pixels <= AlwaysAtOnce || _pixelsThisFrame + pixels <= PixelsAFrame;
  return hasTime || pace != Pace::Hurried || !source->Scalable() ? DrawNow(kept, source, width, height)
                                                                 : DrawMeanwhile(kept, source, width, height);
}

Textures::Shared Textures::DrawNow(Kept& kept, const Source& source, int width, int height) {
  ++_drawnCount;
  _pixelsThisFrame += width * height;
  try {
    return Keep(kept, Make(source->Draw(width, height)));
  } catch (const std::exception& error) {
    Log::Error(std::string("Can't draw a picture: ") + error.what());
    // Kept like any other, so a broken picture is not tried and reported again in each frame.
    return Keep(kept, Make(GlaringSurface(width, height)));
  }
}

Textures::Shared Textures::DrawMeanwhile(Kept& kept, const Source& source, int width, int height) {
  // One size at a time is under way for a picture; other sizes wished for meanwhile have to ask
  // again.
  if (!kept.coming.valid()) {
    // Shared because a packaged task can't be copied. The work holds its own `source` and a copy
    // of the flag and doesn't touch this object, so it may finish after the entry is gone.
    auto work = std::make_shared<std::packaged_task<Shared()>>([=, premultiply = _premultiply] {
      try {
        return std::make_shared<const Texture>(source->Draw(width, height), premultiply);
      } catch (const std::exception&) {  // reported when the coarse one was drawn
        return std::make_shared<const Texture>(GlaringSurface(width, height), premultiply);
      }
    });
    kept.coming = work->get_future();
    ++_drawnCount;
    Workers::Run([work] { (*work)(); });
  }
  if (!kept.sizes.empty()) {
    return Use(*std::ranges::max_element(kept.sizes, {}, [](const Drawn& d) { return d.texture->Bytes(); }));
  }
  // At most about a third of each side and about 36,000 pixels: 1000 x 800 gives a share of 0.212
  // and is drawn at 213 x 170.
  const float share = std::min(0.34f, std::sqrt(float(MostForACoarseOne) / float(width * height)));
  return DrawNow(kept, source, int(std::ceil(float(width) * share)), int(std::ceil(float(height) * share)));
}

void Textures::TakeWhatCame(Kept& kept) {
  // Looks without waiting. Fetching the result empties the future, which lets DrawMeanwhile start
  // the next one.
  if (kept.coming.valid() && kept.coming.wait_for(std::chrono::seconds(0)) == std::future_status::ready) {
    Keep(kept, kept.coming.get());
  }
}

Textures::Shared Textures::Keep(Kept& kept, Shared texture) {
  _bytes += texture->Bytes();
  // Adding may move the other sizes, so pointers to them must not be used afterwards.
  return Use(kept.sizes.emplace_back(std::move(texture)));
}

Textures::Shared Textures::Use(Drawn& drawn) const {
  drawn.lastUse = _frame;
  return drawn.texture;
}

Textures::Shared Textures::Make(SdlPtr<SDL_Surface> surface) const {
  return std::make_shared<const Texture>(std::move(surface), _premultiply);
}

// Textures that someone still holds live on; work under way finishes, but its result is dropped.
void Textures::Clear() {
  _kept.clear();
  _bytes = 0;
}

void Textures::NextFrame() {
  // Before the frame number rises, so that MakeRoom can tell what the frame just finished has
  // used.
  if (_bytes > capacity) {
    MakeRoom();
  }
  ++_frame;
  _pixelsThisFrame = 0;
}

// Makes a quarter free, so that it is needed rarely. Nobody can ask for an image again that is gone.
void Textures::MakeRoom() {
  std::vector<std::pair<std::int64_t, Drawn*>> byAge;
  for (auto& [id, kept] : _kept) {
    // Has to come before pointers into `sizes` are taken, as it may add to them.
    TakeWhatCame(kept);
    for (Drawn& drawn : kept.sizes) {
      // Pictures whose source is gone sort before all others, even if used in this frame.
      byAge.emplace_back(kept.source.expired() ? -1 : drawn.lastUse, &drawn);
    }
  }
  std::ranges::sort(byAge);
  for (auto [lastUse, drawn] : byAge) {
    // The rest is at least as recent, so the loop can end. With a capacity of 100 it stops at 75.
    if (lastUse == _frame || _bytes <= capacity / 4 * 3) {
      break;
    }
    _bytes -= drawn->texture->Bytes();
    // Only emptied here, since erasing would shift the entries that `byAge` still points to.
    drawn->texture.reset();
  }
  for (auto kept = _kept.begin(); kept != _kept.end();) {
    std::erase_if(kept->second.sizes, [](const Drawn& drawn) { return !drawn.texture; });
    kept = kept->second.sizes.empty() ? _kept.erase(kept) : std::next(kept);
  }
}

}  // namespace Engine
