#pragma once

namespace Store::Look {

// The templates of both sets of VIP views, and their pages in the gallery.
void RegisterVipViews();

}  // namespace Store::Look
