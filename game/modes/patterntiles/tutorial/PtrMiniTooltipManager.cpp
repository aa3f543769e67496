/*
 * Links the places a player walks into with a tooltip on the announcement panel. Each area is a
 * trigger volume that raises an event with its index, and at the start one handler is subscribed
 * to all areas below AreasParent. The areas know nothing of the panel, and the handler keeps no
 * state, so the index alone decides what happens.
 */
#include "engine/objects/Component.h"
#include "engine/objects/Event.h"
#include "game/Valdor.h"
#include "game/match/GameCanvasEssentials.h"
#include "game/match/display/AnnouncementPanelController.h"
#include "game/pawns/PawnController.h"
#include "game/pawns/PlayerPart.h"

namespace Kwex::Valdor {

namespace {

// Reacts to entering only: the tooltip stays when the player leaves area 2 for open ground, and
// goes once another area is entered.
void ShowOrCloseTooltip(PawnController& /*pawn*/, int area)
{
    constexpr int TooltipArea = 2, UntilClosed = 0;
    AnnouncementPanelController& panel = *GameCanvasEssentials::Essentials->AnnouncementPanelController;
    if (area == TooltipArea)
        panel.WriteUnique(AnnouncementType::PtrMiniHint, TextKey::tuto_patternrun_tooltip, UntilClosed);
    else
        panel.ForceClose(AnnouncementType::PtrMiniHint);
}

/// A numbered volume that tells of every pawn but the runner's.
class PtrHintAreaController final : public Component {
public:
    static void Describe(TypeBuilder<PtrHintAreaController>& type)
    {
        type.Name("Kwex.Valdor.Controller.GameMode.Ptr.PtrHintAreaController");
        type.Base<Component>();
        type.Required("Index", &PtrHintAreaController::Index);
    }

    // Compared with TooltipArea in the handler, so renumbering the volumes means changing that
    // constant too.
    int Index = 0;
    Event<PawnController&, int> OnPlayerEnterArea;

private:
    void OnTriggerEnter(const Touch& touch) override
    {
        // The touch may not come from a pawn, so the reference is tested before its mode is read.
        const ObjectRef<PawnController> pawn = PlayerPart<PawnController>(touch);
        // An Npc that passes through an area must not open or close the player's tooltip.
        if (pawn && pawn->PossessorMode != PossessorMode::Npc)
            OnPlayerEnterArea(*pawn, Index);
    }
};

/// Explains the rule once, in area 2, where the player is first left alone. Any other area closes that.
class PtrMiniTooltipManager final : public Component {
public:
    static void Describe(TypeBuilder<PtrMiniTooltipManager>& type)
    {
        type.Name("Kwex.Valdor.Controller.GameMode.PtrMini.PtrMiniTooltipManager");
        type.Base<Component>();
        type.Required("AreasParent", &PtrMiniTooltipManager::AreasParent);
    }

private:
    // The areas are looked up once, so one that is added below AreasParent later isn't heard.
    void OnStarted() override
    {
        for (const ObjectRef<PtrHintAreaController>& area : AreasParent->FindAllBelow<PtrHintAreaController>())
            area->OnPlayerEnterArea.Subscribe(*this, &ShowOrCloseTooltip);
    }

    ObjectRef<SceneObject> AreasParent;
};

// Both classes are in an unnamed namespace, so no other source file can name them to list them.
LIST_TYPE(PtrHintAreaController, PtrMiniTooltipManager);

} // namespace

} // namespace Kwex::Valdor
