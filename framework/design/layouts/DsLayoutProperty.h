#pragma once
#include "framework/design/layouts/CanvasParams.h"

namespace Kwex::Tamber {

/// A snapshot of one object's place, row or column and layout element, which can be written to any object.
struct DsLayoutProperty {
    static void Describe(TypeBuilder<DsLayoutProperty>& type);

    void SaveObjectProperty(Rectangle& rectTransform, std::string id);
    /// An object that ends inactive gets nothing else. A group that the snapshot lacks is switched off. The main object
    /// keeps its place.
    void SetObjectProperty(Rectangle& rectTransform, bool isMainObj) const;

    std::string Id;
    bool Enabled = false;
    DsLayoutParamRectTransform PropertyTransform;
    bool HasLayoutGroupProperty = false;
    /// A grid has none.
    std::optional<DsLayoutParamLayoutGroup> PropertyLayoutGroup;
    bool HasLayoutElementProperty = false;
    DsLayoutParamLayoutElement PropertyLayoutElement;
};

} // namespace Kwex::Tamber
