/*
 * Keeps a map from entity id to mirror object in step with the round. Each Sync first adds or
 * refreshes the mirrors of the listed entities, then drops those whose entity can no longer be
 * found. Init has to come before the first Sync.
 */
#include "game/debug/round/entities/DebugEcsManager.h"

#include "engine/objects/SceneObject.h"
#include "game/debug/round/entities/DebugEntityDataController.h"
#include "game/session/systems/IOrbisSyncSystem.h"

#include <fmt/format.h>

namespace Kwex::Valdor {

void DebugEcsManager::Describe(TypeBuilder<DebugEcsManager>& type)
{
    type.Name("Kwex.Valdor.Debug.DebugEcsManager");
    type.Base<Component>();
}
LIST_TYPE(DebugEcsManager);

void DebugEcsManager::Sync()
{
    TryCreateOrUpdateEntities();
    TryDestroyEntities();
}

void DebugEcsManager::TryCreateOrUpdateEntities()
{
    for (const Ref<Entity>& entity : OrbisSyncSystem->ListEntities()) {
        // Indexing puts an empty reference in for a new id, so one test covers both a new entity
        // and a mirror whose object is gone.
        ObjectRef<DebugEntityDataController>& mirror = DebugEntities[entity->Id()];
        if (mirror) {
            mirror->DebugUpdateComponents();
        } else {
            mirror = Owner().AddChild(fmt::format("Entity_{}", entity->Id())).Add<DebugEntityDataController>();
            mirror->Init(entity);
        }
    }
}

void DebugEcsManager::TryDestroyEntities()
{
    std::erase_if(DebugEntities, [this](const auto& entry) {
        if (OrbisSyncSystem->GetEntity(entry.first))
            return false;
        // The object and its entry go together. An entry left behind would still be counted and
        // shown by DebugEntityPage.
        entry.second->Owner().Destroy();
        return true;
    });
}

} // namespace Kwex::Valdor
