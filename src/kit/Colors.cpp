/*
 * Computes the WCAG contrast ratio of two colours from their linear brightness, and picks the text
 * colour for a face by it.
 */
#include "kit/Colors.h"

#include <algorithm>
#include <cmath>

namespace Kit {

namespace {

float Brightness(Color color) {
  const auto light = [](float part) {
    return part <= 0.04045f ? part / 12.92f : std::pow((part + 0.055f) / 1.055f, 2.4f);
  };
  return 0.2126f * light(color.r) + 0.7152f * light(color.g) + 0.0722f * light(color.b);
}

}  // namespace

float Contrast(Color one, Color other) {
  // The braces matter: this overload returns values, while the one with two arguments would return
  // references to temporaries that are gone after this line.
  const auto [dark, light] = std::minmax({Brightness(one), Brightness(other)});
  return (light + 0.05f) / (dark + 0.05f);
}

Color TextOn(Color face) {
  return Contrast(White, face) < 3 ? Ink : White;
}

}  // namespace Kit
