#pragma once

#include <string>

// The path of tests/values.json, a profile: the values of the shipped records that tests count on, as they
// were when the tests were written. WholeGame and EconomyStage lay them over the shipped ones; another stage:
//   Stage stage(Engine::Profile({OwnValues()}).Over({}));
std::string OwnValues();
