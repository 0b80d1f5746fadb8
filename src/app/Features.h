#pragma once

namespace App {

// Makes known what each feature brings: templates, scenes, record types, pages, gallery entries and start-up
// steps. It starts nothing, and does nothing the second time in a run.
void RegisterFeatures();

}  // namespace App
