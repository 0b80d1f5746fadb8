#pragma once

#include "kit/Parent.h"
#include "presentation/holidays/HolidayThemesLibrary.h"

namespace Screens::Look {

using HolidaySpot = Loomwick::HolidayThemes::Scripts::HolidayThemesAssetTarget;

// A spot as large as its parent, which a holiday may dress.
void AddHolidaySpot(Kit::Parent parent, HolidaySpot target);

// What Christmas and the New Year bring.
void RegisterHolidayTemplates();

}  // namespace Screens::Look
