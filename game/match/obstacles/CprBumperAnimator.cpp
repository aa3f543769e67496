#include "game/match/obstacles/CprBumperAnimator.h"

#include "engine/graphics/MeshRenderer.h"
#include "engine/physics/Touch.h"
#include "engine/tasks/Clock.h"
#include "game/match/PawnManager.h"

#include <numbers>

namespace Kwex::Valdor {

void CprBumperAnimator::Describe(TypeBuilder<CprBumperAnimator>& type)
{
    type.Name("Kwex.Valdor.CprBumperAnimator");
    type.Base<Component>();
    type.Required("BumperMeshRenderer", &CprBumperAnimator::BumperMeshRenderer);
    type.Member("AnimSpeed", &CprBumperAnimator::AnimSpeed);
}
LIST_TYPE(CprBumperAnimator);

void CprBumperAnimator::OnTriggerEnter(const Touch& touch)
{
    constexpr float WobbleSeconds = 2;
    if (IsPlayedHere(PawnManager::GetPossessorMode(touch.Other)))
        TimeLeft = WobbleSeconds;
}

void CprBumperAnimator::OnLateUpdate()
{
    if (TimeLeft <= 0)
        return;
    TimeLeft = std::max(TimeLeft - Clock::Current().FrameSeconds(), 0.f);
    const float swing = 12.5f * TimeLeft * TimeLeft * TimeLeft * std::cos(std::numbers::pi_v<float> * AnimSpeed * TimeLeft);
    const float weight = std::min(std::abs(swing), 100.f);
    BumperMeshRenderer->SetBlendShapeWeight(0, swing > 0 ? 0 : weight / 2);
    BumperMeshRenderer->SetBlendShapeWeight(1, swing > 0 ? weight : 0);
}

} // namespace Kwex::Valdor
