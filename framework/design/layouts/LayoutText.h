#pragma once
#include "engine/base/Authored.h"
#include "framework/design/layouts/ConfigParameters.h"

// How files write layouts: by name, in each the objects by path, and for each object `true`, `false`, or these words:
//
//   "Active"     false switches it off. An object that a layout names is on otherwise
//   "Solid"      of a DsImageSolid: a style, "card mint", or {"Style", "Opacity", "FillColorComponent", ...}
//   "Text"       of a label or icon: a text of the theme, "heading", or {"Style", "Colour", "Alignment"}
//   "Image"      of a DsImage: a preset or key, "toys/gem", or {"ColorScheme", "Color1ColorComponent", ...}
//   "Sprite"     the same of a DsSpriteRenderer
//   "Colour"     of its text, icon, image, sprite or solid: the first that it has
//   "Layout"     the layout of its own changer, which alone may touch what is below it
//   "Button"     the preset of its DsButton; nothing else of that object changes then
//   "Rectangle"  in a rectangle's words, {"Left": 8, "Width": 200};  "Position", "Rotation", "Scale"
//   "Alpha"      of its canvas group, which is added if need be
//   "CanvasGroup", "Group" (a row or column), "Grid", "LayoutElement", "AspectFitter", "ContentFitter", "Canvas": members
//
// What one layout changes, the others put back as the file has it. So every layout lists the same objects in the same order,
// with the same kinds. The changer's own rectangle only follows where its Ignore flags are off.
namespace Kwex::Tamber {

/// Throws a DataError with all mistakes.
std::vector<ConfigParameters> ReadLayouts(const Authored& layouts, SceneObject& owner);

} // namespace Kwex::Tamber
