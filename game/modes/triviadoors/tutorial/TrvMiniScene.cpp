#include "game/modes/triviadoors/tutorial/TrvMiniScene.h"

#include "engine/objects/SceneObject.h"
#include "framework/application/Lookups.h"
#include "game/modes/triviadoors/doors/TrvTriviaManager.h"
#include "game/modes/triviadoors/tutorial/TrvMiniConfig.h"
#include "game/modes/triviadoors/tutorial/TrvMiniTriviaAnalyticsManager.h"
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
    type.Base<GuidedTutorialScene>();
}
LIST_TYPE(TrvMiniScene);

Task<> TrvMiniScene::DidAppear()
{
    co_await GuidedTutorialScene::DidAppear();
    if (!IsAlive())
        co_return;
    Managers->Find<TrvMiniTriviaAnalyticsManager>()->Init(SessionType::Trv);
    Managers->Find<TrvTriviaManager>()->InitAllTrivias(TranslatedSections(*GameModeConfig.As<TrvMiniConfig>()));
}

} // namespace Kwex::Valdor
