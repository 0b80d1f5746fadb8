#pragma once

namespace Examples {

// The first example, the example of a panel and the gallery.
void Register();

}  // namespace Examples
