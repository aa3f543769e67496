#include "engine/graphics/MeshRenderer.h"
#include "engine/objects/Component.h"
#include "engine/physics/Touch.h"
#include "engine/tasks/Clock.h"
#include "game/Valdor.h"
#include "game/match/PawnManager.h"

#include <numbers>

namespace Kwex::Valdor {

namespace {

/// Lets a bumper wobble between its two blend shapes after a pawn has run into it.
class CprBumperAnimator final : public Component {
public:
    static void Describe(TypeBuilder<CprBumperAnimator>& type)
    {
        type.Name("Kwex.Valdor.CprBumperAnimator");
        type.Base<Component>();
        type.Required("BumperMeshRenderer", &CprBumperAnimator::BumperMeshRenderer);
        type.Member("AnimSpeed", &CprBumperAnimator::AnimSpeed);
    }

private:
    void OnTriggerEnter(const Touch& touch) override
    {
        constexpr float WobbleSeconds = 2;
        if (IsPlayedHere(PawnManager::GetPossessorMode(touch.Other)))
            TimeLeft = WobbleSeconds;
    }

    void OnLateUpdate() override
    {
        if (TimeLeft <= 0)
            return;
        TimeLeft = std::max(TimeLeft - Clock::Current().FrameSeconds(), 0.f);
        const float swing = 12.5f * TimeLeft * TimeLeft * TimeLeft * std::cos(std::numbers::pi_v<float> * AnimSpeed * TimeLeft);
        const float weight = std::min(std::abs(swing), 100.f);
        BumperMeshRenderer->SetBlendShapeWeight(0, swing > 0 ? 0 : weight / 2);
        BumperMeshRenderer->SetBlendShapeWeight(1, swing > 0 ? weight : 0);
    }

    ObjectRef<MeshRenderer> BumperMeshRenderer;
    float AnimSpeed = 5;
    float TimeLeft = 0;
};

LIST_TYPE(CprBumperAnimator);

} // namespace

} // namespace Kwex::Valdor
