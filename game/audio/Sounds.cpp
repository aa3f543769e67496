/*
 * Registers the two sound enums with the type system. Each function gives its enum a name and then
 * lists the values one by one, so an enumerator added to the header needs its own line here to be
 * registered.
 */
#include "game/audio/Sounds.h"

#include "engine/base/Type.h"

namespace Kwex::Valdor {

void Describe(TypeBuilder<Music>& type)
{
    // The name is spelled out by hand and differs from the C++ scope, so renaming the enum leaves
    // it unchanged.
    type.Name("Kwex.Valdor.Engine.AudioManager.Music");
    type.Value<Music::None>();
    type.Value<Music::Home>();
    type.Value<Music::Matchmaking>();
    type.Value<Music::Ctf>();
    type.Value<Music::Wlf>();
    type.Value<Music::Tvr>();
    type.Value<Music::SwsSup>();
    type.Value<Music::Jkp>();
    type.Value<Music::JkpCage>();
    type.Value<Music::Mvw>();
    type.Value<Music::Ptr>();
    type.Value<Music::Cpr>();
    type.Value<Music::Trc>();
    type.Value<Music::Launch>();
}

void Describe(TypeBuilder<SoundEffect>& type)
{
    type.Name("Kwex.Valdor.Engine.AudioManager.SoundEffect");
    type.Value<SoundEffect::None>();
    type.Value<SoundEffect::ButtonClick>();
    type.Value<SoundEffect::HomeIntro>();
    type.Value<SoundEffect::DiscardLetter>();
    type.Value<SoundEffect::CorrectAnswer>();
    type.Value<SoundEffect::WrongAnswer>();
    type.Value<SoundEffect::ClearAnswer>();
    type.Value<SoundEffect::KeyboardBackspace>();
    type.Value<SoundEffect::KeyboardSend>();
    type.Value<SoundEffect::KeyboardButton>();
}

} // namespace Kwex::Valdor
