#pragma once
#include "game/match/scene/BaseMultiplayerGameSceneData.h"

#include <initializer_list>
#include <map>

namespace Kwex::Valdor {

enum class SessionType;

/// Knows which scene plays which mode. A mode enters itself, in the source file of its scene:
///
///     const GameSceneFactory::Row<CprSceneData> CprRow{SessionType::Cpr};
class GameSceneFactory {
public:
    template <std::derived_from<BaseMultiplayerGameSceneData> TData>
    struct Row {
        Row(std::initializer_list<SessionType> sessionTypes)
        {
            for (const SessionType sessionType : sessionTypes)
                Rows()[sessionType] = [](const RoundSetup& setup) -> Ref<ISceneData> { return MakeRef<TData>(setup); };
        }
    };

    /// Throws ArgumentError for a session of a type that no mode plays. There may be no medal criteria.
    static Ref<ISceneData> GetSceneDataFromConnectionInfo(Ref<IGameSession> gameSession, Ref<GameModeConfig> gameModeConfig,
        Ref<PartyUpdate> partyUpdate, Ref<MiniGameMedal> medalCriteria);

    static bool Plays(SessionType sessionType);

private:
    using Maker = Ref<ISceneData> (*)(const RoundSetup&);

    static std::map<SessionType, Maker>& Rows();
};

} // namespace Kwex::Valdor
