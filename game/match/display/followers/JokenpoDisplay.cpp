/*
 * Shows a player's symbol on a ground that relates it to the local player's, and runs the timed
 * draw of a new symbol. UpdateSymbol shows a symbol at once, while PlaySorting stores it and lets
 * the Sort routine reveal it after the ticks. Both write the same Symbol and background, so each
 * stops a running routine first.
 */
#include "game/match/display/followers/JokenpoDisplay.h"

#include "engine/canvas/CanvasGroup.h"
#include "engine/sound/AudioSource.h"
#include "framework/design/layouts/DsLayoutChanger.h"
#include "framework/motion/KinomatorBase.h"

namespace Kwex::Valdor {

// 26 ticks of 0.2 s make the draw last about 5.2 s.
static constexpr int SortingTicks = 26;
// Added before each tick sounds, so the pitch climbs from 1.04 at the first to 2.04 at the last.
static constexpr float PitchPerTick = 0.04f;
static constexpr float SecondsPerTick = 0.2f;

// Names what the other player is to the local one, so the order of the arguments matters: Rock
// against an own Scissors gives Enemy, and Scissors against an own Rock gives Target.
static std::string_view Relation(SymbolType other, SymbolType own)
{
    using enum SymbolType;
    if (other == own)
        return "Draw";
    const bool wins
        = (other == Rock && own == Scissors) || (other == Paper && own == Rock) || (other == Scissors && own == Paper);
    return wins ? "Enemy" : "Target";
}

void JokenpoDisplay::Describe(TypeBuilder<JokenpoDisplay>& type)
{
    type.Name("Kwex.Valdor.Controller.UiInfoDisplay.JokenpoDisplay");
    type.Base<DisplayObjBase>();
    type.Required("SymbolLayoutChanger", &JokenpoDisplay::SymbolLayoutChanger);
    type.Required("BackgroundLayoutChanger", &JokenpoDisplay::BackgroundLayoutChanger);
    type.Required("KinomatorWidget", &JokenpoDisplay::KinomatorWidget);
    type.Required("AudioTick", &JokenpoDisplay::AudioTick);
    type.Required("AudioTickEnd", &JokenpoDisplay::AudioTickEnd);
    type.Required("CanvasGroup", &JokenpoDisplay::CanvasGroup);
}
LIST_TYPE(JokenpoDisplay);

void JokenpoDisplay::SetVisibility(bool visible)
{
    // Changes the alpha and leaves the object active, so hiding does not itself stop a draw.
    CanvasGroup->SetAlpha(visible ? 1 : 0);
}

void JokenpoDisplay::UpdateSymbol(SymbolType playerSymbol, SymbolType localSymbol, bool isSelf)
{
    Symbol = playerSymbol;
    ShowSymbol();
    // A draw left running would go on ticking and set the background to Self at its end, over the
    // relation chosen below.
    StopAllRoutines();
    BackgroundLayoutChanger->ChangeTo(isSelf ? "Self" : Relation(playerSymbol, localSymbol));
}

void JokenpoDisplay::ShowSymbol()
{
    static constexpr std::array Layouts{"Unknown", "Rock", "Paper", "Scissors"};
    // The names must stand in the order of the SymbolType values, which index them. A value beyond
    // the table shows Unknown.
    SymbolLayoutChanger->ChangeTo(Layouts[std::size_t(Symbol) < Layouts.size() ? std::size_t(Symbol) : 0]);
}

void JokenpoDisplay::PlaySorting(SymbolType dealt)
{
    // Stored now but not shown: the symbol's layout stays as it is until Sort calls ShowSymbol.
    Symbol = dealt;
    StopAllRoutines();
    StartRoutine(Sort());
}

Routine JokenpoDisplay::Sort()
{
    BackgroundLayoutChanger->ChangeTo("Sorting");
    // The source keeps the raised pitch of the last draw, so each draw has to set it back.
    AudioTick->Pitch = 1;
    RoutineWait nextTick = Seconds(SecondsPerTick); // counts on from here, or the frames' excess would add up to a second
    for (int tick = 0; tick < SortingTicks; tick++) {
        KinomatorWidget->PlayAnimation(KinomationPreset::Action);
        AudioTick->Pitch += PitchPerTick;
        AudioTick->Play();
        co_await nextTick;
        nextTick.GameTime = nextTick.GameTime + TimeSpan::FromSeconds(SecondsPerTick);
    }
    AudioTickEnd->Play();
    ShowSymbol();
    BackgroundLayoutChanger->ChangeTo("Self");
}

} // namespace Kwex::Valdor
