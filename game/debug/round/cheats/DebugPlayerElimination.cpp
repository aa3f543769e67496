#include "engine/objects/Component.h"
#include "engine/tasks/Tasks.h"
#include "framework/application/Lookups.h"
#include "game/Valdor.h"
#include "game/match/GameWorldEssentials.h"
#include "game/session/IGameSession.h"
#include "game/session/IGameSessionService.h"
#include "game/session/SessionEcs.h"
#include "game/session/components/PlayerComponents.h"
#include "game/session/output/ServerOutputSystem.h"
#include "game/session/systems/IOrbisSyncSystem.h"
#include "game/widgets/ButtonController.h"

namespace Kwex::Valdor {

namespace {

template <class Tag>
Routine EliminateEach()
{
    constexpr double SecondsApart = 0.5;
    const Ref<IGameSessionService> sessions = GetService<IGameSessionService>();
    const Ref<IGameSession> session = sessions->GetCurrentSession();
    std::vector<std::uint32_t> serverIds; // read at once: an entity may be gone by its turn
    for (const Ref<Tag>& tag : session->Ecs()->SyncSystem()->template ListComponents<Tag>())
        serverIds.push_back(tag->template GetComponent<Ecs::ServerId>().Value);

    for (const std::uint32_t serverId : serverIds) {
        if (sessions->FindCurrentSession() != session) // those so far have ended the round
            co_return;
        session->Ecs()->template GetSystem<ServerOutputSystem>()->SendCommand(CommandType::Eliminate, serverId);
        co_await Seconds(SecondsApart);
    }
}

/// Asks the server to eliminate those whom this client plays. Its verdict comes as any other does.
class DebugPlayerElimination final : public Component {
public:
    static void Describe(TypeBuilder<DebugPlayerElimination>& type)
    {
        type.Name("Kwex.Valdor.Debug.DebugPlayerElimination");
        type.Base<Component>();
        type.Required("DebugEliminateLocalBotsButton", &DebugPlayerElimination::DebugEliminateLocalBotsButton);
        type.Required("DebugEliminateLocalPlayerButton", &DebugPlayerElimination::DebugEliminateLocalPlayerButton);
    }

    // The routines are the world's, so that they go on when the panel is folded away.
    void EliminateBots() { GameWorldEssentials::Essentials->StartRoutine(EliminateEach<Ecs::LocalBotTag>()); }
    void EliminatePlayer() { GameWorldEssentials::Essentials->StartRoutine(EliminateEach<Ecs::LocalPlayerTag>()); }

private:
    void OnCreated() override
    {
        DebugEliminateLocalBotsButton->SetClick([this] { EliminateBots(); });
        DebugEliminateLocalPlayerButton->SetClick([this] { EliminatePlayer(); });
    }

    ObjectRef<ButtonController> DebugEliminateLocalBotsButton;
    ObjectRef<ButtonController> DebugEliminateLocalPlayerButton;
};

LIST_TYPE(DebugPlayerElimination);

} // namespace

} // namespace Kwex::Valdor
