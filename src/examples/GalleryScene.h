#pragma once

#include "kit/Parent.h"

namespace Examples {

// Every piece of the kit on a few pages, to look at and to play with: swipe from one to the next.
void BuildGalleryScene(Engine::SceneObject& (*make)(std::string name));

// Three screens as the kit makes them, on pages of their own.
void AddPopupPage(Kit::Parent page);
void AddResultsPage(Kit::Parent page);
void AddHomePage(Kit::Parent page);

// The larger pieces of the kit, as views of their own.
void AddGalleryViews();

}  // namespace Examples
