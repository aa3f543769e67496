#include "engine/objects/Component.h"
#include "engine/physics/Touch.h"
#include "game/Valdor.h"
#include "game/match/PawnManager.h"
#include "game/modes/truthcannons/TrcHintController.h"
#include "game/pawns/PawnController.h"

namespace Kwex::Valdor {

namespace {

/// Behind the last cannons. There is no next statement to take their verdict off the screen.
class TrcCurtain final : public Component {
public:
    static void Describe(TypeBuilder<TrcCurtain>& type)
    {
        type.Name("Kwex.Valdor.Controller.GameMode.Trc.TrcCurtain");
        type.Base<Component>();
        type.Required("HintController", &TrcCurtain::HintController);
    }

private:
    void OnTriggerEnter(const Touch& touch) override
    {
        if (const ObjectRef<PawnController> pawn = PawnManager::GetPawnController(touch.Other);
            pawn && TrcHintController::IsAbout(*pawn))
            HintController->HideHint();
    }

    ObjectRef<TrcHintController> HintController;
};

LIST_TYPE(TrcCurtain);

} // namespace

} // namespace Kwex::Valdor
