#include "engine/objects/SceneObject.h"
#include "framework/application/Lookups.h"
#include "game/modes/common/tutorial/GuidedTutorialScene.h"
#include "game/modes/triviadoors/doors/TrvTriviaManager.h"
#include "game/modes/triviadoors/tutorial/TrvMiniConfig.h"
#include "game/modes/triviadoors/tutorial/TrvMiniTriviaAnalyticsManager.h"
#include "game/services/texts/ITextService.h"

namespace Kwex::Valdor {

namespace {

std::vector<TrvTriviaSection> TranslatedSections(const TrvMiniConfig& config)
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

/// The trivia doors alone, beside a scripted runner. "Managers" carries the trivia manager, its hint manager and the reports.
class TrvMiniScene final : public GuidedTutorialScene {
public:
    static void Describe(TypeBuilder<TrvMiniScene>& type)
    {
        type.Name("Kwex.Valdor.Controller.GameMode.TrvMini.TrvMiniScene");
        type.Base<GuidedTutorialScene>();
    }

private:
    Task<> DidAppear() override
    {
        co_await GuidedTutorialScene::DidAppear();
        if (!IsAlive())
            co_return;
        Managers->Find<TrvMiniTriviaAnalyticsManager>()->Init(SessionType::Trv);
        Managers->Find<TrvTriviaManager>()->InitAllTrivias(TranslatedSections(*GameModeConfig.As<TrvMiniConfig>()));
    }
};

LIST_TYPE(TrvMiniScene);

} // namespace

} // namespace Kwex::Valdor
