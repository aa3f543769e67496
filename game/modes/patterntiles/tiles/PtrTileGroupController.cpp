/*
 * Fills the slots of a field with tiles and applies a hint to them by asking whether it admits
 * each one's pattern. As a trivia view it also opens and closes the hint panel, which has no
 * effect on the tiles.
 */
#include "game/modes/patterntiles/tiles/PtrTileGroupController.h"

#include "engine/objects/SceneObject.h"
#include "game/modes/patterntiles/PtrTileRandomizer.h"
#include "game/modes/patterntiles/hints/PtrHintManager.h"
#include "game/modes/patterntiles/tiles/PtrTileController.h"

namespace Kwex::Valdor {

void PtrTileGroupController::Describe(TypeBuilder<PtrTileGroupController>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Ptr.PtrTileGroupController");
    type.Base<Component>();
}
LIST_TYPE(PtrTileGroupController);

void PtrTileGroupController::Init(PtrTileRandomizer& randomizer, const Template& tileTemplate, PtrHintManager& hintManager)
{
    HintManager = hintManager;
    // Each slot takes one draw from the shared randomizer, so the order of the children matters,
    // and adding a slot shifts the deal for this field and all later ones.
    for (const ObjectRef<SceneObject>& slot : Owner().Children())
        Tiles.emplace_back(Instantiate(tileTemplate, slot.Get()).Find<PtrTileController>())->Init(randomizer.Next());
}

void PtrTileGroupController::WillHide(const PtrSection& hint)
{
    // Tiles that stay are told as well, so that they drop the animated materials of an earlier
    // turn.
    for (const ObjectRef<PtrTileController>& tile : Tiles)
        tile->WillHide(!hint.Admits(tile->Pattern()));
}

void PtrTileGroupController::Hide(const PtrSection& hint)
{
    for (const ObjectRef<PtrTileController>& tile : Tiles)
        if (!hint.Admits(tile->Pattern()))
            tile->Hide();
}

void PtrTileGroupController::ShowAll()
{
    for (const ObjectRef<PtrTileController>& tile : Tiles)
        tile->Show();
}

void PtrTileGroupController::Show(int section, std::uint32_t /*playerServerId*/)
{
    HintManager->ShowHint(section);
}

// Unlike the overload that takes a hint, this leaves the floors alone and only closes the panel.
void PtrTileGroupController::Hide(std::uint32_t /*playerServerId*/)
{
    HintManager->HideHint();
}

} // namespace Kwex::Valdor
