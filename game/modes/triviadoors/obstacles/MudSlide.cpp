#include "game/modes/triviadoors/obstacles/MudSlide.h"

#include "game/pawns/PawnController.h"
#include "game/pawns/PlayerPart.h"
#include "game/pawns/looks/PawnVfxController.h"

namespace Kwex::Valdor {

void MudSlide::Describe(TypeBuilder<MudSlide>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Trv.MudSlide");
    type.Base<KineTreadmill>();
}
LIST_TYPE(MudSlide);

void MudSlide::OnContactEnter(const Touch& touch)
{
    if (const ObjectRef<PawnController> pawn = PlayerPart<PawnController>(touch))
        pawn->VfxController->PlayVfx(VfxType::InMud);
}

void MudSlide::OnContactExit(const Touch& touch)
{
    if (const ObjectRef<PawnController> pawn = PlayerPart<PawnController>(touch))
        pawn->VfxController->StopVfx(VfxType::InMud);
}

} // namespace Kwex::Valdor
