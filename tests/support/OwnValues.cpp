/*
 * TESTS_FOLDER must be a string literal, since the file's name is joined to it at compile time.
 */
#include "support/OwnValues.h"

std::string OwnValues() {
  return TESTS_FOLDER "/values.json";
}
