#pragma once

#include "engine/ui/Label.h"
#include "engine/ui/Picture.h"

namespace Screens {

// What a crown gives at once, beside the time for which it is worn; hidden when it's nothing.
class CrownGiftView final : public Engine::Component {
 public:
  Engine::Ref<Engine::Picture> iconImage;
  Engine::Ref<Engine::Label> amountText;

  void Setup(int crown) const;  // from 1
};

}  // namespace Screens
