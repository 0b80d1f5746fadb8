#pragma once

#include "engine/flow/Task.h"
#include "engine/objects/Component.h"
#include "engine/objects/Ref.h"

namespace Quillon::Support {

class ZendeskSupportProvider;

// Connects the support object to the help desk, and only when it is asked to.
class ZendeskMainVariant final : public Engine::Component {
 public:
  static constexpr double PatienceSeconds = 10;  // with the desk; the next screen asks again

  Engine::Ref<ZendeskSupportProvider> supportProvider;

  void Init() { InitImmediate(); }
  // For a screen that needs the desk now: tries again when the start-up had no network. It never fails; the
  // provider tells whether it worked.
  Engine::Task<void> InitImmediate();
  bool IsUserAuthenticatedBefore();  // never: an earlier login is forgotten

  static std::string Locale();

 private:
  Engine::Task<void> Connect();

  Engine::Task<void> _connecting;
};

}  // namespace Quillon::Support
