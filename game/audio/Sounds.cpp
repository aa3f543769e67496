#include "game/audio/Sounds.h"

#include "engine/base/Type.h"

namespace Kwex::Valdor {

void Describe(TypeBuilder<Music>& type)
{
    type.Name("Kwex.Valdor.Engine.AudioManager.Music");
    type.Value("None", Music::None);
    type.Value("Home", Music::Home);
    type.Value("Matchmaking", Music::Matchmaking);
    type.Value("Ctf", Music::Ctf);
    type.Value("Wlf", Music::Wlf);
    type.Value("Tvr", Music::Tvr);
    type.Value("SwsSup", Music::SwsSup);
    type.Value("Jkp", Music::Jkp);
    type.Value("JkpCage", Music::JkpCage);
    type.Value("Mvw", Music::Mvw);
    type.Value("Ptr", Music::Ptr);
    type.Value("Cpr", Music::Cpr);
    type.Value("Trc", Music::Trc);
    type.Value("Launch", Music::Launch);
}

void Describe(TypeBuilder<SoundEffect>& type)
{
    type.Name("Kwex.Valdor.Engine.AudioManager.SoundEffect");
    type.Value("None", SoundEffect::None);
    type.Value("ButtonClick", SoundEffect::ButtonClick);
    type.Value("HomeIntro", SoundEffect::HomeIntro);
    type.Value("DiscardLetter", SoundEffect::DiscardLetter);
    type.Value("CorrectAnswer", SoundEffect::CorrectAnswer);
    type.Value("WrongAnswer", SoundEffect::WrongAnswer);
    type.Value("ClearAnswer", SoundEffect::ClearAnswer);
    type.Value("KeyboardBackspace", SoundEffect::KeyboardBackspace);
    type.Value("KeyboardSend", SoundEffect::KeyboardSend);
    type.Value("KeyboardButton", SoundEffect::KeyboardButton);
}

} // namespace Kwex::Valdor
