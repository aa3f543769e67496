#pragma once
#include "framework/effects/flying/VoraFxCustomizeBase.h"

namespace Kwex::Tamber {

/// Lets one icon template serve coins and gems alike: an icon lists its parts here, a generator what they should look like.
struct VoraFxUfoCustomizer {
    static void Describe(TypeBuilder<VoraFxUfoCustomizer>& type);

    /// For an author's tool: whether a list of records has come or gone, or grown or shrunk.
    static bool CheckChange(
        const std::vector<VoraFxCustomizeProperties>* fromList, const std::vector<VoraFxCustomizeProperties>* toList);

    /// Each part takes all records that have its name, in their order.
    void SetupByPropertiesList(const std::vector<VoraFxCustomizeProperties>& list) const;
    void SetupOnInstance() const;

    /// Lists the parts of the object and all below, the first of each.
    void FindVoraFxCustomizeBaseList(const SceneObject& root);
    /// How the parts look now.
    std::vector<VoraFxCustomizeProperties> GetPropertyList() const;

    /// An icon's parts.
    std::vector<ObjectRef<VoraFxCustomizeBase>> VoraFxCustomizeBaseList;

    // A generator's wishes. Without the switch neither its records nor its sorting layer count.
    bool Customize = false;
    std::vector<VoraFxCustomizeProperties> VoraFxCustomizePropertiesList;
};

} // namespace Kwex::Tamber
