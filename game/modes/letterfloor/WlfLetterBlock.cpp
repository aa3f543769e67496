/*
 * Runs one block through hidden, revealed and hidden again, driven by the pawns that touch it. The
 * first touch reveals it and raises OnBlockRevealed; when the last contact has gone, a timer may
 * bring it back. Contacts holds who is on the block, and Respawning is the pending timer, which
 * any new step cancels. Init must give the letter and its rightness before a pawn arrives, since
 * both the reveal and the delay depend on them.
 */
#include "game/modes/letterfloor/WlfLetterBlock.h"

#include "engine/base/Random.h"
#include "engine/base/Text.h"
#include "engine/text/WorldLabel.h"
#include "framework/motion/Kinomator.h"
#include "game/pawns/PawnController.h"
#include "game/pawns/PlayerPart.h"
#include "game/widgets/effects/Vfx.h"

namespace Kwex::Valdor {

void WlfLetterBlock::Describe(TypeBuilder<WlfLetterBlock>& type)
{
    type.Name("Kwex.Valdor.Controller.GameMode.Wlf.WlfLetterBlock");
    type.Base<Component>();
    type.Required("Letter", &WlfLetterBlock::Letter);
    type.Required("CorrectLetterColour", &WlfLetterBlock::CorrectLetterColour);
    type.Required("RigidCollider", &WlfLetterBlock::RigidCollider);
    type.Member("ResetTimeCorrect", &WlfLetterBlock::ResetTimeCorrect);
    type.Member("ResetTimeWrong", &WlfLetterBlock::ResetTimeWrong);
    type.Required("Kinomator", &WlfLetterBlock::Kinomator);
    type.Required("MeshBase", &WlfLetterBlock::MeshBase);
    type.Required("MeshCorrect", &WlfLetterBlock::MeshCorrect);
    type.Required("Obstacle", &WlfLetterBlock::Obstacle);
    type.Required("Buoy", &WlfLetterBlock::Buoy);
    type.Required("Walkable", &WlfLetterBlock::Walkable);
    type.Required("VfxCorrect", &WlfLetterBlock::VfxCorrect);
    type.Required("VfxWrong", &WlfLetterBlock::VfxWrong);
    type.Member("RandomRotateAtStart", &WlfLetterBlock::RandomRotateAtStart);
}
LIST_TYPE(WlfLetterBlock);

void WlfLetterBlock::OnCreated()
{
    // Kept before any reveal recolours the letter, as ShowAsCorrect needs it to go back.
    BaseLetterColour = Letter->GetColour();
    if (!RandomRotateAtStart)
        return;
    // A whole number of quarter turns keeps a square block in line with its cell. Both meshes
    // share the turn, so swapping them does not make the block jump.
    const Quaternion turn = FromAngles({0, 90.f * float(Random::Range(0, 4)), 0});
    MeshBase->SetRotation(turn);
    MeshCorrect->SetRotation(turn);
}

void WlfLetterBlock::Init(char16_t letter, bool isCorrect)
{
    constexpr float RoomForAnAccent = 0.76f;
    Correct = isCorrect;
    Letter->SetText(FromUtf16({&letter, 1}));
    // Accented letters have codes above that of z: é is 233 and z is 122, so é is shrunk while
    // plain Latin letters keep their size.
    if (letter > u'z')
        Letter->Owner().SetLocalScale(Vector3(RoomForAnAccent));
}

void WlfLetterBlock::EnableLetterRendering(bool enable)
{
    Letter->Owner().SetActive(enable);
}

void WlfLetterBlock::EnableObstacle(bool value)
{
    Obstacle->SetActive(value);
}

void WlfLetterBlock::OnTriggerEnter(const Touch& touch)
{
    if (!PlayerPart<PawnController>(touch))
        return;
    // An object is listed once however often it enters, so that a single exit removes it.
    if (const ObjectRef<SceneObject> other = touch.Other.Owner(); std::ranges::count(Contacts, other) == 0)
        Contacts.push_back(other);
    // Stepping back on before the delay is over keeps the block revealed.
    Respawning.Stop();
    if (!Revealed)
        Reveal();
}

/// A pawn that is destroyed on the block has left it too.
void WlfLetterBlock::OnTriggerExit(const Touch& touch)
{
    const std::size_t left = std::erase_if(Contacts, [&](const ObjectRef<SceneObject>& contact) {
        return !contact || (touch.Other.IsAlive() && contact.Get() == &touch.Other.Owner());
    });
    // Zero removed means that the leaver was never counted, so a running timer must not be started
    // afresh. With others still on the block, the wait has not begun.
    if (left == 0 || !Contacts.empty())
        return;
    Respawning.Stop();
    // By default a right block returns after 5 seconds and a wrong one, at 0, stays as it is.
    if (const float seconds = Correct ? ResetTimeCorrect : ResetTimeWrong; seconds > 0)
        Respawning = CallAfter(seconds, [this] { Respawn(); });
}

void WlfLetterBlock::Reveal()
{
    Revealed = true;
    if (Correct) {
        Kinomator->PlayAnimation(KinomationPreset::ActionPositive);
        VfxCorrect->Play();
        ShowAsCorrect(true);
    } else {
        Kinomator->PlayAnimation(KinomationPreset::ActionNegative);
        VfxWrong->Play();
        Obstacle->SetActive(true);
        Buoy->SetActive(false); // a hole needs no warning, and would leave it in the air
        Walkable->SetActive(false);
    }
    // Raised last, because the board may answer by switching the obstacles of all its blocks, this
    // one included.
    OnBlockRevealed(Correct);
}

void WlfLetterBlock::Respawn()
{
    Revealed = false;
    Kinomator->PlayAnimation(Correct ? KinomationPreset::IntroPositive : KinomationPreset::IntroNegative);
    ShowAsCorrect(false);
}

void WlfLetterBlock::ShowAsCorrect(bool isShown)
{
    // The rigid collider is on only while the block shows as right.
    RigidCollider->SetEnabled(isShown);
    MeshCorrect->SetActive(isShown);
    MeshBase->SetActive(!isShown);
    Letter->SetColour(isShown ? CorrectLetterColour : BaseLetterColour);
}

} // namespace Kwex::Valdor
