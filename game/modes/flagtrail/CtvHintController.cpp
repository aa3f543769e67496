#include "game/modes/flagtrail/CtvHintController.h"

#include "engine/assets/Scenes.h"
#include "engine/canvas/Image.h"
#include "framework/application/Lookups.h"
#include "framework/design/layouts/DsLayoutChanger.h"
#include "framework/motion/KinomatorSequencer.h"
#include "game/modes/flagtrail/CtvFlagManager.h"
#include "game/modes/flagtrail/CtvTriviaSet.h"
#include "game/services/texts/ITextService.h"
#include "game/widgets/TextController.h"

namespace Kwex::Valdor {

void CtvHintController::Describe(TypeBuilder<CtvHintController>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Ctv.CtvHintController");
    type.Base<Component>();
    type.Required("AffirmationText", &CtvHintController::AffirmationText);
    type.Required("HintOptionsText", &CtvHintController::HintOptionsText);
    type.Required("CorrectLabel", &CtvHintController::CorrectLabel);
    type.Required("ImageCountries", &CtvHintController::ImageCountries);
    type.Required("LayoutChangerAnswers", &CtvHintController::LayoutChangerAnswers);
    type.Required("SequencerHint", &CtvHintController::SequencerHint);
    type.Required("FlagManager", &CtvHintController::FlagManager);
}
LIST_TYPE(CtvHintController);

void CtvHintController::OnStarted()
{
    for (const ObjectRef<CtvTriviaSet>& set : Scenes::Current().FindAll<CtvTriviaSet>()) {
        set->OnLocalPlayerEnteredArea.Subscribe(*this, &CtvHintController::ShowHint);
        set->OnLocalPlayerAnswered.Subscribe(*this, [this](bool isCorrect) { StartRoutine(ShowFeedback(isCorrect)); });
    }
}

void CtvHintController::ShowHint(const Ecs::CtvTrivia& trivia)
{
    AffirmationText->SetText(trivia.Affirmation);
    LayoutChangerAnswers->ChangeTo("Unanswered");
    SequencerHint->PlayAnimation(KinomationPreset::Intro);
    StartRoutine(ShowCountries(trivia.Flags));
}

Routine CtvHintController::ShowCountries(std::vector<std::string> isoCodes)
{
    std::vector<TextKey> names;
    for (std::size_t index = 0; index < ImageCountries.size(); index++) {
        const Ref<FlagConfig> country = FlagManager->GetFlagConfig(isoCodes.at(index));
        const Ref<Sprite> flag = co_await CtvFlagManager::GetFlag(country);
        ImageCountries[index]->SetSprite(flag);
        names.push_back(country->CountryName);
    }
    const ITextService& texts = *GetService<ITextService>();
    HintOptionsText->SetText(fmt::format(
        "{}     <color=#EAA503><b>{}</b></color>     {}", texts[names.at(0)], texts[TextKey::trc_hint_or], texts[names.at(1)]));
}

Routine CtvHintController::ShowFeedback(bool isCorrect)
{
    constexpr float VerdictSeconds = 2;
    CorrectLabel->SetTextKey(isCorrect ? TextKey::trc_correct_answer : TextKey::trc_wrong_answer);
    LayoutChangerAnswers->ChangeTo("Answered");
    SequencerHint->PlayAnimation(isCorrect ? KinomationPreset::ActionPositive : KinomationPreset::ActionNegative);
    co_await Seconds(VerdictSeconds);
    SequencerHint->PlayAnimation(KinomationPreset::Outro);
}

} // namespace Kwex::Valdor
