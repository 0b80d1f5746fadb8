/*
 * Turns the command line into a plan, lets the monkey play it, and on request spoils the played
 * game afterwards. The exit code is 0 when all went well, 1 when the play or the spoiling failed,
 * and 2 when the options could not be read.
 */
#include <charconv>
#include <iostream>
#include <span>

#include "BadInput.h"

namespace {

constexpr const char* Help = R"(Plays the game for months from a seed, and says what does not hold.
  --seed N         1 unless given
  --days N         90; from 60 on the last third passes without a restart, and growth is judged
  --moves N        of a day: 20
  --level N        begins there, not with a new installation
  --ads            the game that lives on advertisements
  --every-event    plays on until a panel of every event was seen; fails after six more weeks
  --bad-input PART then spoils its game in every way whose name holds PART: "", "all ", "saved coins"
  --jobs N         of those at a time: 1
  --pictures DIR   for the picture of each finding: build/monkey
)";

bool Read(std::span<char*> words, Monkey::Plan& plan, bool& spoils, BadInput::Choice& choice) {
  // Points straight into the plan and the choice, so a number option needs no branch of its own,
  // only an entry here.
  const std::map<std::string_view, int*> numbers{{"--seed", &plan.seed},
                                                 {"--days", &plan.days},
                                                 {"--moves", &plan.moves},
                                                 {"--level", &plan.level},
                                                 {"--jobs", &choice.jobs}};
  for (auto word = words.begin(); word != words.end(); ++word) {
    const std::string_view option = *word;
    if (option == "--ads") {
      plan.ads = true;
    } else if (option == "--every-event") {
      plan.meetEveryEvent = true;
    } else if (++word == words.end()) {
      return false;
    } else if (option == "--bad-input") {
      spoils = true;
      choice.only = *word;
    } else if (option == "--pictures") {
      plan.pictureFolder = *word;
    } else if (const auto number = numbers.find(option); number != numbers.end()) {
      const std::string_view text = *word;
      const auto [end, error] = std::from_chars(text.begin(), text.end(), *number->second);
      // Refuses "12x", where reading stops before the end, as well as numbers too large for an int
      // and negative ones. Zero passes, which is why main tests the jobs itself.
      if (error != std::errc() || end != text.end() || *number->second < 0) return false;
    } else {
      return false;
    }
  }
  return true;
}

}  // namespace

int main(int count, char** words) {
  Monkey::Plan plan;
  bool spoils = false;
  BadInput::Choice choice;
  if (!Read({words + 1, words + count}, plan, spoils, choice) || choice.jobs < 1) {
    std::cerr << Help;
    return 2;
  }
  std::cout << "Seed " << plan.seed << std::endl;  // first, so that a crash has it too
  Monkey monkey(plan);
  const bool played = monkey.Play();
  // `played` is tested last, so the spoiling also runs after a play that failed; both must succeed
  // for 0.
  return (!spoils || BadInput(monkey).Try(choice)) && played ? 0 : 1;
}
