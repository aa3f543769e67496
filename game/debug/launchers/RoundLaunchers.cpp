/*
 * Starts the roulette, podium and qualification screens of a match without a match being played.
 * The launchers don't push scenes themselves: they build the scene data and put the persistent
 * match flow controller into the matching state. For the podium and the qualification, the data
 * wraps a round result whose two player lists are made up here, one from counts and one from fixed
 * tables.
 */
#include "engine/base/Random.h"
#include "framework/application/Lookups.h"
#include "game/debug/DebugButton.h"
#include "game/domain/match/RoundResult.h"
#include "game/domain/player/Player.h"
#include "game/domain/player/PlayerParts.h"
#include "game/flow/MatchFlowController.h"
#include "game/screens/matchpodium/MatchPodiumSceneData.h"
#include "game/screens/matchroulette/MatchRouletteSceneData.h"
#include "game/screens/qualification/QualificationSceneData.h"
#include "game/services/account/IAccountService.h"
#include "game/services/skins/ICharacterAssetsLoadingService.h"
#include "game/services/skins/SkinCollection.h"
#include "game/services/skins/SkinDefinition.h"

#include <fmt/format.h>

#include <span>

namespace Kwex::Valdor {

namespace {

using RoundPlayers = std::vector<Ref<RoundResultPlayer>>;

class DebugOpenMatchRouletteController final : public DebugButton {
public:
    static void Describe(TypeBuilder<DebugOpenMatchRouletteController>& type)
    {
        type.Name("Kwex.Valdor.Controller.Debug.Scenes.DebugOpenMatchRouletteController");
        type.Base<DebugButton>();
        type.Required("SessionType", &DebugOpenMatchRouletteController::SessionType);
    }

private:
    Task<> OnClickButton() override
    {
        // The co_return makes this a coroutine, so the caller gets a task although nothing is
        // awaited. The expression it returns has no value.
        co_return GetPersistentObject<MatchFlowController>()->DebugSetMatchRouletteState(
            MakeRef<MatchRouletteSceneData>(SessionType));
    }

    // The type is qualified because the field has the same name, which would otherwise hide it
    // inside the class.
    Valdor::SessionType SessionType = Valdor::SessionType::Unknown;
};
LIST_TYPE(DebugOpenMatchRouletteController);

class DebugOpenMatchPodiumController final : public DebugButton {
public:
    static void Describe(TypeBuilder<DebugOpenMatchPodiumController>& type)
    {
        type.Name("Kwex.Valdor.Controller.Debug.Scenes.DebugOpenMatchPodiumController");
        type.Base<DebugButton>();
        type.Required("QualifiedPlayersCount", &DebugOpenMatchPodiumController::QualifiedPlayersCount);
        type.Required("EliminatedPlayersCount", &DebugOpenMatchPodiumController::EliminatedPlayersCount);
    }

private:
    Task<> OnClickButton() override
    {
        // This round is marked as final, whereas the qualification launcher below marks its round
        // as not final.
        const auto round = MakeRef<RoundResult>(1, GeneratePlayers(QualifiedPlayersCount, "Classificado"),
            GeneratePlayers(EliminatedPlayersCount, "Eliminado"), /*isFinal=*/true);
        co_return GetPersistentObject<MatchFlowController>()->DebugSetMatchPodiumState(MakeRef<MatchPodiumSceneData>(round));
    }

    // Every player gets the local player's id, so any of them passes for the local one. Numbers
    // start at 1: a count of 3 with "Eliminado" gives "Eliminado 1" to "Eliminado 3". A count of 0
    // or below gives an empty list.
    static RoundPlayers GeneratePlayers(int count, std::string_view word)
    {
        const Guid ownId = GetService<IAccountService>()->PlayerLocal()->Id;
        const Ref<ICharacterAssetsLoadingService> looks = GetService<ICharacterAssetsLoadingService>();
        RoundPlayers players;
        // Skin and colour are drawn per player, so the looks change with each tap while names and
        // power stay the same. The colour's range follows the size of the collection.
        for (int number = 1; number <= count; number++)
            players.push_back(MakeRef<RoundResultPlayer>(ownId, fmt::format("{} {}", word, number), 230,
                looks->SkinCollection()->GetRandom()->Number, Random::Range(0, looks->SkinColorCollection()->Count())));
        return players;
    }

