/*
 * Shows the pawns' moves, effects and abilities on one ground, a captioned pawn for each. Arrange
 * opens the ground and sets up the yard in which Play then fills the stage several times over.
 * LineUp clears the pawns of the last show, spawns new ones in a grid and waits until they stand.
 * The shows then reach a pawn by its index, which is the index of its name in the list given to
 * LineUp.
 */
#include "engine/animation/Animator.h"
#include "engine/base/Lists.h"
#include "engine/text/WorldLabel.h"
#include "game/pawns/characters/GameCharacter.h"
#include "game/pawns/looks/PawnVfxController.h"
#include "game/pawns/movement/PawnMovementController.h"
#include "game/session/components/TeamDefinition.h"
#include "game/widgets/BaseValdorScene.h"
#include "tests/scenes/ApplicationSteps.h"
#include "tests/support/PawnYard.h"

namespace Kwex::Valdor {
namespace {

struct ParadeGroundData final : ISceneData {
    std::string SceneName() const override { return "pawns/ParadeGround"; }
};

class ParadeGround final : public BaseValdorSceneOf<ParadeGroundData> {
public:
    static void Describe(TypeBuilder<ParadeGround>& type)
    {
        type.Name("Tests.ParadeGround");
        type.Base<BaseValdorScene>();
    }
};
LIST_TYPE(ParadeGround);

/// A move, and what makes a pawn show it.
struct Act {
    // Serves both as the caption and as the name of the animator state that ShowMoves waits for,
    // so it has to match that state exactly.
    std::string Move;
    // The animator layer on which that state is looked for.
    int Layer = 0;
    std::function<void(PawnController&)> Begin;
};

// Freezes the position first, so that the pawn keeps its place in the grid while its input says
// that it moves ahead. The pace scales the direction: 0.3 for the walk, 1 for the run.
void RunOnTheSpot(PawnController& pawn, float pace)
{
    pawn.MovementController->Freeze(Freeze::Position);
    pawn.InputListener()->OnMoveStarted();
    pawn.InputListener()->OnMovePerformed(pawn.Owner().Rotation() * Forward * pace);
}

// Presses jump a second time 0.3 seconds after the first, with a release in between so that it
// counts as a new press. The delayed call holds the pawn by reference, so the pawn must outlast
// it; ShowMoves stays for at least 1.5 seconds before anything is cleared.
void JumpAndDive(PawnController& pawn)
{
    pawn.InputListener()->OnJumpStarted();
    pawn.CallAfter(0.3, [&pawn] {
        pawn.InputListener()->OnJumpCanceled();
        pawn.InputListener()->OnJumpStarted();
    });
}

// The flag's object has to exist first, because the template is built beneath it and GrabFlag
// takes that same object.
void HandAFlag(PawnController& pawn)
{
    SceneObject& flag = pawn.Owner().AddChild("Flag");
    Instantiate("templates/pawns/Parade.json#Flag", &flag);
    pawn.GrabFlag(flag, TeamDefinition::TeamA);
}

std::vector<Act> Acts()
{
    using Pawn = PawnController;
    // Some moves share a trigger and differ only in the state awaited: Dive and Roll both come
    // from JumpAndDive. Others differ by a number: Fall lifts the pawn by 4 and Land by 1.5. The
    // order here is the order of the pawns on the ground.
    return {
        {"Idle", 0, [](Pawn&) {}},
        {"Walk", 0, [](Pawn& pawn) { RunOnTheSpot(pawn, 0.3f); }},
        {"Run", 0, [](Pawn& pawn) { RunOnTheSpot(pawn, 1); }},
        {"Jump", 0, [](Pawn& pawn) { pawn.InputListener()->OnJumpStarted(); }},
        {"Fall", 0, [](Pawn& pawn) { pawn.Owner().SetPosition(pawn.Owner().Position() + Up * 4.f); }},
        {"Land", 0, [](Pawn& pawn) { pawn.Owner().SetPosition(pawn.Owner().Position() + Up * 1.5f); }},
        {"Dive", 0, JumpAndDive},
        {"Roll", 0, JumpAndDive},
        {"Dash", 0,
            [](Pawn& pawn) { pawn.MovementController->Freeze(Freeze::Position), pawn.InputListener()->OnDashPerformed(); }},
        {"Tumble", 0, [](Pawn& pawn) { pawn.ObstacleHit(); }},
        {"Knockdown", 0, [](Pawn& pawn) { pawn.BananaTriggered(0, 2); }},
        {"GetUp", 0, [](Pawn& pawn) { pawn.BananaTriggered(0, 0.7f); }},
        {"Dizzy", 0, [](Pawn& pawn) { pawn.Stun(2); }},
        {"Think", 0, [](Pawn& pawn) { pawn.EnterAnswerZone(TeamDefinition::TeamA); }},
        {"Victory", 0, [](Pawn& pawn) { pawn.Qualify(); }},
        {"Defeat", 0, [](Pawn& pawn) { pawn.Eliminate(); }},
        {"Carry", 1, [](Pawn& pawn) { HandAFlag(pawn), RunOnTheSpot(pawn, 1); }},
        {"Grab", 1, HandAFlag},
        {"PlaceFlag", 1, [](Pawn& pawn) { HandAFlag(pawn), pawn.EnterAnswerZone(TeamDefinition::TeamA); }},
        {"Throw", 2, [](Pawn& pawn) { pawn.UseAbility(AbilityName::Tornado); }},
    };
}

class ParadeSteps final : public ApplicationSteps {
public:
    static void Describe(TypeBuilder<ParadeSteps>& type)
    {
        type.Name("Tests.ParadeSteps");
        type.Base<ApplicationSteps>();
    }

private:
    static constexpr std::size_t Columns = 6;
    // Keeps a show of effects within three rows of six.
    static constexpr std::size_t EffectsAtOnce = 17;
    static constexpr Vector2 Spacing{3.8f, 6};

