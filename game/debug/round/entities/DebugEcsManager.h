#pragma once
#include "engine/objects/Component.h"
#include "game/Valdor.h"

#include <map>

namespace Kwex::Valdor {

class DebugEntityDataController;
class IOrbisSyncSystem;

/// Mirrors the round's entities as objects below its own.
class DebugEcsManager final : public Component {
public:
    static void Describe(TypeBuilder<DebugEcsManager>& type);

    void Init(Ref<IOrbisSyncSystem> syncSystem) { OrbisSyncSystem = std::move(syncSystem); }

    /// A new entity gets its object now, and its listing the next time.
    void Sync();

    std::map<std::uint32_t, ObjectRef<DebugEntityDataController>> DebugEntities; // by the entity's own id

private:
    void TryCreateOrUpdateEntities();
    void TryDestroyEntities();

    Ref<IOrbisSyncSystem> OrbisSyncSystem;
};

} // namespace Kwex::Valdor
