/*
 * Keeps each cover in one of two counts, hiding until it fades and fading until it is destroyed.
 */
#include "platform/popups/Cover.h"

#include <utility>

#include "engine/base/Run.h"

namespace Platform {
namespace {

struct Covers {
  int hiding = 0, fading = 0;
};
Engine::RunLocal<Covers> covers;

}  // namespace

Cover::Cover() {
  ++covers->hiding;
}

Cover::~Cover() {
  // One that never faded changes counts here first.
  FadeOut();
  --covers->fading;
}

void Cover::FadeOut() {
  if (std::exchange(_fades, true)) return;
  --covers->hiding;
  ++covers->fading;
}

bool Cover::HidesGame() {
  return covers->hiding > 0;
}

bool Cover::TakesBackKey() {
  return covers->hiding + covers->fading > 0;
}

}  // namespace Platform
