/*
 * Holds what the rows of the settings have in common: their looks, their title and whether they
 * show. Rows with a value or an action build on it, while a header adds nothing.
 */
#pragma once

#include <string>

#include "engine/base/Describe.h"
#include "engine/base/Life.h"
#include "engine/base/Math.h"
#include "engine/draw/Image.h"
#include "engine/objects/ObjectTemplate.h"

namespace Presentation {

// A designer record: one row of the settings.
class SettingsEntryAbstract : public Engine::Mortal {
 public:
  bool enabled = true;
  std::string title;  // empty: the record's name
  bool useLocalization = true;
  int alignment = 3;  // of the title: 0 upper left to 8 lower right
  Engine::Color color{0, 0, 0, 1};
  Engine::Image icon;
  bool useCustomViewPrefab = false;
  Engine::ObjectTemplate customViewPrefab;
  bool addDivider = false;
  float heightMultiplier = 1;
  // Not among the described fields below, so it has to be set apart from them. Value rows build
  // their storage key from it.
  std::string recordName;

  virtual std::string Title() const;
  virtual bool ShouldShow() const { return true; }
  // Subclasses change the outcome by overriding ShouldShow; enabled plays no part in it.
  bool Visible() const { return ShouldShow(); }
};
BOOST_DESCRIBE_STRUCT(SettingsEntryAbstract, (),
                      (enabled, title, useLocalization, alignment, color, icon, useCustomViewPrefab,
                       customViewPrefab, addDivider, heightMultiplier))

class SettingsHeaderEntry final : public SettingsEntryAbstract {};
BOOST_DESCRIBE_STRUCT(SettingsHeaderEntry, (SettingsEntryAbstract), ())

}  // namespace Presentation
