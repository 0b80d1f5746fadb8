#pragma once

namespace Platform {

// What the system lays over the whole game, such as a dialog or an advertisement, holds one of these.
class Cover {
 public:
  Cover();
  ~Cover();
  Cover(const Cover&) = delete;
  Cover& operator=(const Cover&) = delete;

  void FadeOut();  // the game is there again

  static bool HidesGame();
  static bool TakesBackKey();  // also while it fades out

 private:
  bool _fades = false;
};

}  // namespace Platform
