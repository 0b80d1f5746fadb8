#pragma once

#include <string>

#include "engine/base/Callback.h"
#include "engine/base/Describe.h"

namespace Modals {

// Keys or final texts: that depends on who asks.
struct QuestionFields {
  std::string title, body, buttonPositive, buttonNegative;
};
BOOST_DESCRIBE_STRUCT(QuestionFields, (), (title, body, buttonPositive, buttonNegative))

class IQuestionProvider {
 public:
  virtual ~IQuestionProvider() = default;
  virtual void Question(const QuestionFields& questionFields, Engine::Callback<bool> onUserChoiceMade) = 0;
};

}  // namespace Modals
