#include "screens/Survive.h"

#include "engine/base/Errors.h"
#include "framework/Debug.h"

namespace Screens {

Engine::Task<void> Survive(Engine::Task<void> step) {
  try {
    co_await step;
  } catch (const Engine::CancelledError&) {  // no fault: what it waited for has gone
  } catch (const std::exception&) {
    Quillon::Debug::LogHandledException({std::current_exception(), ""});
  }
}

}  // namespace Screens
