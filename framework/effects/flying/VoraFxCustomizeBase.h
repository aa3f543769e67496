#pragma once
#include "framework/design/KeltoViewBase.h"
#include "framework/effects/flying/VoraFxCustomizeProperties.h"

namespace Kwex::Tamber {

/// A named part of a flying icon that a generator can give another look.
class VoraFxCustomizeBase : public KeltoViewBase {
public:
    static void Describe(TypeBuilder<VoraFxCustomizeBase>& type);

    /// Keeps the record and applies it, whatever its name.
    void CustomizeProperties(const Tamber::VoraFxCustomizeProperties& properties);

    /// Adds how the part looks now to a record.
    virtual void SetProperties(Tamber::VoraFxCustomizeProperties& properties) const { properties.Name = Name; }
    /// Before each icon is cloned.
    virtual void SetupOnInstance() {}

    std::string Name;

protected:
    VoraFxCustomizeBase(std::string usualName, std::string inspectorSubTitle);

    virtual void UpdateProperties() {}

    /// The last that was applied.
    Tamber::VoraFxCustomizeProperties VoraFxCustomizeProperties;
};

} // namespace Kwex::Tamber