    Task<> Arrange() override
    {
        // The stack is replaced only once navigation is idle, and the yard is built on the ground
        // that is then shown. LineUp needs that yard, so Arrange has to come before Play.
        co_await Navigation().WhenIdle();
        Navigation().ReplaceStack(MakeRef<ParadeGroundData>());
        const Ref<ParadeGround> ground = co_await Shown<ParadeGround>();
        Yard.emplace(ground->Owner());
    }

    Task<> Play() override
    {
        co_await Booted();
        co_await ShowMoves();
        co_await ShowEffects(1, EffectsAtOnce);
        // Goes on where the first show ended, at 18, and includes the number VfxTypeCount itself.
        co_await ShowEffects(EffectsAtOnce + 1, VfxTypeCount);
        co_await ShowAbilities();
        co_await Step("the end");
    }

    /// A new pawn for each name, with that at its feet.
    Task<> LineUp(std::vector<std::string> names)
    {
        // The exchange empties OnStage before the first object is destroyed, so the list is ready
        // for the new pawns and captions.
        for (const ObjectRef<SceneObject>& old : std::exchange(OnStage, {}))
            old->Destroy();
        // Has to be empty before the loop below, which takes each pawn's place in the grid from
        // the number of pawns so far.
        Pawns.clear();
        Yard->World().PawnManager->DebugClearPawnControllers();
        // Centres the grid on the origin. With 20 names there are 4 rows: pawn 0 gets column -2.5
        // and row 1.5, which is x -9.5 and z 9, and pawn 19 gets column -1.5 and row -1.5, which
        // is x -5.7 and z -9.
        const float rows = std::ceil(float(names.size()) / Columns);
        for (const std::string& name : names) {
            const float column = float(Pawns.size() % Columns) - (Columns - 1) / 2.f;
            const float row = (rows - 1) / 2 - float(Pawns.size() / Columns);
            const Vector3 place{column * Spacing.x, 0.05f, row * Spacing.y};
            // Only the first pawn of a line-up belongs to the local player; the others are bots.
            PawnController& pawn = Yard->Spawn(Pawns.empty() ? PossessorMode::LocalPlayer : PossessorMode::BotPlayer, place);
            pawn.Owner().SetLocalAngles({0, 140, 0});
            SceneObject& caption = Instantiate("templates/pawns/Parade.json#Caption", Yard->Root.Get());
            caption.SetPosition(place + Vector3(0, 0.3f, -1.5f));
            caption.Find<WorldLabel>()->SetText(name);
            Pawns.emplace_back(pawn);
            OnStage.insert(OnStage.end(), {pawn.Owner(), caption});
        }
        // The pawns are spawned slightly above the ground, at 0.05, and a move begun before they
        // stand would start from the air.
        const std::function<bool()> stand = [this] {
            return std::ranges::all_of(Pawns, [](const auto& pawn) { return pawn->MovementController->IsGrounded; });
        };
        co_await WaitUntil(stand, "all pawns stand");
    }

