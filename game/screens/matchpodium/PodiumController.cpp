#include "game/screens/matchpodium/PodiumController.h"

#include "engine/tasks/Tasks.h"
#include "framework/design/layouts/DsLayoutChanger.h"
#include "game/domain/match/RoundResult.h"
#include "game/pawns/characters/CharacterPodium.h"
#include "game/screens/TryLoadLook.h"
#include "game/screens/WorldPin.h"
#include "game/screens/matchpodium/MatchPodiumProfileNameplate.h"
#include "game/services/texts/TextKey.h"
#include "game/widgets/CameraWidthKeeper.h"
#include "game/widgets/TextController.h"

#include <algorithm>

namespace Kwex::Valdor {

static constexpr float RoomForOne = 1.35f;
static constexpr float WidestRow = 6.75f;
static constexpr float RoomForLoneName = 300;
static constexpr Vector3 PlateAboveCharacter{0, 0.9f, 0};

void PodiumController::Describe(TypeBuilder<PodiumController>& type)
{
    type.Name("Kwex.Valdor.Controller.PodiumController");
    type.Base<Component>();
    type.Required("CharacterPodiumPrefab", &PodiumController::CharacterPodiumPrefab);
    type.Required("ParentPodium", &PodiumController::ParentPodium);
    type.Required("NameplatePrefab", &PodiumController::NameplatePrefab);
    type.Required("ParentNameplate", &PodiumController::ParentNameplate);
    type.Required("WinnersLabel", &PodiumController::WinnersLabel);
    type.Required("StageLayout", &PodiumController::StageLayout);
    type.Required("View", &PodiumController::View);
    type.Member("ViewOfOne", &PodiumController::ViewOfOne);
}
LIST_TYPE(PodiumController);

void PodiumController::SetStage(int winners)
{
    WinnersLabel->SetTextKey(winners == 1 ? TextKey::classification_winner : TextKey::classification_winners);
    if (winners > 1)
        return;
    StageLayout->ChangeTo("Single");
    View->KeepInView(ViewOfOne.x, ViewOfOne.y);
}

Task<> PodiumController::SetWinners(std::vector<Ref<RoundResultPlayer>> players, TeamDefinition team)
{
    const auto count = static_cast<float>(players.size());
    const float width = count > 1 ? std::min(count * RoomForOne, WidestRow) : 0;
    const float spacing = count > 1 ? width / (count - 1) : 0;

    std::vector<Task<bool>> looks;
    for (const Ref<RoundResultPlayer>& player : players) {
        SceneObject& figure = Instantiate(CharacterPodiumPrefab, ParentPodium.Get());
        figure.SetLocalPosition({spacing * static_cast<float>(Podiums.size()) - width / 2, 0, 0});
        Podiums.push_back(figure.FindBelow<CharacterPodium>());
        Podiums.back()->Init();
        looks.push_back(TryLoadLook(Podiums.back(), player->PlayerCustom));
        InstantiateNameplate(*player, team, figure.Position());
    }
    if (count == 1)
        ParentNameplate->FindBelow<MatchPodiumProfileNameplate>()->GrowUpTo(RoomForLoneName);
    (void)co_await WhenAll(std::move(looks));
}

void PodiumController::InstantiateNameplate(const RoundResultPlayer& player, TeamDefinition team, Vector3 podiumPosition)
{
    const SceneObject& plate = Instantiate(NameplatePrefab, ParentNameplate.Get());
    plate.FindBelow<MatchPodiumProfileNameplate>()->Init(player.PlayerName, player.Power, team);
    plate.Find<WorldPin>()->PinTo(podiumPosition + PlateAboveCharacter);
}

void PodiumController::PlayAnimation()
{
    for (const auto& character : Podiums)
        character->Comemora();
}

} // namespace Kwex::Valdor
