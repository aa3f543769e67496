/*
 * Hands the local player's pawn to the scene's bot manager, then presses the two ability keys in
 * turn for as long as the routine runs. A pawn with an active owner has to be there first, so the
 * routine waits for one before it looks for the manager or connects the input.
 */
#include "game/application/round/Autopilot.h"

#include "engine/assets/Scenes.h"
#include "engine/input/Hand.h"
#include "game/match/GameWorldEssentials.h"
#include "game/match/PawnManager.h"
#include "game/match/bots/BaseBotManager.h"
#include "game/match/input/InputManager.h"
#include "game/pawns/PawnController.h"

namespace Kwex::Valdor {

void Autopilot::Describe(TypeBuilder<Autopilot>& type)
{
    type.Name("Kwex.Valdor.Autopilot");
    type.Base<Component>();
}
LIST_TYPE(Autopilot);

Routine Autopilot::Play()
{
    constexpr float Dumbness = 0;
    constexpr double SecondsBetweenAbilities = 6;

    const ObjectRef<GameWorldEssentials> world = GameWorldEssentials::Essentials;
    const auto findPawn = [world] { return world->PawnManager->GetLocalPawn(); };
    co_await Until([findPawn] { return findPawn() && findPawn()->Owner().IsActive(); }); // never for one who only watches
    const ObjectRef<PawnController> pawn = findPawn();
    Scenes::Current().Find<BaseBotManager>()->TakeControl(*pawn, Dumbness);
    world->PawnManager->ConnectInput(*pawn); // to the machine that it has now

    // Q comes first, 6 seconds after the takeover, then E at about 12 and Q again at about 18. A
    // turn that falls while input isn't read presses nothing but still passes to the other key.
    for (bool isFirstSlot = true;; isFirstSlot = !isFirstSlot) {
        co_await Seconds(SecondsBetweenAbilities);
        if (world->InputManager->IsReadingInput())
            co_await Hand::Push(isFirstSlot ? Control::Q : Control::E); // one that isn't ready doesn't answer
    }
}

} // namespace Kwex::Valdor
