#pragma once

namespace Screens {

// The calendars of the holidays, and what these dress the screens in.
void RegisterHolidays();

}  // namespace Screens
