/*
 * Brings together what the hints are and which one is wanted: Sync() takes new hints from the turn
 * manager's step, and ShowHint() and HideHint() set the section. Both meet in CurrentSection, so
 * hints that arrive while the panel is open replace the shown one at once.
 */
#include "game/modes/patterntiles/hints/PtrHintManager.h"

#include "engine/objects/SceneObject.h"
#include "game/modes/patterntiles/PtrTurnManager.h"
#include "game/modes/patterntiles/hints/PtrHintController.h"

namespace Kwex::Valdor {

void PtrHintManager::Describe(TypeBuilder<PtrHintManager>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Ptr.PtrHintManager");
    type.Base<Component>();
    type.Required("HintController", &PtrHintManager::HintController);
}
LIST_TYPE(PtrHintManager);

void PtrHintManager::Sync()
{
    const Ref<BasePtrStep>& step = Owner().Find<PtrTurnManager>()->CurrentStep;
    // Compares the references, not the contents, so a step is handled once however many ticks it
    // lasts.
    if (step == CurrentStep)
        return;
    CurrentStep = step;
    if (const auto newHints = step.As<PtrShowingNewHintStep>())
        HintController->SetSectionHints(newHints->SectionsHint, CurrentSection);
}

void PtrHintManager::ShowHint(int section)
{
    // A repeated call for the same section does nothing, so the intro doesn't start over.
    if (std::exchange(CurrentSection, section) != section)
        HintController->ShowHint(section);
}

void PtrHintManager::HideHint()
{
    CurrentSection = 0;
    HintController->HideHint();
}

} // namespace Kwex::Valdor
