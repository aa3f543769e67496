#pragma once
#include "game/match/scene/BaseSinglePlayerGameScene.h"
#include "tests/scenes/ApplicationSteps.h"

namespace Kwex::Valdor {

/// A round without a server, and with no rule of its own.
class PracticeScene final : public BaseSinglePlayerGameScene {
public:
    static void Describe(TypeBuilder<PracticeScene>& type);

    int Endings = 0;

private:
    Task<> DidAppear() override;
    void OnPlayerReachQualificationTrigger() override { Endings++; }
};

/// Steps on such a ground. Booted ends when the player has the controls.
class PracticeSteps : public ApplicationSteps {
public:
    static void Describe(TypeBuilder<PracticeSteps>& type);

protected:
    PracticeSteps(std::string ground, SessionType type) : GroundName(std::move(ground)), Type(type) {}

    PawnController& Pawn() const { return *Scene->LocalPawn; }
    Vector3 Place() const;

    /// The object at this path on the ground.
    SceneObject& Thing(std::string_view path) const;

    /// Sets the pawn down there, at rest.
    void Put(Vector3 position) const;
    static Task<> Hold(Control key, double seconds);

    ObjectRef<PracticeScene> Scene;

private:
    Task<> Arrange() override;

    std::string GroundName;
    SessionType Type;
};

} // namespace Kwex::Valdor
