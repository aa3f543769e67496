#pragma once
#include "framework/design/elements/DsControl.h"
#include "framework/design/elements/DsTransitionConfig.h"

namespace Kwex::Tamber {

/// A control's face and what is written on it, as they are now. Turns the short words of its presets into transitions.
class ControlFace {
public:
    explicit ControlFace(const Selectable& control);

    bool HasSolid() const { return bool(Solid); }
    /// Whether a state may be this word.
    bool Knows(const std::string& word) const;
    /// The texts get a DsText where they have none. Throws NotFoundError for a word that it doesn't know.
    DsTransitionConfig ConfigOf(const ControlPreset& preset) const;
    /// Has the solid lie flat and its texts turn pale, or lets them be again.
    void SetLocked(bool isLocked) const;

private:
    std::optional<TransitionDsComponent> LayoutPart(const std::string& word) const;
    std::optional<TransitionDsComponent> SolidPart(const std::string& word) const;
    void AddFace(TransitionStateConfig& state, const TransitionDsComponent& solid) const;

    ObjectRef<DsImageSolid> Solid;
    ObjectRef<DsLayoutChanger> Changer;
};

} // namespace Kwex::Tamber
