/*
 * Declares the two functions that hook ratings into the program.
 */
#pragma once

namespace Quillon {
class QuillonInitializer;
}

namespace Services {

void RegisterRating();
void AddRatingModule(Quillon::QuillonInitializer& framework);

}  // namespace Services
