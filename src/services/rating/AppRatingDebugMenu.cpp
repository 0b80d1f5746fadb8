/*
 * Builds a debug page that shows the rating module's state and runs its steps on demand. OnStart
 * passes callbacks rather than finished texts, and each callback reads the module at the time it
 * is called. The texts cope with a missing module or record, while the buttons go straight to the
 * module and so need it created and initialized first.
 */
#include "services/rating/AppRatingDebugMenu.h"

#include <boost/describe/members.hpp>
#include <boost/mp11/algorithm.hpp>

#include "core/utilities/ColorUtilities.h"
#include "core/utilities/UiUtilities.h"
#include "debug/menu/DebugMenuSystem.h"
#include "services/rating/AppRatingModule.h"

namespace Quillon::Modules::Rating {

namespace {

AppRatingModule& RatingModule() {
  return *AppRatingModule::Instance();
}

// Walks the public fields of StoredData through Boost.Describe, so a new field shows up here once
// it is named in BOOST_DESCRIBE_STRUCT. The instance is tested before Data, because RatingModule()
// dereferences it.
std::string DataText() {
  using namespace QuillonCore::Utilities;
  using Fields = boost::describe::describe_members<AppRatingModule::StoredData, boost::describe::mod_public>;
  if (!AppRatingModule::Instance()) return ColorUtilities::ToYellow("Module is NULL");
  if (!RatingModule().Data) return ColorUtilities::ToYellow("Data is NULL");
  std::string text;
  boost::mp11::mp_for_each<Fields>(
      [&](auto field) { UiUtilities::AppendValue(text, field, *RatingModule().Data); });
  return ColorUtilities::ToGray(text);
}

}  // namespace

void AppRatingDebugMenu::OnStart() {
  AddText("Handled Manually",
          [] { return Engine::Text::Of(AppRatingModule::Instance() && RatingModule().IsHandledManually()); });
  AddButton("Force Trigger Event", [] { RatingModule().TriggerEvent(); });
  AddLongText("Data", DataText);
  AddButtonThatLeaves("Try Show AppRating", [] { RatingModule().TryShowAppRatingPopup(); });
  AddButtonThatLeaves("Try Show Fake AppRating", [] { RatingModule().TryShowFakeAppRating(); });
  AddButtonThatLeaves("Force Show Fake AppRating", [] { RatingModule().ShowFakeAppRating(); });
  AddButton("Increase Event Count", [] {
    RatingModule().IncreaseEventCount();
    // IncreaseEventCount changes only the copy in memory; this writes it to storage.
    RatingModule().SaveData();
  });
  AddButtonThatLeaves("Force Show Native AppRating", [] { RatingModule().ShowNativeRatingPopup(); });
}

// Closes the menu before the action runs, so that whatever the action opens doesn't have to share
// the screen with it.
void AppRatingDebugMenu::AddButtonThatLeaves(const std::string& label, Engine::Callback<> action) {
  AddButton(label, {this, [this, action] {
                      MenuSystem->CloseMenu();
                      action();
                    }});
}

}  // namespace Quillon::Modules::Rating
