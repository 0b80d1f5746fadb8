/*
 * Gives the debug pages short names for the menu, colour, text and popup helpers, along with a
 * shared tab colour and notice. The names belong to DebugMenu, so they reach every file that
 * includes this one.
 */
#pragma once

#include "core/utilities/ColorUtilities.h"
#include "core/utilities/UiUtilities.h"
#include "debug/menu/DebugPages.h"
#include "engine/base/EnumName.h"
#include "engine/values/Format.h"
#include "framework/popups/NativePopups.h"

// What the pages of this folder have in common.
namespace DebugMenu {

using namespace QuillonCore::DebugSystem;
using Colors = QuillonCore::Utilities::ColorUtilities;
using Ui = QuillonCore::Utilities::UiUtilities;
using Engine::Text::Format;
using Quillon::NativePopups;

inline constexpr Engine::Color FrameworkTabColor = Engine::Color::Hex(0xe5b1ff);

inline void NotifyOfMissingComposer() {
  NativePopups::Notify("Error", "No email composer", "Close", nullptr);
}

}  // namespace DebugMenu
