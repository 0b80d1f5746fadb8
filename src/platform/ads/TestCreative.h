#pragma once

#include <string>

#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/Picture.h"
#include "platform/ads/AdFormat.h"

namespace Platform {

// An invented game that the local network advertises, and the pieces that all its formats are made of. Like a
// real advertisement it speaks the device's language, not the game's.
struct TestCreative {
  std::string id, title, slogan;
  Engine::Color top, bottom;

  // They take turns. What comes unasked says how to be rid of it.
  static TestCreative Numbered(int number, AdFormat format);

  Engine::Picture& AddSky(Engine::SceneObject& parent, const Engine::Place& place) const;
  Engine::Picture& AddHero(Engine::SceneObject& parent, const Engine::Place& place) const;
  Engine::Label& AddTitle(Engine::SceneObject& parent, float size, const Engine::Place& place) const;
  Engine::Label& AddSlogan(Engine::SceneObject& parent, float size, const Engine::Place& place) const;
  // Leads to where its page in the store would be.
  Engine::Button& AddInstallButton(Engine::SceneObject& parent, const Engine::Place& place) const;
  static void AddTestMark(Engine::SceneObject& parent, const Engine::Place& place);
};

}  // namespace Platform
