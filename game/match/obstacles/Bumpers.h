#pragma once
#include "game/match/obstacles/KineForce.h"

namespace Orbis {
class Animator;
}
// The forces that show something on the pawn they throw.

namespace Kwex::Valdor {

/// Also tells the pawn's bot, which then aims for a landing.
class CprBumper final : public KineForce {
public:
    static void Describe(TypeBuilder<CprBumper>& type);

private:
    void Impact(Body& body, PawnController& pawn) override;

    ObjectRef<Orbis::Animator> Animator;
};

class JkpBumper final : public KineForce {
public:
    static void Describe(TypeBuilder<JkpBumper>& type);

private:
    void Impact(Body& body, PawnController& pawn) override;
};

class TrcGeyzer final : public KineForce {
public:
    static void Describe(TypeBuilder<TrcGeyzer>& type);

private:
    void Impact(Body& body, PawnController& pawn) override;
};

} // namespace Kwex::Valdor
