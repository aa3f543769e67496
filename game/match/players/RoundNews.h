#pragma once
#include "game/session/Words.h"

namespace Kwex::Valdor {

class ClassificationWindowController;
struct PerformanceInfo;

namespace Ecs {
struct EliminationProgress;
struct EndgameCountdown;
struct QualificationProgress;
} // namespace Ecs

/// Puts what the server says of a round on the display, in whichever way the mode is handed its entities.
namespace RoundNews {

/// Either may be null. Where there are both, the eliminations have the last word.
void ShowProgress(ClassificationWindowController& window, const Ecs::QualificationProgress* qualifications,
    const Ecs::EliminationProgress* eliminations);

/// Only once the server wants it seen.
void ShowCountdown(const Ecs::EndgameCountdown* countdown);

void PlayQualifiedBanner(bool isFinalRound);

/// Fills all performance displays with the local player's time or score, and reports it. False while there is none.
bool TakeRecord(const Entity& localPlayer, const PerformanceInfo& performance);
void ShowPerformance(bool onBanner);

} // namespace RoundNews

} // namespace Kwex::Valdor
