#pragma once

namespace Quillon {
class QuillonInitializer;
}

namespace Analytics {

void Register();

// The two modules, for their places in the framework's list.
void AddAnalyticsModule(Quillon::QuillonInitializer& framework);
void AddCustomEventsModule(Quillon::QuillonInitializer& framework);

}  // namespace Analytics
