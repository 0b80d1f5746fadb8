/*
 * Counts the locks alive in this run and raises a channel when the count leaves zero or returns to
 * it. With two locks it goes 1 (disable), 2, 1, 0 (enable).
 */
#include "metagame/events/InputLock.h"

#include "engine/base/Application.h"
#include "engine/base/Run.h"
#include "metagame/events/HubChannels.h"

namespace Metagame {
namespace {

struct Locks {
  int count = 0;
};
Engine::RunLocal<Locks> locks;

}  // namespace

InputLock::InputLock() {
  if (++locks->count == 1) HubChannels::Get().onDisableInput.Invoke(this);
}

InputLock::~InputLock() {
  // Counted down before the channel is raised, so a listener that asks IsOn() hears false. When
  // quitting, the count still falls but no one is told.
  const bool isLast = --locks->count == 0;
  if (isLast && !Engine::Application::Current().IsQuitting()) HubChannels::Get().onEnableInput.Invoke(this);
}

bool InputLock::IsOn() {
  return locks->count > 0;
}

}  // namespace Metagame
