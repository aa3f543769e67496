#pragma once
#include "engine/objects/Component.h"
#include "game/Valdor.h"

namespace Kwex::Valdor {

class PawnController;
struct PawnData;

/// A goal. It reports every entry of a pawn that this client plays.
class QualifyTrigger : public Component {
public:
    using Callback = std::function<void(const PawnData&, PawnController&)>;

    static void Describe(TypeBuilder<QualifyTrigger>& type);

    virtual void Init(Callback onReach) { OnReachCallback = std::move(onReach); }
    const Callback& ReachCallback() const { return OnReachCallback; }

private:
    void OnTriggerEnter(const Touch& touch) override;

    Callback OnReachCallback;
};

} // namespace Kwex::Valdor
