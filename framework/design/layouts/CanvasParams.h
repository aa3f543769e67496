/*
 * Declares what a layout can store of an object's place and its canvas components, one struct for
 * each kind of component. Each struct gives DsLayoutParamBase its own type and the component's,
 * keeps plain copies of the settings as fields, and has one method to fill them and one to apply
 * them. The fields start at fixed values, not at those of the component, so they have to be saved
 * or loaded before they are applied.
 */
#pragma once
#include "engine/canvas/AspectFitter.h"
#include "engine/canvas/ContentFitter.h"
#include "engine/canvas/GridGroup.h"
#include "framework/design/layouts/DsLayoutParamBase.h"

namespace Orbis {
// These four serve here only as template arguments, so their names are enough; the source file
// includes the full types.
class Canvas;
class CanvasGroup;
class LayoutElement;
class LinearGroup;
} // namespace Orbis

// What layouts store of an object's place and of the canvas's own components.
namespace Kwex::Tamber {

/// Counts where the changer itself has no rectangle.
struct DsLayoutParamTransform : DsLayoutParamBase<DsLayoutParamTransform, SceneObject> {
    static void Describe(TypeBuilder<DsLayoutParamTransform>& type);
    void SaveMyParam();
    void UpdateMyParam() const;

    Vector3 Position{0};
    Vector3 LocalEulerAngles{0};
    // Starts at zero, not one: applied without a stored scale, it would shrink the object to
    // nothing.
    Vector3 Scale{0};
};

/// Counts where the changer itself has a rectangle.
struct DsLayoutParamRectTransform : DsLayoutParamBase<DsLayoutParamRectTransform, Rectangle> {
    static void Describe(TypeBuilder<DsLayoutParamRectTransform>& type);
    void SaveMyParam();
    void UpdateMyParam() const;

    Vector2 Pivot{0};
    Vector2 AnchoredPosition{0};
    Vector2 AnchorMax{0};
    Vector2 AnchorMin{0};
    Vector2 OffsetMax{0};
    Vector2 OffsetMin{0};
    Vector2 SizeDelta{0};
    // Has the depth that AnchoredPosition lacks, and is applied after it.
    Vector3 AnchoredPosition3D{0};
    Vector3 LocalEulerAngles{0};
    Vector3 Scale{0};
    // Starts below zero, so an entry without it doesn't ask for a size of zero.
    Vector2 SizeInGroup{-1};
};

// With its starting values a group would be fully transparent and take no input, so an entry has
// to give each setting it wants on.
struct DsLayoutParamCanvasGroup : DsLayoutParamBase<DsLayoutParamCanvasGroup, CanvasGroup> {
    static void Describe(TypeBuilder<DsLayoutParamCanvasGroup>& type);
    void SaveMyParam();
    void UpdateMyParam() const;

    float Alpha = 0;
    bool Interactable = false;
    bool BlocksRaycast = false;
    bool IgnoreParentsGroup = false;
};

struct DsLayoutParamLayoutGroup : DsLayoutParamBase<DsLayoutParamLayoutGroup, LinearGroup> {
    static void Describe(TypeBuilder<DsLayoutParamLayoutGroup>& type);
    void SaveMyParam();
    void UpdateMyParam() const;

    // One set of edges for the whole group, while Spacing is the single gap between its children.
    Edges Padding;
    float Spacing = 0;
    Alignment ChildAlignment = Alignment::UpperLeft;
    bool ReverseArrangement = false;
    bool ChildControlHeight = false;
    bool ChildControlWidth = false;
    bool ChildScaleHeight = false;
    bool ChildScaleWidth = false;
    bool ChildForceExpandHeight = false;
    bool ChildForceExpandWidth = false;
};

/// The constraint's count is not part of it.
struct DsLayoutParamGridLayoutGroup : DsLayoutParamBase<DsLayoutParamGridLayoutGroup, GridGroup> {
    static void Describe(TypeBuilder<DsLayoutParamGridLayoutGroup>& type);
    void SaveMyParam();
    void UpdateMyParam() const;

    Edges Padding;
    Vector2 CellSize{0};
    Vector2 Spacing{0};
    GridCorner StartCorner = GridCorner::UpperLeft;
    GridAxis StartAxis = GridAxis::Horizontal;
    Alignment ChildAlignment = Alignment::UpperLeft;
    GridConstraint Constraint = GridConstraint::Flexible;
};

struct DsLayoutParamAspectRatioFitter : DsLayoutParamBase<DsLayoutParamAspectRatioFitter, AspectFitter> {
    static void Describe(TypeBuilder<DsLayoutParamAspectRatioFitter>& type);
    void SaveMyParam();
    void UpdateMyParam() const;

    // The type is written with its namespace because the member of the same name hides it inside
    // the struct.
    Orbis::AspectMode AspectMode = Orbis::AspectMode::None;
    float AspectRatio = 0;
};

struct DsLayoutParamContentSizeFitter : DsLayoutParamBase<DsLayoutParamContentSizeFitter, ContentFitter> {
    static void Describe(TypeBuilder<DsLayoutParamContentSizeFitter>& type);
    void SaveMyParam();
    void UpdateMyParam() const;

    // Unconstrained on both axes, so an entry that names neither fit leaves the size alone.
    FitMode HorizontalFit = FitMode::Unconstrained;
    FitMode VerticalFit = FitMode::Unconstrained;
};

struct DsLayoutParamCanvas : DsLayoutParamBase<DsLayoutParamCanvas, Canvas> {
    static void Describe(TypeBuilder<DsLayoutParamCanvas>& type);
    void SaveMyParam();
    void UpdateMyParam() const;

    bool PixelPerfect = false;
    bool OverrideSorting = false;
    int SortingOrder = 0;
    int AdditionalCanvasShaderChannels = 0;
};

// Nothing marks a field as left out: an update writes them all, and a zero is applied like any
// other number.
struct DsLayoutParamLayoutElement : DsLayoutParamBase<DsLayoutParamLayoutElement, LayoutElement> {
    static void Describe(TypeBuilder<DsLayoutParamLayoutElement>& type);
    void SaveMyParam();
    void UpdateMyParam() const;

    bool IgnoreLayout = false;
    float MinWidth = 0;
    float MinHeight = 0;
    float PreferredWidth = 0;
    float PreferredHeight = 0;
    float FlexibeWidth = 0;
    float FlexibeHeight = 0;
    int LayoutPriority = 0;
};

} // namespace Kwex::Tamber
