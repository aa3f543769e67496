/*
 * Declares a team base and the indicator that belongs to it. Outside code talks to the base, which
 * keeps the return point private and hands it the team.
 */
#pragma once
#include "engine/objects/Component.h"
#include "engine/objects/Event.h"
#include "game/modes/flags/field/BaseFieldIndicator.h"
#include "game/session/components/TeamDefinition.h"

#include <vector>

namespace Orbis {
class Graphic;
}

namespace Kwex::Valdor {

class PawnController;
class VfxTeamColors;

/// Shows a carrier the way home.
class Ctf2TeamReturnPoint final : public BaseFieldIndicator {
public:
    static void Describe(TypeBuilder<Ctf2TeamReturnPoint>& type);

    void Init(TeamDefinition team);
    void SetIndicator(bool show);

private:
    // The namespace is spelled out because the member bears the same name as its type and hides it
    // within the class.
    ObjectRef<Valdor::VfxTeamColors> VfxTeamColors;
    std::vector<ObjectRef<Graphic>> TeamColorizeableElements;
};

class Ctf2TeamBaseController final : public Component {
public:
    static void Describe(TypeBuilder<Ctf2TeamBaseController>& type);

    void Init();
    void BaseShowGlowAndIndicator();
    void BaseHideGlowAndIndicator();
    void ShowHighlight(int secondsToClose);

    // Decides the colours at Init and which players the base serves, so it has to be set before
    // Init runs.
    TeamDefinition Team = TeamDefinition::Neutral;
    /// In each physics step, for each pawn inside that is played here.
    Event<PawnController&, Ctf2TeamBaseController&> OnPawnEnteredTeamBase;

private:
    void OnTriggerStay(const Touch& touch) override;

    ObjectRef<Valdor::Ctf2TeamReturnPoint> Ctf2TeamReturnPoint;
};

} // namespace Kwex::Valdor