    int QualifiedPlayersCount = 0;
    int EliminatedPlayersCount = 0;
};
LIST_TYPE(DebugOpenMatchPodiumController);

// A plain aggregate with a literal for its name, so the tables can be constexpr. IsLocal comes
// last and has a default, so that only the local rows need to mention it.
struct MockRoundPlayer {
    const char* Name;
    int Power;
    int Skin;
    bool IsLocal = false; // several are, on both sides
};

// Twelve rows on each side, with power from 10 up to 9345 to try out short and long numbers. Names
// repeat, so they can't serve as keys. One row is local here, and four are among the eliminated.
constexpr MockRoundPlayer MockQualified[] = {{"Fulano", 10, 1}, {"Ciclano", 15, 2}, {"Beltrano", 130, 3},
    {"Fulano 2", 500, 0, true}, {"Ciclano 2", 535, 5}, {"Beltrano 2", 324, 6}, {"Fulano 2", 189, 1}, {"Ciclano 2", 9345, 2},
    {"Beltrano 2", 9345, 3}, {"Fulano 3", 9345, 4}, {"Ciclano 3", 9345, 5}, {"Beltrano 3", 9345, 6}};
constexpr MockRoundPlayer MockEliminated[] = {{"Fulano Ruim", 9345, 4, true}, {"Ciclano Ruim", 9345, 5},
    {"Beltrano Ruim", 9345, 6}, {"Fulano Ruim", 9345, 4, true}, {"Ciclano Ruim 2", 9345, 5}, {"Beltrano Ruim 2", 9345, 6},
    {"Fulano Ruim 2", 9345, 4, true}, {"Ciclano Ruim 2", 9345, 5}, {"Beltrano Ruim 2", 9345, 6}, {"Fulano Ruim 2", 9345, 4, true},
    {"Ciclano Ruim 2", 9345, 5}, {"Beltrano Ruim 2", 9345, 6}};

class DebugOpenQualificationController final : public DebugButton {
public:
    static void Describe(TypeBuilder<DebugOpenQualificationController>& type)
    {
        type.Name("Kwex.Valdor.Controller.Debug.Scenes.DebugOpenQualificationController");
        type.Base<DebugButton>();
    }

private:
    Task<> OnClickButton() override
    {
        const auto round = MakeRef<RoundResult>(1, PlayersOf(MockQualified), PlayersOf(MockEliminated), /*isFinal=*/false);
        co_return GetPersistentObject<MatchFlowController>()->DebugSetQualificationState(MakeRef<QualificationSceneData>(round));
    }

    // Takes a span so that both tables fit, whatever their length. Local rows share the player's
    // own id, and each of the others gets a new one, so those ids differ from tap to tap. Unlike
    // on the podium, skins come from the table and the colour is fixed at 1.
    static RoundPlayers PlayersOf(std::span<const MockRoundPlayer> rows)
    {
        // Read at the tap, so the rows follow whoever is the local player then; there has to be
        // one by that time.
        const Guid ownId = GetService<IAccountService>()->PlayerLocal()->Id;
        RoundPlayers players;
        for (const MockRoundPlayer& row : rows)
            players.push_back(MakeRef<RoundResultPlayer>(row.IsLocal ? ownId : Guid::New(), row.Name, row.Power, row.Skin, 1));
        return players;
    }
};
LIST_TYPE(DebugOpenQualificationController);

} // namespace

} // namespace Kwex::Valdor
