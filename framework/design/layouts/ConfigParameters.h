#pragma once
#include "framework/design/layouts/CanvasParams.h"
#include "framework/design/layouts/ElementParams.h"

namespace Kwex::Tamber {

/// One object as a layout has it. A kind whose list is empty is left alone.
struct ObjectParameter {
    static void Describe(TypeBuilder<ObjectParameter>& type);

    /// Whether the object is the changer's own; set whenever the changer looks at the entry.
    bool IsSelf = false;
    ObjectRef<SceneObject> Obj;
    /// Of an object that is switched off nothing else is written.
    bool Active = true;

    std::vector<Tamber::DsLayoutParamDsImage> DsLayoutParamDsImage;
    std::vector<Tamber::DsLayoutParamDsSolid> DsLayoutParamDsSolid;
    std::vector<Tamber::DsLayoutParamDsText> DsLayoutParamDsText;
    std::vector<Tamber::DsLayoutParamDsLayoutChanger> DsLayoutParamDsLayoutChanger;
    std::vector<Tamber::DsLayoutParamDsButton> DsLayoutParamDsButton;
    std::vector<Tamber::DsLayoutParamDsSpriteRenderer> DsLayoutParamDsSpriteRenderer;
    std::vector<Tamber::DsLayoutParamTransform> DsLayoutParamTransform;
    std::vector<Tamber::DsLayoutParamRectTransform> DsLayoutParamRectTransform;
    std::vector<Tamber::DsLayoutParamCanvasGroup> DsLayoutParamCanvasGroup;
    std::vector<Tamber::DsLayoutParamLayoutGroup> DsLayoutParamLayoutGroup;
    std::vector<Tamber::DsLayoutParamGridLayoutGroup> DsLayoutParamGridLayoutGroup;
    std::vector<Tamber::DsLayoutParamAspectRatioFitter> DsLayoutParamAspectRatioFitter;
    std::vector<Tamber::DsLayoutParamContentSizeFitter> DsLayoutParamContentSizeFitter;
    std::vector<Tamber::DsLayoutParamCanvas> DsLayoutParamCanvas;
    std::vector<Tamber::DsLayoutParamLayoutElement> DsLayoutParamLayoutElement;
};

/// One layout.
struct ConfigParameters {
    static void Describe(TypeBuilder<ConfigParameters>& type);

    std::string LayoutName;
    std::vector<ObjectParameter> ObjectParameterList;
};

/// A layout as an animation gets it: the changer's flags, and the entries that it may touch.
struct DsLayoutConfigParameters {
    bool UpdateSelf = false;
    bool IgnorePosition = false;
    bool IgnoreRotation = false;
    bool IgnoreScale = false;
    bool IgnoreWidth = false;
    bool IgnoreHeight = false;
    std::vector<ObjectParameter> ObjectParameterList;
};

} // namespace Kwex::Tamber
