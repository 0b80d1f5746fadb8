/*
 * Declares the kit's input controls and the options for those with many settings; each function
 * creates its widget below `parent` and returns it.
 */
#pragma once

#include "engine/ui/Dropdown.h"
#include "engine/ui/InputField.h"
#include "engine/ui/Slider.h"
#include "engine/ui/Toggle.h"
#include "kit/Basics.h"

namespace Kit {

// Give it a fixed size, wider than high, or the knob has no way to go.
Engine::Toggle& AddSwitch(Parent parent, bool on, const Place& place = Place::Center({148, 80}));

struct SliderOptions {
  float value = 0, minimum = 0, maximum = 1;
  bool wholeNumbers = false;
  // The height also sizes the knob: 80 gives one of 64.
  Place place = Place::Center({600, 80});
};
Engine::Slider& AddSlider(Parent parent, const SliderOptions& options);

struct FieldOptions {
  std::string text, placeholder;
  int characterLimit = 0;
  bool severalLines = false;
  Place place = Place::Center({700, 110});
};
Engine::InputField& AddField(Parent parent, const FieldOptions& options);

Engine::Dropdown& AddDropdown(Parent parent, std::vector<std::string> choices, int chosen,
                              const Place& place = Place::Center({500, 110}));

}  // namespace Kit
