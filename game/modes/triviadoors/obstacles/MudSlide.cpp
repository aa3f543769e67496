#include "game/match/obstacles/KineTreadmill.h"
#include "game/pawns/PawnController.h"
#include "game/pawns/PlayerPart.h"
#include "game/pawns/looks/PawnVfxController.h"

namespace Kwex::Valdor {

namespace {

/// A belt that splashes.
class MudSlide final : public KineTreadmill {
public:
    static void Describe(TypeBuilder<MudSlide>& type)
    {
        type.Name("Kwex.Valdor.Controller.GameMode.Trv.MudSlide");
        type.Base<KineTreadmill>();
    }

private:
    void OnContactEnter(const Touch& touch) override
    {
        if (const ObjectRef<PawnController> pawn = PlayerPart<PawnController>(touch))
            pawn->VfxController->PlayVfx(VfxType::InMud);
    }

    void OnContactExit(const Touch& touch) override
    {
        if (const ObjectRef<PawnController> pawn = PlayerPart<PawnController>(touch))
            pawn->VfxController->StopVfx(VfxType::InMud);
    }
};

LIST_TYPE(MudSlide);

} // namespace

} // namespace Kwex::Valdor
