#pragma once

#include <string>

#include "engine/flow/Task.h"
#include "engine/motion/Tween.h"
#include "engine/objects/Component.h"
#include "engine/objects/Ref.h"
#include "engine/ui/Group.h"
#include "engine/ui/Rectangle.h"
#include "presentation/localization/LocalizedTextMeshPro.h"

namespace Presentation {

enum class LwkTooltipPosition { Above = 1, Below = 2 };
enum class LwkTooltipContentAnchor { ExpandToTheLeft = 4, ExpandToTheRight = 8, Center = 16 };

// A bubble with a text that points at something for a moment.
class LwkTooltipWithPointer final : public Engine::Component {
 public:
  Engine::Ref<Engine::Rectangle> rectTransform, pointer, content;
  Engine::Ref<Brisoka::Localization::Components::LocalizedTextMeshPro> contentText;
  Engine::Ref<Engine::Group> canvasGroup;

  void Initialize();
  // Done when the bubble has faded out, or was shown again meanwhile.
  Engine::Task<void> Show(LwkTooltipPosition tooltipPosition, LwkTooltipContentAnchor tooltipAnchor,
                          std::string localizationKey, std::string localizationFallback,
                          Engine::Ref<Engine::Rectangle> tooltipTarget, float offset, float contentSize);

 private:
  void PutBubble(LwkTooltipContentAnchor anchor, float distance);
  Engine::Tween _sequence;
};

}  // namespace Presentation
