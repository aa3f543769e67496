/*
 * Moves settings between live components and the layouts that store them. For each kind,
 * SaveMyParam reads the component behind Param into the fields, and UpdateMyParam writes the same
 * fields back, so a save followed by an update puts back what was there. Describe names the
 * fields, which lets a stored layout carry them. Both directions go straight through Param, so it
 * must be set before either runs. A new setting needs its line in all three methods, or it gets
 * lost on the way.
 */
#include "framework/design/layouts/CanvasParams.h"

#include "engine/canvas/Canvas.h"
#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/LayoutElement.h"
#include "engine/canvas/LinearGroup.h"
#include "engine/canvas/Rectangle.h"

namespace Kwex::Tamber {

void DsLayoutParamTransform::Describe(TypeBuilder<DsLayoutParamTransform>& type)
{
    // The strings here are the stored names and stand apart from the C++ ones: renaming a member
    // leaves them as they are, while changing a string changes what stored layouts have to say.
    type.Name("Kwex.Tamber.Kelto.DesignSystem.View.LayoutChanger.DsLayoutParamTransform");
    type.Member("Param", &DsLayoutParamTransform::Param);
    type.Member("Position", &DsLayoutParamTransform::Position);
    type.Member("LocalEulerAngles", &DsLayoutParamTransform::LocalEulerAngles);
    type.Member("Scale", &DsLayoutParamTransform::Scale);
}

void DsLayoutParamTransform::SaveMyParam()
{
    Position = Param->LocalPosition();
    // One turn can be written with different angles, 270 or -90 for instance, so this asks for the
    // angles as they were set.
    LocalEulerAngles = Param->LocalAnglesAsSet();
    Scale = Param->LocalScale();
}

void DsLayoutParamTransform::UpdateMyParam() const
{
    // All three are relative to the parent, so the object still moves along with it after an
    // update.
    Param->SetLocalPosition(Position);
    Param->SetLocalAngles(LocalEulerAngles);
    Param->SetLocalScale(Scale);
}

void DsLayoutParamRectTransform::Describe(TypeBuilder<DsLayoutParamRectTransform>& type)
{
    type.Name("Kwex.Tamber.Kelto.DesignSystem.View.LayoutChanger.DsLayoutParamRectTransform");
    type.Member("Param", &DsLayoutParamRectTransform::Param);
    type.Member("AnchoredPosition", &DsLayoutParamRectTransform::AnchoredPosition);
    type.Member("LocalEulerAngles", &DsLayoutParamRectTransform::LocalEulerAngles);
    type.Member("Scale", &DsLayoutParamRectTransform::Scale);
    type.Member("AnchoredPosition3D", &DsLayoutParamRectTransform::AnchoredPosition3D);
    type.Member("Pivot", &DsLayoutParamRectTransform::Pivot);
    type.Member("AnchorMax", &DsLayoutParamRectTransform::AnchorMax);
    type.Member("AnchorMin", &DsLayoutParamRectTransform::AnchorMin);
    type.Member("OffsetMax", &DsLayoutParamRectTransform::OffsetMax);
    type.Member("OffsetMin", &DsLayoutParamRectTransform::OffsetMin);
    type.Member("SizeDelta", &DsLayoutParamRectTransform::SizeDelta);
    type.Member("SizeInGroup", &DsLayoutParamRectTransform::SizeInGroup);
}

void DsLayoutParamRectTransform::SaveMyParam()
{
    // One call takes the whole rectangle, so fields that overlap, such as the two positions, the
    // offsets and the size, agree with one another. A layout edited by hand has to keep them in
    // step itself.
    AnchoredPosition = Param->AnchoredPosition();
    // Angles and scale belong to the object that owns the rectangle, hence the way through Owner.
    LocalEulerAngles = Param->Owner().LocalAnglesAsSet();
    Scale = Param->Owner().LocalScale();
    AnchoredPosition3D = Param->AnchoredPosition3D();
    Pivot = Param->Pivot();
    AnchorMax = Param->AnchorMax();
    AnchorMin = Param->AnchorMin();
    OffsetMax = Param->OffsetMax();
    OffsetMin = Param->OffsetMin();
    SizeDelta = Param->SizeDelta();
    SizeInGroup = Param->AskedSize();
}

void DsLayoutParamRectTransform::UpdateMyParam() const
{
    Param->SetAnchoredPosition(AnchoredPosition);
    Param->Owner().SetLocalAngles(LocalEulerAngles);
    Param->Owner().SetLocalScale(Scale);
    // This covers the flat position set above and adds the depth: with (10, 20) stored there and
    // (10, 20, 5) here, the object ends at (10, 20, 5). Where the two disagree, this later one
    // wins.
    Param->SetAnchoredPosition3D(AnchoredPosition3D);
    // Pivot and anchors go in before the offsets and the size, because those are measured against
    // them. Moving these lines down could shift or stretch a rectangle that was already in place.
    Param->SetPivot(Pivot);
    Param->SetAnchorMax(AnchorMax);
    Param->SetAnchorMin(AnchorMin);
    Param->SetOffsetMax(OffsetMax);
    Param->SetOffsetMin(OffsetMin);
    Param->SetSizeDelta(SizeDelta);
    // The size asked of a group is a setting of its own beside SizeDelta, so both are written.
    Param->SetAskedSize(SizeInGroup);
}

void DsLayoutParamCanvasGroup::Describe(TypeBuilder<DsLayoutParamCanvasGroup>& type)
{
    type.Name("Kwex.Tamber.Kelto.DesignSystem.View.LayoutChanger.DsLayoutParamCanvasGroup");
    type.Member("Param", &DsLayoutParamCanvasGroup::Param);
    type.Member("Alpha", &DsLayoutParamCanvasGroup::Alpha);
    type.Member("Interactable", &DsLayoutParamCanvasGroup::Interactable);
    // The stored name differs from the member's here and on the next line. Keep the string when
    // tidying the member, or stored layouts no longer match.
    type.Member("BlocksRaycasts", &DsLayoutParamCanvasGroup::BlocksRaycast);
    type.Member("IgnoreParentGroups", &DsLayoutParamCanvasGroup::IgnoreParentsGroup);
}

void DsLayoutParamCanvasGroup::SaveMyParam()
{
    Alpha = Param->Alpha();
    Interactable = Param->IsInteractable();
    BlocksRaycast = Param->BlocksRaycasts();
    IgnoreParentsGroup = Param->IgnoresParentGroups();
}

void DsLayoutParamCanvasGroup::UpdateMyParam() const
{
    // The four settings are independent. An Alpha of 0 doesn't switch off input by itself; a
    // layout that hides a group and should also let clicks through has to store BlocksRaycast as
    // false too.
    Param->SetAlpha(Alpha);
    Param->SetInteractable(Interactable);
    Param->SetBlocksRaycasts(BlocksRaycast);
    Param->SetIgnoreParentGroups(IgnoreParentsGroup);
}

void DsLayoutParamLayoutGroup::Describe(TypeBuilder<DsLayoutParamLayoutGroup>& type)
{
    type.Name("Kwex.Tamber.Kelto.DesignSystem.View.LayoutChanger.DsLayoutParamLayoutGroup");
    type.Member("Param", &DsLayoutParamLayoutGroup::Param);
    type.Member("Padding", &DsLayoutParamLayoutGroup::Padding);
    type.Member("Spacing", &DsLayoutParamLayoutGroup::Spacing);
    type.Member("ChildAlignment", &DsLayoutParamLayoutGroup::ChildAlignment);
    type.Member("ReverseArrangement", &DsLayoutParamLayoutGroup::ReverseArrangement);
    type.Member("ChildControlHeight", &DsLayoutParamLayoutGroup::ChildControlHeight);
    type.Member("ChildControlWidth", &DsLayoutParamLayoutGroup::ChildControlWidth);
    type.Member("ChildScaleHeight", &DsLayoutParamLayoutGroup::ChildScaleHeight);
    type.Member("ChildScaleWidth", &DsLayoutParamLayoutGroup::ChildScaleWidth);
    type.Member("ChildForceExpandHeight", &DsLayoutParamLayoutGroup::ChildForceExpandHeight);
    type.Member("ChildForceExpandWidth", &DsLayoutParamLayoutGroup::ChildForceExpandWidth);
}

void DsLayoutParamLayoutGroup::SaveMyParam()
{
    Padding = Param->Padding();
    Spacing = Param->Spacing();
    ChildAlignment = Param->ChildAlignment();
    ReverseArrangement = Param->IsReversed();
    // Height goes with the Vertical axis and width with Horizontal. Both are plain flags, so a
    // mix-up would compile and show only as a wrong layout.
    ChildControlHeight = Param->ControlsSize(Vertical);
    ChildControlWidth = Param->ControlsSize(Horizontal);
    ChildScaleHeight = Param->UsesScale(Vertical);
    ChildScaleWidth = Param->UsesScale(Horizontal);
    ChildForceExpandHeight = Param->ForcesExpand(Vertical);
    ChildForceExpandWidth = Param->ForcesExpand(Horizontal);
}

void DsLayoutParamLayoutGroup::UpdateMyParam() const
{
    Param->SetPadding(Padding);
    Param->SetSpacing(Spacing);
    Param->SetChildAlignment(ChildAlignment);
    Param->SetReversed(ReverseArrangement);
    // The axis comes first and the flag second, with the same pairing as in SaveMyParam:
    // ChildControlHeight true and ChildControlWidth false let the group size its children
    // vertically but not horizontally.
    Param->SetControlsSize(Vertical, ChildControlHeight);
    Param->SetControlsSize(Horizontal, ChildControlWidth);
    Param->SetUsesScale(Vertical, ChildScaleHeight);
    Param->SetUsesScale(Horizontal, ChildScaleWidth);
    Param->SetForcesExpand(Vertical, ChildForceExpandHeight);
    Param->SetForcesExpand(Horizontal, ChildForceExpandWidth);
}

void DsLayoutParamGridLayoutGroup::Describe(TypeBuilder<DsLayoutParamGridLayoutGroup>& type)
{
    type.Name("Kwex.Tamber.Kelto.DesignSystem.View.LayoutChanger.DsLayoutParamGridLayoutGroup");
    type.Member("Param", &DsLayoutParamGridLayoutGroup::Param);
    type.Member("Padding", &DsLayoutParamGridLayoutGroup::Padding);
    type.Member("CellSize", &DsLayoutParamGridLayoutGroup::CellSize);
    type.Member("Spacing", &DsLayoutParamGridLayoutGroup::Spacing);
    type.Member("StartCorner", &DsLayoutParamGridLayoutGroup::StartCorner);
    type.Member("StartAxis", &DsLayoutParamGridLayoutGroup::StartAxis);
    type.Member("ChildAlignment", &DsLayoutParamGridLayoutGroup::ChildAlignment);
    type.Member("Constraint", &DsLayoutParamGridLayoutGroup::Constraint);
}

void DsLayoutParamGridLayoutGroup::SaveMyParam()
{
    // Spacing and CellSize hold one number for each axis, unlike the single Spacing of a linear
    // group.
    Padding = Param->Padding();
    CellSize = Param->CellSize();
    Spacing = Param->Spacing();
    StartCorner = Param->StartCorner();
    StartAxis = Param->StartAxis();
    ChildAlignment = Param->ChildAlignment();
    Constraint = Param->Constraint();
}

void DsLayoutParamGridLayoutGroup::UpdateMyParam() const
{
    Param->SetPadding(Padding);
    Param->SetCellSize(CellSize);
    Param->SetSpacing(Spacing);
    Param->SetStartCorner(StartCorner);
    Param->SetStartAxis(StartAxis);
    Param->SetChildAlignment(ChildAlignment);
    // This sets the kind of constraint alone, and the group keeps the count it has. Two layouts
    // can therefore differ in the kind, but switching between them doesn't change the count.
    Param->SetConstraint(Constraint);
}

void DsLayoutParamAspectRatioFitter::Describe(TypeBuilder<DsLayoutParamAspectRatioFitter>& type)
{
    type.Name("Kwex.Tamber.Kelto.DesignSystem.View.LayoutChanger.DsLayoutParamAspectRatioFitter");
    type.Member("Param", &DsLayoutParamAspectRatioFitter::Param);
    type.Member("AspectMode", &DsLayoutParamAspectRatioFitter::AspectMode);
    type.Member("AspectRatio", &DsLayoutParamAspectRatioFitter::AspectRatio);
}

void DsLayoutParamAspectRatioFitter::SaveMyParam()
{
    AspectMode = Param->Mode();
    AspectRatio = Param->AspectRatio();
}

void DsLayoutParamAspectRatioFitter::UpdateMyParam() const
{
    Param->SetMode(AspectMode);
    // The ratio is written whatever the mode is. With None and 1.5 stored, a fitter that had a
    // ratio of 2 is left with 1.5, which then counts for a later change of mode.
    Param->SetAspectRatio(AspectRatio);
}

void DsLayoutParamContentSizeFitter::Describe(TypeBuilder<DsLayoutParamContentSizeFitter>& type)
{
    type.Name("Kwex.Tamber.Kelto.DesignSystem.View.LayoutChanger.DsLayoutParamContentSizeFitter");
    type.Member("Param", &DsLayoutParamContentSizeFitter::Param);
    type.Member("HorizontalFit", &DsLayoutParamContentSizeFitter::HorizontalFit);
    type.Member("VerticalFit", &DsLayoutParamContentSizeFitter::VerticalFit);
}

void DsLayoutParamContentSizeFitter::SaveMyParam()
{
    HorizontalFit = Param->HorizontalFit();
    VerticalFit = Param->VerticalFit();
}

void DsLayoutParamContentSizeFitter::UpdateMyParam() const
{
    // Each axis has its own mode, so a layout may fit the height to the content and leave the
    // width free.
    Param->SetHorizontalFit(HorizontalFit);
    Param->SetVerticalFit(VerticalFit);
}

void DsLayoutParamCanvas::Describe(TypeBuilder<DsLayoutParamCanvas>& type)
{
    type.Name("Kwex.Tamber.Kelto.DesignSystem.View.LayoutChanger.DsLayoutParamCanvas");
    type.Member("Param", &DsLayoutParamCanvas::Param);
    type.Member("PixelPerfect", &DsLayoutParamCanvas::PixelPerfect);
    type.Member("OverrideSorting", &DsLayoutParamCanvas::OverrideSorting);
    type.Member("SortingOrder", &DsLayoutParamCanvas::SortingOrder);
    type.Member("AdditionalCanvasShaderChannels", &DsLayoutParamCanvas::AdditionalCanvasShaderChannels);
}

void DsLayoutParamCanvas::SaveMyParam()
{
    PixelPerfect = Param->IsPixelPerfect();
    OverrideSorting = Param->OverridesSorting();
    SortingOrder = Param->SortingOrder();
    // The canvas offers this as an open field, not through a getter and setter like the other
    // three.
    AdditionalCanvasShaderChannels = Param->AdditionalShaderChannels;
}

void DsLayoutParamCanvas::UpdateMyParam() const
{
    Param->SetPixelPerfect(PixelPerfect);
    Param->SetOverrideSorting(OverrideSorting);
    // The order is written even when OverrideSorting is false, and goes in after that flag.
    Param->SetSortingOrder(SortingOrder);
    // The stored number replaces the canvas's own as a whole; nothing that was set there before is
    // merged in.
    Param->AdditionalShaderChannels = AdditionalCanvasShaderChannels;
}

void DsLayoutParamLayoutElement::Describe(TypeBuilder<DsLayoutParamLayoutElement>& type)
{
    type.Name("Kwex.Tamber.Kelto.DesignSystem.View.LayoutChanger.DsLayoutParamLayoutElement");
    type.Member("Param", &DsLayoutParamLayoutElement::Param);
    type.Member("IgnoreLayout", &DsLayoutParamLayoutElement::IgnoreLayout);
    type.Member("MinWidth", &DsLayoutParamLayoutElement::MinWidth);
    type.Member("MinHeight", &DsLayoutParamLayoutElement::MinHeight);
    type.Member("PreferredWidth", &DsLayoutParamLayoutElement::PreferredWidth);
    type.Member("PreferredHeight", &DsLayoutParamLayoutElement::PreferredHeight);
    // String and member are spelled differently in this line and the next. The string is what
    // stored layouts go by.
    type.Member("FlexibleWidth", &DsLayoutParamLayoutElement::FlexibeWidth);
    type.Member("FlexibleHeight", &DsLayoutParamLayoutElement::FlexibeHeight);
    type.Member("LayoutPriority", &DsLayoutParamLayoutElement::LayoutPriority);
}

void DsLayoutParamLayoutElement::SaveMyParam()
{
    // The numbers are taken as the element gives them, with no check or limit, so any special
    // value it uses comes back unchanged in UpdateMyParam.
    IgnoreLayout = Param->IgnoresLayout();
    MinWidth = Param->MinWidth();
    MinHeight = Param->MinHeight();
    PreferredWidth = Param->PreferredWidth();
    PreferredHeight = Param->PreferredHeight();
    FlexibeWidth = Param->FlexibleWidth();
    FlexibeHeight = Param->FlexibleHeight();
    LayoutPriority = Param->LayoutPriority();
}

void DsLayoutParamLayoutElement::UpdateMyParam() const
{
    // Sizes are written even when IgnoreLayout is true, so they are in place once a later layout
    // turns it off.
    Param->SetIgnoreLayout(IgnoreLayout);
    Param->SetMinWidth(MinWidth);
    Param->SetMinHeight(MinHeight);
    Param->SetPreferredWidth(PreferredWidth);
    Param->SetPreferredHeight(PreferredHeight);
    Param->SetFlexibleWidth(FlexibeWidth);
    Param->SetFlexibleHeight(FlexibeHeight);
    Param->SetLayoutPriority(LayoutPriority);
}

} // namespace Kwex::Tamber
