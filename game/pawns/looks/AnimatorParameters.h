#pragma once
#include "engine/animation/AnimatorId.h"
#include "game/Valdor.h"

/// What a pawn's animator is told, in "animators/Pawn.json".
namespace Kwex::Valdor::AnimatorParameters {

inline const AnimatorId UseAbility("useAbility");
inline const AnimatorId Speed("Speed");
inline const AnimatorId IsDizzy("IsDizzy");
inline const AnimatorId Dashing("Dashing");
inline const AnimatorId DashingTrigger("DashingTrigger");
inline const AnimatorId HoldingFlag("IsHoldingFlag");
inline const AnimatorId Grab("Grab");
inline const AnimatorId PlaceFlag("PlaceFlag");
inline const AnimatorId Thinking("Thinking");
inline const AnimatorId Grounded("Grounded");
inline const AnimatorId AirborneTrigger("AirborneTrigger");
inline const AnimatorId IsRagdoll("IsRagdoll");
inline const AnimatorId RagdollTrigger("RagdollTrigger");
inline const AnimatorId VerticalSpeed("VerticalSpeed");
inline const AnimatorId AirborneDive("AirborneDive");
inline const AnimatorId IsPlaying("IsPlaying");
inline const AnimatorId VictoryTrigger("VictoryTrigger");
inline const AnimatorId DefeatTrigger("DefeatTrigger");
inline const AnimatorId Victory("Victory");
inline const AnimatorId Defeat("Defeat");
inline const AnimatorId ForceDive("forceDive");
inline const AnimatorId KnockDown("knockdown");
inline const AnimatorId KnockDownRecover("knockdownRecover");

inline constexpr int CarryLayer = 1;
inline constexpr int AbilityLayer = 2;

} // namespace Kwex::Valdor::AnimatorParameters
