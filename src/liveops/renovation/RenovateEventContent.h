#pragma once

#include <string>
#include <vector>

#include "engine/base/Describe.h"
#include "engine/draw/Image.h"
#include "engine/objects/ObjectTemplate.h"
#include "engine/storage/Record.h"

namespace LiveOps {

struct RenovateStep {
  Engine::Image icon;
  std::string callToActionLocalised, localizedFallbackValue;
};
BOOST_DESCRIBE_STRUCT(RenovateStep, (), (icon, callToActionLocalised, localizedFallbackValue))

struct RenovateEventConfiguration {
  Engine::Image mainIcon, activatorImage, tutorialImage, uiGroupIcon;
  std::vector<RenovateStep> steps;

  const RenovateStep* GetStep(int stepIndex) const;  // by its type; one that is missing is logged
};
BOOST_DESCRIBE_STRUCT(RenovateEventConfiguration, (),
                      (mainIcon, activatorImage, tutorialImage, uiGroupIcon, steps))

// A designer record: all of one theme. Its atlas is the drawing whose groups it names.
struct RenovateEventContent {
  Engine::ObjectTemplate prefabViewOfEvent;  // carries a RenovateEventView
  RenovateEventConfiguration eventConfiguration;
  std::string recordName;

  const Engine::Image& EventIcon() const { return eventConfiguration.mainIcon; }
  const Engine::Image& EventActivatorImage() const { return eventConfiguration.activatorImage; }
  const Engine::Image& EventTutorialImage() const { return eventConfiguration.tutorialImage; }
  std::string EventTitleKey() const;
  Engine::Image GetSprite(int stepIndex) const;
};
BOOST_DESCRIBE_STRUCT(RenovateEventContent, (), (prefabViewOfEvent, eventConfiguration))

}  // namespace LiveOps
