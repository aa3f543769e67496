#pragma once
#include "engine/objects/Component.h"
#include "game/Valdor.h"

namespace Kwex::Valdor {

class IOrbisSyncSystem;

/// Reports each section of the course that the local player completes.
class SectionAnalyticsManager final : public Component {
public:
    static void Describe(TypeBuilder<SectionAnalyticsManager>& type);

    void Init(Ref<IOrbisSyncSystem> orbisSyncSystem) { OrbisSyncSystem = std::move(orbisSyncSystem); }
    void LocalPlayerCompletedSection(int sectionNumber);

    /// One more than were completed, whatever their numbers.
    int CurrentSection = 1;

private:
    void OnCreated() override;

    ObjectRef<SceneObject> SectionsParent;
    Ref<IOrbisSyncSystem> OrbisSyncSystem;
};

} // namespace Kwex::Valdor
