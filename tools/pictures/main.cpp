#include <iostream>

#include "support/EventGame.h"

// Plays the game to each screen that the README shows, and saves it.
int main(int count, char** words) {
  if (count != 2) {
    std::cerr << "pictures FOLDER\n";
    return 2;
  }
  const std::string folder = words[1];
  const auto save = [&](WholeGame& game, const std::string& name) {
    game.Play(3);
    game.SavePicture(folder + "/" + name + ".png");
  };
  // Not a network without advertisements: the screens would still keep their room free.
  const std::string noBanners = R"({
    "records": {"AdsStartingLevelConfigs": {"BannerStartingLevel": 9999}},
    "remote": {"LWK_ads_starting_level": {"BannerStartingLevel": 9999}}})";
  {
    WholeGame game({.profiles = {noBanners}, .level = 103, .asShipped = true});
    game.OpenLevel();
    save(game, "level");
  }
  {
    EventGame game({.events = {"*"},
                    .date = "2026-03-06T12:00",
                    .level = 61,
                    .profiles = {noBanners},
                    .asShipped = true});
    game.DismissPopups();
    game.WinLevel();  // so that the bars are not empty
    game.Play(20);
    game.Restart();
    game.DismissPopups();
    save(game, "home");
  }
  for (const auto& [name, scene] :
       {std::pair{"river", "River/Main"}, {"renovation", "Renovation/Midway"}, {"wheel", "Wheel/Main"}}) {
    WholeGame game({.profiles = {noBanners},
                    .scene = std::string("Gallery/") + scene,
                    .events = {"*"},
                    .asShipped = true});
    save(game, name);
  }
}
