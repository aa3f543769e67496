/*
 * Plays the sound, layout, colour and motion that answer a submitted code. ShowSuccess and
 * ShowFail differ in their arguments to ShowAnswer, which hides the counter and tints the text for
 * as long as the motion runs. The layout outlasts the motion, and ShowTyping puts it back.
 */
#include "game/screens/party/PartyEnterCodeView.h"

#include "engine/sound/AudioClip.h"
#include "framework/design/elements/DsText.h"
#include "framework/design/layouts/DsLayoutChanger.h"
#include "framework/motion/KinomatorBase.h"
#include "game/audio/AudioManager.h"

namespace Kwex::Valdor {

void PartyEnterCodeView::Describe(TypeBuilder<PartyEnterCodeView>& type)
{
    type.Name("Kwex.Valdor.View.Party.PartyEnterCodeView");
    type.Base<Component>();
    type.Required("LayoutChanger", &PartyEnterCodeView::LayoutChanger);
    type.Required("InputFieldOverlayKinomator", &PartyEnterCodeView::InputFieldOverlayKinomator);
    type.Required("CharacterCount", &PartyEnterCodeView::CharacterCount);
    type.Required("InputDsText", &PartyEnterCodeView::InputDsText);
    type.Required("TextAttentionColor", &PartyEnterCodeView::TextAttentionColor);
    type.Required("SfxCorrect", &PartyEnterCodeView::SfxCorrect);
    type.Required("SfxWrong", &PartyEnterCodeView::SfxWrong);
}
LIST_TYPE(PartyEnterCodeView);

void PartyEnterCodeView::OnStarted()
{
    // Has to be read before the first answer tints the text, since ShowAnswer restores this colour
    // afterwards.
    DefaultColor = InputDsText->GetDsColorComponent();
}

void PartyEnterCodeView::ShowSuccess(std::function<void()> onComplete)
{
    AudioManager::Instance()->PlaySfx(SfxCorrect.Get());
    ShowAnswer("Correct", KinomationPreset::Attention, std::move(onComplete));
}

void PartyEnterCodeView::ShowFail()
{
    AudioManager::Instance()->PlaySfx(SfxWrong.Get());
    // Passes an empty function rather than none, because ShowAnswer calls it unconditionally and
    // an empty std::function would throw.
    ShowAnswer("Wrong", KinomationPreset::ActionNegative, [] {});
}

void PartyEnterCodeView::ShowTyping()
{
    LayoutChanger->ChangeTo("Default");
}

void PartyEnterCodeView::ShowAnswer(std::string_view layout, KinomationPreset motion, std::function<void()> onComplete)
{
    CharacterCount->SetActive(false);
    LayoutChanger->ChangeTo(layout);
    InputDsText->SetColor(TextAttentionColor);
    // Runs when the motion ends: first the caller's callback, then the counter and colour come
    // back. The layout isn't reset here, so "Wrong" remains until something else changes it.
    InputFieldOverlayKinomator->PlayAnimation(motion, *this, [this, onComplete = std::move(onComplete)] {
        onComplete();
        CharacterCount->SetActive(true);
        InputDsText->SetColor(DefaultColor);
    });
}

} // namespace Kwex::Valdor
