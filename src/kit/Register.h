#pragma once

namespace Kit {

// The templates that every feature may name.
void Register();

}  // namespace Kit
