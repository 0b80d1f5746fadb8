/*
 * Keeps a piece of content with its active state and announces it.
 */
#include "eventservice/content/ServerContent.h"

#include "core/corelib/EventDispatcher.h"
#include "eventservice/client/TervaskLogger.h"

namespace EventService {

const Engine::JsonValue& ServerContent::Content() const {
  // Only logs; the caller still gets the value.
  if (!_active) Logger().Error("Server content " + Type() + " is deactivated");
  return _content;
}

void ServerContent::OverrideContent(Engine::JsonValue content) {
  // Null means taken back. This must be read before the move below.
  _active = !content.IsNull();
  SetContent(std::move(content));
}

void ServerContent::Dispatch() {
  // The object must already be owned by a shared_ptr, or shared_from_this throws.
  Corvanto::Core::EventDispatcher<>::GlobalInstance().Publish(Type(), {shared_from_this()});
  Logger().Info("Sent Tervask server content update of type " + Type());
}

}  // namespace EventService
