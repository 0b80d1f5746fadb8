#pragma once

namespace Quillon {
class QuillonInitializer;
}

namespace Store {

// The market, the catalogue and VIP.
void Register();

// Each at its place in the framework's list.
void AddMarketModule(Quillon::QuillonInitializer& framework);
void AddStoreModules(Quillon::QuillonInitializer& framework);

}  // namespace Store
