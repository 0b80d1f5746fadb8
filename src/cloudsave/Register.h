/*
 * Declares the cloud save's two entry points for the app's start-up.
 */
#pragma once

namespace Quillon {
class QuillonInitializer;
}

namespace Loomwick::CloudSave {

void Register();
void AddDataCloudModule(Quillon::QuillonInitializer& framework);

}  // namespace Loomwick::CloudSave
