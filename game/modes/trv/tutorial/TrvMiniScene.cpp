#include "game/modes/trv/tutorial/TrvMiniScene.h"

#include "framework/application/Lookups.h"
#include "game/match/GameCanvasEssentials.h"
#include "game/match/analytics/OnboardingAnalyticsManagers.h"
#include "game/match/display/trivia/TriviaViewManager.h"
#include "game/modes/trv/doors/TrvTriviaManager.h"
#include "game/modes/trv/tutorial/TrvMiniConfig.h"
#include "game/modes/trv/tutorial/TrvMiniTriviaAnalyticsManager.h"
#include "game/pawns/PawnController.h"
#include "game/pawns/bots/RunnerNPCController.h"
#include "game/services/texts/ITextService.h"

namespace Kwex::Valdor {

static std::vector<TrvTriviaSection> TranslatedSections(const TrvMiniConfig& config)
{
    const ITextService& texts = *GetService<ITextService>();
    std::vector<TrvTriviaSection> sections;
    for (const TrvMiniSectionConfig& section : config.Sections) {
        sections.push_back({texts[section.Hint], {}, section.Correct});
        for (const TextKey door : section.Doors)
            sections.back().Doors.push_back(texts[door]);
    }
    return sections;
}

void TrvMiniScene::Describe(TypeBuilder<TrvMiniScene>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.TrvMini.TrvMiniScene");
    type.Base<BaseSinglePlayerGameScene>();
    type.Required("NpcController", &TrvMiniScene::NpcController);
    type.Method("ShowFirstTrivia", &TrvMiniScene::ShowFirstTrivia);
}
LIST_TYPE(TrvMiniScene);

Task<> TrvMiniScene::DidAppear()
{
    NpcController->Init(GameModeConfig);
    co_await BaseSinglePlayerGameScene::DidAppear();
    if (!IsAlive())
        co_return;
    Managers->Find<OnboardingSectionAnalyticsManager>()->Init(SessionType::Trv);
    Managers->Find<TrvMiniTriviaAnalyticsManager>()->Init(SessionType::Trv);
    Managers->Find<TrvTriviaManager>()->InitAllTrivias(TranslatedSections(*GameModeConfig.As<TrvMiniConfig>()));
}

void TrvMiniScene::ShowFirstTrivia()
{
    GameCanvasEssentials::Essentials->TriviaViewManager->ForceShow(LocalPawn->PawnPlayer.ServerID, 1);
}

} // namespace Kwex::Valdor
