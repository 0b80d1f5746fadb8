#pragma once

namespace Quillon {
class QuillonInitializer;
}

namespace App {

// Every module in the order of its start, with what starts it.
void AddModules(Quillon::QuillonInitializer& framework);

}  // namespace App
