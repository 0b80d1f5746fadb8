#pragma once

#include <functional>

#include "engine/ui/Button.h"
#include "framework/native/IBackButtonListener.h"
#include "kit/Parent.h"

namespace Kit {

// Has the back key while its object can be seen, so that the key reaches nothing below.
class BackKey final : public Engine::Component, public Quillon::IBackButtonListener {
 public:
  Engine::Callback<> onPressed;
  std::function<bool()> onlyWhile;  // optional

  void Update() override;
  void OnDisable() override;
  void OnBackButtonPressed() override { onPressed(); }

 private:
  void Listen(bool listens);

  bool _listens = false;
};

// While `shown` can be seen, the key clicks `button` if that is there, and otherwise does nothing.
void TakeBackKey(Parent shown, Engine::Ref<Engine::Button> button = nullptr);

}  // namespace Kit
