#pragma once
#include "engine/objects/Component.h"
#include "game/Valdor.h"

namespace Kwex::Valdor {

class IOrbisSyncSystem;

namespace Ecs {
struct Seed;
}

/// Holds the byte from which all clients of a round build the same obstacles.
class SeedManager final : public Component {
public:
    static void Describe(TypeBuilder<SeedManager>& type);

    void Init(Ref<IOrbisSyncSystem> orbisSyncSystem) { OrbisSyncSystem = std::move(orbisSyncSystem); }

    /// A seed of its own, which no server replaces.
    void InitInOnboardingMode(std::uint8_t seed);

    /// Whether the server has sent one: for a game manager's GameShouldRunSync.
    bool ShouldRunSync() const;
    void Sync();

    /// The component itself, so a later change is seen. Null until Sync has found it.
    Ref<Ecs::Seed> ServerSeed;

private:
    Ref<IOrbisSyncSystem> OrbisSyncSystem;
};

} // namespace Kwex::Valdor
