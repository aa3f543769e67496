#include "game/modes/triviadoors/doors/TrvTriviaManager.h"

#include "engine/objects/SceneObject.h"
#include "framework/application/Lookups.h"
#include "framework/logging/Log.h"
#include "game/match/GameCanvasEssentials.h"
#include "game/match/display/trivia/TriviaViewManager.h"
#include "game/modes/triviadoors/doors/TriviaDoorController.h"
#include "game/modes/triviadoors/doors/TriviaViewSetController.h"
#include "game/modes/triviadoors/doors/TrvTriviaHintManager.h"
#include "game/services/config/IConfigService.h"

#include <fmt/format.h>

namespace Kwex::Valdor {

void TrvTriviaManager::Describe(TypeBuilder<TrvTriviaManager>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Trv.TrvTriviaManager");
    type.Base<Component>();
    type.Required("Trivias", &TrvTriviaManager::Trivias);
}
LIST_TYPE(TrvTriviaManager);

void TrvTriviaManager::OnEnabled()
{
    for (const ObjectRef<TriviaViewSetController>& trivia : Trivias)
        for (const ObjectRef<TriviaDoorController>& door : trivia->Doors)
            DoorAnswers.push_back(door->OnAnswered.Subscribe([this](const GivenAnswer& answer) { OnTriviaAnswered(answer); }));
}

void TrvTriviaManager::InitAllTrivias(const std::vector<TrvTriviaSection>& sections)
{
    if (sections.size() < Trivias.size())
        Log::E(this,
            ArgumentError(
                fmt::format("The course has {} walls of doors, but only {} questions came.", Trivias.size(), sections.size())));

    const int interval = static_cast<int>(GetService<IConfigService>()->Config()->Trv.DoorHighlightInterval.TotalSeconds());
    TrvTriviaHintManager& hintManager = *Owner().Find<TrvTriviaHintManager>();
    for (std::size_t index = 0; index < std::min(Trivias.size(), sections.size()); index++)
        Trivias[index]->Init(sections[index], hintManager, interval, int(index));
    GameCanvasEssentials::Essentials->TriviaViewManager->Init({Trivias.begin(), Trivias.end()});
}

} // namespace Kwex::Valdor
