/*
 * Fills the stand from a round's result and hands the winners to the machine. Each player gets a
 * free spawn point, a pedestal and a character, whose look is loaded before the player counts as
 * arrived. PopulatePlayers waits for all of them, sets the count on the screen and only then turns
 * the machine on, so it never sweeps a half-filled stand.
 */
#include "game/screens/qualification/QualificationPlayerManager.h"

#include "engine/base/Random.h"
#include "engine/base/Shuffle.h"
#include "engine/canvas/Canvas.h"
#include "engine/objects/SceneObject.h"
#include "engine/tasks/Tasks.h"
#include "framework/application/Lookups.h"
#include "framework/logging/Log.h"
#include "game/domain/match/RoundResult.h"
#include "game/domain/player/Player.h"
#include "game/match/display/followers/WorldToCanvasSorter.h"
#include "game/pawns/Spawner.h"
#include "game/screens/TryLoadLook.h"
#include "game/screens/qualification/QualificationCharacter.h"
#include "game/screens/qualification/QualifierVaccum.h"
#include "game/services/account/IAccountService.h"
#include "game/services/texts/ITextService.h"
#include "game/services/texts/TextKey.h"
#include "game/widgets/TextController.h"

#include <fmt/format.h>

#include <algorithm>
#include <vector>

namespace Kwex::Valdor {

// Lifts the character from the spawn point, where the pedestal stands, to the pedestal's top.
static constexpr Vector3 OnThePedestal{0, 0.075f, 0};

/// The first even one for a winner and the first odd one for a loser, or else any.
static int TakePlace(std::vector<int>& freePlaces, bool isQualified)
{
    // With 0, 1, 2 and 3 free, three winners in a row get 0, 2 and then 1, as no even place is
    // left. The list must not be empty, or the erase below would be given the end.
    auto place = std::ranges::find_if(freePlaces, [=](int index) { return (index % 2 == 0) == isQualified; });
    if (place == freePlaces.end())
        place = freePlaces.begin();
    // Copied out first, since the erase invalidates the iterator.
    const int index = *place;
    freePlaces.erase(place);
    return index;
}

void QualificationPlayerManager::Describe(TypeBuilder<QualificationPlayerManager>& type)
{
    type.Name("Kwex.Valdor.Controller.QualificationPlayerManager");
    type.Base<Component>();
    type.Required("CharacterPrefab", &QualificationPlayerManager::CharacterPrefab);
    type.Required("CharacterPedestal", &QualificationPlayerManager::CharacterPedestal);
    type.Required("Spawner", &QualificationPlayerManager::Spawner);
    type.Required("Vaccum", &QualificationPlayerManager::Vaccum);
    type.Required("WorldToCanvasSorter", &QualificationPlayerManager::WorldToCanvasSorter);
    type.Required("RootCanvas", &QualificationPlayerManager::RootCanvas);
    type.Required("ScreenText", &QualificationPlayerManager::ScreenText);
}
LIST_TYPE(QualificationPlayerManager);

Task<> QualificationPlayerManager::PopulatePlayers(Ref<RoundResult> result)
{
    std::vector<int> freePlaces;
    for (int index = 0; index < std::ssize(Spawner->SpawnPoints); index++)
        freePlaces.push_back(index);

    std::vector<Task<Character>> arrivals;
    // Winners choose first, so losers can't take the even places from them. With five places, four
    // winners and two losers, the winners get 0, 2, 4 and 1, the first loser gets 3 and the second
    // is only logged.
    for (const bool isQualified : {true, false}) {
        // A copy, so that the shuffle leaves the order in the shared result alone.
        std::vector<Ref<RoundResultPlayer>> players = isQualified ? result->Qualified : result->Eliminated;
        Random::Shuffle(players);
        for (const Ref<RoundResultPlayer>& player : players) {
            if (freePlaces.empty())
                Log::I(this, fmt::format("The stand has no place left for {}.", player->PlayerId.ToString()));
            else
                arrivals.push_back(CreateCharacter(player, isQualified, TakePlace(freePlaces, isQualified)));
        }
    }
    std::vector<Character> cheering = co_await WhenAll(std::move(arrivals));
    // The scene may have gone during the wait, and then no member may be touched.
    if (!IsAlive())
        co_return;

    // Counts the losers of the round, including those who found no place or whose look failed.
    const int eliminated = static_cast<int>(result->Eliminated.size());
    ScreenText->SetText(GetService<ITextService>()->GetString(PluralVariationTextKey::qualification_count, eliminated));
    // Leaves the winners who still exist; the losers stay on the stand but aren't asked to cheer.
    std::erase_if(cheering, [](const Character& character) { return !character || character->Eliminated; });
    Vaccum->TurnOn(std::move(cheering));
}

Task<QualificationPlayerManager::Character> QualificationPlayerManager::CreateCharacter(
    Ref<RoundResultPlayer> player, bool isQualified, int spawnIndex)
{
    // This reference and the lambda that captures it are used only before the first suspension.
    const SpawnPoint& spawn = Spawner->GetSpawnByIndex(spawnIndex);
    const auto place = [&](const Template& prefab, Vector3 offset) -> SceneObject& {
        SceneObject& object = Instantiate(prefab, &Owner());
        object.SetPosition(spawn.Position() + offset);
        object.SetRotation(spawn.Rotation());
        return object;
    };
    place(CharacterPedestal, Vector3(0));
    const Character character = place(CharacterPrefab, OnThePedestal).Find<QualificationCharacter>();
    const bool isLocal = GetService<IAccountService>()->PlayerLocal()->IsSelf(player->PlayerId);
    character->Owner().Name = "Player_" + player->PlayerName;
    character->Init();
    // Set before the wait for the look, as the machine and the filter in PopulatePlayers both go
    // by it.
    character->Eliminated = !isQualified;
    character->SetUpNickname(*player, isLocal, *RootCanvas, *WorldToCanvasSorter);

    const bool isShown = co_await TryLoadLook(character, player->PlayerCustom, isLocal);
    // The character may have vanished while its look was loading, hence the second test. The
    // pedestal remains either way.
    if (!isShown && character)
        character->Owner().Destroy();
    // Returned even after a failure: the caller weeds out references that no longer hold.
    co_return character;
}

} // namespace Kwex::Valdor
