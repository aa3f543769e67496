#include "game/modes/patterntiles/tutorial/PtrMiniTooltipManager.h"

#include "game/match/GameCanvasEssentials.h"
#include "game/match/display/AnnouncementPanelController.h"
#include "game/pawns/PawnController.h"
#include "game/pawns/PlayerPart.h"

namespace Kwex::Valdor {

static void ShowOrCloseTooltip(PawnController& /*pawn*/, int area)
{
    constexpr int TooltipArea = 2, UntilClosed = 0;
    AnnouncementPanelController& panel = *GameCanvasEssentials::Essentials->AnnouncementPanelController;
    if (area == TooltipArea)
        panel.WriteUnique(AnnouncementType::PtrMiniHint, TextKey::tuto_patternrun_tooltip, UntilClosed);
    else
        panel.ForceClose(AnnouncementType::PtrMiniHint);
}

void PtrHintAreaController::Describe(TypeBuilder<PtrHintAreaController>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Ptr.PtrHintAreaController");
    type.Base<Component>();
    type.Required("Index", &PtrHintAreaController::Index);
}
LIST_TYPE(PtrHintAreaController);

void PtrHintAreaController::OnTriggerEnter(const Touch& touch)
{
    const ObjectRef<PawnController> pawn = PlayerPart<PawnController>(touch);
    if (pawn && pawn->PossessorMode != PossessorMode::Npc)
        OnPlayerEnterArea(*pawn, Index);
}

void PtrMiniTooltipManager::Describe(TypeBuilder<PtrMiniTooltipManager>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.PtrMini.PtrMiniTooltipManager");
    type.Base<Component>();
    type.Required("AreasParent", &PtrMiniTooltipManager::AreasParent);
}
LIST_TYPE(PtrMiniTooltipManager);

void PtrMiniTooltipManager::OnStarted()
{
    for (const ObjectRef<PtrHintAreaController>& area : AreasParent->FindAllBelow<PtrHintAreaController>())
        area->OnPlayerEnterArea.Subscribe(*this, &ShowOrCloseTooltip);
}

} // namespace Kwex::Valdor
