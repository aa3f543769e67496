#pragma once
#include "game/session/Words.h"

namespace Kwex::Valdor {

class ClassificationWindowController;
class IOrbisSyncSystem;
struct PerformanceInfo;

namespace Ecs {
struct EliminationProgress;
struct EndgameCountdown;
struct QualificationProgress;
} // namespace Ecs

/// What the server says of a round, and its way onto the display, however the mode is handed its entities.
namespace RoundNews {

/// The server's last tick brings the verdicts. What moves stands still by then, so nothing new may begin.
bool HasServerEnded(const IOrbisSyncSystem& round);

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
