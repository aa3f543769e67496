#pragma once
#include "framework/Tamber.h"

namespace Kwex::Tamber {

/// What code asks of an animator. How it looks is the content's matter. The numbers are stored.
enum class KinomationPreset {
    Intro = 0,
    Action = 4,
    ActionNegative = 5,
    ActionPositive = 6,
    Idle = 7,
    IdlePositive = 8,
    IdleNegative = 9,
    Outro = 11,
    OutroPositive = 12,
    OutroNegative = 13,
    IntroPositive = 30,
    IntroNegative = 31,
    Collect = 40,
    Equip = 41,
    Attention = 42,
    GoToTarget = 51,
    Loading = 60,
    Waiting = 61,
};

void Describe(TypeBuilder<KinomationPreset>& type);

} // namespace Kwex::Tamber
