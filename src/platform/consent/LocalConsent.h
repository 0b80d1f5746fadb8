#pragma once

#include <string>

#include "platform/StandIn.h"
#include "platform/bridge/BridgeValue.h"

namespace Platform {

class LocalBridge;

// Stands in for the consent plug-in behind the bridge. In Europe it asks once with a small form and remembers
// the choice; elsewhere consent is not required. Advertisements may be personalised unless that was refused.
class LocalConsent final : public StandIn {
 public:
  static constexpr const char* ClassName = "com.brisoka.android.umpconsent.UmpConsent";
  static constexpr const char* ChoiceKey = "local_consent_choice";  // 1: agreed, 0: refused

  LocalConsent() : StandIn("Consent") {}
  static LocalConsent& Instance();
  static void AnswerOn(LocalBridge& bridge);

 private:
  enum class Form { Never, IfUnanswered, Always };

  Engine::Task<void> Serve(std::string name, Form form, BridgeValue::Listener listener);

  bool _isTestDevice = false;
};

}  // namespace Platform
