#pragma once
#include "game/domain/Record.h"

namespace Kwex::Valdor {

/// The mini-game of a round.
enum class SessionType {
    Unknown = 0,
    Wlf = 7,   // letter floor
    Trv = 8,   // trivia doors
    Sup = 9,   // tiles and coins
    Wlfn = 11, // letter floor at night
    Jkp = 12,  // rock-paper-scissors tag
    Mvw = 13,  // snakes and tortoises
    Ptr = 14,  // pattern tiles
    Ctf2 = 15, // team flag capture
    Sws = 16,  // rising platforms
    Trvs = 17, // trivia doors, second course
    Cpr = 18,  // bumpers
    Ptrc = 19, // pattern tiles at the camp
    Trc = 20,  // true-or-false cannons
    Mmd = 21,  // memory doors
    Ctv = 22,  // flag-trivia race
    Ctfs = 23, // team flag capture with golden score
};
void Describe(TypeBuilder<SessionType>& type);

} // namespace Kwex::Valdor
