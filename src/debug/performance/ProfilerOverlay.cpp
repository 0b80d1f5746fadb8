/*
 * Shows live readings of frame rate, memory, sound and device, with one label per module. Update
 * gathers frame counts and times, and about every half second Refresh rewrites the labels that are
 * switched on and starts the counts again. A label's own active flag is the record of whether its
 * module is on, so no second state has to be kept in step.
 */
#include "debug/performance/ProfilerOverlay.h"

#include <algorithm>
#include <thread>

#include "engine/base/Application.h"
#include "engine/base/Device.h"
#include "engine/base/Time.h"
#include "engine/draw/Screen.h"
#include "engine/motion/Tween.h"
#include "engine/sound/Mixer.h"
#include "engine/values/Format.h"
#include "platform/memory/MemoryCounters.h"

namespace Quillon {

using Engine::Text::Format;

Engine::Label& ProfilerOverlay::LabelOf(ModuleType moduleType) const {
  // The cast turns a negative value into a huge one, so one comparison rejects both ends of the
  // range.
  if (std::size_t(moduleType) >= modules.size()) throw Engine::OutOfRangeError("moduleType");
  return *modules[std::size_t(moduleType)];
}

void ProfilerOverlay::ChangeModuleState(ModuleType moduleType, ModuleState moduleState) {
  LabelOf(moduleType).Object().SetActive(moduleState != ModuleState::Off);
  // Written at once, so a module just switched on does not show an old text until the next
  // refresh.
  LabelOf(moduleType).text = Reading(moduleType);
}

bool ProfilerOverlay::IsModuleTypeEnabled(ModuleType moduleType) const {
  return LabelOf(moduleType).Object().ActiveSelf();
}

bool ProfilerOverlay::AreAllModuleTypeDisabled() const {
  return std::ranges::none_of(modules, [](const auto& label) { return label->Object().ActiveSelf(); });
}

// Twice a second: new texts cost the frames that are measured, and nobody could read them faster.
void ProfilerOverlay::Update() {
  ++_frames;
  _seconds += Engine::Time::UnscaledDelta();
  _longestFrame = std::max(_longestFrame, Engine::Time::UnscaledDelta());
  if (_seconds >= 0.5f) Refresh();
}

void ProfilerOverlay::Refresh() {
  using enum ModuleType;
  for (const ModuleType type : {Fps, Ram, Audio, Advanced}) {
    if (IsModuleTypeEnabled(type)) LabelOf(type).text = Reading(type);
  }
  // Cleared only after the labels are written, since the frame rate reading uses these counts.
  _frames = 0;
  _seconds = _longestFrame = 0;
}

std::string ProfilerOverlay::Reading(ModuleType moduleType) const {
  switch (moduleType) {
    case ModuleType::Fps:
      // With 15 frames in 0.5 seconds, one of them 0.05 seconds long, and a target of 60, this
      // reads 30 of 60, longest 50.0 ms. Right after a refresh no time has been counted, and the
      // rate shows 0.
      return Format("<b>FPS</b> {0:F0} of {1}, longest {2:F1} ms", _seconds > 0 ? _frames / _seconds : 0,
                    Engine::Application::Current().targetFrameRate, _longestFrame * 1000);
    case ModuleType::Ram: {
      const auto memory = Platform::MemoryCounters::Now();
      return Format("<b>RAM</b> {0:F0} MiB, {1:F0} allocated", memory.reserved, memory.allocated);
    }
    case ModuleType::Audio: {
      const auto& mixer = Engine::Mixer::Current();
      return Format("<b>Audio</b> {0} playing, volume {1:0%}{2}", mixer.PlayingCount(), mixer.Volume(),
                    mixer.HasDevice() ? "" : ", no device");
    }
    case ModuleType::Advanced:
      return Format("<b>{0}</b> {1} x {2}, {3} cores, {4} tweens", Engine::Device::Current().model,
                    Engine::Screen::Size().x, Engine::Screen::Size().y, std::thread::hardware_concurrency(),
                    Engine::Tweens::Count());
  }
  return {};
}

}  // namespace Quillon
