#pragma once
#include "engine/objects/Component.h"
#include "engine/objects/Event.h"
#include "game/Valdor.h"
#include "game/match/display/trivia/ITriviaView.h"

#include <set>

namespace Kwex::Valdor {

namespace Ecs {
struct TrcTrivia;
}

class AudioPlayer;
class PawnController;
class TrcHintController;
class TrcTriviaCannon;

/// One statement and its cannons. Every client shows every pawn's ride, but moves only those that it plays.
class TrcTriviaSet final : public Component, public ITriviaView {
public:
    static void Describe(TypeBuilder<TrcTriviaSet>& type);

    void Init(const Ecs::TrcTrivia& trivia, TrcHintController& hintController);

    // These leave the banner alone while that player is in a cannon, so that the verdict stays, and before Init.
    void Hide(std::uint32_t playerServerId) override;
    void Show(int section, std::uint32_t playerServerId) override;

    std::vector<ObjectRef<TrcTriviaCannon>> Cannons;

    Event<bool, PawnController&> OnPlayerAnswered;

    /// For the local player only: the statement, the answer's name, and whether that was right.
    Event<const std::string&, const std::string&, bool> OnPlayerEnteredCannon;

private:
    void OnPlayerEnter(TrcTriviaCannon& cannon, PawnController& pawn);
    Routine Ride(ObjectRef<TrcTriviaCannon> cannon, ObjectRef<PawnController> pawn);
    void Launch(const TrcTriviaCannon& cannon, PawnController& pawn) const;
    void LeaveBarrel(const TrcTriviaCannon& cannon, PawnController& pawn);
    void ShowShot(TrcTriviaCannon& cannon, PawnController& pawn) const;
    bool ControlsBannerFor(std::uint32_t playerServerId) const;

    // Whole seconds, as a pawn's physics is off for those only.
    float TeleportDuration = 2;
    float CannonShotDelay = 1;
    float JumpPower = 10;
    ObjectRef<AudioPlayer> AudioShot;
    ObjectRef<AudioPlayer> AudioShotFail;

    std::string Affirmation;
    ObjectRef<TrcHintController> HintController;
    std::multiset<std::uint32_t> PawnsInCannon;
};

} // namespace Kwex::Valdor
