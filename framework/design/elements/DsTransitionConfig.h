#pragma once
#include "engine/widgets/Selectable.h"
#include "framework/design/elements/DsImage.h"

namespace Kwex::Tamber {

class DsImageSolid;
class DsLayoutChanger;
class DsText;

using DsSelectionState = SelectionState;

enum class DsComponentType { Layout, Solid, Text, Image };
void Describe(TypeBuilder<DsComponentType>& type);

/// One part of a control to restyle. Without its element it is passed over.
struct TransitionDsComponent {
    static void Describe(TypeBuilder<TransitionDsComponent>& type);

    Tamber::DsComponentType DsComponentType = Tamber::DsComponentType::Layout;
    ObjectRef<Tamber::DsLayoutChanger> DsLayoutChanger;
    int LayoutSelectedIndex = 0;
    ObjectRef<Tamber::DsImageSolid> DsImageSolid;
    ObjectRef<Tamber::DsText> DsText;
    ObjectRef<Tamber::DsImage> DsImage;

    /// An image doesn't ask the two flags.
    bool ChangeComponentPreset = false;
    Tamber::DsSolidComponent DsSolidComponent;
    Tamber::DsTextComponent DsTextComponent;
    bool ChangeComponentColor = false;
    Tamber::ColorScheme ColorScheme = Tamber::ColorScheme::None;
    /// For an image of three colours: red, green and blue.
    DsColorComponent Color;
    DsColorComponent OutlineColor;
    DsColorComponent ColorB;
};

/// The look of a control in one state.
struct TransitionStateConfig {
    static void Describe(TypeBuilder<TransitionStateConfig>& type);

    SelectionState DsSelectionState = SelectionState::Normal;
    std::vector<TransitionDsComponent> TransitionDsComponentList;
};

/// A named look of a control, state by state.
struct DsTransitionConfig {
    static void Describe(TypeBuilder<DsTransitionConfig>& type);

    std::string PresetName;
    std::vector<TransitionStateConfig> TransitionStateConfigList;
};

class DsTransitionUtil {
public:
    /// A state that the config lacks takes its first entry.
    static void UpdateByPreset(const DsTransitionConfig& dsTransitionConfig, SelectionState selectionState);
    /// An error ends it, and the parts after stay as they were.
    static void UpdateTransition(const TransitionStateConfig& transitionStateConfig);
};

} // namespace Kwex::Tamber
