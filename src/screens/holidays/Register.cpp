/*
 * Registers both holiday record types with the engine's records and then the holiday templates,
 * all in one call.
 */
#include "screens/holidays/Register.h"

#include "engine/storage/Records.h"
#include "screens/holidays/look/HolidayLook.h"

namespace Screens {

using namespace Loomwick::HolidayThemes::Scripts;

void RegisterHolidays() {
  Engine::Records::Register<HolidayThemesLibrary>();
  Engine::Records::Register<HolidayEventAssetReference>();
  Look::RegisterHolidayTemplates();
}

}  // namespace Screens