    Task<> ShowMoves()
    {
        const std::vector<Act> acts = Acts();
        co_await LineUp(Select(acts, &Act::Move));
        co_await Step("every move");
        for (std::size_t index = 0; index < acts.size(); index++)
            acts[index].Begin(*Pawns[index]);

        // Remembers what has been seen, since the moves come and go at different times and need
        // not all show in the same frame.
        std::vector<bool> wasSeen(acts.size());
        const std::function<bool()> allSeen = [&] {
            for (std::size_t index = 0; index < acts.size(); index++)
                if (Pawns[index]->GameCharacter->Animator->StateName(acts[index].Layer) == acts[index].Move)
                    wasSeen[index] = true;
            return std::ranges::all_of(wasSeen, std::identity());
        };
        co_await WaitUntil(allSeen, "each pawn has shown its move", 3);
        co_await Seconds(1.5);
    }

    Task<> ShowEffects(int first, int last)
    {
        std::vector<std::string> names;
        for (int number = first; number <= last; number++)
            names.push_back(NameOf(VfxType(number)));
        co_await LineUp(names);
        co_await Step(fmt::format("effects {} to {}", first, last));
        // Number 18 in the second show belongs to pawn 0, as 18 is then the first.
        for (int number = first; number <= last; number++)
            Pawns[std::size_t(number - first)]->VfxController->PlayVfx(VfxType(number));
        co_await Seconds(2);
    }

    Task<> ShowAbilities()
    {
        co_await LineUp(std::vector<std::string>{"Banana", "", "Tornado", "", "", "Snowman"});
        co_await Step("each ability");
        // Pawn 3 counts as the thrower, so that none of the three victims, pawns 0, 2 and 5, is
        // struck by an ability of its own.
        const std::uint8_t thrower = Pawns[3]->PawnPlayer.Index;
        const auto placeBy = [&](AbilityName name, std::size_t victim, Vector3 offset) {
            return Yard->Place(name, Pawns[victim]->Owner().Position() + offset, thrower);
        };
        const std::vector abilities{placeBy(AbilityName::Banana, 0, {0.6f, -0.03f, -0.3f}),
            placeBy(AbilityName::Tornado, 2, {-0.6f, -0.03f, 1}), placeBy(AbilityName::Snowman, 5, {-1.2f, -0.03f, 1})};
        // Gives the abilities time to take hold before the checks; they are hidden only after a
        // second wait, so the effects stay in view.
        co_await Seconds(1.5);
        Expect(Pawns[0]->IsInvulnerable() && Pawns[2]->IsInvulnerable(), "peel and tornado have struck");
        Expect(Pawns[5]->VfxController->IsSlippingOnIce, "the ice is slippery");
        co_await Seconds(1.5);
        for (const ObjectRef<IAbilityController>& ability : abilities)
            ability->Hide();
    }

    std::optional<PawnYard> Yard;
    // In the order of the names last given to LineUp; the shows index into it.
    std::vector<ObjectRef<PawnController>> Pawns;
    // Pawns and captions together, which is what the next LineUp destroys.
    std::vector<ObjectRef<SceneObject>> OnStage;
};
LIST_TYPE(ParadeSteps);

} // namespace
} // namespace Kwex::Valdor
