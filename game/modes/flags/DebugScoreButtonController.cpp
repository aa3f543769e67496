/*
 * Turns a click into a score command for one side. Init stores the action and hooks up the click;
 * each click then picks a player of the wanted side and passes on that player's server id.
 */
#include "game/modes/flags/DebugScoreButtonController.h"

#include "engine/assets/Scenes.h"
#include "game/modes/flags/Ctf2Player.h"
#include "game/modes/flags/Ctf2PlayerManager.h"
#include "game/session/components/TeamDefinition.h"
#include "game/widgets/ButtonController.h"
#include "game/widgets/UIStyles.h"

namespace Kwex::Valdor {

void DebugScoreButtonController::Describe(TypeBuilder<DebugScoreButtonController>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Ctf2.DebugScoreButtonController");
    type.Base<Component>();
    type.Required("Button", &DebugScoreButtonController::Button);
    type.Member("ScoreLocalPlayerTeam", &DebugScoreButtonController::ScoreLocalPlayerTeam);
}
LIST_TYPE(DebugScoreButtonController);

// Has to run before AddPoints, since calling an empty std::function throws.
void DebugScoreButtonController::Init(std::function<void(std::uint32_t)> sendScoreCommand)
{
    AddPointsAction = std::move(sendScoreCommand);
    Button->SetClick([this] { AddPoints(); });
}

void DebugScoreButtonController::AddPoints()
{
    const Ctf2PlayerManager& players = *Scenes::Current().Find<Ctf2PlayerManager>();
    const Ctf2Player& local = players.GetLocalPlayer();
    if (ScoreLocalPlayerTeam)
        return AddPointsAction(local.ServerId);
    // The first player with a pawn and a team that is neither neutral nor the local one scores, so
    // repeated clicks pick the same opponent while the list stays unchanged.
    for (const Ref<Ctf2Player>& player : players.AllPlayers())
        if (player->Pawn && player->Team != TeamDefinition::Neutral && player->Team != local.Team)
            return AddPointsAction(player->ServerId);
    AddPointsAction(0);
}

} // namespace Kwex::Valdor
