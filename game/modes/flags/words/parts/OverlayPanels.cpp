#include "game/modes/flags/words/parts/OverlayPanels.h"

#include "framework/motion/KinomatorBase.h"
#include "game/audio/Sounds.h"
#include "game/widgets/ButtonController.h"
#include "game/widgets/TextController.h"

namespace Kwex::Valdor {

void Ctf2CurrentLetterController::Describe(TypeBuilder<Ctf2CurrentLetterController>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Ctf2.Ctf2CurrentLetterController");
    type.Base<Component>();
    type.Required("DiscardButton", &Ctf2CurrentLetterController::DiscardButton);
    type.Required("LetterText", &Ctf2CurrentLetterController::LetterText);
    type.Required("WrongLetterKinomator", &Ctf2CurrentLetterController::WrongLetterKinomator);
}
LIST_TYPE(Ctf2CurrentLetterController);

void Ctf2CurrentLetterController::Init(std::function<void()> onDiscard)
{
    DiscardButton->SetClick(std::move(onDiscard), SoundEffect::DiscardLetter);
}

void Ctf2CurrentLetterController::UpdateLetter(const std::string& letter)
{
    Letter = letter;
    LetterText->SetText(letter);
}

void Ctf2CurrentLetterController::ShowWrongLetterTooltip()
{
    WrongLetterKinomator->PlayAnimation(KinomationPreset::Intro);
}

void Ctf2CurrentLetterController::HideWrongLetterTooltip()
{
    WrongLetterKinomator->PlayAnimation(KinomationPreset::Outro);
}

void Ctf2AllCategoriesController::Describe(TypeBuilder<Ctf2AllCategoriesController>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Ctf2.Ctf2AllCategoriesController");
    type.Base<Component>();
    type.Required("Button", &Ctf2AllCategoriesController::Button);
}
LIST_TYPE(Ctf2AllCategoriesController);

void Ctf2AllCategoriesController::Init(std::function<void()> onClick)
{
    Button->SetClick(std::move(onClick));
}

} // namespace Kwex::Valdor
