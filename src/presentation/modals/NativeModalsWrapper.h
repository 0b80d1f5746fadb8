#pragma once

#include "presentation/modals/IAlertProvider.h"
#include "presentation/modals/IQuestionProvider.h"

namespace Modals {

// Asks and tells in the system's own dialogs. The fields hold keys of the string tables.
class NativeModalsWrapper final : public IQuestionProvider, public IAlertProvider {
 public:
  void Question(const QuestionFields& questionFields, Engine::Callback<bool> onUserChoiceMade) override;
  void Alert(const AlertFields& alertFields, Engine::Callback<> onUserClosed) override;
};

}  // namespace Modals
