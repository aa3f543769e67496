/*
 * Describes how a layout is stored: ConfigParameters has a name and a list of entries, and each
 * ObjectParameter ties one object to its active flag and to one param for each kind of component.
 * The params know by themselves how to save and apply their settings; here they only get their
 * names.
 */
#include "framework/design/layouts/ConfigParameters.h"

namespace Kwex::Tamber {

void ObjectParameter::Describe(TypeBuilder<ObjectParameter>& type)
{
    type.Name("Kwex.Tamber.Kelto.DesignSystem.View.LayoutChanger.ObjectParameter");
    type.Member("Obj", &ObjectParameter::Obj);
    type.Member("Active", &ObjectParameter::Active);
    // Each kind has its own named member, so a new kind of param has to be added here as well as
    // to the struct, or stored layouts can't hold it.
    type.Member("DsLayoutParamDsImage", &ObjectParameter::DsLayoutParamDsImage);
    type.Member("DsLayoutParamDsSolid", &ObjectParameter::DsLayoutParamDsSolid);
    type.Member("DsLayoutParamDsText", &ObjectParameter::DsLayoutParamDsText);
    type.Member("DsLayoutParamDsLayoutChanger", &ObjectParameter::DsLayoutParamDsLayoutChanger);
    type.Member("DsLayoutParamDsButton", &ObjectParameter::DsLayoutParamDsButton);
    type.Member("DsLayoutParamDsSpriteRenderer", &ObjectParameter::DsLayoutParamDsSpriteRenderer);
    // Both forms of place can be stored side by side, though one of them counts.
    type.Member("DsLayoutParamTransform", &ObjectParameter::DsLayoutParamTransform);
    type.Member("DsLayoutParamRectTransform", &ObjectParameter::DsLayoutParamRectTransform);
    type.Member("DsLayoutParamCanvasGroup", &ObjectParameter::DsLayoutParamCanvasGroup);
    type.Member("DsLayoutParamLayoutGroup", &ObjectParameter::DsLayoutParamLayoutGroup);
    type.Member("DsLayoutParamGridLayoutGroup", &ObjectParameter::DsLayoutParamGridLayoutGroup);
    type.Member("DsLayoutParamAspectRatioFitter", &ObjectParameter::DsLayoutParamAspectRatioFitter);
    type.Member("DsLayoutParamContentSizeFitter", &ObjectParameter::DsLayoutParamContentSizeFitter);
    type.Member("DsLayoutParamCanvas", &ObjectParameter::DsLayoutParamCanvas);
    type.Member("DsLayoutParamLayoutElement", &ObjectParameter::DsLayoutParamLayoutElement);
}

void ConfigParameters::Describe(TypeBuilder<ConfigParameters>& type)
{
    type.Name("Kwex.Tamber.Kelto.DesignSystem.View.LayoutChanger.ConfigParameters");
    type.Member("LayoutName", &ConfigParameters::LayoutName);
    type.Member("ObjectParameterList", &ConfigParameters::ObjectParameterList);
}

} // namespace Kwex::Tamber
