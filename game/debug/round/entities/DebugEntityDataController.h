/*
 * Holds an entity as plain texts: a list of components, each with its keys and values.
 * DebugEcsManager calls Init once and DebugUpdateComponents on later syncs, and DebugEntityPage
 * reads the result.
 */
#pragma once
#include "engine/objects/Component.h"
#include "game/Valdor.h"
#include "game/session/Words.h"
#include "realtime/entities/Entity.h"

namespace Kwex::Valdor {

struct DebugProperty {
    static void Describe(TypeBuilder<DebugProperty>& type);

    std::string Key;
    std::string Value;
};

struct DebugComponent {
    static void Describe(TypeBuilder<DebugComponent>& type);

    std::string Name;
    std::vector<DebugProperty> Properties;
};

/// What one entity holds, as texts, on an object that `--inspect` prints.
class DebugEntityDataController final : public Component {
public:
    static void Describe(TypeBuilder<DebugEntityDataController>& type);

    void Init(Ref<Entity> entity) { Mirrored = std::move(entity); }
    // Needs Init first, as it reads through Mirrored.
    void DebugUpdateComponents();

    // Copies, as old as the last update, and empty before the first.
    std::vector<DebugComponent> DebugComponents;

private:
    Ref<Entity> Mirrored;
};

} // namespace Kwex::Valdor
