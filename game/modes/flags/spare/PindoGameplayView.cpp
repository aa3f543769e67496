#include "game/modes/flags/spare/PindoGameplayView.h"

#include "engine/tasks/Tasks.h"
#include "framework/motion/KinomationPreset.h"
#include "framework/motion/KinomatorBase.h"
#include "framework/motion/KinomatorHolder.h"

namespace Kwex::Valdor {

void PindoPuzzleCardGridView::Describe(TypeBuilder<PindoPuzzleCardGridView>& type)
{
    type.Name("Kwex.Valdor.View.Pindo.PindoPuzzleCardGridView");
    type.Base<Component>();
    type.Required("KinomatorHolder", &PindoPuzzleCardGridView::KinomatorHolder);
}
LIST_TYPE(PindoPuzzleCardGridView);

void PindoPuzzleCardGridView::Open()
{
    KinomatorHolder->PlayAnimation(KinomationPreset::Intro);
}

void PindoPuzzleCardGridView::Close()
{
    KinomatorHolder->PlayAnimation(KinomationPreset::Outro);
}

void PindoGameplayView::Describe(TypeBuilder<PindoGameplayView>& type)
{
    type.Name("Kwex.Valdor.View.Pindo.PindoGameplayView");
    type.Base<Component>();
    type.Required("KeyboardKinomator", &PindoGameplayView::KeyboardKinomator);
    type.Required("GameplaySequencer", &PindoGameplayView::GameplaySequencer);
    type.Required("AnswerVignette", &PindoGameplayView::AnswerVignette);
}
LIST_TYPE(PindoGameplayView);

void PindoGameplayView::AnimateOpenKeyboard()
{
    KeyboardKinomator->PlayAnimation(KinomationPreset::Intro);
}

void PindoGameplayView::AnimateCloseKeyboard()
{
    KeyboardKinomator->PlayAnimation(KinomationPreset::Outro);
}

void PindoGameplayView::AnimateGridOpen()
{
    GameplaySequencer->PlayAnimation(KinomationPreset::Intro);
}

void PindoGameplayView::AnimatedGridClose()
{
    GameplaySequencer->PlayAnimation(KinomationPreset::Outro);
}

void PindoGameplayView::AnimateAnswersOpen()
{
    GameplaySequencer->PlayAnimation(KinomationPreset::IntroPositive);
}

void PindoGameplayView::AnimateAnswersClose()
{
    GameplaySequencer->PlayAnimation(KinomationPreset::IntroNegative);
}

Task<> PindoGameplayView::AnimateCloseAll()
{
    return GameplaySequencer->PlayAndWait(KinomationPreset::Collect);
}

Task<> PindoGameplayView::PlayAnswerFeedback(bool correct)
{
    const KinomationPreset preset = correct ? KinomationPreset::ActionPositive : KinomationPreset::ActionNegative;
    AnswerVignette->PlayAnimation(preset);
    const float seconds = AnswerVignette->GetAnimDuration(preset);
    return std::isfinite(seconds) && seconds > 0 ? Delay(TimeSpan::FromSeconds(seconds), Lifetime()) : CompletedTask();
}

} // namespace Kwex::Valdor
