#pragma once

#include <string>

// The path of tests/values.json, a profile: the values of the shipped records that tests count on, as they
// were when the tests were written. WholeGame and EconomyStage lie on it; for another stage:
//   Stage stage(Engine::Profile({OwnValues()}).Over({}));
std::string OwnValues();
