/*
 * Runs the machine's show and swallows the losers it touches. Run is the timeline: it starts
 * effects and animation, opens the intakes for a set time, closes them and lets the winners cheer.
 * While they are open, touches reach Catch, which starts a Suck routine for each loser, so several
 * can be under way beside Run. Suck draws the body to the intake, moves it to the exit and pushes
 * it off. The flag AlreadyVaccumed on the character keeps this to one time.
 */
#include "game/screens/qualification/QualifierVaccum.h"

#include "engine/animation/Animator.h"
#include "engine/base/Random.h"
#include "engine/effects/Particles.h"
#include "engine/host/Engine.h"
#include "engine/physics/Body.h"
#include "engine/physics/Collider.h"
#include "engine/sound/AudioClip.h"
#include "game/audio/AudioManager.h"
#include "game/pawns/VectorExtensions.h"
#include "game/screens/qualification/QualificationCharacter.h"

namespace Kwex::Valdor {

static constexpr double SpinUpSeconds = 0.5;
static constexpr double InhaleSeconds = 0.25;
static constexpr double WindDownSeconds = 1;
static constexpr double SecondsUntilFloating = 0.33;
static constexpr float SuctionSpeed = 15;
static constexpr float SuctionTurn = 10;
static constexpr float SwallowedWithin = 0.5f;
static constexpr float TumbleSpeed = 6; // radians a second

void QualifierVaccum::Describe(TypeBuilder<QualifierVaccum>& type)
{
    type.Name("Kwex.Valdor.Controller.QualifierVaccum");
    type.Base<Component>();
    type.Required("Animator", &QualifierVaccum::Animator);
    type.Member("SequenceTotalDuration", &QualifierVaccum::SequenceTotalDuration);
    type.Required("VaccumEndTarget", &QualifierVaccum::VaccumEndTarget);
    type.Required("VaccumFinalPosition", &QualifierVaccum::VaccumFinalPosition);
    type.Member("VaccumExitForce", &QualifierVaccum::VaccumExitForce);
    type.Required("PfxVaccumIn1", &QualifierVaccum::PfxVaccumIn1);
    type.Required("PfxVaccumIn2", &QualifierVaccum::PfxVaccumIn2);
    type.Required("PfxVaccumEnd", &QualifierVaccum::PfxVaccumEnd);
    type.Required("Collider1", &QualifierVaccum::Collider1);
    type.Required("Collider2", &QualifierVaccum::Collider2);
    type.Required("SfxStart", &QualifierVaccum::SfxStart);
    type.Required("SfxGulp", &QualifierVaccum::SfxGulp);
    type.Required("SfxCheer", &QualifierVaccum::SfxCheer);
}
LIST_TYPE(QualifierVaccum);

// The particles start after 0.5 seconds, the animation after 1, and the intakes open after 1.25.
// With a SequenceTotalDuration of 5 they close at 6.25 and the cheering starts at 8.25.
Routine QualifierVaccum::Run(Characters qualifiedPlayers)
{
    co_await Seconds(SpinUpSeconds);
    PfxVaccumIn1->Play();
    PfxVaccumIn2->Play();
    AudioManager::Instance()->PlaySfx(SfxStart.Get());
    co_await Seconds(SpinUpSeconds);
    Animator->SetTrigger("vaccum");
    co_await Seconds(InhaleSeconds);

    OpenIntakes(true);
    PfxVaccumEnd->Play();
    co_await Seconds(SequenceTotalDuration);
    PfxVaccumIn1->Stop();
    PfxVaccumIn2->Stop();
    OpenIntakes(false);
    // Running Suck routines aren't stopped by the closing; these two pauses give them time before
    // the cheer.
    co_await Seconds(WindDownSeconds);
    PfxVaccumEnd->Stop();
    co_await Seconds(WindDownSeconds);

    AudioManager::Instance()->PlaySfx(SfxCheer.Get());
    for (const auto& character : qualifiedPlayers)
        character->Celebrate();
}

void QualifierVaccum::OpenIntakes(bool isOpen)
{
    Collider1->SetEnabled(isOpen);
    Collider2->SetEnabled(isOpen);
}

void QualifierVaccum::Catch(QualificationCharacter& character, SceneObject& entrance)
{
    // The order matters: a winner fails the first test and is never marked. For a loser the
    // exchange marks and tests in one step, so touching both intakes starts one routine.
    if (character.Eliminated && !std::exchange(character.AlreadyVaccumed, true))
        StartRoutine(Suck(character, entrance));
}

// Takes object references by value, because the routine lives on after Catch has returned.
Routine QualifierVaccum::Suck(ObjectRef<QualificationCharacter> character, ObjectRef<SceneObject> entrance)
{
    const ObjectRef<Body> body = character->Body;
    character->StartSuction();
    // The entrance is read anew at each step, so a moving intake is followed. At steps of 0.02
    // seconds the body covers at most 0.3 a step: from 1.9 away from a resting entrance it is at
    // 0.4 after five steps, and the loop ends.
    while (glm::distance(body->Position(), entrance->Position()) > SwallowedWithin) {
        const float step = Engine::StepSeconds();
        body->MovePosition(body->Position() + ClampLength(entrance->Position() - body->Position(), SuctionSpeed * step));
        // Turns by a share of the angle that is left, 0.2 at such a step, so the turning slows
        // down towards the end.
        body->MoveRotation(glm::slerp(body->Rotation(), entrance->Rotation(), SuctionTurn * step));
        co_await NextPhysicsStep();
    }

    AudioManager::Instance()->PlaySfx(SfxGulp.Get());
    // Must come before the push: it moves the body to the exit, from where the push takes its
    // direction, and it clears the spin that the push then sets.
    character->Eject(*VaccumEndTarget);
    Push(*body);
    co_await Seconds(SecondsUntilFloating);
    character->Float();
}

void QualifierVaccum::Push(Body& body) const
{
    const Vector3 scatter = Normalised(Random::InUnitSphere()) * static_cast<float>(Random::Range(2, 4));
    // Not normalised, so the force grows with the distance: 10 metres at a factor of 3 give a
    // force of 30. The scatter shifts the aim, so that the losers don't all fly the same way.
    const Vector3 way = VaccumFinalPosition->Position() + scatter - body.Position();
    body.AddForce(way * Random::Range(VaccumExitForce.x, VaccumExitForce.y));
    body.SetAngularVelocity(Random::InUnitSphere() * TumbleSpeed);
}

} // namespace Kwex::Valdor
