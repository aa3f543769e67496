#pragma once
#include "engine/assets/AssetRef.h"
#include "game/widgets/effects/Vfx.h"

#include <vector>

namespace Kwex::Valdor {

class TeamColorPalette;
enum class TeamDefinition;

/// An effect in a team's colours.
class VfxTeamColors final : public Vfx {
public:
    static void Describe(TypeBuilder<VfxTeamColors>& type);

    void SetupColors(TeamDefinition team);
    void Init(TeamDefinition team) { SetupColors(team); }

private:
    std::vector<ObjectRef<Particles>> ParticlesAffectedBase; // these also emit twice as much for a team as for nobody
    std::vector<ObjectRef<Particles>> ParticlesAffectedGradient;
    std::vector<ObjectRef<Particles>> ParticlesAffectedFlagBase;
    AssetRef<TeamColorPalette> MatchColors;
};

} // namespace Kwex::Valdor
