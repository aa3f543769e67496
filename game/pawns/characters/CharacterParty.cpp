#include "game/pawns/characters/CharacterParty.h"

#include "engine/animation/Animator.h"

namespace Kwex::Valdor {

void CharacterParty::Describe(TypeBuilder<CharacterParty>& type)
{
    type.Name("Kwex.Valdor.Controller.CharacterParty");
    type.Base<BaseCharacterUI>();
    type.Required("AnimatorSlot", &CharacterParty::AnimatorSlot);
}
LIST_TYPE(CharacterParty);

Task<> CharacterParty::LoadSkinAndColor(Ref<PlayerCustom> custom, bool)
{
    if (Custom && !custom->HasChanged(Custom))
        co_return;
    Custom = custom;
    try {
        co_await BaseCharacterUI::LoadSkinAndColor(custom, false);
    } catch (const Error&) {
        Custom = nullptr; // nothing is shown, so the next update tries again
        throw;
    }
}

void CharacterParty::OnModelShown()
{
    BaseCharacterUI::OnModelShown();
    DoJoke();
    AnimatorSlot->SetTrigger(std::exchange(HasArrived, true) ? "changeSkin" : "DropIn");
}

void CharacterParty::Unload()
{
    RemoveModel();
    Custom = nullptr;
    HasArrived = false;
    AnimatorSlot->SetTrigger("exit");
}

void CharacterParty::SetReady(bool isReady)
{
    if (Animator)
        Animator->SetBool("IsReady", isReady);
}

} // namespace Kwex::Valdor
