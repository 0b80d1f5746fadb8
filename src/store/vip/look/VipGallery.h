#pragma once

#include <string>

namespace Store::Look {

// Shows the view over a market that needs no store.
void AddVipViewToGallery(const std::string& templateName);

}  // namespace Store::Look
