#pragma once
#include "engine/assets/AssetRef.h"
#include "engine/objects/Component.h"
#include "game/session/components/TeamDefinition.h"

namespace Orbis {
class Animator;
class Drawable;
class Particles;
} // namespace Orbis

namespace Kwex::Valdor {

class TeamColorPalette;

enum class FlagPlacedState { NotFound, Answering, Completed };
void Describe(TypeBuilder<FlagPlacedState>& type);

/// A flag in a team's base, which shows how the answer to its letter goes.
class FlagPlacedVfxHolder final : public Component {
public:
    static void Describe(TypeBuilder<FlagPlacedVfxHolder>& type);

    void ChangeFlagState(FlagPlacedState state);
    void TryTestState() { ChangeFlagState(TestState); }

    FlagPlacedState CurrentState = FlagPlacedState::NotFound;
    TeamDefinition TeamBelongingTo = TeamDefinition::Neutral;

private:
    void OnStarted() override;

    ObjectRef<Particles> VfxPlace;
    ObjectRef<Particles> VfxComplete;
    ObjectRef<Particles> VfxFail;
    ObjectRef<Drawable> FlagRenderer; // its material has the keyword _TEAM
    ObjectRef<Orbis::Animator> Animator;
    std::string StringAnswering;
    std::string StringCompleted;
    std::string StringForceCompleted;
    std::string StringFail;
    AssetRef<TeamColorPalette> MatchColors;
    FlagPlacedState TestState = FlagPlacedState::NotFound;
};

} // namespace Kwex::Valdor
