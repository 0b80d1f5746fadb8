#include "TapJudge.h"

#include "Sight.h"
#include "ads/ui/BlockerActivator.h"
#include "engine/draw/Screen.h"
#include "engine/sound/Audio.h"
#include "engine/sound/Mixer.h"
#include "engine/ui/Control.h"
#include "engine/ui/Interface.h"
#include "platform/ads/TestAdPanel.h"
#include "presentation/audio/LwkAudioManager.h"

using namespace Engine;

namespace {

constexpr int MostMisses = 3;  // in a row: it may just be fading in, or leave as the finger lifts

// The one that a tap on this point would click, but for the invisible one that guards a coming advertisement.
Control* ControlAt(Vector2 point) {
  const SceneObject* top = Interface::Current().ObjectAt(point);
  if (top && top->GetInParents<Ads::BlockerActivator>()) return nullptr;
  auto* control = top ? dynamic_cast<Control*>(top->GetInParents<IPointerClick>()) : nullptr;
  return control && control->IsInteractable() ? control : nullptr;
}

// Its answer is what happens to the popup above it.
bool FillsTheScreen(const Rect& area) {
  return area.width * area.height > Screen::Size().x * Screen::Size().y / 2;
}

// Not from a player who has switched the sounds off, nor over an advertisement.
bool ExpectsSound() {
  const auto sounds = Presentation::LwkAudioManager::Get();
  return sounds && sounds->SoundOn() && !Platform::TestAdPanel::OnScreen();
}

std::vector<std::uint32_t> PixelsIn(const Rect& bounds) {
  const Pixels screen = Screen::Read();
  const Rect area = bounds.CutTo({0, 0, float(screen.width), float(screen.height)});
  std::vector<std::uint32_t> pixels;
  for (int y = int(area.y); y < int(area.Max().y) && area.width > 0; ++y) {
    const auto row = screen.rgba.begin() + (screen.height - 1 - y) * screen.width;
    pixels.insert(pixels.end(), row + int(area.x), row + int(area.Max().x));
  }
  return pixels;
}

}  // namespace

void TapJudge::Tap(Vector2 point) {
  const Ref<Control> control = ControlAt(point);
  if (!control || !Sight::GameHasStarted()) return _game.finger.Tap(point);
  const std::string path = Finger::PathOf(control->Object());
  const Rect area = control->Box().WorldBounds();
  const bool looks = !FillsTheScreen(area) && !_judged.contains(path);
  const auto before = looks ? PixelsIn(area) : std::vector<std::uint32_t>();

  _game.finger.Press(point);
  if (!control || ControlAt(point) != control.Get()) return _game.finger.Release();  // it has gone meanwhile
  if (looks) JudgeMotion(path, PixelsIn(area) != before);

  const bool expectsSound = ExpectsSound();  // the tap may close the advertisement
  _game.finger.Release();
  const auto sounds = Presentation::LwkAudioManager::Get();
  const bool silencesAll = (sounds && !sounds->SoundOn()) || Audio::Volume() == 0;  // an advertisement comes
  if (expectsSound && !silencesAll) JudgeSound(path, Mixer::Current().CanHearNewSound());
}

void TapJudge::JudgeMotion(const std::string& path, bool moved) {
  if (!moved && ++_timesStill[path] < MostMisses) return;
  _judged.insert(path);
  if (!moved) _referee.Report(_game, "nothing moves under a finger on " + path);
}

void TapJudge::JudgeSound(const std::string& path, bool heard) {
  int& timesMute = _timesMute[path];
  timesMute = heard ? 0 : timesMute + 1;
  if (timesMute == MostMisses) _referee.Report(_game, "no sound answers a tap on " + path);
}
