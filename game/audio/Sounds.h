/*
 * Declares the sounds as two enums, each with a function that registers it.
 */
#pragma once
#include "game/Valdor.h"

// templates/shell/AudioManager.json gives each its clip.
namespace Kwex::Valdor {

// Values count up from 0, so one put in the middle renumbers those after it.
enum class Music { None, Home, Matchmaking, Ctf, Wlf, Tvr, SwsSup, Jkp, JkpCage, Mvw, Ptr, Cpr, Trc, Launch };
void Describe(TypeBuilder<Music>& type);

// Explicit numbers with gaps let a new effect join without moving the others.
enum class SoundEffect {
    None = 0,
    ButtonClick = 10,
    HomeIntro = 20,
    DiscardLetter = 40,
    CorrectAnswer = 41,
    WrongAnswer = 42,
    ClearAnswer = 43,
    KeyboardBackspace = 44,
    KeyboardSend = 45,
    KeyboardButton = 46,
};
void Describe(TypeBuilder<SoundEffect>& type);

} // namespace Kwex::Valdor
